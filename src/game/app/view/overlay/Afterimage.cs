using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>
/// The last picture of what is being left, which stays until the next thing stands there with all it loads, and fades over it. One is for
/// scenes and parts of them that fill the screen: popups aren't in it, they go their own way before it. The other is for popups and pages.
/// </summary>
public sealed class Afterimage : View, IEachFrame
{
    /// <summary>A new scene's first frames are slow: each counts for no more than this.</summary>
    const float FadeTime = 0.24f, PageFadeTime = Moves.ShadeTime, LongestFrame = 0.03f;

    /// <summary>A new scene says within so many frames that it still loads.</summary>
    const int CalmFrames = 3;

    static Afterimage? ofScene, ofPopup;
    int calm;

    public required bool hasPopups;

    public required RawImage image;

    bool IsAwaited => SceneControl.IsSceneChanging || (hasPopups ? Popup.IsAwaited : LoadingIndicator.IsActive);

    /// <summary>Keeps what is on the screen now, unless that is covered anyway. A popup's picture that is there stays with it.</summary>
    public static void Leave() => (ofPopup.Live() is { Object.Active: true } before ? before : ofScene.Live())?.Keep();

    /// <summary>The same with the popups. What comes then fades in more quickly.</summary>
    public static void LeaveWithPopups()
    {
        if (ofPopup.Live()?.Keep() == true)
            ofScene.Live()?.End();
    }

    bool Keep()
    {
        if (Fade.IsActive || Screen.Film(Object.GetInParents<Canvas>()!) is not { } picture)
            return false;

        Drop();
        image.Texture = picture;
        image.Color = Color.White;
        Object.Active = true;
        calm = 0;
        return true;
    }

    protected override void WakeUp()
    {
        (hasPopups ? ref ofPopup : ref ofScene) = this;
        TicketTab.TurningPage = LeaveWithPopups;
    }

    protected override void Destroying() => Drop();

    public void EachFrame()
    {
        if (calm < CalmFrames)
        {
            calm = IsAwaited ? 0 : calm + 1;
            return;
        }

        float left = image.Color.A - Math.Min(Clock.UnscaledDelta, LongestFrame) / (hasPopups ? PageFadeTime : FadeTime);
        image.Color = Color.White.WithAlpha(left);
        if (left <= 0)
            End();
    }

    void End()
    {
        Drop();
        Object.Active = false;
    }

    void Drop()
    {
        image.Live()?.Texture?.Unload();
        image.Live()?.Texture = null;
    }
}
