using System.Globalization;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>A row of MusicBattleSeasonData.</summary>
sealed record BattleSeason(JsonObject Row)
{
    const int Windows = 3;

    public int Code => Row.Code();
    public int[] Songs => Row.Numbers("musicCode");
    public int PlaysADay => Row.Number("playable");
    public DateTimeOffset Start => Row.Time("timeStartAt") ?? DateTimeOffset.UnixEpoch;
    public DateTimeOffset End => Row.Time("timeEndAt") ?? DateTimeOffset.MaxValue;

    /// <summary>Identifies the season in the database. Its code doesn't: codes are used again after a while.</summary>
    public long Key => Start.ToUnixTimeMilliseconds();

    public static IEnumerable<BattleSeason> All(Catalogue catalogue) =>
        catalogue.Rows("MusicBattleSeasonData").Select(static row => new BattleSeason(row));

    /// <summary>The running season; of several the first in the table, as clients choose it.</summary>
    public static BattleSeason? Running(Call call) => All(call.Catalogue).FirstOrDefault(season => season.Row.RunsAt(call.Now));

    public static BattleSeason Present(Call call) => Running(call) ?? throw new Refusal(ResponseCode.NoBattleSeason);

    /// <summary>Whether one of the daily windows is open. A window includes its last second, and may reach across midnight.</summary>
    public bool IsOpenAt(DateTimeOffset time)
    {
        var now = TimeOnly.FromDateTime(time.ToOffset(Call.Seoul).DateTime);
        return Enumerable.Range(1, Windows).Any(window =>
        {
            if (Hour($"playableTimeStart0{window}") is not { } start || Hour($"playableTimeEnd0{window}") is not { } end)
                return false;
            return now - start < end - start + TimeSpan.FromSeconds(1);
        });
    }

    /// <summary>The rewards of the tier that this number of wins belongs to.</summary>
    public IEnumerable<Reward> RewardsFor(Catalogue catalogue, int wins) => catalogue.Rows("MusicBattleRewardData")
        .Where(tier => tier.Number("seasonCode") == Code && wins >= tier.Number("winMin"))
        .Where(tier => !tier.Has("winMax") || wins <= tier.Number("winMax"))
        .Take(1).SelectMany(tier => catalogue.RewardsShown(tier));

    TimeOnly? Hour(string column) => Row.Text(column) is { Length: > 0 } text ? TimeOnly.Parse(text, CultureInfo.InvariantCulture) : null;
}
