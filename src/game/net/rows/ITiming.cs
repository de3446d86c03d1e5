namespace Glimmerix.Net;

/// <summary>Something that is only available for a time. Without a start it always was, without an end it always will be.</summary>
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
