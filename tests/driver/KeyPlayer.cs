using Glimmerix.Engine;
using Glimmerix.Play;

namespace Glimmerix.Tests;

/// <summary>
/// Plays a song on the keyboard. It knows when each key goes down and up, and lets go of a slide's key before it presses the next one, as
/// people do. While it plays it allocates nothing.
/// </summary>
sealed class KeyPlayer
{
    const float TapSec = 0.05f, SlideGapSec = 0.06f;

    readonly IngameView view;
    readonly (float Sec, bool IsDown, KeyPosition Key, Note Note)[] strokes;
    readonly Func<Note, bool> spares;
    int next;

    /// <param name="late">By how many seconds a tap or a run is played late; null leaves it out. Without it, all is on time.</param>
    /// <param name="spares">Notes to leave out, for what a battle has turned them into. By default these are bombs.</param>
    public KeyPlayer(IngameView view, Func<Note, float?>? late = null, Func<Note, bool>? spares = null)
    {
        (this.view, this.spares) = (view, spares ?? (static note => note.SpecialType == Note.SPECIAL_TYPE.Bomb));
        strokes =
        [
            .. view.Notes.Where(static note => note is { IsPlayNote: true, IsLongMiddle: false, IsJudged: false })
                .SelectMany(note => (late is null ? 0 : late(note)) is { } seconds ? Strokes(note, seconds) : [])
                .OrderBy(static stroke => stroke.Sec),
        ];
    }

    /// <summary>Presses and releases what is due in the next frame.</summary>
    public void BeforeFrame()
    {
        if (view is not { State: IngameView.STATE.Running, Sequencer: { IsPlaying: true } clock })
            return;

        for (; next < strokes.Length && strokes[next].Sec <= clock.SecNow + 1.5f / Frame.PerSecond; next++)
            if (!strokes[next].IsDown || !spares(strokes[next].Note))
                Report(strokes[next].IsDown, strokes[next].Key);
    }

    /// <summary>Releases all keys.</summary>
    public static void LetGo()
    {
        foreach (KeyPosition key in KeyTouches.AllKeys)
            Report(isDown: false, key);
    }

    public static void Report(bool isDown, KeyPosition key) =>
        Input.Report(new InputEvent(isDown ? InputKind.KeyDown : InputKind.KeyUp) { KeyPosition = key });

    IEnumerable<(float Sec, bool IsDown, KeyPosition Key, Note Note)> Strokes(Note first, float late)
    {
        for (Note? point = first; point != null; point = point.LongNext)
        {
            KeyPosition key = KeyTouches.KeyOf(view.Mode, point.ChannelId);
            float down = point.SecCali + late;
            while (point.LongNext?.ChannelId == point.ChannelId)
                point = point.LongNext;
            yield return (down, true, key, first);
            yield return (Math.Max(down + TapSec, (point.LongNext?.SecCali - SlideGapSec ?? point.SecCali) + late), false, key, first);
        }
    }
}
