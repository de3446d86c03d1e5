using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Stores;

/// <summary>The rewards for purchase points, the player's points, and the claim that is under way.</summary>
public static class PointRewardControl
{
    public sealed class Data(PointRewardData row) : TimedRow<PointRewardData>(row)
    {
        public Color PointColor { get; } = OrvelExtension.ToColor32(row.pointColor ?? "2E4BC6FF");
        public int PointMaximum => model.pointMaximum;

        /// <summary>How many free card slots the player needs for it.</summary>
        public int Quantity => model.quantity;

        /// <summary>What the player gets, as the server has last sent it.</summary>
        public PaymentCategory Category { get; set; } = PaymentCategory.NONE;

        // The codes of texts.
        public int Description => model.description;
        public int RewardName => model.rewardName;

        /// <summary>Whether the reward is shown. Without a start time it always is; otherwise it also needs an end time.</summary>
        public override bool IsDisplayed(DateTime now) => StartAt < 1 || EndAt > 0 && DisplayTerm.StartAt < now && now < DisplayTerm.EndAt;
    }

    static readonly TimedTable<short, PointRewardData, Data> table = new(static row => new Data(row));

    public static List<Data> DisplayList => table.DisplayList;
    public static Dictionary<short, int> CurrentPoint { get; private set; } = [];

    /// <summary>The themes to choose a card from, for each reward that is such a choice. The next list has the grades.</summary>
    public static List<string[]> CurrentTheme { get; private set; } = [];
    public static List<int> CardGrade { get; private set; } = [];

    /// <summary>Whether a reward is ready. The next two values are its index in <see cref="DisplayList"/> and among the choices.</summary>
    public static bool rewardState { get; private set; }
    public static int rewardIndex { get; private set; } = -1;
    public static int rewardThemeIndex { get; private set; } = -1;
    public static PaymentCategory rewardCategory { get; private set; }

    public static Data? ReadyReward => rewardState ? DisplayList.ElementAtOrDefault(rewardIndex) : null;

    public static bool HasChoice =>
        rewardState && rewardCategory == PaymentCategory.LIMITED_CARD_SELECT && CurrentTheme.ElementAtOrDefault(rewardThemeIndex) != null;

    /// <summary>Whether the player is choosing a card from a message in the post box. The next two values belong to that message.</summary>
    public static bool messageState { get; private set; }
    public static long messageID { get; private set; } = -1;
    public static bool messageLimited { get; private set; }

    public static void Open()
    {
        table.Open();
        ClearInfo();
        SetPointRewardState(false, index: -1, themeIndex: -1, PaymentCategory.NONE);
        SetPointRewardMessage(false, messageID: -1, isLimited: false);
    }

    public static void UpdateDisplayList() => table.UpdateDisplayList();
    public static bool IsUpdateDisplayList() => Shelves.IsStale(DisplayList, table.HideList);
    public static bool CheckDataCode(short code) => DisplayList.Exists(reward => reward.Code == code);

    /// <summary>Returns the shown rewards for which the packages of this menu count.</summary>
    public static List<Data> OfMenu(short storemenucode) => DisplayList.FindAll(reward =>
        reward.Code > 0 && StoreMenuControl.Find(storemenucode)?.PointRewardIDList.Contains(reward.Code) == true);

    public static Data? FindDisplayCode(short code, short storemenucode) => OfMenu(storemenucode).Find(reward => reward.Code == code);

    public static void SetPointRewardInfo(Dictionary<short, int> point, List<string[]> theme, List<int> grade) =>
        (CurrentPoint, CurrentTheme, CardGrade) = (point, theme, grade);

    public static void SetPointRewardState(bool state, int index, int themeIndex, PaymentCategory category)
    {
        rewardState = state;
        rewardIndex = index;
        rewardThemeIndex = themeIndex;
        rewardCategory = category;
    }

    public static void SetPointRewardMessage(bool state, long messageID, bool isLimited) =>
        (messageState, PointRewardControl.messageID, messageLimited) = (state, messageID, isLimited);

    public static void ClearInfo()
    {
        SetPointRewardInfo([], [], []);
        rewardState = messageState = false;
    }
}
