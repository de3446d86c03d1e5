/*
 * Copies the player's current values into the bar. Refreshers pairs broadcast keys with handlers;
 * Open subscribes the pairs and Close removes them again. The handlers ignore the broadcast's
 * arguments and read the values from the control classes, so a sender must store a new value
 * before it notifies. Those that write to the bar do nothing once it is gone.
 */
using Glimmerix.Accounts;
using Glimmerix.League;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Writes the player's data into the bar when a broadcast says that it has changed.</summary>
public sealed partial class TopViewControl
{
    /// <summary>
    /// These limits go to the view beside the value, which isn't cut here: 12,000,000 diamonds
    /// reach RefreshDiamond as 12,000,000 together with 9,999,999.
    /// </summary>
    const int MaxMoney = 9_999_999, MaxPoints = 999_999_999, MaxHeadphones = 99_999;

    (string, Action<object[]>)[] Refreshers() =>
    [
        (BroadcastKey.UserProfile, _ => OnRefreshProfile()),
        (BroadcastKey.UserNickname, _ => OnRefreshNickname()),
        (BroadcastKey.UserLeague, _ => OnRefreshLeague()),
        (BroadcastKey.UserMessage, _ => OnRefreshMessage()),
        (BroadcastKey.TopViewText, _ => OnRefreshMoreButton()),
        (BroadcastKey.UserDiamond, _ => OnRefreshDiamond()),
        (BroadcastKey.UserRhythmPoint, _ => OnRefreshRhythmPoint()),
        (BroadcastKey.UserHeadphone, _ => OnRefreshHeadphone()),
        (BroadcastKey.UserQuorvaCoin, _ => OnRefreshQuorvaCoin()),
        (BroadcastKey.UserRemainingTime, _ => OnRefreshRemainingTime()),
    ];

    /// <summary>
    /// Leaves out two handlers of the table: the one for messages, which may ask the server instead
    /// of writing to the bar, and the one for the button texts.
    /// </summary>
    void OnRefreshAll()
    {
        OnRefreshProfile();
        OnRefreshNickname();
        OnRefreshLeague();
        OnRefreshDiamond();
        OnRefreshRhythmPoint();
        OnRefreshHeadphone();
        OnRefreshQuorvaCoin();
        OnRefreshRemainingTime();
    }

    void OnRefreshProfile() => topView.Live()?.RefreshProfile(ViewControl.ToProfilePath(UserControl.ProfileCode));
    void OnRefreshNickname() => topView.Live()?.RefreshNickname(SpecialUserControl.GetNickNameParam());
    void OnRefreshLeague() => topView.Live()?.RefreshLeague((int)LeagueControl.LeagueClass, LeagueControl.ClassName);
    void OnRefreshDiamond() => topView.Live()?.RefreshDiamond(UserControl.Diamond, MaxMoney);
    void OnRefreshRhythmPoint() => topView.Live()?.RefreshRhythmPoint(UserControl.RhythmPoint, MaxPoints);
    void OnRefreshQuorvaCoin() => topView.Live()?.RefreshQuorvaCoin(UserControl.QuorvaCoin, MaxMoney);
    void OnRefreshRemainingTime() => topView.Live()?.RefreshRemainingTime(UserControl.HeadphoneRemainingTime);

    /// <summary>
    /// The last argument is true only while the count is strictly below the rechargeable maximum.
    /// With a maximum of 5, it is true for 4 and false for 5 or more.
    /// </summary>
    void OnRefreshHeadphone() =>
        topView.Live()?.RefreshHeadphone(UserControl.Headphone, MaxHeadphones, UserControl.Headphone < UserControl.MaxRechagableHeadphone);

    /// <summary>Asks the server for messages, unless it is already known that there are new ones.</summary>
    static void OnRefreshMessage()
    {
        // MessageControl must be opened as well. A mark in either place, its own or the client's,
        // is enough to skip the request.
        if (MessageControl.IsOpened && !MessageControl.IsNewMark && !Client.isNewMessage)
            MessageControl.GetMessageList(isForce: true, callback: null);
    }

    void OnRefreshMoreButton()
    {
        if (!topView.IsAlive())
            return;

        topView.SetMoreButton(
            Say(LocaleCodes.LOBBY_HELP_BUTTON_TEXT), Say(LocaleCodes.LOBBY_ATTANDANCE_BUTTON_TEXT),
            Say(LocaleCodes.LOBBY_NOTICE_BUTTON_TEXT),
            Say(LocaleCodes.LOBBY_SETTING_BUTTON_TEXT), Say(LocaleCodes.LOBBY_MESSAGE_BUTTON_TEXT), Say(LocaleCodes.MIC_MAX_TEXT));
        topView.SetShareButtonText(Say(LocaleCodes.NEW_INFO_POP_SHARING));
        // The help button is brought up to date here too, so this broadcast also takes over a
        // change of IsEnableHelp.
        RefreshHelpButton(HelpControl.IsEnableHelp);
    }
}
