/*
 * Reads updatedAt afresh at each access, as plain milliseconds or, through
 * TimeExtension.MsToDateTime, as a DateTime.
 */
using Glimmerix.Net;

namespace Glimmerix.League;

public interface IRankingTime
{
    long UpdatedTimeMs { get; }
    DateTime UpdatedTime { get; }
}

/// <summary>When a row's score last changed.</summary>
public sealed class RankingTime(IUpdatedAt raw) : IRankingTime
{
    public long UpdatedTimeMs => raw.updatedAt;
    public DateTime UpdatedTime => TimeExtension.MsToDateTime(raw.updatedAt);
}
