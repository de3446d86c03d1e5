using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Quads of one atlas, which are filled again in each frame. This is for hundreds of pictures that are visible only for a short time, since
/// that many objects would be too slow. A <see cref="UIBatchSpriteSorter"/> draws them.
/// </summary>
public partial class UIBatchSprite : Component
{
    public UIAtlas? Atlas;

    /// <summary>The highest number of quads.</summary>
    public int SpriteMaxCount;

    /// <summary>The pictures' names. Pictures are drawn by their index here, and the atlas's names start with the prefix.</summary>
    public string[] SpriteNames = [];
    public string SpriteNamePrefix = "";

    public UIWidget.Pivot SpriteDefaultPivot = UIWidget.Pivot.Center;
    public UVSet[] UVSets = [];

    protected FixedPool<IBatchSpritable>? Pool { get; set; }

    /// <summary>The full names of the pictures, and below their indices in the atlas, or -1 if it doesn't have one.</summary>
    public FixedArray<string>? SpriteNamesFinished { get; set; }
    public FixedValueArray<int>? SpriteIndexes { get; set; }

    public bool IsAvailablePool => Pool is { IsAvailablePool: true };
    public int SpriteRenderCount => Pool?.Count ?? 0;

    /// <summary>Applies all settings.</summary>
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

    /// <summary>Removes all quads.</summary>
    public void Clear() => Pool?.Clear();

    public virtual void BeginUpdate() => Clear();

    /// <summary>Adds the quads of this frame to the list that is drawn.</summary>
    public virtual void EndUpdate(BetterList<IBatchSpritable> buffer)
    {
        for (int i = 0; i < SpriteRenderCount; i++)
            buffer.Add(Pool![i]);
    }

    /// <summary>Returns a quad for this frame. There may be none left, so check <see cref="IsAvailablePool"/> first.</summary>
    /// <param name="order">Quads with a higher order are drawn later.</param>
    public virtual IBatchSpritable RenderSprite(int order)
    {
        IBatchSpritable quad = Pool!.Alloc();
        quad.Order = order;
        return quad;
    }

    protected virtual void OnMakePool() =>
        Pool = new FixedPool<IBatchSpritable>(SpriteMaxCount, SpriteMaxCount, static _ => new DefaultSpriteCache());

    /// <summary>Returns a picture's place on the texture. It is empty if the atlas doesn't have the picture.</summary>
    public Rect GetSpriteUV(int sprIdx) => CalcSpriteUV(sprIdx, 0, 0, 0, 0);

    /// <summary>Returns a picture's place on the texture, after moving its edges by these numbers of pixels.</summary>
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

    /// <summary>The way from the upper left corner to the pivot, as a part of the size.</summary>
    public static Vector2 CalcPivotOffset(UIWidget.Pivot pivot) => UIWidget.OffsetOf(pivot);

    protected override void FirstFrame()
    {
        if (Pool is null)
            Reset();
    }
}
