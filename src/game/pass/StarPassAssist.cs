using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>Opens the star pass.</summary>
public static class StarPassAssist
{
    public enum OPEN_TYPE { BANNER }

    [Unbuilt]
    public static void Open(OPEN_TYPE type, Action? callback, Action? openCallback, int starPassID) => callback?.Invoke();

    /// <summary>Tells that the season is over.</summary>
    public static void OpenPopup_StarPassPeriod(Action? callback) => ViewControl.OpenLocalePopup(PopupCodes.STAR_PASS_TIEM_OVER, _ => callback?.Invoke());

    [Unbuilt]
    public static bool IsRefreshStarPassInfo() => false;

    [Unbuilt]
    public static bool IsMissionChanged(DateTime now) => false;

    [Unbuilt]
    public static void GetStarPassState(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static void GetMissionList(Action<int>? callback) => callback?.Invoke((int)ResponseCode.OK);
}
