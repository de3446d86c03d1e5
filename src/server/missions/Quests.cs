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

    public static IEnumerable<object> Show(Call call, params MissionCategory[] categories)
    {
        List<Quest> quests = Of(call);
        OpenSteps(call, quests);
        return [.. quests.Where(quest => categories.Contains(quest.Category)).Select(static quest => quest.Show())];
    }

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
        List<Grant> grants = call.Give(Tag, quest.Assignment.Rewards);

        // After the reward: its cards must not count for the step that it opens.
        OpenSteps(call, Of(call));
        return grants;
    }

    /// <summary>Takes the rewards of missions that were finished in time but not claimed. Until then such missions stay stored.</summary>
    /// <param name="ofPass">Selects missions of passes. Without it, all others are meant.</param>
    public static List<Reward> TakeUnclaimed(Call call, Func<Assignment, bool>? ofPass = null)
    {
        var running = Assignments.Of(call).Select(static assignment => assignment.Key).ToHashSet();
        var rewards = new List<Reward>();
        // A season can leave a hundred missions of its pass. Each needs the tables of its day, so sign-ins pass them over until it ends.
        IEnumerable<Quest> finished = call.Database.Query<Quest>(
            """
            SELECT * FROM missions
            WHERE player = @Player AND status = @Finished AND (category IN (@PassDaily, @PassWeekly)) = @isOfPass
            """,
            new
            {
                call.Player, MissionStatus.Finished, MissionCategory.PassDaily, MissionCategory.PassWeekly, isOfPass = ofPass is not null,
            });
        foreach (Quest quest in finished.Where(quest => !running.Contains(quest.Key)))
        {
            Assignment? over = Assignments.Of(call.At(quest.CreatedAt)).FirstOrDefault(assignment => assignment.Key == quest.Key);
            if (over is null || ofPass?.Invoke(over) == false)
                continue;

            quest.Status = MissionStatus.Claimed;
            Store(call, quest);
            rewards.AddRange(over.Rewards);
        }
        return rewards;
    }

    /// <summary>Starts the missions that follow on claimed ones. If those were paid by mail, that is still to be done.</summary>
    static void OpenSteps(Call call, List<Quest> quests)
    {
        foreach (Quest next in quests.Where(next => quests.Exists(quest => quest.Opens(next))))
        {
            next.Status = MissionStatus.Running;
            Keep(call, next);
        }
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

        foreach (Quest counter in quests.Where(counter => counter.Counts(quest)))
            Advance(call, quests, counter, 1);
    }

    static void Keep(Call call, Quest quest)
    {
        Store(call, quest);
        call.Pushes.RemoveAll(push => push is { Method: Update, Parameters: [Quest.Shown earlier] } && earlier.progressId == quest.Id);
        call.Push(Update, quest.Show());
    }

    static void Store(Call call, Quest quest) => call.Database.Execute(
        "UPDATE missions SET status = @Status, progress = @Progress WHERE id = @Id", new { quest.Status, quest.Progress, quest.Id });

    /// <summary>
    /// The player's present missions. Adds those that are new. Those that are over stay stored: if a wrong date has brought others, they
    /// are present again later.
    /// </summary>
    static List<Quest> Of(Call call)
    {
        Assignment[] present = [.. Assignments.Of(call)];
        var kept = call.Database.Query<Quest>(
            "SELECT * FROM missions WHERE player = @Player AND period IN @periods",
            new { call.Player, periods = present.Select(static assignment => assignment.Period).Distinct() })
            .ToDictionary(static quest => quest.Key);
        var quests = new List<Quest>();
        foreach (Assignment assignment in present)
        {
            (MissionCategory category, JsonObject row, long period, _) = assignment;
            JsonObject detail = call.Catalogue.Row("MissionDetailData", row.Number("conditionCode"))
                ?? throw new ContentException($"The mission {row.Code()} has no row in MissionDetailData.");
            bool isNew = !kept.TryGetValue(assignment.Key, out Quest? quest);
            quest ??= new Quest { Category = category, Code = row.Code(), Period = period, CreatedAt = call.NowMs };
            (quest.Assignment, quest.Kind) = (assignment, (MissionKind)detail.Number("type"));
            if (isNew)
            {
                quest.Status = row.Has("priorMission") ? MissionStatus.Locked : MissionStatus.Running;
                quest.DrawConditions(call, detail, quests);
                quest.Id = Insert(call, quest);
            }

            quests.Add(quest);
        }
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
