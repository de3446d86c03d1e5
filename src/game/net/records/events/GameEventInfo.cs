namespace Glimmerix.Net;

/// <summary>The operator's running events, with the version of their list.</summary>
public sealed class GameEventInfo
{
    public List<gmEventList>? gmEventList { get; set; }
    public int version { get; set; }
}

/// <summary>One event of the operator.</summary>
public sealed class gmEventList
{
    public long code { get; set; }
    public int type { get; set; }
    public bool isEnable { get; set; }
    public int value { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
