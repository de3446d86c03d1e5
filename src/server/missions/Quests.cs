using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// Counts a player's missions of every list, and pays them. Whatever changes is pushed with the answer, once for each mission.
/// </summary>
static class Quests
{
    const string Tag = "missionReward";
    const string Update = "updateMissionProgress";

    public static IEnumerable<object> Show(Call call, params MissionCategory[] categories) =>
        [.. Of(call).Where(quest => categories.Contains(quest.Category)).Select(static quest => quest.Show())];

    public static void Count(Call call, Deed deed)
    {
        List<Quest> quests = Of(call);
        foreach (Quest quest in quests.Where(quest => quest.Counts(deed)))
            Advance(call, quests, quest, deed.Count);
    }

    public static List<Grant> Claim(Call call, long id)
    {
        Quest quest = Of(call).Find(quest => quest.Id == id) ?? throw new Refusal(ResponseCode.NoSuchMission);
        if (quest.Status != MissionStatus.Finished)
            throw new Refusal(ResponseCode.MissionUnfinished);

        quest.Status = MissionStatus.Claimed;
        Keep(call, quest);
        Unclaimed.Settle(call, Source(quest));
        List<Grant> grants = call.Give(Tag, quest.Assignment.Rewards);

        // After the reward: its cards must not count for the step that it opens.
        foreach (Quest next in Of(call).Where(next => next.Status == MissionStatus.Locked && next.Category == quest.Category
            && next.Assignment.Row.Number("priorMission") == quest.Code))
        {
            next.Status = MissionStatus.Running;
            Keep(call, next);
        }

        return grants;
    }

    static void Advance(Call call, List<Quest> quests, Quest quest, int count)
    {
        if (quest.Status != MissionStatus.Running || count <= 0)
            return;

        quest.Progress = Math.Min(quest.Assignment.Target, quest.Progress + count);
        if (quest.Progress == quest.Assignment.Target)
            quest.Status = MissionStatus.Finished;
        Keep(call, quest);
        if (quest.Status != MissionStatus.Finished)
            return;

        Unclaimed.Note(call, Source(quest), quest.Assignment.End, quest.Assignment.Rewards);
        if (quest.Assignment.Pass != 0)
            Passes.NoteReached(call, quest.Assignment.Pass);
        foreach (Quest counter in quests.Where(counter => counter.Counts(quest)))
            Advance(call, quests, counter, 1);
    }

    static string Source(Quest quest) => $"mission {quest.Id}";

    static void Keep(Call call, Quest quest)
    {
        call.Database.Execute(
            "UPDATE missions SET status = @Status, progress = @Progress WHERE id = @Id", new { quest.Status, quest.Progress, quest.Id });
        call.Pushes.RemoveAll(push => push is { Method: Update, Parameters: [Quest.Shown earlier] } && earlier.progressId == quest.Id);
        call.Push(Update, quest.Show());
    }

    /// <summary>Hands out what is due, and forgets what is over.</summary>
    static List<Quest> Of(Call call)
    {
        var kept = call.Database.Query<Quest>("SELECT * FROM missions WHERE player = @Player", new { call.Player })
            .ToDictionary(static quest => (quest.Category, quest.Code, quest.Period));
        var quests = new List<Quest>();
        foreach (Assignment assignment in Assignments.Of(call))
        {
            (MissionCategory category, JsonObject row, long period, _, _) = assignment;
            JsonObject detail = call.Catalogue.Row("MissionDetailData", row.Number("conditionCode"))
                ?? throw new ContentException($"The mission {row.Code()} has no row in MissionDetailData.");
            bool isNew = !kept.Remove((category, row.Code(), period), out Quest? quest);
            quest ??= new Quest { Category = category, Code = row.Code(), Period = period, CreatedAt = call.NowMs };
            (quest.Assignment, quest.Kind) = (assignment, (MissionKind)detail.Number("type"));
            if (isNew)
            {
                quest.Status = row.ContainsKey("priorMission") ? MissionStatus.Locked : MissionStatus.Running;
                quest.DrawConditions(call, detail);
                quest.Id = Insert(call, quest);
            }

            quests.Add(quest);
        }

        call.Database.Execute("DELETE FROM missions WHERE id = @Id", kept.Values.Select(static over => new { over.Id }));
        return quests;
    }

    static long Insert(Call call, Quest quest) => call.Database.ExecuteScalar<long>(
        """
        INSERT INTO missions (player, category, code, period, status, progress, onlyGroup, onlySong, leastDifficulty, createdAt)
        VALUES (@Player, @Category, @Code, @Period, @Status, 0, @OnlyGroup, @OnlySong, @LeastDifficulty, @CreatedAt) RETURNING id
        """,
        new
        {
            call.Player, quest.Category, quest.Code, quest.Period, quest.Status, quest.CreatedAt,
            quest.OnlyGroup, quest.OnlySong, quest.LeastDifficulty,
        });
}
