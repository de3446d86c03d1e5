using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>A player's day in the star league. The score is the best of its plays.</summary>
sealed record StarDay
{
    public int Week { get; init; }

    /// <summary>From 1.</summary>
    public int Day { get; init; }
    public int Song { get; init; }
    public int Score { get; init; }
    public long At { get; init; }
    public int Plays { get; init; }
    public int Changes { get; init; }

    public object Show() => new { day = Day, music = Song, score = Score, count = Plays, changeCount = Changes };
}

/// <summary>The seven songs of the star league, and what it costs to play or change today's.</summary>
static class StarDays
{
    public const int Days = 7;

    const int FeeInRhythmPoints = 3;

    public static int DayOf(DateTimeOffset time) => (time - Period.Week(time).Start).Days + 1;

    /// <summary>The days of the running week. All players begin with the same songs.</summary>
    public static StarDay[] Week(Call call)
    {
        int week = Period.Week(call.Now).Number;
        var dice = new Dice((ulong)week);
        JsonObject[] songs = SongScore.OpenSongs(call.Catalogue).OrderBy(_ => dice.Next(int.MaxValue)).ToArray();
        var own = call.Database.Query<StarDay>("SELECT * FROM starDays WHERE week = @week AND player = @Player", new { week, call.Player })
            .ToDictionary(static day => day.Day);
        return
        [
            .. Enumerable.Range(1, Days)
                .Select(day => own.GetValueOrDefault(day)
                    ?? new StarDay { Week = week, Day = day, Song = songs[day % songs.Length].Code() }),
        ];
    }

    public static StarDay Today(Call call) => Week(call)[DayOf(call.Now) - 1];

    public static void Save(Call call, StarDay day)
    {
        call.Database.Execute(
            "INSERT OR REPLACE INTO starDays VALUES (@Player, @Week, @Day, @Song, @Score, @At, @Plays, @Changes)",
            new { call.Player, day.Week, day.Day, day.Song, day.Score, day.At, day.Plays, day.Changes });
        Prizes.Reopen(call, PrizeKind.StarWeek, day.Week);
    }

    /// <summary>Replaces today's song. Its score is lost, but its plays still count.</summary>
    public static object ChangeSong(Call call)
    {
        StarDay today = Today(call);
        call.Take(Currency.Diamond, Price(call, "STARLEAGUE_MUSIC_CHANGE_COST", today.Changes));
        JsonObject[] others = Array.FindAll(SongScore.OpenSongs(call.Catalogue), song => song.Code() != today.Song);
        JsonObject song = call.Random.GetItems(others, 1)[0];
        today = today with { Song = song.Code(), Score = 0, Changes = today.Changes + 1 };
        Save(call, today);
        return today.Show();
    }

    public static object Start(Call call, int day, int difficulty)
    {
        StarDay today = Today(call);
        if (day != today.Day)
            throw new Refusal(ResponseCode.WrongStarDay);

        int paidPlays = today.Plays - Value(call, "STARLEAGUE_PLAY_FREE_COUNT");
        Currency currency = Value(call, "STARLEAGUE_PLAY_FEE_TYPE") == FeeInRhythmPoints ? Currency.RhythmPoint : Currency.Diamond;
        if (paidPlays < 0)
            Headphones.Spend(call, Value(call, "STARLEAGUE_HEADPHONE_USE"));
        else
            call.Take(currency, Price(call, "STARLEAGUE_PLAY_FEE_COST", paidPlays));

        Save(call, today with { Plays = today.Plays + 1 });
        Play play = Plays.Begin(call, PlayKind.StarLeague, today.Song, difficulty);
        return new { musicID = play.Id, quorvaCoinAppear = StarNotes(call, difficulty) };
    }

    /// <summary>Completes a play. After the usual arguments of a completion come the star notes by judgement, from miss upwards.</summary>
    public static List<Grant> Complete(Call call)
    {
        const int FirstCount = 8, Judgements = 4;
        Outcome outcome = Plays.Finish(call, PlayKind.StarLeague);
        StarDay today = Today(call);
        // The day has turned during the song. The client says so and credits nothing.
        if (Period.Day(outcome.Play.Start) != Period.Day(call.Now))
            return [];

        if (outcome.Play.Song == today.Song && outcome.Score > today.Score)
            Save(call, today with { Score = outcome.Score, At = call.NowMs });
        call.Report(outcome.ToDeed(DeedKind.StarLeaguePlayed));
        long caught = Enumerable.Range(FirstCount, Judgements).Skip(Value(call, "STARLEAGUE_QUORVACOIN_GET_JUDGE"))
            .Sum(count => (long)call.Int(count));
        return call.Give(
            Earnings.ClearTag, new Reward(Goods.FreeQuorvaCoin, (int)Math.Clamp(caught, 0, StarNotes(call, outcome.Play.Difficulty))));
    }

    /// <summary>The percent on top of all scores of a day.</summary>
    public static int ScoreBonus(Call call, DateTimeOffset day) => Value(call, $"STARLEAGUE_ADD_SCORE_DAY{DayOf(day)}");

    static int StarNotes(Call call, int difficulty) => Value(call, "STARLEAGUE_QUORVACOIN_NUMBER", difficulty);

    /// <summary>The price rises each time, up to the last of its steps.</summary>
    static int Price(Call call, string name, int times) => Value(call, name, Math.Min(times, Value(call, $"{name}_NUMBER") - 1));

    static int Value(Call call, string name, int index = 0) =>
        call.Catalogue.Rows("CommonData").First(row => row.Text("~name") == name).Number($"value{index + 1}");
}
