using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Makes a picture just large enough to cover its parent without changing its shape.</summary>
public sealed class CoverScreen : Component, ILateFrame
{
    public required Vector2 Shape { get; init; }

    /// <summary>Keeps at least the size of <see cref="Shape"/>: for a picture that has a margin to spare.</summary>
    public bool NeverSmaller { get; init; }

    public void LateFrame()
    {
        RectTransform rect = Object.Rect!;
        Vector2 room = ((RectTransform)rect.Parent!).Size, scale = room / Shape;
        rect.SizeDelta = Shape * Math.Max(Math.Max(scale.X, scale.Y), NeverSmaller ? 1 : 0) - room;
    }
}
