using System.Numerics;
using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

/// <summary>One finger in this frame. Positions are pixels from the lower left corner.</summary>
public record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta)
{
    public bool FromMouse { get; init; }
}

/// <summary>Fingers and keys as they are in this frame. The left mouse button is a finger.</summary>
public static class Input
{
    // Large enough that they don't grow while somebody plays with both hands.
    static readonly List<InputEvent> arriving = new(128), events = new(128);
    static readonly List<Touch> touches = new(16);
    static readonly HashSet<KeyPosition> held = new(32);

    /// <summary>All fingers, each once.</summary>
    public static ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    /// <summary>Everything that happened since the last frame, in order.</summary>
    public static IReadOnlyList<InputEvent> Events => events;

    /// <summary>Whether several fingers count. While off, only the first finger that goes down does.</summary>
    public static bool Multitouch { get; set; } = true;

    public static Vector2 Wheel { get; private set; }
    public static KeyModifiers Modifiers { get; private set; }

    public static bool WasPressed(Key key)
    {
        foreach (InputEvent input in events)
            if (input.Kind == InputKind.KeyDown && input.Key == key && !input.IsRepeat)
                return true;

        return false;
    }

    /// <summary>How often a key went down since the last frame, even if only briefly. Repeats don't count.</summary>
    public static int CountPresses(KeyPosition key)
    {
        int count = 0;
        foreach (ref readonly InputEvent input in CollectionsMarshal.AsSpan(events))
            if (input is { Kind: InputKind.KeyDown, IsRepeat: false } && input.KeyPosition == key)
                count++;

        return count;
    }

    public static bool IsHeld(KeyPosition key) => held.Contains(key);

    /// <summary>What is printed on a key of this keyboard. The window sets this; without a window it is the English keyboard.</summary>
    public static Func<KeyPosition, string> NameOf { get; internal set; } = EnglishNameOf;

    internal static string EnglishNameOf(KeyPosition key) => key.ToString();

    /// <summary>Takes an event from the window or from a test. It counts from the next frame on.</summary>
    public static void Report(in InputEvent input) => arriving.Add(input);

    internal static void Sample()
    {
        events.Clear();
        Wheel = default;
        Age();

        // A finger that comes and goes within one frame would be missed: its release waits for the next frame. Other fingers don't wait.
        int waiting = 0;
        for (int i = 0; i < arriving.Count; i++)
        {
            InputEvent input = arriving[i];
            if (IsWaiting(input, waiting) || !Apply(input))
                arriving[waiting++] = input;
            else
                events.Add(input);
        }

        arriving.RemoveRange(waiting, arriving.Count - waiting);
    }

    static bool IsWaiting(in InputEvent input, int waiting)
    {
        if (input.Kind > InputKind.TouchCancel)
            return false;

        for (int i = 0; i < waiting; i++)
            if (arriving[i].Touch == input.Touch)
                return true;

        return false;
    }

    static void Age()
    {
        for (int i = touches.Count - 1; i >= 0; i--)
        {
            Touch touch = touches[i];
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled)
                touches.RemoveAt(i);
            else
                touches[i] = touch with { Phase = TouchPhase.Stationary, Delta = default };
        }
    }

    static bool Apply(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.TouchDown:
                int old = Find(input.Touch);
                if (old >= 0)
                    return touches[old].Phase is not (TouchPhase.Ended or TouchPhase.Canceled);

                if (Multitouch || touches.Count == 0)
                    touches.Add(new Touch(input.Touch, TouchPhase.Began, input.Position, default) { FromMouse = input.FromMouse });
                break;

            case InputKind.TouchMove or InputKind.TouchUp or InputKind.TouchCancel:
                int index = Find(input.Touch);
                if (index < 0)
                    break;

                Touch touch = touches[index];
                bool ends = input.Kind != InputKind.TouchMove;
                if (touch.Phase == TouchPhase.Began && ends)
                    return false;

                touches[index] = touch with
                {
                    Phase = input.Kind switch
                    {
                        InputKind.TouchUp => TouchPhase.Ended,
                        InputKind.TouchCancel => TouchPhase.Canceled,
                        _ when touch.Phase == TouchPhase.Began => TouchPhase.Began,
                        _ => TouchPhase.Moved,
                    },
                    Position = input.Position,
                    Delta = touch.Delta + input.Position - touch.Position,
                };
                break;

            case InputKind.Wheel:
                Wheel += input.Wheel;
                break;
            case InputKind.KeyDown or InputKind.KeyUp:
                Modifiers = input.Modifiers;
                _ = input.Kind == InputKind.KeyDown ? held.Add(input.KeyPosition) : held.Remove(input.KeyPosition);
                break;
            case InputKind.FocusLost:
                // The keys will be released while another window has the keyboard, so this one would never hear of it.
                held.Clear();
                break;
        }

        return true;
    }

    static int Find(int id)
    {
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].Id == id)
                return i;

        return -1;
    }

    internal static void Reset()
    {
        arriving.Clear();
        events.Clear();
        touches.Clear();
        held.Clear();
        Multitouch = true;
        Wheel = default;
        Modifiers = KeyModifiers.None;
    }
}
