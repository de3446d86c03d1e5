namespace Glimmerix.Ui;

/// <summary>What every screen does with graphics and rectangles. Nothing happens to those that are missing.</summary>
public static partial class UIExtension
{
    /// <summary>Gives its rectangle a size of whole pixels.</summary>
    public static void MakePixelPerfect(this Graphic? graphic)
    {
        if (graphic.IsAlive())
            SetSize(graphic.Object.Rect, graphic.PixelBounds.Size);
    }
}
