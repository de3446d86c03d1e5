using SDL;
using static SDL.SDL3;

namespace Glimmerix.Engine;

/// <summary>Gives each finger on the screen, and the left mouse button, the smallest free number for as long as it is down.</summary>
sealed class Fingers
{
    readonly (SDL_TouchID Device, SDL_FingerID Finger)?[] down = new (SDL_TouchID, SDL_FingerID)?[16];

    public static readonly (SDL_TouchID, SDL_FingerID) Mouse = (SDL_MOUSE_TOUCHID, default);

    /// <summary>Null when the event says nothing new.</summary>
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
