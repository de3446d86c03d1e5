using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Quads of one atlas that are taken anew in every frame: for hundreds of short-lived pictures, for which objects would cost too much.
/// A <see cref="UIBatchSpriteSorter"/> draws them.
/// </summary>
public partial class UIBatchSprite : Component
{
    public UIAtlas? Atlas;

    /// <summary>How many quads there are at most.</summary>
    public int SpriteMaxCount;

    /// <summary>The pictures by their numbers here, and what stands before each name in the atlas.</summary>
    public string[] SpriteNames = [];
    public string SpriteNamePrefix = "";

    public UIWidget.Pivot SpriteDefaultPivot = UIWidget.Pivot.Center;
    public UVSet[] UVSets = [];

    protected FixedPool<IBatchSpritable>? Pool { get; set; }

    /// <summary>The names in the atlas, and where they stand there; -1 for those that it doesn't have.</summary>
    public FixedArray<string>? SpriteNamesFinished { get; set; }
    public FixedValueArray<int>? SpriteIndexes { get; set; }

    public bool IsAvailablePool => Pool is { IsAvailablePool: true };
    public int SpriteRenderCount => Pool?.Count ?? 0;

    /// <summary>Takes in all settings.</summary>
    public void Reset()
    {
        if (Pool is null)
            OnMakePool();

        ChangeSpriteNames();
        ResetUVSets();
        Clear();
    }

    public void ChangeSpriteNames()
    {
        SpriteNamesFinished = new FixedArray<string>(SpriteNames.Length);
        foreach (string name in SpriteNames)
            SpriteNamesFinished.Add(SpriteNamePrefix + name);

        LoadIndexes();
    }

    public void LoadIndexes()
    {
        FixedArray<string> names = SpriteNamesFinished!;
        if (SpriteIndexes is null || SpriteIndexes.Capacity < names.Count)
            SpriteIndexes = new FixedValueArray<int>(names.Count);

        SpriteIndexes.Clear();
        for (int i = 0; i < names.Count; i++)
            SpriteIndexes.Add(Atlas.Live()?.FindSpriteIndex(names[i]) ?? -1);
    }

    public void ResetUVSets()
    {
        foreach (UVSet set in UVSets)
            set.Reset(this);
    }

    /// <summary>Takes all quads back.</summary>
    public void Clear() => Pool?.Clear();

    public virtual void BeginUpdate() => Clear();

    /// <summary>Hands the quads of this frame to what draws them.</summary>
    public virtual void EndUpdate(BetterList<IBatchSpritable> buffer)
    {
        for (int i = 0; i < SpriteRenderCount; i++)
            buffer.Add(Pool![i]);
    }

    /// <summary>Takes a quad for this frame. Ask <see cref="IsAvailablePool"/> first.</summary>
    /// <param name="order">Higher ones are drawn later.</param>
    public virtual IBatchSpritable RenderSprite(int order)
    {
        IBatchSpritable quad = Pool!.Alloc();
        quad.Order = order;
        return quad;
    }

    protected virtual void OnMakePool() =>
        Pool = new FixedPool<IBatchSpritable>(SpriteMaxCount, SpriteMaxCount, static _ => new DefaultSpriteCache());

    /// <summary>Where a picture lies on the texture; nothing for one that the atlas doesn't have.</summary>
    public Rect GetSpriteUV(int sprIdx) => CalcSpriteUV(sprIdx, 0, 0, 0, 0);

    /// <summary>Where a picture lies on the texture, with each edge moved by so many pixels of the atlas.</summary>
    public Rect CalcSpriteUV(int sprIdx, int xMinOffset, int xMaxOffset, int yMinOffset, int yMaxOffset)
    {
        if (SpriteIndexes is null || (uint)sprIdx >= (uint)SpriteIndexes.Count || !Atlas.IsAlive())
            return default;

        int index = SpriteIndexes[sprIdx];
        if ((uint)index >= (uint)Atlas.spriteList.Count)
            return default;

        return Atlas.ToTexture(
            UIAtlas.MoveEdges(Atlas.spriteList[index].outer, Rect.FromEdges(xMinOffset, yMinOffset, xMaxOffset, yMaxOffset)));
    }

    /// <summary>From the upper left corner to the pivot, in parts of the size.</summary>
    public static Vector2 CalcPivotOffset(UIWidget.Pivot pivot) => UIWidget.OffsetOf(pivot);

    protected override void FirstFrame()
    {
        if (Pool is null)
            Reset();
    }
}
