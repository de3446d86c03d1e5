using System.Text.Json.Nodes;

namespace Glimmerix.Server;

enum MissionStatus { Running, Finished, Claimed, Locked }

/// <summary>What a mission counts: the type of its row in MissionDetailData.</summary>
enum MissionKind
{
    GroupAtDifficulty = 0,
    SongAtDifficulty = 1,
    Upgrades = 2,
    Packs = 3,
    StarLeague = 4,
    DailyMissions = 5,
    Group = 6,
    Song = 7,
    WeekSongs = 1000,
    WeekUpgrades = 1001,
    WeekPacks = 1002,
    WeekStarLeague = 1003,
    Adverts = 1004,
    /// <summary>Days on which the mission for all daily missions was finished.</summary>
    FullDays = 1005,
    WeeklyMissions = 1006,
    EventStarLeague = 5000,
    EventSongs = 5001,
    EventCards = 5002,
    EventUpgrades = 5003,
    /// <summary>The other missions of its event.</summary>
    EventMissions = 5004,
    PassSongs = 6001,
    PassCards = 6002,
}

/// <summary>How far a player is with an assignment.</summary>
sealed class Quest
{
    // The mission says "or harder", so HARD is never drawn.
    const int Normal = 1;

    public long Id { get; set; }
    public MissionCategory Category { get; init; }
    public int Code { get; init; }
    public long Period { get; init; }
    public MissionStatus Status { get; set; }
    public int Progress { get; set; }
    public int? OnlyGroup { get; set; }
    public int? OnlySong { get; set; }
    public int? LeastDifficulty { get; set; }
    public long CreatedAt { get; init; }

    public (MissionCategory, int, long) Key => (Category, Code, Period);

    // These come from the tables, not from the database.
    public Assignment Assignment { get; set; } = null!;
    public MissionKind Kind { get; set; }

    /// <summary>
    /// Decides what the mission asks for. A script in its kind's row comes first. Otherwise a mission for a song or a group gets one that
    /// everybody can play, on EASY, or perhaps on NORMAL if the player has cleared it there. No other mission asks for the same song, as
    /// long as there are enough.
    /// </summary>
    public void DrawConditions(Call call, JsonObject detail, List<Quest> others)
    {
        JsonNode? script = detail.Text("conditionScript") is { Length: > 0 } text ? JsonNode.Parse(text) : null;
        OnlyGroup = (int?)script?["group"];
        OnlySong = (int?)script?["music"];
        LeastDifficulty = (int?)script?["difficult"];
        if (script is not null
            || Kind is not (MissionKind.GroupAtDifficulty or MissionKind.SongAtDifficulty or MissionKind.Group or MissionKind.Song))
            return;

        JsonObject[] open =
            [.. call.Catalogue.Rows("MusicData")
                .Where(row => !row.Flag("isLocked") && !row.Flag("isHidden") && !row.Flag("isMusicBattle") && row.RunsAt(call.Now))];
        JsonObject[] free = Array.FindAll(open, row => !others.Exists(other => other.OnlySong == row.Code()));
        JsonObject song = call.Random.GetItems(free is [] ? open : free, 1)[0];
        OnlyGroup = song.Number("group");
        if (Kind is MissionKind.SongAtDifficulty or MissionKind.Song)
            OnlySong = song.Code();
        if (Kind is MissionKind.GroupAtDifficulty or MissionKind.SongAtDifficulty)
            LeastDifficulty = SongRecords.IsCleared(call, song.Code(), Normal) ? call.Random.Next(Normal + 1) : 0;
    }

    public bool Counts(Deed deed) => Kind switch
    {
        MissionKind.GroupAtDifficulty or MissionKind.SongAtDifficulty or MissionKind.Group or MissionKind.Song
            or MissionKind.WeekSongs or MissionKind.EventSongs or MissionKind.PassSongs =>
            deed.Kind is DeedKind.SongCleared or DeedKind.StarLeaguePlayed,
        MissionKind.Upgrades or MissionKind.WeekUpgrades or MissionKind.EventUpgrades => deed.Kind == DeedKind.CardUpgraded,
        MissionKind.Packs or MissionKind.WeekPacks => deed.Kind == DeedKind.PackBought,
        MissionKind.StarLeague or MissionKind.WeekStarLeague or MissionKind.EventStarLeague => deed.Kind == DeedKind.StarLeaguePlayed,
        MissionKind.EventCards or MissionKind.PassCards => deed.Kind == DeedKind.CardGot,
        MissionKind.Adverts => deed.Kind == DeedKind.AdWatched,
        _ => false,
    } && (OnlyGroup ?? deed.Group) == deed.Group && (OnlySong ?? deed.Song) == deed.Song && !(deed.Difficulty < LeastDifficulty);

    public bool Counts(Quest finished) => finished != this && Kind switch
    {
        MissionKind.DailyMissions => finished.Category == MissionCategory.Daily,
        MissionKind.FullDays => finished.Kind == MissionKind.DailyMissions,
        MissionKind.WeeklyMissions => finished.Category == MissionCategory.Weekly,
        MissionKind.EventMissions => finished.Category == Category && finished.Assignment.Event == Assignment.Event,
        _ => false,
    };

    public bool Opens(Quest next) => (Status, next.Status) == (MissionStatus.Claimed, MissionStatus.Locked)
        && next.Category == Category && next.Assignment.Row.Number("priorMission") == Code;

    /// <summary>The mission with the names that clients expect.</summary>
    public sealed record Shown(
        long progressId, int code, MissionCategory category, MissionStatus status, int progress, long createdAt, object? conditionScript,
        int eventCode, int groupCode, long startedAt, long endedAt, int starPassID);

    public Shown Show() => new(
        Id, Code, Category, Status, Progress, CreatedAt,
        (OnlyGroup ?? OnlySong ?? LeastDifficulty) is null
            ? null : new { group = OnlyGroup ?? -1, music = OnlySong ?? -1, difficult = LeastDifficulty ?? -1 },
        Assignment.Event, Assignment.Row.Number("groupCode"), Assignment.StartedAt, Assignment.EndedAt, Assignment.Pass);
}
