namespace Glimmerix.Engine;

/// <summary>Events of the whole program. The window raises them on the main thread, and tests do the same.</summary>
public static class AppEvents
{
    /// <summary>The program goes to the background (true) or comes back (false).</summary>
    public static event Action<bool>? Paused;

    /// <summary>The keys come to this program (true), or go to another one (false).</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>The back key of a phone, Escape on a keyboard.</summary>
    public static event Action? BackPressed;

    /// <summary>The program ends after this frame; the last chance to save.</summary>
    public static event Action? Quitting;

    public static bool IsPaused { get; private set; }
    public static bool HasFocus { get; private set; } = true;

    /// <summary>Whether the program was asked to end. The main loop checks this after each frame.</summary>
    public static bool IsQuitting { get; private set; }

    public static void Pause(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        Tell(Paused, listener => listener(paused));
    }

    public static void Focus(bool hasFocus)
    {
        if (HasFocus == hasFocus)
            return;

        HasFocus = hasFocus;
        Tell(FocusChanged, listener => listener(hasFocus));
    }

    public static void PressBack() => Tell(BackPressed, listener => listener());

    public static void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Tell(Quitting, listener => listener());
    }

    /// <summary>Removes all listeners and resets the state, so that no test is affected by another one.</summary>
    public static void Reset()
    {
        Paused = null;
        FocusChanged = null;
        BackPressed = null;
        Quitting = null;
        IsPaused = false;
        HasFocus = true;
        IsQuitting = false;
    }

    static void Tell<T>(T? listeners, Action<T> call) where T : Delegate
    {
        foreach (T listener in Delegate.EnumerateInvocationList(listeners))
            Guarded.Call(listener, call);
    }
}
