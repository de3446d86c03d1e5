/*
 * Reports a maximum of 0 expansions, and opening or closing it changes nothing.
 */
namespace Glimmerix.Stores;

/// <summary>Room for more cards, for sale.</summary>
[Unbuilt]
public static class CardInvenExpandStoreControl
{
    public static void Open() { }
    public static void Close() { }

    public static int MaxExpandCount => 0;
    public sealed record Data(string? EventCode, int Price, string? AnalyticsData);
}
