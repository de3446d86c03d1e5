namespace Glimmerix.Ui.Kit;

/// <summary>The same for digits that are textures of their own.</summary>
public sealed class UINumberTexture : UINumber
{
    /// <summary>By digit, 0 to 9.</summary>
    public FastArray<Texture>? TextureCache { get; private set; }

    public void SetCache(FastArray<Texture> cache) => TextureCache = cache.Clone();

    protected override UICache? CreateNumberObject(Transform tc, int digit) => tc.Get<UITexture>() is null ? null : new UICache(tc);

    protected override void SetSprite(UICache co, int number)
    {
        if (TextureCache != null)
            co.texture!.mainTexture = TextureCache[number];
    }
}
