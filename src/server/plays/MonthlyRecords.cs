/*
 * Reads the monthly rows that SongRecords.Enter writes to songBests, to list a player's best
 * scores of one year and to pay for past months by the number of songs that reached their
 * qualifying score.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>A song's best score in each month, and what a month pays once it is over.</summary>
static class MonthlyRecords
{
    /// <summary>
    /// Month 202207 divided by 100 gives 2022, which is cast because the year comes as text.
    /// </summary>
    public static object Show(Call call, int song, string year) => new
    {
        myRecordList = call.Database.Query<SongBest>(
                "SELECT * FROM songBests WHERE player = @Player AND span = @Month AND song = @song AND CAST(number / 100 AS TEXT) = @year",
                new { call.Player, RecordSpan.Month, song, year })
            .Select(best => new { musicID = song, highscore = best.Score, updatedAt = best.PlayedAt, yearMonth = $"{best.Number}" }),
    };

    public static void PostRewards(Call call)
    {
        // The running month is left out, as its scores can still rise.
        IEnumerable<int> unpaid = call.Database.Query<int>(
            $"""
            SELECT number FROM songBests WHERE player = @Player AND span = @Month AND number < @present
            EXCEPT {Prizes.Paid}
            """,
            new { call.Player, RecordSpan.Month, present = SongRecords.MonthOf(call.Now), kind = PrizeKind.Month });
        foreach (int month in unpaid)
        {
            // A song missing from the catalogue gives null, and comparing with null is false, so
            // it doesn't count.
            int achieved = SongRecords.Bests(call, RecordSpan.Month, month)
                .Count(best => best.Score >= call.Catalogue.Row("MusicData", best.Song)?.Number("myrecordQualifyingScore"));
            // Both bounds are inclusive, and the tiers are those running now, not in the month
            // being paid.
            JsonObject? tier = call.Catalogue.Rows("MyRecordData").Where(row => row.RunsAt(call.Now))
                .FirstOrDefault(row => row.Number("clearMusicMin") <= achieved && achieved <= row.Number("clearMusicMax"));
            // Without a matching tier, Prizes.Pay is still called, with no rewards.
            call.Post(
                Letter.Of(LetterTexts.MonthSubject, LetterTexts.MonthBody, LetterKind.Event),
                Prizes.Pay(call, PrizeKind.Month, month, tier is null ? [] : call.Catalogue.RewardsShown(tier)));
        }
    }
}
