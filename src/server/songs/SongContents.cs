using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>What a content's mission counts, by its column "conditionCode". Only cleared plays of its own song count.</summary>
enum ContentCondition
{
    Clears = 1,
    ClearsFromNormal,
    ClearsOnHard,
    ClearsWithThreeStars,

    /// <summary>The best score of a play, in thousands: the column "value" is too small for more.</summary>
    ScoreInThousands,
    FlawlessClears,
}

/// <summary>
/// Songs' photos and videos. Each is locked behind a mission; claiming that makes it ready, and the player then unlocks it.
/// </summary>
static class SongContents
{
    const string Table = "MusicContentsData";
    const int Locked = 0, Claimed = 1, Unlocked = 2;
    const int MissionCategory = 7;

    /// <summary>A mission's id is its content's code above this, far from those of all other missions.</summary>
    const int FirstMissionId = 2_000_000_000;

    sealed record State
    {
        public int Progress { get; init; }
        public int Status { get; init; }
    }

    public static readonly CallTable AccountCalls = new("Account")
    {
        SignedIn =
        {
            // Future contents are included: a client whose clock is a moment ahead would have a slot without a state.
            ["getUserMusicContentsStatus"] = static call =>
                call.Catalogue.Rows(Table).Select(content => Describe(content, StateOf(call, content))).ToArray(),
            ["unlockUserMusicContents"] = Unlock,
        },
        OnDeed = Count,
        Season = Season,
    };

    public static readonly CallTable MissionCalls = new("Mission")
    {
        SignedIn =
        {
            ["getContentMissionList"] = static call =>
                call.List<int>(0).Distinct().Select(code => call.Catalogue.Row(Table, code)).OfType<JsonObject>()
                .Select(content => MissionOf(content, StateOf(call, content))).ToArray(),
        },
    };

    public static bool IsMission(long progressId) => progressId - FirstMissionId is >= 0 and <= short.MaxValue;

    /// <summary>Claims a content's mission. That brings no goods, and does no harm when it is repeated.</summary>
    public static object Claim(Call call, long progressId)
    {
        JsonObject content = call.Catalogue.Row(Table, (int)(progressId - FirstMissionId)) ?? throw new Refusal(ResponseCode.NoSuchMission);
        State state = StateOf(call, content);
        if (state.Status == Locked && state.Progress < content.Number("value"))
            throw new Refusal(ResponseCode.MissionUnfinished);

        state = Keep(call, content, state with { Status = Math.Max(state.Status, Claimed) });
        call.Push("updateMissionProgress", MissionOf(content, state));
        return new { reward = Array.Empty<Grant>() };
    }

    /// <summary>A refusal restarts the game, so what is unlocked already is unlocked once more.</summary>
    static object Unlock(Call call)
    {
        JsonObject content = call.Catalogue.Row(Table, call.Int(0)) ?? throw new Refusal(ResponseCode.NoSuchContent);
        State state = StateOf(call, content);
        if (state.Status == Locked)
            throw new Refusal(ResponseCode.ContentLocked);

        return Describe(content, Keep(call, content, state with { Status = Unlocked }));
    }

    static void Count(Call call, Deed deed)
    {
        if (deed.Kind is not (DeedKind.SongCleared or DeedKind.StarLeaguePlayed))
            return;

        List<object> changed = [];
        IEnumerable<JsonObject> ofSong = call.Catalogue.Rows(Table).Where(content => SongOf(call, content) == deed.Song);
        foreach (JsonObject content in ofSong.Where(content => content.RunsAt(call.Now)))
        {
            State state = StateOf(call, content);
            int progress = Math.Min(
                content.Number("value"), Advance((ContentCondition)content.Number("conditionCode"), state.Progress, deed));
            if (state.Status == Locked && progress > state.Progress)
                changed.Add(MissionOf(content, Keep(call, content, state with { Progress = progress })));
        }
        if (changed.Count > 0)
            call.Push("updateMissionProgress", [.. changed]);
    }

    static int Advance(ContentCondition condition, int progress, Deed play) => condition switch
    {
        ContentCondition.ScoreInThousands => play.Score / 1000,
        ContentCondition.Clears => progress + play.Count,
        ContentCondition.ClearsFromNormal when play.Difficulty >= 1 => progress + play.Count,
        ContentCondition.ClearsOnHard when play.Difficulty >= 2 => progress + play.Count,
        ContentCondition.ClearsWithThreeStars when play.Stars >= 3 => progress + play.Count,
        ContentCondition.FlawlessClears when play.IsAllSuperPerfect => progress + play.Count,
        _ => progress,
    };

    static int? SongOf(Call call, JsonObject content) =>
        call.Catalogue.Row("MusicContentsTabData", content.Number("tabCode"))?.Number("musicCode");

    static State StateOf(Call call, JsonObject content) => call.Database.QuerySingleOrDefault<State>(
        "SELECT progress, status FROM songContents WHERE player = @Player AND content = @code",
        new { call.Player, code = content.Code() }) ?? new State();

    static State Keep(Call call, JsonObject content, State state)
    {
        call.Database.Execute(
            "INSERT OR REPLACE INTO songContents VALUES (@Player, @code, @Progress, @Status)",
            new { call.Player, code = content.Code(), state.Progress, state.Status });
        return state;
    }

    static object Describe(JsonObject content, State state) =>
        new { contentsCode = content.Code(), type = content.Number("type"), status = state.Status, tabCode = content.Number("tabCode") };

    /// <summary>A mission is under way (0), finished (1) or claimed (2).</summary>
    static object MissionOf(JsonObject content, State state) => new
    {
        code = content.Code(), category = MissionCategory, progressId = FirstMissionId + content.Code(), progress = state.Progress,
        status = state.Status != Locked ? 2 : state.Progress >= content.Number("value") ? 1 : 0,
    };

    /// <summary>The column "~seasoned" has the seasoned account's progress in percent. Beyond 100 the content is unlocked.</summary>
    static void Season(Call call)
    {
        foreach (JsonObject content in call.Catalogue.Rows(Table))
        {
            int percent = content.Number("~seasoned");
            Keep(call, content, new State
            {
                Progress = content.Number("value") * Math.Min(percent, 100) / 100,
                Status = percent > 100 ? Unlocked : Locked
            });
        }
    }
}
