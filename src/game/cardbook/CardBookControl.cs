namespace Glimmerix.CardBooks;

/// <summary>The card book.</summary>
[Unbuilt]
public static class CardBookControl
{
    public static int UpdateNotice { get; set; } = 803;
    public static string BadgeGo { get; set; } = "[901,902]";
    public static bool IsAddLimitedThemePoint { get; set; }
}
