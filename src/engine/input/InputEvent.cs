using System.Numerics;

namespace Glimmerix.Engine;

public enum InputKind
{
    TouchDown, TouchMove, TouchUp, TouchCancel,
    PointerMove, Wheel,
    KeyDown, KeyUp,
    Text, Composition,
}

/// <summary>Keys that the program acts on. Typed text comes as text, not as keys.</summary>
public enum Key
{
    None, Enter, Escape, Backspace, Delete, Tab, Space,
    Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, C, D, F, J, K, L, S, V, X, Y, Z,
    F5, F11, F12,
}

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4, Command = 8 }

/// <summary>
/// What a window (or a test) tells the engine about fingers and keys. Positions are pixels from the lower left corner, times are
/// seconds on <see cref="Clock.Now"/>'s clock.
/// </summary>
public readonly record struct InputEvent(InputKind Kind, double Time)
{
    /// <summary>The finger. The mouse is finger 0 while no other finger has that number.</summary>
    public int Id { get; init; }
    public Vector2 Position { get; init; }

    /// <summary>Lines scrolled, right and up positive.</summary>
    public Vector2 Wheel { get; init; }
    public Key Key { get; init; }
    public KeyModifiers Modifiers { get; init; }
    public bool IsRepeat { get; init; }

    /// <summary>Typed text, or text still being composed.</summary>
    public string? Text { get; init; }

    /// <summary>Where the caret stands in text being composed.</summary>
    public int Caret { get; init; }
}
