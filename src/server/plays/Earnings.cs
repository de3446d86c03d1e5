using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>The rhythm points of a clear, and the bonuses on top of them.</summary>
static class Earnings
{
    public const string ClearTag = "clearReward";
    public const string AdvertTag = "adminReward";

    // Every evening, by the clocks of Seoul.
    static readonly (TimeOnly From, TimeOnly To) happyHours = (new(20, 0), new(22, 0));

    static readonly string[] difficultyBonus = ["RP_BONUS_EASY", "RP_BONUS_NORMAL", "RP_BONUS_HARD"];

    /// <summary>Depends on the score, the difficulty and the most frequent judgement. Computed exactly as clients estimate it.</summary>
    public static int Points(Catalogue catalogue, Outcome play)
    {
        string judgement = play.SuperPerfect >= Math.Max(play.Perfect, play.Good) ? "SPERFECT" : play.Perfect >= play.Good ? "PERFECT"
            : "GOOD";
        double weight = catalogue.ConfigRow($"JUDGEMENT_SCORE_{judgement}").Fraction("floatValue");
        float byScore = (float)play.Score / catalogue.Config("RP_BONUS_REVISION") + catalogue.Config("RP_BONUS");
        return Math.Max(1, (int)MathF.Round(2 * (float)(weight * catalogue.Config(difficultyBonus[play.Play.Difficulty]) + byScore)));
    }

    /// <summary>The happy hours double the points, and so does a return after a long absence.</summary>
    public static List<Grant> Pay(Call call, Outcome play, int points)
    {
        var time = TimeOnly.FromDateTime(play.Play.Start.ToOffset(Call.Seoul).DateTime);
        int happy = time.IsBetween(happyHours.From, happyHours.To) ? points : 0;
        int back = Standing.Of(call).Kind == PlayerKind.Returned ? points + happy : 0;
        return
        [
            .. Give(ClearTag, points), .. Give("burningTime", happy), .. Give("combackBonus", back),
            .. Give("anniversaryBonus", Anniversaries(call, play)),
        ];

        List<Grant> Give(string tag, int quantity) => call.Give(tag, new Reward(Goods.FreeRhythmPoint, quantity));
    }

    /// <summary>The bonus for birthdays and release days. 0 if the configuration has fractions, which clients add to the score.</summary>
    static int Anniversaries(Call call, Outcome play)
    {
        Catalogue catalogue = call.Catalogue;
        DateOnly day = Call.DayOf(play.Play.Start);
        if (!catalogue.ConfigRow("RELEASE_BONUS_VALUE").Has("integerValue"))
            return 0;

        IEnumerable<JsonObject> singers =
            play.Song.Numbers("artistCode").Select(code => catalogue.Row("ArtistData", code)).OfType<JsonObject>();
        int birthdays = singers.Count(singer =>
            singer.Flag("bonusBirthdayUse") && !IsHidden(singer) && IsAround(singer.Time("bonusBirthday"), "BIRTHDAY_BONUS_DAYS"));
        return birthdays * catalogue.Config("BIRTHDAY_BONUS_VALUE")
            + (IsAround(play.Song.Time("releaseDate"), "RELEASE_BONUS_DAYS") ? catalogue.Config("RELEASE_BONUS_VALUE") : 0);

        bool IsHidden(JsonObject singer) => catalogue.Row("ArtistTypeData", singer.Number("artistType"))?.Number("viewType") == 2;

        bool IsAround(DateTimeOffset? date, string days) => date is { } first && Enumerable
            .Range(-catalogue.Config(days), 2 * catalogue.Config(days) + 1)
            .Any(shift => day.AddDays(shift) is var near && (near.Month, near.Day) == (Call.DayOf(first).Month, Call.DayOf(first).Day));
    }
}
