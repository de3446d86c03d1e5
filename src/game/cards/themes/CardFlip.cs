using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Cards;

/// <summary>
/// A card with two sides that turns about its vertical axis. Popups are drawn without perspective, so the card imitates it: when seen from
/// the side, it leans back and becomes larger.
/// </summary>
public sealed class CardFlip(SceneObject front, SceneObject rear) : Component
{
    const float Lean = 14, Closer = 0.1f;

    /// <summary>In degrees. From 90 up to 270 the rear is seen.</summary>
    public float Angle
    {
        set
        {
            bool showsRear = value % 360 is >= 90 and < 270;
            (rear.Active, front.Active) = (showsRear, !showsRear);
            float turn = float.DegreesToRadians(showsRear ? value - 180 : value), edgeOn = MathF.Abs(MathF.Sin(turn));
            Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(Lean * edgeOn))
                * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
            Transform.LocalScale = new Vector3(1 + Closer * edgeOn);
        }
    }

    public static CardFlip Build(SceneObject front, SceneObject rear) => Pieces.Box("Flip", front, rear).Add(new CardFlip(front, rear));
}
