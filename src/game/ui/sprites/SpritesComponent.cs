namespace Glimmerix.Ui;

/// <summary>Sprites that belong together, such as the digits of a number or the frames of an animation, by index or by name.</summary>
public partial class SpritesComponent : SequentialComponent
{
    public SpriteCache[]? sprites;

    public int SpriteCount => sprites?.Length ?? 0;

    public SpriteCache? GetSpriteCache(int index) => (uint)index < (uint)SpriteCount ? sprites![index] : null;
    public Sprite? GetSprite(int index) => GetSpriteCache(index)?.sprite;
}
