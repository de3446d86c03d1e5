using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Events in which songs bring tickets, and tickets open boxes. Tickets belong to their event, and end with it.</summary>
static class CollectEvents
{
    const int EventType = 1;

    enum Opening { Basic = 5, PremiumFree, PremiumForTickets, PremiumForDiamonds }

    static readonly string[] noteCounts = ["COLLECT_EVENT_EASY", "COLLECT_EVENT_NORMAL", "COLLECT_EVENT_hARD"];

    sealed record Collector
    {
        public long Player { get; init; }
        public int Code { get; init; }
        public int Tickets { get; init; }
        public long? BasicAt { get; init; }
        public long? PremiumAt { get; init; }

        /// <summary>How many premium boxes were opened on the day of <see cref="PremiumAt"/>.</summary>
        public int Premiums { get; init; }

        public int PremiumsToday(Call call) => PremiumAt >= Period.Day(call.Now).StartMs && PremiumAt <= call.NowMs ? Premiums : 0;

        public bool IsPremiumFree(Call call, JsonObject rules) => PremiumsToday(call) == 0
            || call.NowMs - PremiumAt >= TimeSpan.FromHours(rules.Number("openItemCooltime2")).TotalMilliseconds;
    }

    public static object Show(Call call, int code)
    {
        Collector own = Of(call, code);
        return new
        {
            ticketCount = own.Tickets, normalCreatedAt = own.BasicAt, premiumCreatedAt = own.PremiumAt,
            premiumTodayCount = own.PremiumsToday(call),
        };
    }

    public static void Collect(Call call, Clear clear)
    {
        if (clear.Outcome.Play is not { Kind: PlayKind.Ordinary } play || Running(call) is not { } running)
            return;

        Collector own = Of(call, running.Code());
        clear.TicketCount = own.Tickets + Math.Clamp(clear.Collected, 0, call.Catalogue.Config(noteCounts[play.Difficulty]));
        Keep(call, own with { Tickets = clear.TicketCount });
    }

    public static object OpenBox(Call call, int code, int type)
    {
        var opening = (Opening)type;
        if (!Enum.IsDefined(opening))
            throw new BadCallException($"{call.Name}: there is no box {type}.");
        if (Running(call) is not { } rules || rules.Code() != code)
            throw new Refusal(ResponseCode.CollectEventOver);

        Collector own = Of(call, code);
        bool isFree = own.IsPremiumFree(call, rules);
        own = opening == Opening.Basic
            ? own with { Tickets = own.Tickets - rules.Number("openItemValue1"), BasicAt = call.NowMs }
            : OpenPremium(call, own, rules, opening, isFree);
        if (own.Tickets < 0)
            throw new Refusal(ResponseCode.RewardNotDue);

        Keep(call, own);
        Reward[] prizes = Draw(call, opening == Opening.Basic ? "basic" : "premium");

        // The box may have become free while the player was asked for its price. The game has then counted the diamonds as spent.
        if (isFree && opening == Opening.PremiumForDiamonds)
            prizes = [.. prizes, new Reward(Goods.FreeDiamond, rules.Number("openItemValue3"))];
        return new { receiveItem = call.Give("collectEvent", prizes), ticketCount = own.Tickets };
    }

    /// <summary>The seasoned account has tickets for a few boxes.</summary>
    public static void Season(Call call)
    {
        if (Running(call) is { } running)
            Keep(call, Of(call, running.Code()) with { Tickets = 64 });
    }

    /// <summary>Opens a premium box. Each one counts towards the day's limit, and the wait for the free one begins anew.</summary>
    static Collector OpenPremium(Call call, Collector own, JsonObject rules, Opening opening, bool isFree)
    {
        int opened = own.PremiumsToday(call);
        if (opened >= rules.Number("openItemMaxcount") || opening == Opening.PremiumFree && !isFree)
            throw new Refusal(ResponseCode.RewardNotDue);

        if (opening == Opening.PremiumForDiamonds)
            call.Take(Currency.Diamond, rules.Number("openItemValue3"));

        // A free box takes no tickets, even if the player was still asked for them.
        int price = !isFree && opening == Opening.PremiumForTickets ? rules.Number("openItemValue2") : 0;
        return own with { Tickets = own.Tickets - price, PremiumAt = call.NowMs, Premiums = opened + 1 };
    }

    static Reward[] Draw(Call call, string box)
    {
        JsonObject[] lots = call.Catalogue.Rows("CollectBoxes").Where(row => row.Text("box") == box)
            .SelectMany(static row => Enumerable.Repeat(row, row.Number("lots"))).ToArray();
        return lots[call.Random.Next(lots.Length)].Rewards("goods");
    }

    static JsonObject? Running(Call call) =>
        call.Catalogue.Rows("EventManagementData").FirstOrDefault(row => row.Number("eventType") == EventType && row.RunsAt(call.Now))
            is { } running
            ? call.Catalogue.Row("CollectEventData", running.Number("eventCode"))
            : null;

    static Collector Of(Call call, int code) =>
        call.Database.QuerySingleOrDefault<Collector>(
            "SELECT * FROM collectors WHERE player = @Player AND code = @code", new { call.Player, code })
        ?? new Collector { Player = call.Player, Code = code };

    static void Keep(Call call, Collector own) => call.Database.Execute(
        "REPLACE INTO collectors VALUES (@Player, @Code, @Tickets, @BasicAt, @PremiumAt, @Premiums)", own);
}
