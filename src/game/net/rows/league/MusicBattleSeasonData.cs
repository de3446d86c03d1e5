/*
 * Carries one battle season, whose overall run is exposed through ITiming.
 */
namespace Glimmerix.Net;

/// <summary>A season of the music battle.</summary>
public sealed class MusicBattleSeasonData : IAsset, ITiming
{
    [LocaleCode] public int eventNameLocale { get; set; }
    [LocaleCode] public int helpDescLocale { get; set; }
    public string? musicCode { get; set; }
    public int playable { get; set; }
    /// <summary>
    /// Texts, unlike the epoch millisecond times below, so the two kinds cannot be compared
    /// directly. Start and end pair up by number.
    /// </summary>
    public string? playableTimeStart01, playableTimeStart02, playableTimeStart03;
    public string? playableTimeEnd01, playableTimeEnd02, playableTimeEnd03;
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
