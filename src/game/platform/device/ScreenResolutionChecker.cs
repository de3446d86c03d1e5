using System.Collections;
using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>Announces a new size of the window, once a second at most.</summary>
public sealed class ScreenResolutionChecker : Component
{
    Vector2 currentSize;
    Routine? check;

    protected override void Enabling()
    {
        currentSize = Screen.Size;
        check = CoroutineTaskManager.AddTask(ScreenCheck());
    }

    protected override void Disabling() => CoroutineTaskManager.RemoveTask(check);

    IEnumerator ScreenCheck()
    {
        // Boxed once: this goes on during a play.
        object second = After.Seconds(1);
        while (true)
        {
            if (Screen.Size != currentSize)
            {
                currentSize = Screen.Size;
                BroadcastTunnel<string, Vector2>.Notify(BroadcastKey.ScreenResolutionChecker, currentSize);
            }

            yield return second;
        }
    }
}
