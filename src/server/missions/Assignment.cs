using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The lists that clients keep missions in.</summary>
enum MissionCategory { Daily, Weekly, Event, PassDaily, PassWeekly, Newcomer, Comeback }

/// <summary>
/// A mission that a player has at this time. The row names its kind (conditionCode), its target (value) and the step that has to be
/// claimed before it (priorMission). In another `Period` the same row is a new mission.
/// </summary>
sealed record Assignment(MissionCategory Category, JsonObject Row, long Period, Reward[] Rewards)
{
    /// <summary>Identifies the assignment among those of a player.</summary>
    public (MissionCategory, int, long) Key => (Category, Row.Code(), Period);

    public int Pass { get; init; }

    /// <summary>The time of an event for this player. `EndedAt` is 0 if it has no end.</summary>
    public long StartedAt { get; init; }

    public long EndedAt { get; init; }

    public int Target => Row.Number("value");

    public int Event => Row.Number("eventCode");
}

/// <summary>Decides which missions a player has.</summary>
static class Assignments
{
    /// <summary>How long after midnight the missions change, so that late players can finish those of the day.</summary>
    static readonly TimeSpan turnsAt = TimeSpan.FromHours(2);

    static readonly Func<Call, IEnumerable<Assignment>>[] sources = [OfDayAndWeek, OfEvents, Passes.Missions];

    /// <summary>The numbers of EventManagementData's eventType.</summary>
    enum EventKind { Missions = 2, Newcomer = 4, Comeback = 5 }

    public static IEnumerable<Assignment> Of(Call call) => sources.SelectMany(source => source(call));

    static IEnumerable<Assignment> OfDayAndWeek(Call call)
    {
        int day = Period.Day(call.Now, turnsAt).Number;
        int week = Period.Week(call.Now, turnsAt).Number;
        return call.Catalogue.Rows("MissionData").Select(row => row.Flag("~weekly")
            ? new Assignment(MissionCategory.Weekly, row, week, row.Rewards("~goods"))
            : new Assignment(MissionCategory.Daily, row, day, row.Rewards("~goods")));
    }

    static IEnumerable<Assignment> OfEvents(Call call)
    {
        var standing = Standing.Of(call);
        ILookup<int, JsonObject> missions = call.Catalogue.Derived(static catalogue =>
            // A row without a target only gives a tab its title.
            catalogue.Rows("EventMissionData").Where(static row => row.Number("value") > 0)
                .ToLookup(static row => row.Number("eventCode")));
        return call.Catalogue.Rows("EventManagementData").Where(row => row.RunsAt(call.Now)).SelectMany(running =>
        {
            (MissionCategory Category, long Since)? due = (EventKind)running.Number("eventType") switch
            {
                EventKind.Missions => (MissionCategory.Event, running.Time("timeStartAt")?.ToUnixTimeMilliseconds() ?? 0),
                EventKind.Newcomer when standing.Kind == PlayerKind.Newcomer =>
                    (MissionCategory.Newcomer, standing.Since.ToUnixTimeMilliseconds()),
                EventKind.Comeback when Standing.LastReturn(call) is { } back =>
                    (MissionCategory.Comeback, StartedComeback(call, back) ?? back),
                _ => null,
            };
            return due is not var (category, since) ? [] : missions[running.Number("eventCode")].Select(row =>
                new Assignment(category, row, since, row.Rewards("~goods"))
                {
                    StartedAt = since, EndedAt = category == MissionCategory.Newcomer ? standing.Until.ToUnixTimeMilliseconds() : 0,
                });
        });
    }

    /// <summary>
    /// Comeback missions never end. Another return brings new ones only after all of the old ones are claimed. A start with a wrong date
    /// can have brought others as well: the player goes on with those that are furthest.
    /// </summary>
    static long? StartedComeback(Call call, long lastReturn) => call.Database.ExecuteScalar<long?>(
        """
        SELECT period FROM missions WHERE player = @Player AND category = @Comeback AND period <= @NowMs
        GROUP BY period HAVING period >= @lastReturn OR MAX(status <> @Claimed)
        ORDER BY SUM(progress) DESC, period DESC LIMIT 1
        """,
        new { call.Player, MissionCategory.Comeback, MissionStatus.Claimed, call.NowMs, lastReturn });
}
