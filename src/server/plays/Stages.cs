using Dapper;

namespace Glimmerix.Server;

/// <summary>An ordinary play while its completion is answered. Services add their share in their `OnClear`.</summary>
sealed record Clear(Outcome Outcome, int Points, int Collected)
{
    public List<Grant> Grants { get; } = [];

    /// <summary>The player's tickets of the collect event, for whoever has added to them.</summary>
    public int TicketCount { get; set; }
}

/// <summary>Ordinary plays and practice, from their price to their rewards.</summary>
static class Stages
{
    public static object Status(Call call) =>
        new { musicList = SongRecords.Show(call), challenge = Challenges.Open(call)?.Show(), yearMonth = SongRecords.MonthOf(call.Now) };

    public static object Start(Call call, int song, int difficulty, bool isPaidByAdvert)
    {
        if (!isPaidByAdvert)
        {
            if (!IsHiddenAfterClear(call, song)) Pay(call);
        }
        else if (!Plays.TakeAdvert(call))
        {
            throw new Refusal(ResponseCode.NotEnoughHeadphones);
        }

        return Begin(call, Challenges.TakeTry(call, song, difficulty) ? PlayKind.Challenge : PlayKind.Ordinary, song, difficulty);
    }

    /// <summary>Its call doesn't say who pays.</summary>
    public static object StartPractice(Call call, int song, int difficulty)
    {
        if (!Plays.TakeAdvert(call)) Pay(call);
        return Begin(call, PlayKind.Practice, song, difficulty);
    }

    public static object Complete(Call call)
    {
        Outcome outcome = Plays.Finish(call, PlayKind.Ordinary, PlayKind.Challenge);
        bool isFirstClear = outcome.Stars > 0 && !SongRecords.IsCleared(call, outcome.Play.Song);
        CardOffer? offer = isFirstClear ? CardOffers.Make(call, outcome.Play.Song) : null;
        SongRecords.Enter(call, outcome, PlayedCards(call, call.List<CardScore>(13)));

        var clear = new Clear(outcome, Earnings.Points(call.Catalogue, outcome), call.Int(9));
        clear.Grants.AddRange(Earnings.Pay(call, outcome, clear.Points));
        call.Database.Execute("UPDATE plays SET pointsAgain = @Points WHERE id = @Id", new { clear.Points, outcome.Play.Id });
        Challenge? challenge = Challenges.Settle(call, clear);
        foreach (CallTable service in Services.All) service.OnClear?.Invoke(call, clear);
        call.Report(outcome.ToDeed(DeedKind.SongCleared));

        return new
        {
            FirstClearReward = offer?.Show(), GotchaCardObjectID = offer?.Id ?? 0, challenge = challenge?.Show(),
            transactionID = outcome.Play.Id, ticketCount = clear.TicketCount, reward = clear.Grants,
        };
    }

    public static object CompletePractice(Call call)
    {
        Plays.Finish(call, PlayKind.Practice);
        return new { reward = Array.Empty<Grant>() };
    }

    /// <summary>The player has watched an advert on the result. It pays once for a play, and nothing when it is asked again.</summary>
    public static List<Grant> PayAgain(Call call, long transaction)
    {
        if (Plays.Latest(call) is not { PointsAgain: > 0 } play || play.Id != transaction) return [];

        call.Database.Execute("UPDATE plays SET pointsAgain = 0 WHERE id = @Id", new { play.Id });
        call.Report(new Deed(DeedKind.AdWatched));
        return call.Give(Earnings.AdvertTag, new Reward(Goods.FreeRhythmPoint, play.PointsAgain));
    }

    static void Pay(Call call)
    {
        if (FirstSteps.AreDone(call)) Headphones.Spend(call, 1);
    }

    static bool IsHiddenAfterClear(Call call, int song) =>
        Plays.Latest(call) is { IsCompleted: true, Kind: PlayKind.Ordinary or PlayKind.Challenge }
        && call.Catalogue.Rows("HiddenGameData").Any(row => row.Number("musicCode") == song);

    static object Begin(Call call, PlayKind kind, int song, int difficulty)
    {
        if (!SongRecords.IsInReach(call, song)) throw new Refusal(ResponseCode.NoSuchPlay);

        Play play = Plays.Begin(call, kind, song, difficulty);
        var ticker = Ticker.Of(call.Catalogue);
        return new
        {
            musicID = play.Id, yearMonth = SongRecords.MonthOf(call.Now), startedAt = play.StartedAt,
            simpleNotice = ticker.Notices, version = ticker.Version,
        };
    }

    /// <summary>
    /// Best first, as they were sent. The practice deck's cards, and any others that the player doesn't own, are left out.
    /// </summary>
    static IEnumerable<OwnedCard> PlayedCards(Call call, CardScore?[] scores) =>
        scores.Select(score => score?.o).Distinct()
            .Join(Cards.Of(call.Database, call.Player), id => id, card => card.Id, (_, card) => card);

    sealed record CardScore(long o, int s);
}
