using System.Numerics;

namespace Glimmerix.Ui;

public partial class SpritesComponent
{
    public string spriteListName = "";
    Dictionary<string, SpriteCache>? spriteMap;

    public SpriteCache[]? Sprites => sprites;
    public int SpriteLast => Math.Max(0, SpriteCount - 1);

    /// <summary>The sprites by name. If two have the same name, the first one is used. Null if there are no sprites.</summary>
    public IReadOnlyDictionary<string, SpriteCache>? SpriteMap => Map;

    Dictionary<string, SpriteCache>? Map
    {
        get
        {
            if (spriteMap != null || SpriteCount == 0)
                return spriteMap;

            spriteMap = new Dictionary<string, SpriteCache>(SpriteCount);
            foreach (SpriteCache entry in sprites!)
                if (entry.sprite is { } sprite)
                    spriteMap.TryAdd(sprite.Name, entry);

            return spriteMap;
        }
    }

    public SpriteCache? GetSpriteCache(string name) => Map?.GetValueOrDefault(name);
    public Sprite? GetSprite(string name) => GetSpriteCache(name)?.sprite;

    /// <summary>The pixels to cut off, in the form that <see cref="UIExtension.GetUVRect(Sprite, Vector4)"/> expects.</summary>
    public virtual Vector4 AccessPixelOffset(int index) => default;

    public void ResetPixelOffset()
    {
        for (int i = 0; i < SpriteCount; i++)
            sprites![i].pixelOffset = AccessPixelOffset(i);
    }
}
