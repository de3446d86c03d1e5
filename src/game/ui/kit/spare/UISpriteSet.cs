using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Draws any number of sprites. They are requested in each frame between <see cref="BeginUpdate"/> and <see cref="EndUpdate"/>, each with
/// its own key. If a key is requested again, its sprite is reused.
/// </summary>
public class UISpriteSet : Component
{
    public UIAtlas? Atlas;
    public UIPanel? Panel;

    /// <summary>The parent of the sprites. If it isn't set, that is the panel.</summary>
    public SceneObject? ObjectBase;

    /// <summary>The number of sprites that are made at the start.</summary>
    public int SpriteMaxCount;

    /// <summary>The pictures' names. Pictures are drawn by their index here, and the atlas's names start with the prefix.</summary>
    public string[] SpriteNames = [];
    public string SpriteNamePrefix = "";

    public UIWidget.Pivot SpritePivot = UIWidget.Pivot.Center;

    /// <summary>A sprite and the picture that it shows.</summary>
    public sealed class SpriteCache
    {
        public int key, sprIdx;
        public bool use;
        public float deltaTime;
        public required UISprite sprite;
    }

    protected CachedPool<SpriteCache>? Pool { get; set; }

    public int SpriteRenderCount => Pool?.Count ?? 0;

    protected override void FirstFrame()
    {
        if (SpriteNamePrefix.Length > 0)
            SpriteNames = Array.ConvertAll(SpriteNames, name => SpriteNamePrefix + name);

        OnMakePool();
    }

    protected virtual void OnMakePool() => Pool = new CachedPool<SpriteCache>(SpriteMaxCount, pool =>
    {
        Transform place = ObjectBase.Live()?.Transform ?? Panel!.Transform;
        UISprite sprite = new SceneObject($"{Object.Name}_s{pool.Count:D3}", place) { Active = false }.Add<UISprite>();
        (sprite.atlas, sprite.pivot) = (Atlas, SpritePivot);
        return new SpriteCache { sprite = sprite };
    });

    public void BeginUpdate()
    {
        for (CachedNode<SpriteCache>? node = Pool!.First; node != null; node = node.Next)
            node.Value.use = false;
    }

    /// <param name="pos">The position in the units of the sprites' parent.</param>
    public UISprite RenderSprite(int key, Vector2 pos, float w, float h, int sprIdx, int depth)
    {
        SpriteCache cache = GetSpriteCache(key);
        cache.sprIdx = sprIdx;
        cache.sprite.spriteName = SpriteNames[sprIdx];
        return Place(cache.sprite, pos, w, h, depth);
    }

    /// <summary>Shows a sprite that plays all pictures as an animation.</summary>
    public UISprite RenderSpriteAutoAnim(int key, Vector2 pos, float w, float h, int fps, int depth)
    {
        SpriteCache cache = GetSpriteCache(key);
        if (SpriteNames.Length <= 1)
            throw new InvalidOperationException($"ERROR: spriteset animate error. sprite len = {SpriteNames.Length}");

        if (fps > 0)
        {
            cache.deltaTime += Clock.Delta;
            float length = 1f / fps;
            if (cache.deltaTime > length)
            {
                cache.deltaTime -= length;
                cache.sprIdx = (cache.sprIdx + 1) % SpriteNames.Length;
                cache.sprite.spriteName = SpriteNames[cache.sprIdx];
            }
        }

        return Place(cache.sprite, pos, w, h, depth);
    }

    /// <summary>Hides the sprites that weren't requested since <see cref="BeginUpdate"/>.</summary>
    public void EndUpdate()
    {
        for (CachedNode<SpriteCache>? node = Pool!.Last; node != null;)
        {
            (CachedNode<SpriteCache> drawn, node) = (node, node.Previous);
            if (drawn.Value.use)
                continue;

            drawn.Value.sprite.Object.Active = false;
            Pool.Remove(drawn);
        }
    }

    /// <summary>Returns a picture's place on the texture, after moving its edges by these numbers of pixels.</summary>
    public Rect CalcSpriteUV(int sprIdx, float xMinOffset, float yMinOffset, float xMaxOffset, float yMaxOffset) =>
        Atlas!.GetSprite(SpriteNames[sprIdx]) is { } picture
            ? Atlas.ToTexture(UIAtlas.MoveEdges(picture.outer, Rect.FromEdges(xMinOffset, yMinOffset, xMaxOffset, yMaxOffset)))
            : default;

    SpriteCache GetSpriteCache(int key)
    {
        for (CachedNode<SpriteCache>? node = Pool!.First; node != null; node = node.Next)
        {
            if (node.Value.key != key)
                continue;

            node.Value.use = true;
            return node.Value;
        }

        SpriteCache taken = Pool.AllocLast().Value;
        taken.sprite.Object.Active = true;
        (taken.key, taken.use) = (key, true);
        return taken;
    }

    static UISprite Place(UISprite sprite, Vector2 pos, float w, float h, int depth)
    {
        sprite.Transform.LocalPosition = new Vec3(pos.X, pos.Y, 1);
        sprite.Transform.LocalScale = new Vector3(w, h, 1);
        sprite.depth = depth;
        return sprite;
    }
}
