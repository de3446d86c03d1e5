using Glimmerix.Cards;
using Glimmerix.Net;

namespace Glimmerix.CardBooks;

/// <summary>Spends tickets on the cards of a member or of a group.</summary>
[Unbuilt]
public static class SelectCardTicketAssist
{
    /// <param name="callback">Hears whether the choice is over, and whether cards were taken.</param>
    public static void Open(
        long messageID, long storeCode, PaymentCategory category, InventoryControl.GroupItem groupItem, int usedCount, int selectCardCode,
        long ticketCount, Action<bool, bool> callback) => callback(true, false);
}
