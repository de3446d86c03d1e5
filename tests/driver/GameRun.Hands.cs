using System.Numerics;
using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>
/// The player's fingers and keys. Controls are waited for until a finger reaches them. Places are pixels from the lower left corner.
/// </summary>
sealed partial class GameRun
{
    /// <summary>Touches the control with this text or this object's name; of several alike, the one with this number.</summary>
    public void Touch(string what, int number = 0) => Touch(PlaceOf(what, number));
    public void Touch(int localeCode) => Touch(TextOf(localeCode));
    public void Touch(Component part) => Touch(part.Object);
    public void Touch(SceneObject part) => Touch(Aim(() => Sight.Reach(part), Sight.PathOf(part)));
    public void Touch(Vector2 place) => Hold(place, 0);

    /// <summary>Presses the main button of a popup, once that is in front.</summary>
    public void Agree<T>() where T : Popup => Touch(WaitForPopup<T>().btnOk!.gameObject!);

    public bool CanTouch(string what) => Sight.Find(what).Any();

    /// <summary>The sign on a button, after some time for the game to update it.</summary>
    public Ui.Sign SignOn(string button)
    {
        Settle(0.5);
        return Sight.Named(button + "/New").FirstOrDefault()?.Get<Image>() is not { } mark ? Ui.Sign.None
            : mark.Sprite == Ui.Marks.RedDot ? Ui.Sign.Claim : Ui.Sign.New;
    }

    public Vector2 PlaceOf(string what, int number = 0) =>
        Aim(() => Sight.Find(what).Cast<Spot?>().ElementAtOrDefault(number), $"A control \"{what}\"");

    public void Hold(string what, double seconds) => Hold(PlaceOf(what), seconds);

    public void Hold(Vector2 place, double seconds)
    {
        Look();

        // Right after a change of the screen, this might pass for the second half of a double click.
        while (Pointer.Main.IsTurning)
            Step();
        Finger(InputKind.TouchDown, place);
        Step(2);
        Wait(seconds);
        Finger(InputKind.TouchUp, place);
        Step(2);
    }

    /// <summary>Drags a control, a list or anything with a name by so many pixels, and stops before letting go.</summary>
    public void Drag(string what, float right, float up)
    {
        Vector2 from = MiddleOf(what);
        Drag(from, from + new Vector2(right, up));
    }

    /// <param name="flings">Lets go while still moving.</param>
    public void Drag(Vector2 from, Vector2 to, bool flings = false)
    {
        const int Moves = 12;
        Look();
        Finger(InputKind.TouchDown, from);
        Step(2);
        for (int i = 1; i <= Moves; i++)
        {
            Finger(InputKind.TouchMove, Vector2.Lerp(from, to, i / (float)Moves));
            Step();
        }

        Step(flings ? 0 : 20);
        Finger(InputKind.TouchUp, to);
        Step(2);
    }

    /// <summary>Turns the wheel over something: down the list for a number above 0.</summary>
    public void Scroll(string over, float notches) => Scroll(MiddleOf(over), notches);

    public void Scroll(Vector2 place, float notches)
    {
        Input.Report(new InputEvent(InputKind.Hover) { Position = place, FromMouse = true });
        Input.Report(new InputEvent(InputKind.Wheel) { Position = place, Wheel = new Vector2(0, -notches) });
        Step(20);
    }

    /// <summary>Scrolls a list down until a finger reaches this control in it.</summary>
    public void ScrollTo(string what, string list) => WaitUntil(() =>
    {
        if (CanTouch(what))
            return true;

        Scroll(list, 2);
        return false;
    }, $"\"{what}\" in {list}");

    public void Type(string text)
    {
        Input.Report(new InputEvent(InputKind.Text) { Text = text });
        Step();
    }

    /// <summary>Presses a key and lets it go after so many seconds.</summary>
    public void Press(Key key, double seconds = 0)
    {
        Look();
        KeyDown(key);
        Step();
        Wait(seconds);
        KeyUp(key);
        Step();
    }

    public void Back() => Press(Key.Escape);

    /// <summary>Fails if this makes no sound.</summary>
    public void AssertSounds(Action press)
    {
        if (SoundsOf(press).Length == 0)
            Fail("It is silent.");
    }

    /// <summary>The files of the sounds that this makes.</summary>
    public static string[] SoundsOf(Action press)
    {
        SoundFx.StopAll();
        press();
        string[] files = [.. MiniAudioCS.autoDestroyList.Select(static sound => Path.GetFileName(sound.Uri!))];
        SoundFx.StopAll();
        return files;
    }

    /// <summary>Presses a key twice as fast as a hand can, and leaves no time to read what has come in between.</summary>
    public void PressTwice(Key key)
    {
        for (int i = 0; i < 2; i++)
        {
            KeyDown(key);
            Step(3);
            KeyUp(key);
            Step(3);
        }
    }

    /// <summary>Keeps a key down for so many seconds, as a keyboard reports it.</summary>
    public void HoldDown(Key key, double seconds)
    {
        KeyDown(key);
        Wait(0.5);
        for (double end = TestTime.Seconds + seconds - 0.5; TestTime.Seconds < end; Step(2))
            Desktop.GameHost.Take(new InputEvent(InputKind.KeyDown) { Key = key, IsRepeat = true });

        KeyUp(key);
        Step();
    }

    /// <summary>Clicks twice as fast as a hand can.</summary>
    public void TouchTwice(Vector2 place)
    {
        TouchBlindly(place);
        TouchBlindly(place);
    }

    /// <summary>Clicks without a look at what lies there.</summary>
    public void TouchBlindly(Vector2 place)
    {
        Finger(InputKind.TouchDown, place);
        Step(3);
        Finger(InputKind.TouchUp, place);
        Step(3);
    }

    /// <summary>Waits until the game takes presses again. A player who looks at what has come isn't faster than that.</summary>
    void Look()
    {
        while (Pointer.Main.IsResting)
            Step();
    }

    // These three run no frame: they take effect in the next one.

    public void KeyDown(Key key) => Desktop.GameHost.Take(new InputEvent(InputKind.KeyDown) { Key = key });
    public void KeyUp(Key key) => Desktop.GameHost.Take(new InputEvent(InputKind.KeyUp) { Key = key });
    public void Finger(InputKind kind, Vector2 place, int finger = 0) =>
        Input.Report(new InputEvent(kind) { Position = place, Touch = finger });

    /// <summary>Waits until a control has come and stands still, and returns its place. A moving one is given only a moment.</summary>
    Vector2 Aim(Func<Spot?> find, string what)
    {
        Spot? last = null;
        int moving = 0;
        WaitUntil(() =>
        {
            (Spot? before, last) = (last, find());
            return last is { } now && before?.Control == now.Control
                && (Vector2.Distance(before.Value.Place, now.Place) < 0.5f || ++moving > 60);
        }, what);
        return last!.Value.Place;
    }

    Vector2 MiddleOf(string what)
    {
        Vector2? place = null;
        WaitUntil(() => (place = Sight.Named(what).Concat(Sight.Saying(what).Select(static label => label.Object))
            .Select(Sight.AreaOf).Where(static area => area.Width > 0)
            .Select(static area => (Vector2?)area.Center).LastOrDefault()) != null, what);
        return place!.Value;
    }
}
