/*
 * Stands in for the popups by answering requests at once, with no window and no wait for the
 * player. Openers that take a callback run it before they return, with OK, true or neutral values,
 * so callers must be ready for their callback to run inside the call. The LoadingTip properties
 * are plain settings that other code may change.
 */
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.App;

/// <summary>The ready-made popups. Until they are built, each is answered with OK at once.</summary>
[Unbuilt]
public static class ViewControl
{
    public static int LoadingTipCount { get; set; } = 16;
    public static int LoadingTipStarCount { get; set; } = 4;
    public static int LoadingTipMusicBattleCount { get; set; } = 5;
    public static float LoadingTipTerm { get; set; } = 5;

    public static void OpenPopup(string name, Popup.Params p, Popup.OnResultCallback? callback) => Ok(callback);
    public static void OpenNoticePopup(Popup.Params param, Action<bool>? callback) => callback?.Invoke(true);
    public static void OpenLocalePopup(int popupCode, Action<bool>? callback) => callback?.Invoke(true);
    public static void OpenLocalePopup(int popupCode, string message, Action<bool>? callback) => callback?.Invoke(true);
    public static void OpenNetworkFailedPopup(int code, Popup.OnResultCallback? callback, string comment) => Ok(callback);
    public static void OpenNetworkIrreducibleFailedPopup(int code, Popup.OnResultCallback? callback, string comment) => Ok(callback);
    public static void OpenNetworkNotConnectedPopup_OneBtn_Retry(Popup.OnResultCallback? callback) => Ok(callback);
    public static void OpenHttpErrorPopup(string? status, Popup.OnResultCallback? callback) => Ok(callback);
    public static void OpenLoginRestriction(Client.NetworkHandler handle, Popup.OnResultCallback? callback) => Ok(callback);
    public static void OpenDuplicateLoginPopup(Popup.OnResultCallback? callback) => Ok(callback);
    public static void OpenUnknownPopup(string message, Action? callback) => callback?.Invoke();
    /// <summary>
    /// Has no callback, so nothing follows from a call and the caller simply goes on.
    /// </summary>
    public static void OpenClientUpdatedPopup() { }
    public static void OpenAssetDataUpdatedPopup(Popup.OnResultCallback? callback) => Ok(callback);
    public static void OpenServerMainternancePopup(Popup.OnResultCallback? callback) => Ok(callback);
    public static void PermissionUpdatePopup(PermissionsManager.AndroidPermission permissionType, Action<bool>? callback) => callback?.Invoke(true);
    /// <summary>
    /// Answers with 0, two empty strings and two false flags; a callback may read flags 0 and 1,
    /// but no further.
    /// </summary>
    public static void OpenSeverPopup(Action<int, string, string, bool[]>? callback) => callback?.Invoke(0, "", "", [false, false]);

    /// <summary>
    /// The popup handed over is null, so a callback must not use it unchecked. A new Result is made
    /// for each call, so changes to one don't reach the next.
    /// </summary>
    static void Ok(Popup.OnResultCallback? callback) => callback?.Invoke(null, new Popup.Result { isOk = true });
}
