/*
 * Gives the platform classes extra entry points, which are largely thin calls to state or methods
 * those classes already have. Among them, PermissionsManager answers a request for a permission at
 * once, and PushService keeps the subscribed topics in one stored string, which Topics splits and
 * SetTopic rewrites. Calls that need a web view, a video's screen or an opened player do nothing
 * without it.
 */
using System.Numerics;

namespace Glimmerix.Platforms;

// Members that nothing needs yet, of classes that are in use.

public sealed partial class ADAssist
{
    public static void DestroyRewardVideo() => ADControl.DestroyRewardVideo();
}

public static partial class FirebaseControl
{
    /// <summary>
    /// Empty until Initialize has fetched a token.
    /// </summary>
    public static string GetFCMToken() => token;
}

public static partial class PermissionsManager
{
    /// <summary>The callbacks for the three answers. Without one for a final refusal, that counts as an ordinary one.</summary>
    public class PermissionCallback(Action<string>? onGranted, Action<string>? onDenied, Action<string>? onDeniedAndDontAskAgain = null)
    {
        public virtual void OnPermissionGranted(string name) => onGranted?.Invoke(name);
        public virtual void OnPermissionDenied(string name) => onDenied?.Invoke(name);
        /// <summary>
        /// A final refusal goes to onDenied if it has no callback of its own, so a caller with two
        /// callbacks still hears of it.
        /// </summary>
        public virtual void OnPermissionDeniedAndDontAskAgain(string name) => (onDeniedAndDontAskAgain ?? onDenied)?.Invoke(name);
    }

    /// <summary>
    /// Grants without asking: the callback runs before this returns, and neither refusal method is
    /// called.
    /// </summary>
    public static void RequestPermission(AndroidPermission permission, PermissionCallback? callback) =>
        callback?.OnPermissionGranted(ToPermissionString(permission));
}

public static partial class PushService
{
    /// <summary>
    /// The names are joined with spaces, so none may contain one. SetTopic checks that.
    /// </summary>
    const string TopicsKey = "push_topics";
    public static string[] Topics => SecureStore.Get(TopicsKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <param name="done">Called in a later frame, with false if the topic's name is invalid.</param>
    public static void SetTopic(string name, bool isWanted, Action<bool> done)
    {
        // Only ASCII letters and digits count, so "news_kr.1" passes, while "" and "my news"
        // don't.
        bool isName = name.Length > 0 && name.All(static sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_' or '.');
        // Union and Except work on sets: subscribing twice to "news" stores it once, and removing
        // an absent topic changes nothing.
        if (isName)
            SecureStore.Set(TopicsKey, string.Join(' ', isWanted ? Topics.Union([name]) : Topics.Except([name])));
        // Also answers for an invalid name, because FirebaseControl.InTurn waits for each answer
        // before it sends the next name.
        MainThread.Post(() => done(isName));
    }
}

public static partial class QuorvaShareControl
{
    public const int ERROR_CODE_NOT_INSTALLED_INSTAGRAM = 1, ERROR_CODE_PH_PHOTOS_ERROR_DOMAIN = 3311, ERROR_CODE_DATA_UNAVAILABLE = -3310;
}

public sealed partial class RewardedVideo
{
    public void Close() => screen.Live()?.Close();
}

public static partial class ScreenEx
{
    /// <summary>The window's size in units of the design.</summary>
    public static Vector2 Unreal => Real / Ratio;
}

public static partial class ShareHashtagControl
{
    public const string CLASSNAME = "ShareHashtagControl";

    public sealed partial class Data
    {
        public short HashtagCount => model.HashtagCount;
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;
}

public static partial class TrackingControl
{
    public static void SetUserFriendCount(int friendCount) => AnalyticsLog.Write("friends", new() { ["count"] = friendCount });
    public static void TrackEvent(string name, long value) => TrackEvent(null, name, value);
}

public sealed partial class VideoControl
{
    public static string? FindUri(int key) => uriDict.GetValueOrDefault(key)?.uri;

    public void Stop(int index)
    {
        // Before opening, the call is dropped and not kept for later.
        if (IsOpened)
            mediaPlayer[index].Stop();
    }

    public void Resume(int index)
    {
        if (IsOpened)
            mediaPlayer[index].Play();
    }
}

public static partial class WebviewManager
{
    public static void Hide() => GetRoot()?.Hide();

    /// <summary>Runs the action whenever a page sends one of these texts.</summary>
    public static void SetCustomAction(string[] nameArray, Action action) => GetRoot()?.wvCustom.SetCustomAction(nameArray, action);

    public static void DelCustomAction(string[] nameArray) => GetRoot()?.wvCustom.DelCustomAction(nameArray);
}

public sealed partial class WebviewProtocol
{
    /// <summary>
    /// Requests and responses have separate keys, so the same name can be fixed to a different key
    /// in each.
    /// </summary>
    public void AddReq(string name, string strKey) => KeyOf(requestKeys, name).Fixed = strKey;
    public void AddRes(string name, string strKey) => KeyOf(responseKeys, name).Fixed = strKey;

    public void AddReqRes(string name, string req, string res)
    {
        AddReq(name, req);
        AddRes(name, res);
    }
}
