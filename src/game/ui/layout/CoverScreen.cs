using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Gives a picture the smallest size that covers its parent. Its proportions stay the same.</summary>
public sealed class CoverScreen : Component, ILateFrame
{
    public required Vector2 Shape { get; init; }

    /// <summary>Whether the picture is at least as large as <see cref="Shape"/>. That is for pictures with a spare margin.</summary>
    public bool NeverSmaller { get; init; }

    public void LateFrame()
    {
        RectTransform rect = Object.Rect!;
        Vector2 room = ((RectTransform)rect.Parent!).Size, scale = room / Shape;
        rect.SizeDelta = Shape * Math.Max(Math.Max(scale.X, scale.Y), NeverSmaller ? 1 : 0) - room;
    }
}
