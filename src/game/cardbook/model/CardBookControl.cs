using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>The card book: every card that a player has ever held, at its highest grade.</summary>
public static partial class CardBookControl
{
    const int Succeeded = (int)ResponseCode.OK;

    static short[]? badgeGoList;

    /// <summary>The theme that is marked as updated.</summary>
    public static int UpdateNotice { get; set; } = 803;

    /// <summary>The badges that lead to the store: a JSON array.</summary>
    public static string BadgeGo
    {
        get;
        set => (field, badgeGoList) = (value, null);
    } = "[901,902]";

    public static short[] BadgeGoList => badgeGoList ??= [.. WireJson.ReadCodes<short>(BadgeGo)];
    public static bool IsAddLimitedThemePoint { get; set; }

    public static Info? MyInfo { get; private set; }

    /// <summary>The last book of another player that somebody kept.</summary>
    public static Info? OthersInfo { get; set; }

    /// <summary>The book that the scene shows: the player's own, or another's.</summary>
    public static Info? SharedInfo { get; set; }

    /// <summary>A page of the player's book holds a new card.</summary>
    public static bool IsGroupNewMark { get; private set; }

    /// <summary>What the buttons of the book show.</summary>
    public static Sign Sign => Claimable.Collection ? Sign.Claim : IsGroupNewMark ? Sign.New : Sign.None;

    /// <summary>Where the player has left the book for a 3D card, until the book is open again.</summary>
    public static CardBookScene.Bookmark? Bookmark { get; set; }

    public static void Open(Info info)
    {
        Close();
        MyInfo = info;
        CheckCardGroupNewMark();
        LoadFavoriteList();
    }

    public static void Close()
    {
        MyInfo = null;
        OthersInfo = null;
        SharedInfo = null;
        Bookmark = null;
        favoritesOnServer = null;
    }

    /// <summary>Fetches a player's book. The player's own stays open.</summary>
    public static void GetList(bool isMe, long targetUserObjectID, Action<int, Info?>? callback)
    {
        if (targetUserObjectID == -1)
        {
            callback?.Invoke(Succeeded, null);
            return;
        }

        CardBook.getList((handle, reply) =>
        {
            if (!handle.isSucceed)
            {
                callback?.Invoke(handle.code, null);
                return;
            }

            var info = new Info(isMe, reply?.cardList ?? []);
            if (isMe)
            {
                Open(info);
                CollectionAchievementDataControl.SetAchievement(reply?.cardRewardCode ?? 0, reply?.themeRewardCode ?? 0);
            }

            RefreshGroupThemePoint(info, reply?.themePointList);
            CheckCollectionNewMark();
            callback?.Invoke(Succeeded, info);
        }, targetUserObjectID);
    }

    /// <summary>Forgets the grades and new marks that the device keeps of the player's book.</summary>
    public static void Clear()
    {
        foreach (GroupItem page in MyInfo?.Pages ?? [])
        {
            page.SetGrade(CardGrade.EMPTY, true);
            page.HideNew();
        }
    }

    public static void CheckCardGroupNewMark() => IsGroupNewMark = MyInfo?.Pages.Any(static page => page.IsNew) ?? false;

    public static int GetThemePoint() => ThemePoints(getTotal: false);
    public static int GetTotalThemePoint() => ThemePoints(getTotal: true);

    static int ThemePoints(bool getTotal) => MyInfo?.GroupList
        .Where(static entry => entry.Group.Code != InventoryControl.NotAvailableGroupCode).Sum(entry => entry.GetThemePoint(getTotal)) ?? 0;

    /// <summary>The entry that shows a group: its own, or its major group's.</summary>
    public static GroupItem? GetMajorGroupItem(List<GroupItem> groupList, int groupCode) =>
        groupList.Find(entry => entry.Group.Code == groupCode || entry.FindSubGroupItem(groupCode) != null);

    /// <summary>A group's own page.</summary>
    public static GroupItem? GetGroupItem(List<GroupItem> groupList, int groupCode) =>
        GetMajorGroupItem(groupList, groupCode) is var entry && entry is { IsSubGroup: true } ? entry.FindSubGroupItem(groupCode) : entry;
}
