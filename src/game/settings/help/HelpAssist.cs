using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>Shows a screen's help when it is opened for the first time on this device.</summary>
public static class HelpAssist
{
    static Action? completeCallback;

    public static string SeenKey(HelpControl.STATE state) => $"help_full_{state}";

    public static bool IsSeen(HelpControl.STATE state) =>
        !HelpControl.IsEnableHelp || (bool.TryParse(Preferences.GetString(SeenKey(state)), out bool isSeen) && isSeen);

    public static void Open(HelpControl.STATE state, Action? callback)
    {
        completeCallback = callback;
        if (IsSeen(state) || HelpControl.FindFullImages(state, LocaleControl.LanguageBuiltInType) is not { Count: > 0 } paths)
        {
            Complete();
            return;
        }

        LoadingIndicator.Active();
        _ = new HelpPictures(paths, pictures => Show(state, pictures));
    }

    /// <summary>Drops the callback, since the screen that asked for the help has closed.</summary>
    public static void Close() => completeCallback = null;

    static void Show(HelpControl.STATE state, HelpPictures pictures)
    {
        LoadingIndicator.Complete();
        if (pictures.Textures.Count == 0)
        {
            // The help wasn't shown, so the next visit tries again.
            Complete();
            return;
        }

        var p = new FullHelpPopup.Params { textures = pictures.Textures, btnOkIsImage = true, recycle = false };
        ViewControl.OpenPopup<FullHelpPopup>(p, (_, _) =>
        {
            NetworkControl.IsTapjoyTutorialFinish = true;
            Preferences.SetString(SeenKey(state), bool.TrueString);
            Complete();
        });
    }

    static void Complete()
    {
        Action? callback = completeCallback;
        completeCallback = null;
        callback?.Invoke();
    }
}
