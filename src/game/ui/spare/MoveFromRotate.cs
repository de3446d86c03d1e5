using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Slides one thing sideways while another turns about its upright axis.</summary>
public sealed class MoveFromRotate : View, IEachFrame
{
    /// <summary>The one that turns.</summary>
    public RectTransform? targetA;

    /// <summary>The one that slides.</summary>
    public RectTransform? targetB;

    public float minValue = -50, maxValue = 50;
    float height;

    protected override void FirstFrame() => height = targetB.Live()?.AnchoredPosition.Y ?? 0;

    public void EachFrame()
    {
        if (!targetA.IsAlive() || !targetB.IsAlive())
            return;

        Quaternion turn = targetA.Rotation;
        float angle = float.RadiansToDegrees(
            MathF.Atan2(2 * (turn.W * turn.Y + turn.X * turn.Z), 1 - 2 * (turn.X * turn.X + turn.Y * turn.Y)));

        // Nobody sees its back.
        if (Math.Abs(angle) <= 90)
            targetB.AnchoredPosition = new Vector2(float.Lerp(minValue, maxValue, 0.5f - angle / 180), height);
    }
}
