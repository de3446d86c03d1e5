namespace Glimmerix.Engine;

/// <summary>Whole pixels from a lower left corner up to, but without, an upper right one.</summary>
public readonly record struct PixelArea(int Left, int Bottom, int Right, int Top)
{
    public int Width => Right - Left;
    public int Height => Top - Bottom;
    public bool IsEmpty => Width <= 0 || Height <= 0;

    /// <summary>The smallest area with both in it.</summary>
    public PixelArea Join(PixelArea other) => IsEmpty ? other : other.IsEmpty ? this : new PixelArea(
        Math.Min(Left, other.Left), Math.Min(Bottom, other.Bottom), Math.Max(Right, other.Right), Math.Max(Top, other.Top));

    /// <summary>What lies in both.</summary>
    public PixelArea Meet(PixelArea other) => new(
        Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));
}
