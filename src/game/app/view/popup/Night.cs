using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The dark layer between the scene and the popups. If one popup follows another, it stays.</summary>
public sealed class Night : View, ILateFrame
{
    /// <summary>Shorter than a popup needs to open or close. Otherwise, the screen would be too bright or too dark for a moment.</summary>
    const float FadeTime = 0.07f;

    bool hasFallen;

    public required Image shade;

    /// <summary>Fades a part of the scene in or out. It can only be touched while it is meant to be visible.</summary>
    public static void Switch(CanvasGroup part, bool visible, Action? done = null)
    {
        // If the part is still fading out, this replaces that fade and its callback.
        if (visible)
            part.FadeTo(1, FadeTime);
        else
            part.FadeTo(0, Moves.ShadeTime, done);

        part.BlocksTouches = visible;
    }

    public void LateFrame()
    {
        bool falls = Popup.ShadeCovered();
        if (falls != hasFallen)
            shade.FadeAlpha(falls ? 1 : 0, FadeTime);
        hasFallen = falls;
    }
}
