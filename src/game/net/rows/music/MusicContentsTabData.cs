namespace Glimmerix.Net;

/// <summary>A tab of a song's extra pictures and videos.</summary>
public sealed class MusicContentsTabData : IAsset
{
    public short? tabOrderIndex { get; set; }
    [LocaleCode] public long? tabName { get; set; }
    public short musicCode { get; set; }
}
