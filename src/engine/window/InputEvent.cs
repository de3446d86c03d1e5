using System.Numerics;

namespace Glimmerix.Engine;

public enum InputKind
{
    TouchDown, TouchMove, TouchUp,

    /// <summary>The system took the finger away: nothing was meant by it.</summary>
    TouchCancel,

    /// <summary>The mouse moved, with or without a button.</summary>
    Hover,

    Wheel, KeyDown, KeyUp,

    /// <summary>Finished text from the keyboard or an input method.</summary>
    Text,

    /// <summary>Text still being composed; it replaces what was composed before, and "" ends it.</summary>
    Composition,

    Minimized, Restored, Quit,

    /// <summary>The keys go to another window from now on, or to this one again.</summary>
    FocusLost, FocusGained,
}

/// <summary>One thing that happened at the window. What its kind doesn't speak of is empty.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>The same small number from a finger's press to its end.</summary>
    public int Touch { get; init; }

    /// <summary>The left mouse button is a finger too.</summary>
    public bool FromMouse { get; init; }

    /// <summary>In pixels from the lower left corner of the window.</summary>
    public Vector2 Position { get; init; }

    /// <summary>How far the wheel was turned: up and right are positive.</summary>
    public Vector2 Wheel { get; init; }

    public Key Key { get; init; }
    public KeyPosition KeyPosition { get; init; }
    public KeyModifiers Modifiers { get; init; }
    public bool IsRepeat { get; init; }

    public string? Text { get; init; }

    /// <summary>Where the caret stands in composed text.</summary>
    public int CompositionCaret { get; init; }
}

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4, Command = 8 }

/// <summary>A key by what is printed on it. Letters, digits and signs have their character's number, letters the small one's.</summary>
public enum Key
{
    None = 0,
    Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = 32, Delete = 127,
    Digit0 = '0', Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    A = 'a', B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1 = 0x4000003a, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Home = 0x4000004a, PageUp = 0x4000004b, End = 0x4000004d, PageDown = 0x4000004e,
    Right = 0x4000004f, Left = 0x40000050, Down = 0x40000051, Up = 0x40000052,
    Enter = 0x40000058,
    Control = 0x400000e0, Shift = 0x400000e1, Alt = 0x400000e2,
    Back = 0x4000011a,
}
