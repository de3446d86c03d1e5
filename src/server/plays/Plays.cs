using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

enum PlayKind { Ordinary, Challenge, Practice, StarLeague }

/// <summary>A song that a player has started.</summary>
sealed record Play
{
    public long Id { get; init; }
    public PlayKind Kind { get; init; }
    public int Song { get; init; }

    /// <summary>0 is easy, 2 is hard.</summary>
    public int Difficulty { get; init; }
    public long StartedAt { get; init; }
    public long StartedUptime { get; init; }
    public bool IsCompleted { get; init; }
    public int PointsAgain { get; init; }

    /// <summary>The play counts for the day, week, month and season in which it starts.</summary>
    public DateTimeOffset Start => DateTimeOffset.FromUnixTimeMilliseconds(StartedAt);
}

/// <summary>The result of a finished play, as the client has reported it. Impossible ones have been refused.</summary>
sealed record Outcome(Play Play, JsonObject Song, int Score, int Miss, int Good, int Perfect, int SuperPerfect)
{
    public int Stars { get; init; }
    public bool IsAllSuperPerfect => SuperPerfect > 0 && Miss + Good + Perfect == 0;

    /// <summary>The leader card that the client has named with this play. Null if the player doesn't own it.</summary>
    public OwnedCard? Leader { get; init; }

    public Deed ToDeed(DeedKind kind) => new(kind)
    {
        Song = Play.Song, Group = Song.Number("group"), Difficulty = Play.Difficulty,
        Score = Score, Stars = Stars, IsAllSuperPerfect = IsAllSuperPerfect,
    };
}

/// <summary>What plays of every kind share. A player has one at a time, and it is completed once.</summary>
static class Plays
{
    static readonly string[] noteCounts = ["easyPatternCount", "normalPatternCount", "hardPatternCount"];
    static readonly string[] charts = ["seqEasy", "seqNormal", "seqHard"];
    static readonly string[] mostMisses = ["oneStarMaxMiss", "twoStarMaxMiss", "threeStarMaxMiss"];

    /// <summary>A song may be paused over a weekend, with the machine asleep.</summary>
    static readonly TimeSpan longestPlay = TimeSpan.FromDays(7);

    public static Play? Latest(Call call) =>
        call.Database.QuerySingleOrDefault<Play>("SELECT * FROM plays WHERE player = @Player", new { call.Player });

    /// <summary>Starts a play in place of the last one, whether that was completed or not. The caller has to take the price.</summary>
    public static Play Begin(Call call, PlayKind kind, int song, int difficulty)
    {
        if (call.Catalogue.Row("MusicData", song) is null || difficulty < 0 || difficulty >= noteCounts.Length)
            throw new Refusal(ResponseCode.NoSuchPlay);

        CardOffers.PostUnclaimed(call);
        return call.Database.QuerySingle<Play>(
            """
            INSERT OR REPLACE INTO plays (player, kind, song, difficulty, startedAt, startedUptime)
            VALUES (@Player, @kind, @song, @difficulty, @NowMs, @uptime) RETURNING *
            """,
            new { call.Player, kind, song, difficulty, call.NowMs, uptime = (long)call.Uptime.TotalMilliseconds });
    }

    /// <summary>Completes a play. The call begins with: session, score, four counts from miss upwards, combo and leader card.</summary>
    public static Outcome Finish(Call call, params ReadOnlySpan<PlayKind> kinds)
    {
        if (Latest(call) is not { IsCompleted: false } play || play.Id != call.Int(0) || kinds.IndexOf(play.Kind) < 0)
            throw new Refusal(ResponseCode.NoSuchPlay);

        JsonObject song = call.Catalogue.Row("MusicData", play.Song) ?? throw new Refusal(ResponseCode.NoSuchPlay);
        int score = call.Int(1);
        int combo = call.Int(6);
        int notes = song.Number(noteCounts[play.Difficulty]);
        int[] counts = [call.Int(2), call.Int(3), call.Int(4), call.Int(5)];
        if (score < 0 || combo < 0 || combo > notes || counts.Min() < 0 || counts.Sum(static count => (long)count) > notes
            // Practice brings nothing, and may be played with cards that nobody owns.
            || (play.Kind != PlayKind.Practice
                && (!CanBeOver(call, play, song) || score > Scoring.Most(call, play, song, notes, counts))))
            throw new Refusal(ResponseCode.ImpossibleResult);

        call.Database.Execute("UPDATE plays SET isCompleted = 1 WHERE id = @Id", new { play.Id });
        Form.Note(call, counts, isBattle: false);
        // In single precision, as the client counts its stars.
        float missed = counts[0] == 0 ? 0 : (float)counts[0] / notes * 100;
        return new Outcome(play, song, score, counts[0], counts[1], counts[2], counts[3])
        {
            Stars = counts.Sum() == 0 ? 0 : Array.FindLastIndex(mostMisses, most => missed <= (float)song.Fraction(most)) + 1,
            Leader = Cards.Of(call.Database, call.Player).FirstOrDefault(card => card.Id == call.Long(7)),
        };
    }

    /// <summary>A song can't be over before its last note. If the date was changed meanwhile, one of the two clocks is enough.</summary>
    static bool CanBeOver(Call call, Play play, JsonObject song)
    {
        var lastNote = TimeSpan.FromSeconds(ChartNote.Read(song.Text(charts[play.Difficulty]))[^1].Second);
        TimeSpan[] passed = [call.Uptime - TimeSpan.FromMilliseconds(play.StartedUptime), call.Now - play.Start];
        return Array.Exists(passed, time => time >= lastNote && time <= longestPlay);
    }

    /// <summary>Called after a watched advert: the next start takes no headphones.</summary>
    public static void PayByAdvert(Call call) =>
        call.Database.Execute("INSERT OR IGNORE INTO paidPlays VALUES (@Player)", new { call.Player });

    /// <summary>Called at a sign-in: a restarted game doesn't know of the paid play, so the player gets a headphone instead.</summary>
    public static void KeepAdvert(Call call)
    {
        if (TakeAdvert(call))
            call.Give("", new Reward(Goods.FreeHeadphone));
    }

    /// <summary>Uses up the play that an advert has paid for, and returns whether there was one.</summary>
    public static bool TakeAdvert(Call call) =>
        call.Database.Execute("DELETE FROM paidPlays WHERE player = @Player", new { call.Player }) > 0;
}
