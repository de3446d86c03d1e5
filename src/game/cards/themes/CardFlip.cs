using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Cards;

/// <summary>
/// Two faces that turn about their upright axis. Popups are seen without perspective, so the card makes its own depth: edge-on it
/// leans back, which slants its edges, and comes closer.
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
