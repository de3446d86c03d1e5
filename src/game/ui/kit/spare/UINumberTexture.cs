namespace Glimmerix.Ui.Kit;

/// <summary>A number that has a texture for each digit, instead of sprites from an atlas.</summary>
public sealed class UINumberTexture : UINumber
{
    /// <summary>The textures of the digits 0 to 9, in this order.</summary>
    public FastArray<Texture>? TextureCache { get; private set; }

    public void SetCache(FastArray<Texture> cache) => TextureCache = cache.Clone();

    protected override UICache? CreateNumberObject(Transform tc, int digit) => tc.Get<UITexture>() is null ? null : new UICache(tc);

    protected override void SetSprite(UICache co, int number)
    {
        if (TextureCache != null)
            co.texture!.mainTexture = TextureCache[number];
    }
}
