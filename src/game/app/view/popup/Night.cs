using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The night behind popups. Those that follow each other share it.</summary>
public sealed class Night : View, ILateFrame
{
    /// <summary>It is there before all of a popup is, and gone before it, or the screen would be bright or dark for a moment.</summary>
    const float FadeTime = 0.07f;

    bool hasFallen;

    public required Image shade;

    /// <summary>Lets a part of the scene come or go. It takes touches only while it is meant to be seen.</summary>
    public static void Switch(CanvasGroup part, bool visible, Action? done = null)
    {
        // What comes back may still be going: nothing takes it away any more.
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
