namespace Glimmerix.Ui;

/// <summary>Pictures that all take their sprites from one list.</summary>
public class ImagePool : GraphicPool
{
    public SpritesComponent? sprites;

    public SpritesComponent? Sprites => sprites.Live();

    public override string ToString() => $"{{{base.ToString()}, Sprites:{Sprites}}}";
}

/// <summary>One picture of an <see cref="ImagePool"/>.</summary>
public class ImageCache : GraphicCache
{
    int spriteIndex = -1;

    public Image? Image => Graphic as Image;
    public SpritesComponent? SharedSprites => (Pool as ImagePool)?.Sprites;

    /// <summary>Which sprite it shows. One that the list doesn't have leaves the picture as it is.</summary>
    public int SpriteIndex
    {
        get => spriteIndex;
        set
        {
            if (spriteIndex == value || SharedSprites is not { } list)
                return;

            spriteIndex = value;
            if (list.GetSprite(value) is { } sprite && Image is { } image)
                image.Sprite = sprite;
        }
    }

    public override string ToString() => $"{{{base.ToString()}, SharedSprites:{SharedSprites}, SpriteIndex:{spriteIndex}}}";
}
