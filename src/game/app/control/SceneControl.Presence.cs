using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The back key, the app's way to the background, and hiding the scene behind popups.</summary>
public static partial class SceneControl
{
    public const int SCREEN_LOCK = BroadcastKey.LockScene;

    /// <summary>How many popups hide the scene.</summary>
    public static int HideCount { get; private set; }
    public static bool IsHideScene => HideCount > 0;

    public static bool IsSuspended { get; private set; }
    public static bool IsResumeStart { get; private set; }

    /// <summary>Whether the back key does anything. Screens switch it.</summary>
    public static bool IsEnableBackButton { get; set; }

    /// <summary>Disables the back key during the tutorial.</summary>
    public static bool IsTutorialBackbuttonLock { get; set; }

    public static void AppSuspend()
    {
        if (IsSuspended)
            return;

        IsSuspended = true;
        SceneInstance?.AppSuspend();
    }

    /// <summary>The scene goes on at its next update.</summary>
    public static void AppResume() => IsResumeStart |= IsSuspended;

    /// <summary>
    /// Handles the back key. It acts on the open web page, otherwise on an open list, the popup in front, or the scene. It is ignored while
    /// the screen is busy, fading or locked.
    /// </summary>
    public static void Back()
    {
        if (WebviewRoot.Instance is { IsShow: true } page)
        {
            if (page.CanGoBack)
                page.Back();
            else
                page.Hide();

            return;
        }

        // If the popup in front has an X, or takes the back key for OK, that works even where the scene or the tutorial disables it.
        bool isBusy = LoadingIndicator.IsActive && Popup.Focused is not { IsAwaitedByBusy: true };
        bool isEnabled = IsEnableBackButton && !IsTutorialBackbuttonLock
            || Popup.Focused is { BtnXVisible: true } or { GetParam.backBtnIsOk: true };
        if (!isEnabled || Wait.IsLocked || Fade.IsActive || isBusy || Pointer.Main.IsResting)
            return;

        if (Backdrop.CloseList())
            return;

        if (Popup.Focused is { } popup)
            popup.OnBack();
        else
            SceneInstance?.Back();
    }

    /// <summary>Enter or the space bar, when no control takes it: presses the main button of the popup in front, or the scene's.</summary>
    public static void PressMain(Key key)
    {
        if (Popup.IsActive && Popup.Focused is { } popup)
            popup.PressMain();
        else
            SceneInstance?.PressMain(key);
    }

    public static void HideScene()
    {
        if (++HideCount != 1)
            return;

        if (SceneObject.IsAlive())
            SceneObject.Transform.HideTransform();
        TopViewControl.Instance?.HideSceneLayout();
    }

    public static void ShowScene()
    {
        HideCount = Math.Max(0, HideCount - 1);
        if (HideCount > 0)
            return;

        if (SceneObject.IsAlive())
        {
            SceneObject.Transform.ShowTransform();
            BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, false);
        }

        TopViewControl.Instance?.ShowSceneLayout();
    }
}
