using System.Numerics;

namespace Glimmerix.Engine;

public enum InputKind
{
    TouchDown, TouchMove, TouchUp,

    /// <summary>The system has ended the touch. The player meant nothing by it, so it is no click.</summary>
    TouchCancel,

    /// <summary>The mouse moved, with or without a button.</summary>
    Hover,

    Wheel, KeyDown, KeyUp,

    /// <summary>Finished text from the keyboard or an input method.</summary>
    Text,

    /// <summary>Text that is still being composed. It replaces the composed text from before; "" ends it.</summary>
    Composition,

    Minimized, Restored, Quit,

    /// <summary>Another window gets the keyboard, or this one gets it back.</summary>
    FocusLost, FocusGained,
}

/// <summary>One event of the window. Fields that its kind doesn't need are empty.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>The finger's number, from its press to its release.</summary>
    public int Touch { get; init; }

    /// <summary>Whether the finger is really the left mouse button.</summary>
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

    /// <summary>The place of the caret in the composed text.</summary>
    public int CompositionCaret { get; init; }
}

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4, Command = 8 }

/// <summary>A key by what is printed on it. Its number is that of the character; for letters, of the small one.</summary>
public enum Key
{
    None = 0,
    Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = 32, Delete = 127,
    Digit0 = '0', Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    A = 'a', B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1 = 0x4000003a, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Home = 0x4000004a, PageUp = 0x4000004b, End = 0x4000004d, PageDown = 0x4000004e,
    Right = 0x4000004f, Left = 0x40000050, Down = 0x40000051, Up = 0x40000052,
    Control = 0x400000e0, Shift = 0x400000e1, Alt = 0x400000e2,
    Back = 0x4000011a,
}
