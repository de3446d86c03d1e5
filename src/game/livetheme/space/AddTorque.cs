using System.Numerics;

namespace Glimmerix.LiveThemes;

/// <summary>
/// Lets a swipe turn its object about the vertical axis, by the square of the swipe's speed. The object continues to turn after the finger
/// was lifted, until the next touch.
/// </summary>
public sealed class AddTorque : Component, IEachFrame
{
    /// <summary>In radians a second.</summary>
    public const float MostSpeed = 25;

    const float Amount = 50, Inertia = 160, AngularDrag = 1.6f, LeastSpeed = 0.01f;

    public static bool isAvailableRotate { get; set; } = true;

    /// <summary>In radians; a swipe to the left makes it grow.</summary>
    public float Angle
    {
        get;
        private set => Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, field = value % MathF.Tau);
    }

    public float Speed { get; private set; }

    /// <summary>Stops the object, with its front towards the player.</summary>
    public void Reset() => Angle = Speed = 0;

    public void EachFrame()
    {
        if (isAvailableRotate && Input.Touches is [var touch, ..])
        {
            float way = touch.Delta.X / Canvas.ScaleFactor;
            if (touch.Phase == TouchPhase.Began)
                Speed = 0;
            else if (touch.Phase == TouchPhase.Moved)
                Speed = Math.Clamp(Speed - way * Math.Abs(way) * Amount / Inertia / Frame.PerSecond, -MostSpeed, MostSpeed);
        }

        if (Speed == 0)
            return;

        Angle += Speed * Clock.UnscaledDelta;
        Speed = Math.Abs(Speed) < LeastSpeed ? 0 : Speed * MathF.Exp(-AngularDrag * Clock.UnscaledDelta);
    }
}
