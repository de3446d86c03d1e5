namespace Glimmerix.Net;

/// <summary>The player's record of a song.</summary>
public sealed class Record
{
    public short musicID { get; set; }
    public int highscore { get; set; }

    /// <summary>The score in the world record season <see cref="seasonCode"/>.</summary>
    public int? worldRecordHighscore { get; set; }
    public long? worldrecordUpdatedAt { get; set; }
    public ScoreGrade? easyScoreGrade { get; set; }
    public ScoreGrade? normalScoreGrade { get; set; }
    public ScoreGrade? hardScoreGrade { get; set; }
    public long updatedAt { get; set; }
    public int seasonCode { get; set; }

    /// <summary>Whether the song is unlocked regardless of its conditions.</summary>
    public bool isForceUnlock { get; set; }
    public bool? easyAllPerfect { get; set; }
    public bool? normalAllPerfect { get; set; }
    public bool? hardAllPerfect { get; set; }
}

/// <summary>The player's record of a song in one month, with the cards played.</summary>
public sealed class MyRecord
{
    public short musicID { get; set; }
    public int highscore { get; set; }
    public ScoreGrade? easyScoreGrade { get; set; }
    public ScoreGrade? normalScoreGrade { get; set; }
    public ScoreGrade? hardScoreGrade { get; set; }
    public long updatedAt { get; set; }
    public string? yearMonth { get; set; }
    public List<LeaderCard>? cards { get; set; }
}

public sealed class WorldRecord
{
    public short musicID { get; set; }
    public int highscore { get; set; }
    public long updatedAt { get; set; }
}

/// <summary>A task for a song, with a reward.</summary>
public sealed class Challenge
{
    public short musicID { get; set; }

    /// <summary>A <see cref="Difficult"/>.</summary>
    public short difficult { get; set; }
    public short missionType { get; set; }
    public int achieveReference { get; set; }
    public int rewardItem { get; set; }
    public short quantity { get; set; }

    /// <summary>Tries left.</summary>
    public byte remainingCount { get; set; }
}
