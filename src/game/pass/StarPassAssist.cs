/*
 * Answers questions about the star pass with fixed results: it is not open, and nothing was
 * refreshed or changed. The requests that take a callback run it before they return, with OK or,
 * for the pass popup, with ON_BTN_X. Only the notice that the season is over goes on to a popup.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>Opens the star pass.</summary>
public static class StarPassAssist
{
    public enum OPEN_TYPE { TIER_REWARD_VIEW, BANNER }

    public enum POPUP_EVENT_TYPE { EVENT_NULL, CLOSE, ON_BTN_X }

    /// <summary>
    /// Leaves openCallback uncalled, and gives the same answer for each type and starPassID.
    /// </summary>
    [Unbuilt]
    public static void Open(OPEN_TYPE type, Action<POPUP_EVENT_TYPE>? callback, Action? openCallback, int starPassID) =>
        callback?.Invoke(POPUP_EVENT_TYPE.ON_BTN_X);

    /// <summary>Tells that the season is over.</summary>
    public static void OpenPopup_StarPassPeriod(Action? callback) =>
        ViewControl.OpenLocalePopup(PopupCodes.STAR_PASS_TIEM_OVER, _ => callback?.Invoke());

    [Unbuilt]
    public static bool IsOpenStarPass => false;

    [Unbuilt]
    public static bool IsRefreshStarPassInfo() => false;

    [Unbuilt]
    public static bool IsMissionChanged(DateTime now) => false;

    [Unbuilt]
    public static void GetStarPassState(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static void GetMissionList(Action<int>? callback) => callback?.Invoke((int)ResponseCode.OK);
}
