using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Packages earn points, and a full gauge is traded for its row's "~goods": fixed ones, or a card out of its "~themes".</summary>
static class PointRewards
{
    const string Table = "PointRewardData", Tag = "pointReward";

    public static void Add(Call call, int code, int points)
    {
        if (Shown(call).FirstOrDefault(row => row.Code() == code) is { } row)
            Add(call, code, Since(row), points);
    }

    /// <summary>Clients claim only right after a purchase, and one reward at a time. What they have left is posted at sign-in.</summary>
    public static object Show(Call call)
    {
        if (call.Flag(0))
            PostUnclaimed(call);

        JsonObject? ready = Shown(call).FirstOrDefault(row => IsFull(call, row));
        return Shown(call).Select(row => new
        {
            pointDataCode = row.Code(),
            point = Points(call, row),
            isAvailable = row == ready,
            grade = Prize(row).Grade ?? CardGrade.C,
            themeList = row.Numbers("~themes").Select(static theme => $"{theme}"),
            category = Prize(row).Goods,
        }).ToList();
    }

    public static object Claim(Call call)
    {
        JsonObject row = Shown(call).FirstOrDefault(row => row.Code() == call.Int(0) && IsFull(call, row))
            ?? throw new Refusal(ResponseCode.NotOnSale);
        int card = call.Has(1) ? call.Int(1) : 0;
        Reward reward = Trade(call, row);
        bool isChoice = reward.Goods == Goods.PointChoice;
        if (isChoice && card != 0)
            return new[] { new Choice(call, reward).Give(Tag, card) };
        if (!isChoice && (!reward.Goods.IsCards() || call.HasRoomFor(reward.Quantity)))
            return call.Give(Tag, reward);

        Post(call, row, reward);
        return Array.Empty<Grant>();
    }

    /// <summary>Posts the rewards of all full gauges, also of those that have ended, however late the player is back.</summary>
    static void PostUnclaimed(Call call)
    {
        foreach ((int code, long since, int points) in call.Database.Query<(int, long, int)>(
            "SELECT code, since, points FROM purchasePoints WHERE player = @Player ORDER BY code, since", new { call.Player }).ToList())
        {
            if (call.Catalogue.Row(Table, code) is not { } row)
                continue;

            for (int left = points; left >= Maximum(row); left -= Maximum(row))
            {
                Add(call, code, since, -Maximum(row));
                Post(call, row, Prize(row));
            }
        }
    }

    static void Add(Call call, int code, long since, int points) => call.Database.Execute(
        """
        INSERT INTO purchasePoints (player, code, since, points) VALUES (@Player, @code, @since, @points)
        ON CONFLICT DO UPDATE SET points = points + @points
        """,
        new { call.Player, code, since, points });

    static void Post(Call call, JsonObject row, Reward reward) =>
        call.Post(Letter.Of(row.Number("rewardName"), LetterTexts.PointRewardBody, LetterKind.Gift, reward));

    /// <summary>The rewards that clients show. One that has a start but no end is left out.</summary>
    static IEnumerable<JsonObject> Shown(Call call) =>
        call.Catalogue.Rows(Table).Where(row => !row.Has("timeStartAt") || (row.Has("timeEndAt") && row.RunsAt(call.Now)));

    static int Points(Call call, JsonObject row) => call.Database.ExecuteScalar<int>(
        "SELECT points FROM purchasePoints WHERE player = @Player AND code = @code AND since = @since",
        new { call.Player, code = row.Code(), since = Since(row) });

    /// <summary>When the gauge was last emptied. The week's and the month's start anew with each.</summary>
    static long Since(JsonObject row) => row.Time("~since")?.ToUnixTimeMilliseconds() ?? 0;

    static int Maximum(JsonObject row) => Math.Max(1, row.Number("pointMaximum"));
    static bool IsFull(Call call, JsonObject row) => Points(call, row) >= Maximum(row);

    static Reward Prize(JsonObject row) =>
        row.Rewards("~goods")[0] is var prize && prize.Goods == Goods.PointChoice ? prize with { Code = row.Code() } : prize;

    static Reward Trade(Call call, JsonObject row)
    {
        Add(call, row.Code(), -Maximum(row));
        return Prize(row);
    }
}
