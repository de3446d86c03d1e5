namespace Glimmerix.Ui;

/// <summary>A pool whose pictures use the sprites of one list.</summary>
public class ImagePool : GraphicPool
{
    public SpritesComponent? sprites;

    public SpritesComponent? Sprites => sprites.Live();

    public override string ToString() => $"{{{base.ToString()}, Sprites:{Sprites}}}";
}

/// <summary>One picture of an <see cref="ImagePool"/>.</summary>
public partial class ImageCache : GraphicCache
{
    int spriteIndex = -1;

    public Image? Image => Graphic as Image;
    public SpritesComponent? SharedSprites => (Pool as ImagePool)?.Sprites;

    public override string ToString() => $"{{{base.ToString()}, SharedSprites:{SharedSprites}, SpriteIndex:{spriteIndex}}}";
}
