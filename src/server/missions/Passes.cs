using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// A pass's tier follows from its points. Each tier pays once on the free track, and once on the premium track to those who have it.
/// </summary>
static class Passes
{
    const string Products = "StarPassStoreData", Tag = "starPassReward";

    sealed record Standing
    {
        public bool IsPremium { get; init; }
        public long FreeTaken { get; init; }
        public long PremiumTaken { get; init; }
        public long CreatedAt { get; init; }

        public bool HasTaken(int tier, bool isPremium) => ((isPremium ? PremiumTaken : FreeTaken) & 1L << tier) != 0;
    }

    sealed record Slot(int Tier, bool IsPremium, Reward[] Rewards);

    public static IEnumerable<JsonObject> Running(Call call) => call.Catalogue.Rows("StarPassData").Where(pass => pass.RunsAt(call.Now));

    /// <summary>The pass that posters and pages lead to.</summary>
    public static int? Featured(Call call) => Running(call).FirstOrDefault()?.Code();

    /// <summary>The missions of today and of the pass's weeks that have begun. Unlike other missions they change at midnight.</summary>
    public static IEnumerable<Assignment> Missions(Call call)
    {
        int today = Period.Day(call.Now).Number;
        foreach (JsonObject pass in Running(call))
        {
            DateTimeOffset start = pass.Time("timeStartAt")!.Value;
            foreach (JsonObject row in RowsOf(call, "PassMissionData", pass.Code()))
            {
                Reward[] points = [new(Goods.PassPoints, row.Number("rewardQuantity"), pass.Code())];
                int week = row.Number("weeklymissionType");
                if (week == 0 && row.Number("dailyMissionType") == (int)Call.DayOf(call.Now).DayOfWeek)
                    yield return new Assignment(MissionCategory.PassDaily, row, today, points) { Pass = pass.Code() };
                else if (week > 0 && start.AddDays(7 * (week - 1)) <= call.Now)
                    yield return new Assignment(MissionCategory.PassWeekly, row, start.ToUnixTimeMilliseconds(), points)
                    {
                        Pass = pass.Code(),
                    };
            }
        }
    }

    public static object Show(Call call, int pass)
    {
        Standing own = Enter(call, pass);
        return new
        {
            starPassID = pass, tier = TierOf(call, pass, Points(call, pass)), experience = Points(call, pass),
            premium = own.IsPremium, createdAt = own.CreatedAt,
            tierRewards = Tiers(call, pass).Select(static row => row.Number("passTier"))
                .Select(tier => new
                {
                    tier, freePassReward = own.HasTaken(tier, isPremium: false), premiumPassReward = own.HasTaken(tier, isPremium: true),
                }),
        };
    }

    /// <summary>Gives one reward, or all that wait.</summary>
    public static List<Grant> Take(Call call, int pass, (int Tier, bool IsPremium)? only = null)
    {
        MustRun(call, pass);
        return TakeDue(call, pass, only) is [_, ..] due ? call.Give(Tag, due) : throw new Refusal(ResponseCode.NothingToTake);
    }

    /// <summary>Takes what was reached in seasons that have ended since the last sign-in. Their finished missions count, too.</summary>
    public static List<Reward> TakeUnclaimed(Call call)
    {
        Player own = Players.Get(call.Database, call.Player);
        // A player whose last song began in a season takes part in it, even if they haven't opened the pass since.
        if (Plays.Latest(call) is { } play && play.StartedAt >= own.LastLogin)
            foreach (JsonObject season in Running(call.At(play.StartedAt)))
                Enter(call.At(play.StartedAt), season.Code());

        var ended = call.Database.Query<(int Pass, long SeenAt)>(
            "SELECT pass, createdAt FROM passes WHERE player = @Player AND endsAt > @LastLogin AND endsAt <= @NowMs",
            new { call.Player, own.LastLogin, call.NowMs }).ToList();
        return
        [
            .. ended.SelectMany(season =>
            {
                call.Give("", Quests.TakeUnclaimed(call, mission => mission.Pass == season.Pass));
                return TakeDue(call.At(season.SeenAt), season.Pass);
            }),
        ];
    }

    static List<Reward> TakeDue(Call call, int pass, (int Tier, bool IsPremium)? only = null)
    {
        var due = Due(call, pass).Where(slot => only is null || only == (slot.Tier, slot.IsPremium)).ToList();
        call.Database.Execute(
            """
            UPDATE passes SET freeTaken = freeTaken | @free, premiumTaken = premiumTaken | @premium
            WHERE player = @Player AND pass = @pass
            """,
            new { call.Player, pass, free = Bits(isPremium: false), premium = Bits(isPremium: true) });
        return [.. due.SelectMany(static slot => slot.Rewards)];

        long Bits(bool isPremium) => due.Where(slot => slot.IsPremium == isPremium).Sum(static slot => 1L << slot.Tier);
    }

    /// <summary>Raises the player to a tier. Their points on the way to the next tier are kept.</summary>
    public static object BuyTier(Call call, int pass, int target)
    {
        int price = MustRun(call, pass).Number("tierPrice");
        int reached = TierOf(call, pass, Points(call, pass));
        JsonObject[] tiers = [.. Tiers(call, pass).Where(row => row.Number("passTier") == reached || row.Number("passTier") == target)];
        if (target <= reached || tiers is not [var from, var to])
            throw new Refusal(ResponseCode.BadTier);

        call.Take(Currency.Diamond, (target - reached) * price);
        int points = to.Number("passCumulativeExperience") - from.Number("passCumulativeExperience");
        call.Give("", new Reward(Goods.PassPoints, points, pass));
        return Show(call, pass);
    }

    public static long BeginPremium(Call call, int product)
    {
        JsonObject row = call.Catalogue.Row(Products, product) ?? throw new Refusal(ResponseCode.NoSeason);
        int pass = MustRun(call, row.Number("starPassID")).Code();
        return Enter(call, pass).IsPremium ? throw new Refusal(ResponseCode.PremiumAlready) : Orders.Begin(call, Products, row);
    }

    /// <summary>Opens the premium track of the season that was ordered. If that is over by now, it opens the running one.</summary>
    public static object GivePremium(Call call)
    {
        int pass = Orders.Redeem(call, Products).Number("starPassID");
        Enter(call, pass);
        call.Database.Execute("UPDATE passes SET isPremium = 1 WHERE player = @Player AND pass = @pass", new { call.Player, pass });
        return Show(call, pass);
    }

    /// <summary>The seasoned player is some way into the first pass, and has not taken everything.</summary>
    public static void Season(Call call)
    {
        int pass = Running(call).MinBy(Row.Code)!.Code();
        Enter(call, pass);
        call.Database.Execute("UPDATE passes SET freeTaken = 0x3E WHERE player = @Player AND pass = @pass", new { call.Player, pass });
        call.Give("", new Reward(Goods.PassPoints, 640, pass));
    }

    static JsonObject MustRun(Call call, int pass) =>
        Running(call).FirstOrDefault(row => row.Code() == pass) ?? throw new Refusal(ResponseCode.NoSeason);

    static Standing Enter(Call call, int pass) => call.Database.QuerySingle<Standing>(
        """
        INSERT OR IGNORE INTO passes (player, pass, createdAt, endsAt) VALUES (@Player, @pass, @NowMs, @endsAt);
        SELECT * FROM passes WHERE player = @Player AND pass = @pass
        """,
        new
        {
            call.Player, pass, call.NowMs,
            endsAt = call.Catalogue.Row("StarPassData", pass)?.Time("timeEndAt")?.ToUnixTimeMilliseconds(),
        });

    static int Points(Call call, int pass) => Belongings.Count(call, Goods.PassPoints, pass);

    static int TierOf(Call call, int pass, int points) =>
        Math.Max(1, Tiers(call, pass).Count(row => row.Number("passCumulativeExperience") <= points));

    /// <summary>The rewards of reached tiers that have not been taken.</summary>
    static IEnumerable<Slot> Due(Call call, int pass)
    {
        Standing own = Enter(call, pass);
        int reached = TierOf(call, pass, Points(call, pass));
        return Tiers(call, pass).Select(static row => (Row: row, IsPremium: false))
            .Concat(own.IsPremium ? RowsOf(call, "PremiumPassRewardData", pass).Select(static row => (Row: row, IsPremium: true)) : [])
            .Select(static slot => new Slot(slot.Row.Number("passTier"), slot.IsPremium, slot.Row.Rewards("~goods")))
            .Where(slot => slot.Tier <= reached && slot.Rewards.Length > 0 && !own.HasTaken(slot.Tier, slot.IsPremium));
    }

    static IEnumerable<JsonObject> Tiers(Call call, int pass) => RowsOf(call, "FreePassRewardData", pass);

    static IEnumerable<JsonObject> RowsOf(Call call, string table, int pass) =>
        call.Catalogue.Rows(table).Where(row => row.Number("starPassID") == pass);
}
