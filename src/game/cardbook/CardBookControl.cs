using Glimmerix.Cards;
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
    public sealed class Info;

    public static void GetList(bool isMe, long targetUserObjectID, Action<int, Info?> callback) =>
        CardBook.getList((handle, _) => callback(handle.outcome, null), targetUserObjectID);

    public static void RegistWithCardItemMap(Dictionary<long, InventoryControl.CardItem> cardItemMap, Action<int> callback, bool ignoreGradeup) =>
        callback((int)ResponseCode.OK);
}
