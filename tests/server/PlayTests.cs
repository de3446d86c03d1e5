/*
 * Tests starting and completing songs: what a play costs, pays and records. xUnit makes a new
 * object for each test, so InitializeAsync gives each its own server and a player who has done the
 * first tutorial step. Where rewards or records matter, tests mostly go through Play, which gives
 * a headphone, calls Start and hands its reply to Complete; where the cost or a refusal matters
 * they call Start and Complete themselves. Time comes from the server's clock, and after moving it
 * the tests sign in again.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public sealed class PlayTests : IAsyncLifetime
{
    const int OfBattles = 402, OfCalibration = 7001;
    const int Saturn = 101, Locked = 102, BehindLocked = 502, BeforeHidden = 201, Hidden = 202, Easy = 0, Normal = 1;

    RunningServer server = null!;
    PlayerClient player = null!;

    public async ValueTask InitializeAsync()
    {
        server = await RunningServer.Start();
        player = await PlayerClient.Join(server, "Pico");
        (await player.Ask("Game.tutorialStepComplete", 1)).Succeeded();
    }

    public ValueTask DisposeAsync() => server.DisposeAsync();

    /// <summary>
    /// Not a plain read: it runs Headphones.Recharge on the server, which can add a headphone that
    /// time has brought back.
    /// </summary>
    int HeadphonesLeft => server.Do(player, Headphones.Recharge);
    /// <summary>
    /// Zero when the wallet has no entry for these points.
    /// </summary>
    int Points => server.Do(player, call => Wallet.Open(call.Database, call.Player).GetValueOrDefault(Goods.FreeRhythmPoint));

    int Notes(int song, int difficulty = Easy) =>
        server.Do(player,
            call => call.Catalogue.Row("MusicData", song)!.Number(difficulty == Easy ? "easyPatternCount" : "normalPatternCount"));

    Task<Reply> Start(int song, int difficulty = Easy, bool byAdvert = false) =>
        player.Ask("Game.stageStart", song, difficulty, 0, byAdvert);

    /// <summary>
    /// Moves time on first, because a result that comes too early is refused as impossible. The
    /// musicID from the start's reply tells two starts of the same song apart. A start that failed
    /// ends the test here.
    /// </summary>
    Task<Reply> Complete(Reply start, int score, int miss, int best, string call = "Game.stageComplete")
    {
        server.LetASongPass();
        return player.Ask(call, (int)start.Succeeded().Result["musicID"]!, score, miss, 0, 0, best, best, 0, false, 0, 0, 0, best, "[]");
    }

    /// <summary>Plays a song, after giving the headphone for it.</summary>
    async Task<JsonNode> Play(int song, int score = 50_000, int miss = 0, int difficulty = Easy)
    {
        server.Do(player, call => call.Give("", new Reward(Goods.FreeHeadphone)));
        // Hits are the notes less the misses, so the two add up to the chart and the counts are
        // possible.
        return (await Complete(await Start(song, difficulty), score, miss, Notes(song, difficulty) - miss)).Succeeded().Result;
    }

    async Task<JsonNode> Status() => (await player.Ask("Game.getStageStatus")).Result;

    /// <summary>
    /// Adds up the quantities of one kind of goods under one tag; 0 if the reply has no such grant.
    /// </summary>
    static int Granted(JsonNode reply, string tag, Goods goods = Goods.FreeRhythmPoint) => reply["reward"]!.AsArray()
        .Where(grant => (string)grant!["tag"]! == tag && (int)grant["item"]! == (int)goods).Sum(grant => (int)grant!["quantity"]!);

    [Fact]
    public async Task AStartCostsAHeadphoneUnlessAnAdvertOrAHiddenSongPays()
    {
        // So many that none come back with time.
        server.Do(player, call => call.Give("", new Reward(Goods.FreeHeadphone, 5)));
        int before = HeadphonesLeft;
        await Complete(await Start(BeforeHidden), 1, 0, 1);
        // Clearing BeforeHidden has just opened this song for one start that costs nothing, so
        // both plays together take one headphone.
        await Complete(await Start(Hidden), 1, 0, 1);
        Assert.Equal(before - 1, HeadphonesLeft);

        // A hidden song comes neither after its own clear nor after any other, and some songs can never be chosen.
        Assert.Equal(NoSuchPlay, (await Start(Hidden)).Code);
        await Complete(await Start(Saturn), 1, 0, 1);
        foreach (int song in new[] { Hidden, OfBattles, OfCalibration })
            Assert.Equal(NoSuchPlay, (await Start(song)).Code);
        (await player.Ask("Game.rehearsalStageStart", Saturn, Easy, 0)).Succeeded();
        // BeforeHidden, Saturn and the rehearsal took one each; the refused starts took none.
        Assert.Equal(before - 3, HeadphonesLeft);

        // The first time, one comes back that was due long ago.
        for (int time = 0; time < 2; time++)
            server.Do(player, call => Headphones.Spend(call, Headphones.Recharge(call)));
        Assert.Equal(NotEnoughHeadphones, (await Start(Saturn)).Code);
        Assert.Equal(NotEnoughHeadphones, (await Start(Saturn, byAdvert: true)).Code);
        // Asking to pay by advert is not enough, an advert must be credited first, and it pays for
        // one start. The rehearsal uses it up though it sends no such wish, so the start after it
        // is refused again.
        server.Do(player, Plays.PayByAdvert);
        (await player.Ask("Game.rehearsalStageStart", Saturn, Easy, 0)).Succeeded();
        Assert.Equal(NotEnoughHeadphones, (await Start(Saturn, byAdvert: true)).Code);
    }

    [Fact]
    public async Task OnlyTheLatestPlayIsCompletedOnceAndWithCountsThatItsChartAllows()
    {
        Assert.Equal(NoSuchPlay, (await Start(BehindLocked)).Code);
        Reply dropped = await Start(Saturn);
        // A second start replaces the first, whose result then finds no play.
        Reply latest = await Start(Saturn);
        int before = Points;
        Assert.Equal(NoSuchPlay, (await Complete(dropped, 90_000, 0, 1)).Code);
        // One miss and as many hits as there are notes make one note too many. This refusal and
        // the next leave the play open, so the right result still counts after them.
        Assert.Equal(ImpossibleResult, (await Complete(latest, 90_000, 1, Notes(Saturn))).Code);
        Assert.Equal(NoSuchPlay, (await Complete(latest, 90_000, 0, 1, "Game.rehearsalStageComplete")).Code);

        JsonNode reply = (await Complete(latest, 90_000, 0, Notes(Saturn))).Result;
        Assert.Equal(NoSuchPlay, (await Complete(latest, 90_000, 0, Notes(Saturn))).Code);
        Assert.Equal(2 * (2 * 30 + 10 + 275), Granted(reply, "clearReward"));
        int paid = Points - before;
        Assert.Equal(Granted(reply, "clearReward") + Granted(reply, "anniversaryBonus"), paid);

        // Two requests pay once more in all, and only the clear reward: the anniversary bonus is
        // not repeated.
        for (int time = 0; time < 2; time++)
            await player.Ask("Game.provideRewardAgain", (long)reply["transactionID"]!);
        Assert.Equal(paid + Granted(reply, "clearReward"), Points - before);
    }

    /// <summary>
    /// minutesLate moves the clock before Complete adds the song's own time, so -1.5 makes the
    /// result come too early. Three days late is taken, seven are not. minutesSet moves the clock
    /// by Set, which does not count as time played: nine days that way are taken. The last two
    /// cases fail by their score, 90,000 from a single hit and the largest int.
    /// </summary>
    [Theory]
    [InlineData(90_000, 100, -1.5, 0, ImpossibleResult)]
    [InlineData(90_000, 100, 0, -1, Ok)]
    [InlineData(90_000, 100, 0, 9 * 24 * 60, Ok)]
    [InlineData(90_000, 100, 3 * 24 * 60, 0, Ok)]
    [InlineData(90_000, 100, 7 * 24 * 60, 0, ImpossibleResult)]
    [InlineData(90_000, 1, 0, 0, ImpossibleResult)]
    [InlineData(int.MaxValue, 100, 0, 0, ImpossibleResult)]
    public async Task AResultIsTakenOnlyIfThePlayerCanHaveReachedIt(
        int score, int hits, double minutesLate, int minutesSet, ResponseCode code)
    {
        Reply start = await Start(Saturn);
        server.Clock.Advance(TimeSpan.FromMinutes(minutesLate));
        server.Clock.Set(TimeSpan.FromMinutes(minutesSet));
        // The play was started under the earlier token and must outlive this sign-in.
        await player.SignIn();
        Assert.Equal(code, (await Complete(start, score, 0, hits)).Code);
    }

    [Fact]
    public async Task StarsStayAndScoresBeginAnewEachMonth()
    {
        // No hits and no misses: such a result must not count as all perfect, which the first
        // check below shows.
        await Complete(await Start(Saturn), 0, 0, 0);
        await Play(Saturn, 50_000, miss: Notes(Saturn) / 2);
        JsonNode starless = (await Status())["musicList"]![0]!;
        Assert.Equal((50_000, null, false), ((int)starless["highscore"]!, starless["easyScoreGrade"], (bool)starless["easyAllPerfect"]!));

        await Play(Saturn, 40_000);
        await Play(Saturn, 30_000, miss: Notes(Saturn) / 4);
        await Play(Saturn, 20_000, miss: Notes(Saturn, Normal) * 15 / 100, Normal);
        JsonNode record = (await Status())["musicList"]![0]!;
        // The best of each stays: 50,000 from the play with half the notes missed, all perfect
        // from the one without a miss. Later and worse plays take neither away.
        Assert.Equal(
            (50_000, 2, true, 4, false),
            ((int)record["highscore"]!, (int)record["easyScoreGrade"]!, (bool)record["easyAllPerfect"]!, (int)record["normalScoreGrade"]!,
                (bool)record["normalAllPerfect"]!));

        // No month is longer than 31 days, so this lands in another one whatever the date.
        server.Clock.Advance(TimeSpan.FromDays(31));
        await player.SignIn();
        record = (await Status())["musicList"]![0]!;
        Assert.Equal((0, 2), ((int)record["highscore"]!, (int)record["easyScoreGrade"]!));
    }

    [Fact]
    public async Task EveningsReturnsAndAnniversariesBringTheirBonuses()
    {
        // Elevator to Saturn came out on the 10th of April. With a whole number for it, that brings points.
        server.Clock.Advance(new DateTimeOffset(2026, 4, 13, 21, 0, 0, Call.Seoul) - server.Clock.GetUtcNow());
        await player.SignIn();
        server.Do(player, call => call.Catalogue.ConfigRow("RELEASE_BONUS_VALUE")["integerValue"] = 300);
        JsonNode reply = await Play(Saturn);
        int points = Granted(reply, "clearReward");
        Assert.Equal((points, 2 * points), (Granted(reply, "burningTime"), Granted(reply, "combackBonus")));

        // From 21:00 to 01:00 on the 14th, when the evening bonus and the release bonus are both
        // over. Comparing the two anniversary bonuses leaves out whatever else they hold, and 300
        // remains.
        server.Clock.Advance(TimeSpan.FromHours(4));
        await player.SignIn();
        JsonNode next = await Play(Saturn);
        Assert.Equal((0, 300), (Granted(next, "burningTime"), Granted(reply, "anniversaryBonus") - Granted(next, "anniversaryBonus")));
    }

    [Fact]
    public async Task AChallengeComesWhenNothingIsLeftToUnlockAndEachStartTakesATry()
    {
        // BehindLocked, refused to a new player, can be started after these four clears, and its
        // own clear brings the first challenge.
        foreach (int song in new[] { Saturn, Saturn, Saturn, Locked })
            Assert.Null((await Play(song))["challenge"]);
        int target = (int)(await Play(BehindLocked))["challenge"]!["achieveReference"]!;

        // A game over sends nothing.
        (await Start(BehindLocked)).Succeeded();
        // There are three tries: the start just made leaves 2, the missed target 1 and the winning
        // play 0. Reaching the target exactly is enough to win.
        Assert.Equal(2, (int)(await Status())["challenge"]!["remainingCount"]!);
        JsonNode missed = await Play(BehindLocked, target - 1);
        Assert.Equal((1, 0), ((int)missed["challenge"]!["remainingCount"]!, Granted(missed, "clearReward", Goods.FreeHeadphone)));

        JsonNode won = await Play(BehindLocked, target);
        Assert.Equal((0, 5), ((int)won["challenge"]!["remainingCount"]!, Granted(won, "clearReward", Goods.FreeHeadphone)));
        Assert.Null((await Status())["challenge"]);

        for (int clears = 0; clears < 3; clears++)
            await Play(Saturn);
        Assert.NotNull((await Status())["challenge"]);
        (await player.Ask("Game.giveUpChallenge")).Succeeded();
        Assert.Null((await Status())["challenge"]);
    }

    [Fact]
    public async Task AFirstClearBringsOneCardHoweverOftenItIsDrawnAgain()
    {
        long first = (long)(await Play(Saturn))["GotchaCardObjectID"]!;
        JsonNode drawn = null!;
        // Three redraws leave 2, 1 and 0, and a fourth is refused. The variable keeps the last
        // one, whose id is the only one asked for below that still yields a card.
        for (int left = 2; left >= 0; left--)
            Assert.Equal(left, (int)(drawn = (await player.Ask("Game.refreshFirstClearCard", Saturn)).Result)["RemainRefreshCount"]!);
        Assert.Equal(NoAdvertDue, (await player.Ask("Game.refreshFirstClearCard", Saturn)).Code);

        Assert.Empty((await player.Ask("Game.getGotchaCard", first)).Result.AsArray());
        JsonNode card = (await player.Ask("Game.getGotchaCard", (long)drawn["GotchaCardObjectID"]!)).Result[0]!["context"]![0]!;
        Assert.Equal(((int)drawn["FirstClearReward"]!["CardID"]!, (int)drawn["FirstClearReward"]!["Grade"]!),
            ((int)card["cardID"]!, (int)card["grade"]!));
        Assert.Empty((await player.Ask("Game.getGotchaCard", (long)drawn["GotchaCardObjectID"]!)).Result.AsArray());
        // The card is for the first clear of the song: another difficulty brings none.
        Assert.Null((await Play(Saturn, difficulty: Normal))["FirstClearReward"]);
    }

    [Fact]
    public async Task ACardThatWasNotTakenWaitsInThePostBox()
    {
        JsonNode reply = await Play(Saturn);
        // Signing in again is the step that moves the card to the post box; after it the card's id
        // yields nothing.
        await player.SignIn();

        Assert.Empty((await player.Ask("Game.getGotchaCard", (long)reply["GotchaCardObjectID"]!)).Result.AsArray());
        Assert.Single(server.Do(player, Messages.Fetch), letter => letter.Code == (int)reply["FirstClearReward"]!["CardID"]!);
    }

    [Fact]
    public async Task NobodyStartsOverAfterAFirstPlayOrAFirstSale()
    {
        // Reads the player field at each call, so once the field has changed it lists the new
        // player's cards.
        async Task<JsonArray> Cards() => (await player.Ask("CardInventory.getCardList")).Result.AsArray();
        (await Start(Saturn)).Succeeded();
        // The start alone is enough, the song need not be completed.
        Assert.Equal(TooLateToStartOver, (await player.Ask("Game.tutorialStepComplete", 1)).Code);
        Assert.Equal(30, (await Cards()).Count);

        player = await PlayerClient.Join(server, "Mochi");
        // Before a play or a sale, step 1 can be repeated.
        foreach (int step in new[] { 1, 1, 1 })
            (await player.Ask("Game.tutorialStepComplete", step)).Succeeded();
        (await player.Ask("CardInventory.sell", (long)(await Cards())[0]!["objectID"]!)).Succeeded();
        Assert.Equal(TooLateToStartOver, (await player.Ask("Game.tutorialStepComplete", 1)).Code);
        Assert.Equal(1, (int)(await player.SignIn()).Result["user"]!["tutorialStep"]!);
    }

    [Fact]
    public async Task OnlyOnePlayIsFreeBeforeTheFirstSteps()
    {
        // The player from InitializeAsync has already done the first step, so this test needs a
        // new one.
        player = await PlayerClient.Join(server, "Mochi");
        int before = HeadphonesLeft;
        for (int plays = 0; plays < 3; plays++)
            (await Start(Saturn)).Succeeded();
        Assert.Equal(before - 2, HeadphonesLeft);
    }
}
