namespace Glimmerix.Ui.Kit;

public sealed partial class UIDynamicSprite
{
    /// <summary>The part that is shown, as a rectangle on the texture from 0 to 1.</summary>
    public Rect UV
    {
        get => regionUV;
        set
        {
            if (regionUV == value)
                return;

            bool countsPixels = atlas?.coordinates == UIAtlas.Coordinates.Pixels;
            regionUV = value;
            region = countsPixels ? atlas!.ToPixels(value) : value;
            isChosen = true;
            isChanged = true;
        }
    }

    /// <summary>Added to the edges of the part that is shown.</summary>
    public Rect Padding
    {
        get => ownPadding;
        set
        {
            if (ownPadding != value)
                (ownPadding, isChanged) = (value, true);
        }
    }

    public void ResetUV_All()
    {
        ResetUV();
        Padding = default;
    }
}
