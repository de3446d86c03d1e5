using Dapper;

namespace Glimmerix.Server;

/// <summary>A completed play while its answer is being made. Services add their share in their `OnClear`.</summary>
sealed record Clear(Outcome Outcome, int Points, int Collected)
{
    public List<Grant> Grants { get; } = [];

    /// <summary>The player's tickets of the running collect event.</summary>
    public int TicketCount { get; set; }
}

/// <summary>Ordinary plays and practice, from their price to their rewards.</summary>
static class Stages
{
    public static object Status(Call call) =>
        new { musicList = SongRecords.Show(call), challenge = Challenges.Open(call)?.Show(), yearMonth = SongRecords.MonthOf(call.Now) };

    public static object Start(Call call, int song, int difficulty, bool isPaidByAdvert)
    {
        bool follows = FollowsTheLastClear(call, song);
        if (!isPaidByAdvert)
        {
            if (!follows)
                Pay(call);
        }
        else if (!Plays.TakeAdvert(call))
        {
            throw new Refusal(ResponseCode.NotEnoughHeadphones);
        }

        PlayKind kind = Challenges.TakeTry(call, song, difficulty) ? PlayKind.Challenge : PlayKind.Ordinary;
        return Begin(call, kind, song, difficulty, follows);
    }

    /// <summary>The call doesn't say whether an advert has paid for the play, so that is tried first.</summary>
    public static object StartPractice(Call call, int song, int difficulty)
    {
        if (!Plays.TakeAdvert(call))
            Pay(call);
        return Begin(call, PlayKind.Practice, song, difficulty, follows: false);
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
        foreach (CallTable service in Services.All)
            service.OnClear?.Invoke(call, clear);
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

    /// <summary>Gives a play's points again after an advert on the result screen, once for each play.</summary>
    public static List<Grant> PayAgain(Call call, long transaction)
    {
        if (Plays.Latest(call) is not { PointsAgain: > 0 } play || play.Id != transaction)
            return [];

        call.Database.Execute("UPDATE plays SET pointsAgain = 0 WHERE id = @Id", new { play.Id });
        call.Report(new Deed(DeedKind.AdWatched));
        return call.Give(Earnings.AdvertTag, new Reward(Goods.FreeRhythmPoint, play.PointsAgain));
    }

    /// <summary>Takes the price of a play. Before the first steps are done, one play is free.</summary>
    static void Pay(Call call)
    {
        if (FirstSteps.AreDone(call) || Plays.Latest(call) is not null)
            Headphones.Spend(call, 1);
    }

    /// <summary>Some songs start by themselves after a clear, for free. Only their conditions on the cleared song are checked.</summary>
    static bool FollowsTheLastClear(Call call, int song)
    {
        if (Plays.Latest(call) is not { IsCompleted: true, Kind: PlayKind.Ordinary or PlayKind.Challenge } last || last.Song == song)
            return false;

        int? group = call.Catalogue.Row("MusicData", last.Song)?.Number("group");
        return call.Catalogue.Rows("HiddenGameData").Any(row => row.Number("musicCode") == song
            && row.Text("conditionScript").Split('\n').All(condition => condition.Split('=') switch
            {
                ["Musics", var songs] => songs.Split(',').Contains($"{last.Song}"),
                ["Groups", var groups] => groups.Split(',').Contains($"{group}"),
                _ => true,
            }));
    }

    static object Begin(Call call, PlayKind kind, int song, int difficulty, bool follows)
    {
        bool isListed = call.Catalogue.Row("MusicData", song) is { } row && !row.Flag("isHidden") && !row.Flag("isMusicBattle");
        if (!(isListed || follows) || !SongRecords.IsInReach(call, song))
            throw new Refusal(ResponseCode.NoSuchPlay);

        Play play = Plays.Begin(call, kind, song, difficulty);
        var ticker = Ticker.Of(call.Catalogue);
        return new
        {
            musicID = play.Id, yearMonth = SongRecords.MonthOf(call.Now), startedAt = play.StartedAt,
            simpleNotice = ticker.Notices, version = ticker.Version,
        };
    }

    /// <summary>
    /// The player's own cards among those played, the best first, as clients send them. Those of the practice deck are left out.
    /// </summary>
    static IEnumerable<OwnedCard> PlayedCards(Call call, CardScore?[] scores) =>
        scores.Select(static score => score?.o).Distinct()
            .Join(Cards.Of(call.Database, call.Player), static id => id, static card => card.Id, static (_, card) => card);

    sealed record CardScore(long o, int s);
}
