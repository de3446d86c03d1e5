using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Glimmerix.Engine;

/// <summary>Gives each finger on the screen the smallest free number. The left mouse button counts as a finger.</summary>
sealed class Fingers
{
    readonly (SDL_TouchID Device, SDL_FingerID Finger)?[] down = new (SDL_TouchID, SDL_FingerID)?[16];
    (Vector2 Place, ulong Nanoseconds)? lastRelease;

    public static readonly (SDL_TouchID, SDL_FingerID) Mouse = (SDL_MOUSE_TOUCHID, default);

    /// <summary>
    /// Whether a press is only a repetition. Some X11 window managers report a very short click twice. No player presses the very same spot
    /// again so quickly.
    /// </summary>
    public bool IsEcho(bool isPress, Vector2 place, ulong nanoseconds)
    {
        const ulong TooSoon = 40_000_000;
        if (!isPress)
            lastRelease = (place, nanoseconds);
        return isPress && lastRelease is var (where, when) && where == place && nanoseconds - when < TooSoon;
    }

    /// <summary>Null if the event changes nothing.</summary>
    public (InputKind Kind, int Id)? Read(SDL_EventType type, (SDL_TouchID, SDL_FingerID) finger)
    {
        int id = Array.IndexOf(down, finger);
        switch (type)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN when id < 0:
                id = Array.IndexOf(down, null);
                if (id < 0)
                    return null;

                down[id] = finger;
                return (InputKind.TouchDown, id);
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when id >= 0:
                return (InputKind.TouchMove, id);
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED when id >= 0:
                down[id] = null;
                return (InputKind.TouchCancel, id);
            case SDL_EventType.SDL_EVENT_FINGER_UP when id >= 0:
                down[id] = null;
                return (InputKind.TouchUp, id);
            default:
                return null;
        }
    }
}
