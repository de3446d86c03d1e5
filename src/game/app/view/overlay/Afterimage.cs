using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>
/// A picture of the screen before it changes. It stays until the next screen has loaded everything, and then fades out. There are two: one
/// for changes of scenes, without popups, which close in front of it, and one for popups and pages.
/// </summary>
public sealed class Afterimage : View, IEachFrame
{
    /// <summary>How long the pictures fade. In a new scene, the first slow frames count for no more than LongestFrame.</summary>
    const float FadeTime = 0.24f, PageFadeTime = Moves.ShadeTime, LongestFrame = 0.03f;

    /// <summary>The picture fades after so many frames in a row in which nothing was loading.</summary>
    const int CalmFrames = 3;

    static Afterimage? ofScene, ofPopup;
    int calm;

    public required bool hasPopups;

    public required RawImage image;

    bool IsAwaited => SceneControl.IsSceneChanging || (hasPopups ? Popup.IsAwaited : LoadingIndicator.IsActive);

    /// <summary>
    /// Takes a picture of the screen, unless a fade covers it. If a picture for popups is still there, it is replaced. The second half of a
    /// double click then presses nothing new.
    /// </summary>
    public static void Leave()
    {
        Pointer.Main.Turn();
        (ofPopup.Live() is { Object.Active: true } before ? before : ofScene.Live())?.Keep();
    }

    /// <summary>Takes a picture of the screen with its popups. It fades out faster.</summary>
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
