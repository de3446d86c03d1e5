using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// The rhythm points of a clear, and the bonuses on top of them.
static class Earnings
{
    public const string ClearTag = "clearReward";
    public const string AdvertTag = "adminReward";

    // Every evening, by the clocks of Seoul.
    static readonly (TimeOnly From, TimeOnly To) HappyHours = (new(20, 0), new(22, 0));

    static readonly string[] DifficultyBonus = ["RP_BONUS_EASY", "RP_BONUS_NORMAL", "RP_BONUS_HARD"];

    /// By the score, the difficulty and the most frequent judgement, in the very steps in which clients estimate them.
    public static int Points(Catalogue catalogue, Outcome play)
    {
        var judgement = play.SuperPerfect >= Math.Max(play.Perfect, play.Good) ? "SPERFECT" : play.Perfect >= play.Good ? "PERFECT"
            : "GOOD";
        var weight = catalogue.ConfigRow($"JUDGEMENT_SCORE_{judgement}").Fraction("floatValue");
        var byScore = (float)play.Score / catalogue.Config("RP_BONUS_REVISION") + catalogue.Config("RP_BONUS");
        return Math.Max(1, (int)MathF.Round(2 * (float)(weight * catalogue.Config(DifficultyBonus[play.Play.Difficulty]) + byScore)));
    }

    /// The happy hours double the points, and so does a return after a long absence.
    public static List<Grant> Pay(Call call, Outcome play, int points)
    {
        var time = TimeOnly.FromDateTime(play.Play.Start.ToOffset(Call.Seoul).DateTime);
        var happy = time.IsBetween(HappyHours.From, HappyHours.To) ? points : 0;
        var back = Standing.Of(call).Kind == PlayerKind.Returned ? points + happy : 0;
        return
        [
            .. Give(ClearTag, points), .. Give("burningTime", happy), .. Give("combackBonus", back),
            .. Give("anniversaryBonus", Anniversaries(call, play)),
        ];

        List<Grant> Give(string tag, int quantity) => call.Give(tag, new Reward(Goods.FreeRhythmPoint, quantity));
    }

    /// Nothing where the configuration has no whole numbers for them: then clients add a share to the score.
    static int Anniversaries(Call call, Outcome play)
    {
        var (catalogue, day) = (call.Catalogue, Call.DayOf(play.Play.Start));
        if (!catalogue.ConfigRow("RELEASE_BONUS_VALUE").ContainsKey("integerValue")) return 0;

        var singers = play.Song.Numbers("artistCode").Select(code => catalogue.Row("ArtistData", code)).OfType<JsonObject>();
        var birthdays = singers.Count(singer =>
            singer.Flag("bonusBirthdayUse") && !IsHidden(singer) && IsAround(singer.Time("bonusBirthday"), "BIRTHDAY_BONUS_DAYS"));
        return birthdays * catalogue.Config("BIRTHDAY_BONUS_VALUE")
            + (IsAround(play.Song.Time("releaseDate"), "RELEASE_BONUS_DAYS") ? catalogue.Config("RELEASE_BONUS_VALUE") : 0);

        bool IsHidden(JsonObject singer) => catalogue.Row("ArtistTypeData", singer.Number("artistType"))?.Number("viewType") == 2;

        bool IsAround(DateTimeOffset? date, string days) => date is { } first && Enumerable
            .Range(-catalogue.Config(days), 2 * catalogue.Config(days) + 1)
            .Any(shift => day.AddDays(shift) is var near && (near.Month, near.Day) == (Call.DayOf(first).Month, Call.DayOf(first).Day));
    }
}
