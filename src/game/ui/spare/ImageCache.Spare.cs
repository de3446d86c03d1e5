namespace Glimmerix.Ui;

public partial class ImageCache
{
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
}
