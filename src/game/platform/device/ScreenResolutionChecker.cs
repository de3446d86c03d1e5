using System.Collections;
using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>Sends a broadcast when the window's size has changed. It checks that once a second.</summary>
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
        // Made only once, so that no memory is allocated during a play.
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
