using Glimmerix.Cards;
using Glimmerix.Net;

namespace Glimmerix.LiveThemes;

/// <summary>Lets the player use cards. The server is only told of the new card. It removes the old one by itself.</summary>
public static partial class LiveThemeControl
{
    /// <summary>Equips a card or takes it off. Each member can have one, from any of the group's themes.</summary>
    public static void Equip(Action<int> callback, short cardCode, bool isEquip) =>
        Change(callback, cardCode, (reply, card) => LiveTheme.equip(reply, card.ObjectID, isEquip), card =>
        {
            int member = card.LiveThemeCard.ArtistID;
            foreach (ThemeCardItem other in LiveThemeCardMap.Values.Where(other => other.LiveThemeCard.ArtistID == member))
                other.IsEquip = isEquip && other == card;
        });

    /// <summary>Sets or removes the card that is the background of its group.</summary>
    public static void ApplyBackground(Action<int> callback, short cardCode, bool isApply) =>
        Change(callback, cardCode, (reply, card) => LiveTheme.applyBackground(reply, card.ObjectID, isApply), card =>
        {
            int group = card.LiveThemeCard.GroupCode;
            foreach (ThemeCardItem other in LiveThemeCardMap.Values.Where(other => other.LiveThemeCard.GroupCode == group))
                other.IsBackground = isApply && other == card;
        });

    /// <summary>Sets or removes the theme whose cards the lobby shows.</summary>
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
