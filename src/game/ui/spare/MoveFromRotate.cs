using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Moves an object sideways while another one turns about its vertical axis.</summary>
public sealed class MoveFromRotate : View, IEachFrame
{
    /// <summary>The object that turns.</summary>
    public RectTransform? targetA;

    /// <summary>The object that moves.</summary>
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

        // Nothing has to move while the back of the turning object is in front, since that isn't visible.
        if (Math.Abs(angle) <= 90)
            targetB.AnchoredPosition = new Vector2(float.Lerp(minValue, maxValue, 0.5f - angle / 180), height);
    }
}
