using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>The animations that many screens share.</summary>
public static class Moves
{
    /// <summary>How long the screen takes to dim.</summary>
    public const float ShadeTime = 0.16f;

    /// <summary>A light that passes over a button now and then.</summary>
    public static readonly Clip SweepOver = new Clip("Sweep", 2.4f, ClipWrap.Loop)
        .Write<RectTransform, float>("Light", static (light, part) =>
            light.AnchoredPosition = new Vector2(-60 + part * (((RectTransform)light.Parent!).Size.X + 120), 0),
            (0, 0, Easing.InOut), (0.9f, 1));

    /// <summary>Fades in the content of a new screen.</summary>
    public static readonly Clip ScreenOpens = new Clip("Open", 0.32f).FadeAll("", (0, 0, Easing.Out), (0.32f, 1));

    /// <summary>Fades out a screen. It is linear, so that the screen doesn't blink if another one follows.</summary>
    public static readonly Clip ScreenCloses = new Clip("Close", ShadeTime).FadeAll("", (0, 1), (ShadeTime, 0));

    /// <summary>Opens a popup: the screen darkens, and the header and the body rise and meet.</summary>
    public static readonly Clip PopupOpens = new Clip("Open", 0.24f)
        .FadeAll("", (0, 0, Easing.Out), (ShadeTime, 1))
        .Move("Contents", (0, new Vector2(0, -24), Easing.Overshoot), (0.24f, Vector2.Zero))
        .Write<Column, float>("Contents", static (tickets, gap) => tickets.Spacing = gap, (0, 24, Easing.Out), (0.24f, 0));

    /// <summary>Closes a popup: the header moves up and the body down.</summary>
    public static readonly Clip PopupCloses = new Clip("Close", 0.16f)
        .FadeAll("", (0, 1), (0.16f, 0))
        .Write<Column, float>("Contents", static (tickets, gap) => tickets.Spacing = gap, (0, 0, Easing.Out), (0.16f, 36));

    /// <summary>Turns twelve rays of light endlessly.</summary>
    public static readonly Clip RaysTurn = new Clip("Turn", 4, ClipWrap.Loop).Turn("", (0, 0), (4, -30));

    /// <summary>Gives an object a clip. It starts whenever the object is shown, unless <paramref name="atOnce"/> is false.</summary>
    public static ClipPlayer Plays(this SceneObject piece, Clip clip, bool atOnce = true)
    {
        ClipPlayer player = piece.Add<ClipPlayer>();
        (player.Clip, player.PlaysAutomatically) = (clip, atOnce);
        return player;
    }
}
