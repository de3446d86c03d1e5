using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>One figure of a player's profile.</summary>
public sealed class StatisticsInfo
{
    public short? category { get; set; }
    public short? type { get; set; }
    public string? target { get; set; }
    public int? value { get; set; }
    public long? updatedAt { get; set; }
    public long? endAt { get; set; }

    /// <summary><see cref="type"/> as an enum. Only a copied record has it.</summary>
    [JsonIgnore] public StatisticsInfoType Type { get; private set; }

    public StatisticsInfo() { }

    /// <summary>One figure of each kind. Of several, the one that ends first is used.</summary>
    /// <param name="endless">
    /// What counts as the end of a figure without one: the earliest for the player's own figures, the latest for another player's.
    /// </param>
    public static Dictionary<StatisticsInfoType, StatisticsInfo> ByType(IEnumerable<StatisticsInfo?>? figures, long endless) =>
    (
        from figure in (figures ?? []).OfType<StatisticsInfo>()
        where Enum.IsDefined((StatisticsInfoType)(figure.type ?? -1))
        group figure by figure.type into kind
        select new StatisticsInfo(kind.MinBy(figure => figure.endAt ?? endless))
    ).ToDictionary(static figure => figure.Type);

    /// <summary>Copies a received figure. Missing parts are replaced by empty ones.</summary>
    public StatisticsInfo(StatisticsInfo? info)
    {
        if (info == null)
            return;

        category = info.category ?? -1;
        type = info.type ?? -1;
        target = info.target ?? "";
        value = info.value ?? -1;
        updatedAt = info.updatedAt ?? -1;
        endAt = info.endAt ?? -1;
        if (Enum.IsDefined((StatisticsInfoType)type))
            Type = (StatisticsInfoType)type;
    }
}

public enum StatisticsInfoType
{
    WeeklyBestScoreMusic, WeeklyMostPlayMusic, WeeklyGlimmerix, MonthlyAllSuperPerpectMusicCount, MonthlyPlayCount,
    MonthlyMyRecordCount, MonthlyAttendanceCount, BestCardbook,
}
