using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>
/// The night behind popups. Those that follow each other share it: it stays while the next one is on its way, and what they hide of the
/// scene comes back with the light.
/// </summary>
public sealed class Night : View, ILateFrame
{
    /// <summary>It is there before all of a popup is, and gone before it, or the screen would be bright or dark for a moment.</summary>
    const float FadeTime = 0.07f;

    static readonly List<CanvasGroup> waiting = [];

    bool hasFallen;

    public required Image shade;

    bool Stays => hasFallen && Popup.IsAwaited;

    /// <summary>Lets a part of the scene come or go. It takes touches only while it is meant to be seen.</summary>
    public static void Switch(CanvasGroup part, bool visible, Action? done = null)
    {
        waiting.Remove(part);
        if (visible)
        {
            // It may still be going, and what was to follow that would take it away for good.
            part.FadeTo(part.Alpha, 0);
            waiting.Add(part);
        }
        else
        {
            part.FadeTo(0, Moves.ShadeTime, done);
        }

        part.BlocksTouches = visible;
    }

    public void LateFrame()
    {
        bool falls = Popup.ShadeCovered() || Stays;
        if (falls != hasFallen)
            shade.FadeAlpha(falls ? 1 : 0, FadeTime);
        hasFallen = falls;
        if (Stays)
            return;

        foreach (CanvasGroup part in waiting)
            part.FadeTo(1, FadeTime);

        waiting.Clear();
    }

    protected override void Destroying() => waiting.Clear();
}
