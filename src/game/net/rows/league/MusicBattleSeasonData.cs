namespace Glimmerix.Net;

/// <summary>A season of the music battle.</summary>
public sealed class MusicBattleSeasonData : IAsset, ITiming
{
    public int eventNameLocale { get; set; } // locale code
    public int helpDescLocale { get; set; } // locale code
    public string? musicCode { get; set; }
    public int playable { get; set; }
    public string? playableTimeStart01, playableTimeStart02, playableTimeStart03;
    public string? playableTimeEnd01, playableTimeEnd02, playableTimeEnd03;
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
