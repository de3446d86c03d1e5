namespace Glimmerix.CardBooks;

/// <summary>Lets the player pick a card of a group.</summary>
[Unbuilt]
public static class SelectCardAssist
{
    /// <param name="callback">Hears whether the choice is over, and whether a card was taken.</param>
    public static void Open(
        long messageID, long storeCode, bool isLimited, int groupCode, int selectCardCode, long ticketCount, Action<bool, bool> callback) =>
        callback(false, false);
}
