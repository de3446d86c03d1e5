/*
 * Adds small members to partial classes of the app, working on state that those classes hold. The
 * classes don't depend on each other here. Most members only expose a field or forward a call; a
 * few change shared static state, such as the music list or the displayed server. NumberScenes is
 * run by the runtime as the module loads, not by a caller.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.App;

// Members that nothing needs yet, of classes that are in use.

public static partial class BgmPlayer
{
    /// <summary>Opens a sound that <see cref="Play"/> starts later.</summary>
    public static bool Preload(string name, bool isStreaming, bool useBaseFolder)
    {
        // A sound that can't be opened leaves the list unchanged, and the caller learns of it only
        // by the result.
        if (MiniAudioCS.OpenOneshot(GetPath(name, useBaseFolder), isStreaming) is not { } audio)
            return false;

        // The list must exist by now, since the exclamation mark only silences the compiler. The
        // entry is marked as waiting because nothing is started here.
        bgmList!.Add(new BgmData { name = name, audio = audio, isStreaming = isStreaming, isWait = true });
        return true;
    }
}

public sealed partial class EntryView
{
    public Image? Background => background;
}

public partial class InputPopup
{
    public int InputCount => input.Length;
    public Label? Verify => verify;

    /// <summary>
    /// Deactivates the boxes' objects. The texts in them aren't changed here, despite the name.
    /// </summary>
    public void ClearInputFields()
    {
        foreach (InputBox field in input)
            field.Object.Active = false;
    }
}

public sealed partial class LoadingIndicator
{
    /// <summary>Forgets the overlay.</summary>
    public static void Purge() => instance = null;
}

public static partial class Notices
{
    public static readonly NoticeTexts SessionExpired = new(
        LOGIN_SESSION_EXPIRED_POP_ICON, LOGIN_SESSION_EXPIRED_POP_TITLE, LOGIN_SESSION_EXPIRED_POP_MSG1, LOGIN_SESSION_EXPIRED_POP_BTN1);

    public static readonly NoticeTexts PaymentChannelFailed = new(
        FAILED_IAP_CHANNEL_ICON, FAILED_IAP_CHANNEL_TITLE, FAILED_IAP_CHANNEL_MSG1, FAILED_IAP_CHANNEL_BTN1);

    /// <summary>
    /// Unlike the two notices above, this one passes a second button text.
    /// </summary>
    public static readonly NoticeTexts PaymentRetry = new(
        FAILED_IAP_RETRY_POP_ICON, FAILED_IAP_RETRY_POP_TITLE, FAILED_IAP_RETRY_POP_MSG1, FAILED_IAP_RETRY_POP_BTN1,
        FAILED_IAP_RETRY_POP_BTN2);
}

public partial class Popup
{
    public UICache? touchLocked, scrollArea;
    public bool fixedColor;

    public RectTransform CachedRectTransform => GetRectTransform;
    public int MessageTextCount => messageText.Length;
}

public static partial class ProjectInfo
{
    public static class GameControlInfo
    {
        /// <summary>The song of the timing calibration.</summary>
        public const short MUSIC_AUTOSYNC = 7001;
        public const int MATERIAL_CARD_GROUP = 1;
    }

    public static class RehearsalDeckSettingInfo
    {
        public const int CardMaxLevel = 50, DeckInfoIndex = 69;
    }
}

public static partial class SceneControl
{
    public const string CLASSNAME = "SceneControl";

    /// <summary>
    /// A module initializer runs before other code of the module can use its static members, so the
    /// names are set in time for them.
    /// </summary>
    [ModuleInitializer]
    internal static void NumberScenes() => OrvelExtension.SceneNames = SceneName;
}

public static partial class SoundFx
{
    /// <summary>Opens an effect to be played later.</summary>
    public static MiniAudioCS? Optimize(string name, bool streaming) => MiniAudioCS.OpenOneshot(BaseFolder + name, streaming);
}

public static partial class SystemControl
{
    public const string CLASSNAME = "SystemControl";
}

public sealed partial class Toast
{
    /// <summary>
    /// The pattern also covers a missing instance, which counts as not active.
    /// </summary>
    public static bool IsActive => instance is { isActive: true };
}

public sealed partial class TopView
{
    public void OnClickMembership(SceneObject? go) => DoEvent(EVENT.Membership, go);
    public void OnQuorvaCoin(SceneObject? go) => CloseAndTell(EVENT.Special, go);

    /// <summary>
    /// Each call flips the flag, so a second one undoes the first. The event is raised after the
    /// flip, when the flag already has its new value.
    /// </summary>
    public void OnPayMore(SceneObject? go)
    {
        CloseMore();
        isPayOpened = !isPayOpened;
        DoEvent(EVENT.PayMore, go);
    }
}

public static partial class VersionControl
{
    /// <summary>
    /// Only the first value is written out, so ANDROID is 2 and COMMON is 3. A value inserted
    /// between them would shift those after it.
    /// </summary>
    public enum Channel { IOS = 1, ANDROID, COMMON }

    /// <summary>
    /// Counts from one: a server type with the value 0 gives 1.
    /// </summary>
    public static int ServerNumber => (int)ServerType + 1;
    public static int VersionClientAsset => Client.assetVersion;

    /// <summary>
    /// Resets both together, so that no server type is left over from an earlier redirect.
    /// </summary>
    public static void ClearDisplayRedirectServerDatas() => (IsDisplayServerDatas, DisplayServerType) = (false, SERVER_TYPE.Dev);
}

public static partial class VoiceControl
{
    /// <summary>Lowers the music a little in every frame while a line plays.</summary>
    public static IEnumerator FadeOutAudio(float speed, int gen) => Fade(-speed, gen, besideVoice: true, nameof(FadeOutAudio));
}
