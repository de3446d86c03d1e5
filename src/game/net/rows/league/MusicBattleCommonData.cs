namespace Glimmerix.Net;

/// <summary>A value of the music battle: a number, a text or a file.</summary>
public sealed class MusicBattleCommonData : IAsset
{
    public string? url { get; set; }
    public string? stringValue { get; set; }
    public int? integerValue01, integerValue02, integerValue03, integerValue04, integerValue05;
    public double? floatValue { get; set; }
    public bool? booleanValue { get; set; }
}
