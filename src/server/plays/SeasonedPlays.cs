using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// The records of the seasoned account. On easy every song is unlocked and a challenge waits; on the other difficulties songs are left
/// to unlock, and one open song has never been played.
/// </summary>
static class SeasonedPlays
{
    const int Months = 4;

    public static void Enter(Call call)
    {
        JsonObject[] listed = call.Catalogue.Rows("MusicData")
            .Where(static song => !song.Flag("isHidden") && !song.Flag("isMusicBattle") && !song.Has("linkedMusic")).ToArray();
        JsonObject[] open = Array.FindAll(listed, static song => !song.Flag("isLocked"))[..^1];
        ILookup<int, OwnedCard> cards = Cards.Of(call.Database, call.Player).Where(static card => card.IsEquipped)
            .ToLookup(card => MasterCard.All(call.Catalogue)[card.Card].Group);

        Outcome? last = null;
        for (int ago = Months - 1; ago >= 0; ago--)
        {
            // Plays of the running month must not lie in the future.
            Call then = call with { Now = ago == 0 ? call.Now : Period.Month(call.Now).Start.AddMonths(-ago).AddDays(9.5) };
            foreach (JsonObject song in listed.Where(static song => song.Flag("isLocked")))
                Clear(then, song, 0, stars: 2);
            foreach ((int place, JsonObject song) in open.Index())
                for (int difficulty = Math.Max(0, 2 - place / 2); difficulty >= 0; difficulty--)
                    last = Clear(then, song, difficulty, stars: Math.Max(1, 3 - (place + difficulty) / 3));
        }

        Plays.Begin(call, PlayKind.Practice, last!.Play.Song, 0);
        Challenges.Offer(call, last with { Score = last.Score / 2 });

        Outcome Clear(Call then, JsonObject song, int difficulty, int stars)
        {
            var play = new Play { Song = song.Code(), Difficulty = difficulty, StartedAt = then.NowMs };
            bool isFlawless = song == open[0] && difficulty == 0;
            int score = call.Random.Next(180_000, 420_000) + 90_000 * difficulty;
            var outcome = new Outcome(play, song, score, 0, 0, isFlawless ? 0 : 1, 1) { Stars = stars };
            SongRecords.Enter(then, outcome, cards[song.Number("group")]);
            return outcome;
        }
    }
}
