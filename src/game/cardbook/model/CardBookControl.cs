using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>The card book: every card that a player has ever held, at its highest grade.</summary>
public static partial class CardBookControl
{
    static short[]? badgeGoList;

    /// <summary>The code of the theme that is marked as updated.</summary>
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

    /// <summary>The book of another player that was opened last.</summary>
    public static Info? OthersInfo { get; set; }

    /// <summary>The book that the scene shows: the player's own, or another's.</summary>
    public static Info? SharedInfo { get; set; }

    /// <summary>Whether a page of the player's book has a new card.</summary>
    public static bool IsGroupNewMark { get; private set; }

    /// <summary>The sign on the buttons that open the book.</summary>
    public static Sign Sign => Claimable.Collection ? Sign.Claim : IsGroupNewMark ? Sign.New : Sign.None;

    /// <summary>The player's place in the book before they looked at a 3D card. It is null again once the book has opened.</summary>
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

    /// <summary>Fetches a player's book. The player's own book stays as it is.</summary>
    public static void GetList(bool isMe, long targetUserObjectID, Action<int, Info?>? callback)
    {
        if (targetUserObjectID == -1)
        {
            callback?.Invoke((int)ResponseCode.OK, null);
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
            callback?.Invoke((int)ResponseCode.OK, info);
        }, targetUserObjectID);
    }

    /// <summary>Deletes the grades and new marks that the device stores for the player's book.</summary>
    public static void Clear()
    {
        foreach (GroupItem page in MyInfo?.Pages ?? [])
        {
            page.SetGrade(CardGrade.EMPTY, isMe: true);
            page.HideNew();
        }
    }

    public static void CheckCardGroupNewMark() => IsGroupNewMark = MyInfo?.Pages.Any(static page => page.IsNew) ?? false;

    public static int GetThemePoint() => ThemePoints(getTotal: false);
    public static int GetTotalThemePoint() => ThemePoints(getTotal: true);

    static int ThemePoints(bool getTotal) => MyInfo?.GroupList
        .Where(static entry => entry.Group.Code != InventoryControl.NotAvailableGroupCode).Sum(entry => entry.GetThemePoint(getTotal)) ?? 0;

    /// <summary>The entry for a group, or for its major group.</summary>
    public static GroupItem? GetMajorGroupItem(List<GroupItem> groupList, int groupCode) =>
        groupList.Find(entry => entry.Group.Code == groupCode || entry.FindSubGroupItem(groupCode) != null);

    /// <summary>The page of a group itself.</summary>
    public static GroupItem? GetGroupItem(List<GroupItem> groupList, int groupCode) =>
        GetMajorGroupItem(groupList, groupCode) is var entry && entry is { IsSubGroup: true } ? entry.FindSubGroupItem(groupCode) : entry;
}
