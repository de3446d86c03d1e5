namespace Glimmerix.Ui;

/// <summary>Helpers for graphics and rectangles. They do nothing if the graphic or rectangle is missing.</summary>
public static partial class UIExtension
{
    /// <summary>Sets the size of the graphic's rectangle to whole pixels.</summary>
    public static void MakePixelPerfect(this Graphic? graphic)
    {
        if (graphic.IsAlive())
            SetSize(graphic.Object.Rect, graphic.PixelBounds.Size);
    }
}
