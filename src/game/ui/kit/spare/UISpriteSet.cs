using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Draws as many sprites as are asked for in a frame: between <see cref="BeginUpdate"/> and <see cref="EndUpdate"/>, each by a key of its
/// own. A key that comes again keeps its sprite.
/// </summary>
public class UISpriteSet : Component
{
    public UIAtlas? Atlas;
    public UIPanel? Panel;

    /// <summary>What the sprites stand below; the panel, unless it is set.</summary>
    public SceneObject? ObjectBase;

    /// <summary>How many sprites are made ahead.</summary>
    public int SpriteMaxCount;

    /// <summary>The pictures by their numbers here, and what stands before each name in the atlas.</summary>
    public string[] SpriteNames = [];
    public string SpriteNamePrefix = "";

    public UIWidget.Pivot SpritePivot = UIWidget.Pivot.Center;

    /// <summary>One sprite, and what it shows.</summary>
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

    /// <param name="pos">In the units of what the sprites stand below.</param>
    public UISprite RenderSprite(int key, Vector2 pos, float w, float h, int sprIdx, int depth)
    {
        SpriteCache cache = GetSpriteCache(key);
        cache.sprIdx = sprIdx;
        cache.sprite.spriteName = SpriteNames[sprIdx];
        return Place(cache.sprite, pos, w, h, depth);
    }

    /// <summary>Shows a sprite that plays one picture after the other.</summary>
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

    /// <summary>Hides what wasn't drawn since the beginning.</summary>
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

    /// <summary>Where a picture lies on the texture with its edges moved by so many pixels of the atlas.</summary>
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
