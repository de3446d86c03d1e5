using Dapper;

namespace Glimmerix.Server;

/// <summary>A score to reach in one song, with a few tries.</summary>
sealed record Challenge
{
    public const int MostTries = 3;
    public static readonly Reward Prize = new(Goods.FreeHeadphone, 5);

    public int Song { get; init; }
    public int Difficulty { get; init; }
    public int Target { get; init; }
    public int Tries { get; init; }
    public int ClearsSince { get; init; }

    /// <summary>The challenge with the names that clients expect.</summary>
    public object Show() => new
    {
        musicID = Song, difficult = Difficulty, missionType = 0, achieveReference = Target,
        rewardItem = Prize.Goods, quantity = Prize.Quantity, remainingCount = Tries,
    };
}

/// <summary>After some clears a player is challenged to do the last one again, nearly as well.</summary>
static class Challenges
{
    const int ClearsBetween = 3;
    const double ShareToReach = 0.97;
    const int TargetStep = 1000;

    public static Challenge? Open(Call call) => Of(call) is { Tries: > 0 } challenge ? challenge : null;

    /// <summary>Uses up a try if this play is one. Clients don't report a game over, so the try counts from the start.</summary>
    public static bool TakeTry(Call call, int song, int difficulty) => call.Database.Execute(
        "UPDATE challenges SET tries = tries - 1 WHERE player = @Player AND song = @song AND difficulty = @difficulty AND tries > 0",
        new { call.Player, song, difficulty }) > 0;

    public static object? GiveUp(Call call)
    {
        call.Database.Execute("UPDATE challenges SET tries = 0 WHERE player = @Player", new { call.Player });
        return null;
    }

    /// <summary>
    /// Returns the challenge to send to the client: the old one after a try, or a new one. After a win there is no new one, since clients
    /// would delete it together with the old.
    /// </summary>
    public static Challenge? Settle(Call call, Clear clear)
    {
        Outcome outcome = clear.Outcome;
        Challenge challenge = Of(call);
        if (outcome.Play.Kind == PlayKind.Challenge)
        {
            if (outcome.Score < challenge.Target)
                return challenge;

            GiveUp(call);
            clear.Grants.AddRange(call.Give(Earnings.ClearTag, Challenge.Prize));
            return challenge;
        }

        if (challenge.Tries > 0)
            return null;
        if (challenge.ClearsSince + 1 >= ClearsBetween && IsFit(call, outcome))
            return Offer(call, outcome);

        Store(call, challenge with { ClearsSince = challenge.ClearsSince + 1 });
        return null;
    }

    public static Challenge Offer(Call call, Outcome like) => Store(call, new Challenge
    {
        Song = like.Play.Song, Difficulty = like.Play.Difficulty, Tries = Challenge.MostTries,
        Target = Math.Max(1, (int)(like.Score * ShareToReach / TargetStep)) * TargetStep,
    });

    /// <summary>Clients show no challenge at a difficulty at which songs are still to be unlocked.</summary>
    static bool IsFit(Call call, Outcome outcome)
    {
        return outcome.Stars > 0 && outcome.Song.Flag("challengable") && !outcome.Song.Flag("isHidden")
            && call.Catalogue.Rows("MusicData")
                .All(song => IsOpen(song.Code()) || song.Has("linkedMusic") && IsOpen(song.Number("linkedMusic")));

        bool IsOpen(int song) =>
            call.Catalogue.Row("MusicData", song)?.Flag("isLocked") == false || SongRecords.IsCleared(call, song, outcome.Play.Difficulty);
    }

    static Challenge Of(Call call) =>
        call.Database.QuerySingleOrDefault<Challenge>("SELECT * FROM challenges WHERE player = @Player", new { call.Player }) ?? new();

    static Challenge Store(Call call, Challenge it)
    {
        call.Database.Execute(
            "INSERT OR REPLACE INTO challenges VALUES (@Player, @Song, @Difficulty, @Target, @Tries, @ClearsSince)",
            new { call.Player, it.Song, it.Difficulty, it.Target, it.Tries, it.ClearsSince });
        return it;
    }
}
