using Glimmerix.Cards;
using Glimmerix.Net;

namespace Glimmerix.LiveThemes;

/// <summary>Puts cards to use. The server is told only of the new one, and takes off by itself what that replaces.</summary>
public static partial class LiveThemeControl
{
    /// <summary>A member wears one card, of any of the group's themes.</summary>
    public static void Equip(Action<int> callback, short cardCode, bool isEquip) =>
        Change(callback, cardCode, (reply, card) => LiveTheme.equip(reply, card.ObjectID, isEquip), card =>
        {
            int member = card.LiveThemeCard.ArtistID;
            foreach (ThemeCardItem other in LiveThemeCardMap.Values.Where(other => other.LiveThemeCard.ArtistID == member))
                other.IsEquip = isEquip && other == card;
        });

    /// <summary>A group has one card for its background.</summary>
    public static void ApplyBackground(Action<int> callback, short cardCode, bool isApply) =>
        Change(callback, cardCode, (reply, card) => LiveTheme.applyBackground(reply, card.ObjectID, isApply), card =>
        {
            int group = card.LiveThemeCard.GroupCode;
            foreach (ThemeCardItem other in LiveThemeCardMap.Values.Where(other => other.LiveThemeCard.GroupCode == group))
                other.IsBackground = isApply && other == card;
        });

    /// <summary>The lobby shows the cards of one theme.</summary>
    public static void SetLeader(Action<int> callback, short themeCode, bool isSet) => LiveTheme.setLeader(handle =>
    {
        if (handle.isSucceed)
            LiveThemeLeaderCode = isSet ? themeCode : None;
        callback(handle.outcome);
    }, themeCode, isSet);

    static void Change(
        Action<int> callback, short cardCode, Action<Action<Client.NetworkHandler>, ThemeCardItem> send, Action<ThemeCardItem> apply)
    {
        if (FindToThemeCardItem(cardCode) is not { } card)
        {
            callback((int)ResponseCode.EXCEPT);
            return;
        }

        send(handle =>
        {
            if (handle.isSucceed)
            {
                apply(card);
                InventoryControl.SetLiveThemeData();
            }

            callback(handle.outcome);
        }, card);
    }
}
