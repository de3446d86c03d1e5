/*
 * Shifts its own transform up if the aspect ratio reaches RATIO_16V10, and back to 0 otherwise, on
 * enabling and at each resolution broadcast until it is disabled.
 */
using System.Numerics;

namespace Glimmerix.Play;

/// <summary>On high screens, moves the lights of the fever up together with their anchor.</summary>
public sealed class FeverImagePosition : Component
{
    public required Transform Anchor { get; init; }
    public required Transform Parent { get; init; }

    void Check(Vector2 size)
    {
        bool isHigh = ScreenHelper.GetAspectRatio(Screen.Size) >= ScreenHelper.RATIO_16V10;
        // With the anchor at -30 and its parent at 10, the shift is 20. It never goes down.
        Transform.LocalPosition = new Vec3(0, isHigh ? Math.Abs(Anchor.LocalPosition.Y + Parent.LocalPosition.Y) : 0);
    }

    protected override void Enabling()
    {
        BroadcastTunnel<string, Vector2>.Add(BroadcastKey.ScreenResolutionChecker, Check);
        // Places it at once, without waiting for a broadcast.
        Check(Screen.Size);
    }

    protected override void Disabling() => BroadcastTunnel<string, Vector2>.Remove(BroadcastKey.ScreenResolutionChecker, Check);
}
