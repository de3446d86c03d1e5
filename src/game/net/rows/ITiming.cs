namespace Glimmerix.Net;

/// <summary>Something shown only for a time: no start means it always ran, no end means it never stops.</summary>
public interface ITiming
{
    long? timeStartAt { get; }
    long? timeEndAt { get; }
}

/// <summary>Something with a place in a list.</summary>
public interface ISorted
{
    short index { get; }
}
