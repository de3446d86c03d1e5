using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>How things of the game move.</summary>
public static class Moves
{
    /// <summary>How long the screen takes to dim.</summary>
    public const float ShadeTime = 0.16f;

    /// <summary>A light that passes over a button now and then.</summary>
    public static readonly Clip SweepOver = new Clip("Sweep", 2.4f, ClipWrap.Loop)
        .Write<RectTransform, float>("Light", static (light, part) =>
            light.AnchoredPosition = new Vector2(-60 + part * (((RectTransform)light.Parent!).Size.X + 120), 0),
            (0, 0, Easing.InOut), (0.9f, 1));

    /// <summary>What a new screen brings comes up.</summary>
    public static readonly Clip ScreenOpens = new Clip("Open", 0.32f).FadeAll("", (0, 0, Easing.Out), (0.32f, 1));

    /// <summary>It goes evenly, so that the screen doesn't blink where another one comes.</summary>
    public static readonly Clip ScreenCloses = new Clip("Close", ShadeTime).FadeAll("", (0, 1), (ShadeTime, 0));

    /// <summary>The screen dims; header and body rise and meet at the fold.</summary>
    public static readonly Clip PopupOpens = new Clip("Open", 0.24f)
        .FadeAll("", (0, 0, Easing.Out), (ShadeTime, 1))
        .Move("Contents", (0, new Vector2(0, -24), Easing.Overshoot), (0.24f, Vector2.Zero))
        .Write<Column, float>("Contents", static (tickets, gap) => tickets.Spacing = gap, (0, 24, Easing.Out), (0.24f, 0));

    /// <summary>It tears: header up, body down.</summary>
    public static readonly Clip PopupCloses = new Clip("Close", 0.16f)
        .FadeAll("", (0, 1), (0.16f, 0))
        .Write<Column, float>("Contents", static (tickets, gap) => tickets.Spacing = gap, (0, 0, Easing.Out), (0.16f, 36));

    /// <summary>Twelve rays turn on and on.</summary>
    public static readonly Clip RaysTurn = new Clip("Turn", 4, ClipWrap.Loop).Turn("", (0, 0), (4, -30));

    /// <summary>Gives an object a clip, which starts whenever the object is shown unless it is to wait.</summary>
    public static ClipPlayer Plays(this SceneObject piece, Clip clip, bool atOnce = true)
    {
        ClipPlayer player = piece.Add<ClipPlayer>();
        (player.Clip, player.PlaysAutomatically) = (clip, atOnce);
        return player;
    }
}
