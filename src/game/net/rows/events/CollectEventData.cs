/*
 * Carries one row of the collect event table, keyed by the 64-bit code64, so its key must not be
 * narrowed to an int.
 */
namespace Glimmerix.Net;

/// <summary>A collect event: its tickets and boxes.</summary>
public sealed class CollectEventData : IAsset64
{
    [LocaleCode] public long itemLocale { get; set; }
    [LocaleCode] public long eventDescLocale { get; set; }
    [LocaleCode] public long titleLocale { get; set; }
    [LocaleCode] public long descLocale1 { get; set; }
    [LocaleCode] public long descLocale2 { get; set; }
    /// <summary>
    /// These three are fields, not properties, so System.Text.Json fills them only when its options
    /// include fields.
    /// </summary>
    public int openItemValue1, openItemValue2, openItemValue3;
    public short openItemCooltime1 { get; set; }
    public short openItemCooltime2 { get; set; }
    public int openItemMaxcount { get; set; }
    public string? eventItemImage { get; set; }
    public string? eventBgImage { get; set; }
    public int paymentItem { get; set; }
}
