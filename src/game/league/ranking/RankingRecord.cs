using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>A song and what was scored with it.</summary>
public sealed record RecordInfo(short MusicID, int Score)
{
    public const short NoSong = -1;
}

public interface IRankingRecord
{
    List<RecordInfo>? List { get; }
    RecordInfo? TopRecord { get; }
    int TotalScore { get; }
}

/// <summary>The songs that a score is made of.</summary>
public sealed class RankingRecord(List<RecordInfo>? list) : IRankingRecord
{
    /// <summary>All five slots of a row, the best first.</summary>
    public RankingRecord(IRecord raw) : this(Sorted(
        new(raw.music1ID, raw.score1), new(raw.music2ID, raw.score2), new(raw.music3ID, raw.score3), new(raw.music4ID, raw.score4),
        new(raw.music5ID, raw.score5)))
    {
    }

    /// <summary>The eight songs that count in the arena.</summary>
    public static RankingRecord OfArena(IArenaRecord raw) => new(Sorted(
        [.. new RankingRecord(raw).List!, new(raw.music6ID, raw.score6), new(raw.music7ID, raw.score7), new(raw.music8ID, raw.score8)]));

    public List<RecordInfo>? List => list;
    public RecordInfo? TopRecord => list?.FirstOrDefault();
    public int TotalScore => list?.Sum(static record => record.Score) ?? 0;

    static List<RecordInfo> Sorted(params RecordInfo[] records) =>
        [.. records.OrderBy(static record => (-(long)record.Score, record.MusicID == RecordInfo.NoSong, record.MusicID))];
}
