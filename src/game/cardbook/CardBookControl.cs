using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.CardBooks;

/// <summary>The card book.</summary>
[Unbuilt]
public static class CardBookControl
{
    public static int UpdateNotice { get; set; } = 803;
    public static string BadgeGo { get; set; } = "[901,902]";
    public static bool IsAddLimitedThemePoint { get; set; }

    /// <summary>A card book, whoever's it is.</summary>
    public sealed class Info
    {
        public List<GroupItem?> GroupList { get; init; } = [];

        public static void Sort(Info? info) { }
    }

    public static void GetList(bool isMe, long targetUserObjectID, Action<int, Info?> callback) =>
        CardBook.getList((handle, _) => callback(handle.outcome, null), targetUserObjectID);

    public static void RegistWithCardItemMap(Dictionary<long, InventoryControl.CardItem> cardItemMap, Action<int> callback, bool ignoreGradeup) =>
        callback((int)ResponseCode.OK);

    public sealed class GroupItem
    {
        public GroupControl.Data? Group { get; init; }
        public List<GroupItem?>? SubGroupList { get; init; }

        /// <summary>Whether it only holds others.</summary>
        public bool IsSubGroup { get; init; }

        /// <summary>The group has reached another grade, and the player hasn't seen it.</summary>
        public bool IsGradeup { get; set; }

        public CardGrade GetGrade(bool isMe) => CardGrade.EMPTY;
    }

    public sealed class CardItem
    {
        public CardControl.Data? Data { get; init; }
    }

    public static Info? MyInfo { get; set; }

    /// <summary>The book that the scene shows: the player's own, or another's.</summary>
    public static Info? SharedInfo { get; set; }
    public static bool IsCollectionNewMark => false;
    public static bool IsGroupNewMark => false;

    public static void RegistWithProvideList(List<Rewards.ProvideControl.Data>? provideList, Action<int> callback, string tag, bool ignoreGradeup) =>
        callback((int)ResponseCode.OK);
}
