using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The two series of collection rewards, and how far the player is in each.</summary>
public static class CollectionAchievementDataControl
{
    /// <summary>What a series counts: collected cards or theme points.</summary>
    public enum TYPE { CARD, THEME }

    public sealed class Data(CollectionAchievementData row)
    {
        public short Code => row.code;
        public short CollectionPointType => row.collectionPointType;
        public short Level => row.level;
        public int PointValue => row.pointValue;
        public string MissionLocale => Say(row.missionLocale);
        public int RewardQuantity => row.rewardQuantity ?? 0;
        public short RewardIcon => row.rewardIcon;
    }

    sealed class Ladder
    {
        public List<Data> Steps { get; init; } = [];

        /// <summary>How many rewards the player has claimed.</summary>
        public int Taken { get; set; }

        public void StandOn(short code) => Taken = Steps.FindIndex(step => step.Code == code) is >= 0 and var index ? index : Steps.Count;
    }

    static Ladder cards = new(), themes = new();

    public static void Open()
    {
        Data[] steps =
            [.. Storage<short, CollectionAchievementData>.Values.Select(static row => new Data(row)).OrderBy(static step => step.Level)];
        if (steps.Any(static step => !Enum.IsDefined((TYPE)step.CollectionPointType)))
            DebugX.LogError("collection TYPE ERROR");

        (cards, themes) = (Of(TYPE.CARD), Of(TYPE.THEME));

        Ladder Of(TYPE type) => new() { Steps = [.. steps.Where(step => step.CollectionPointType == (short)type)] };
    }

    public static void Close() => (cards, themes) = (new(), new());

    /// <summary>The next reward of a series, or the last one if all are claimed. Null if the series has none.</summary>
    public static Data? CurrentLevel(TYPE type) =>
        LadderOf(type) is var ladder && ladder.Taken < ladder.Steps.Count ? ladder.Steps[ladder.Taken] : ladder.Steps.LastOrDefault();

    public static bool IsAllClear(TYPE type) => LadderOf(type).Taken >= LadderOf(type).Steps.Count;

    /// <summary>Sets the progress. The codes name the next rewards. An unknown code means that all are claimed.</summary>
    public static void SetAchievement(short cardCode, short themeCode)
    {
        cards.StandOn(cardCode);
        themes.StandOn(themeCode);
    }

    public static void SetNextLevel(TYPE type)
    {
        LadderOf(type).Taken++;
        CardBookControl.CheckCollectionNewMark();
        BroadcastTunnel<string, bool>.Notify(BroadcastKey.CardBookCollection, true);
    }

    static Ladder LadderOf(TYPE type) => type == TYPE.CARD ? cards : themes;
}
