namespace Glimmerix.Ui;

public partial class ImageCache
{
    /// <summary>The index of the sprite. If the list doesn't have it, the picture doesn't change.</summary>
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
