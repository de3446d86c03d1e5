using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A row of elements that keeps to one side of its box. The first one is at the right end.</summary>
public abstract partial class AlignedBox : ManagedComponent
{
    public enum ALIGN
    {
        Left,
        Center,
        Right,

        /// <summary>The row stays where it is.</summary>
        Fixed,
    }

    public SpritesComponent? sprites;
    public ALIGN align;

    /// <summary>What moves: everything in the row stands below it.</summary>
    public RectTransform? alignBase;

    public List<UICache> elems = [];
    public float spacing;

    public SpritesComponent? Sprites => sprites.Live();
    public RectTransform? AlignBase => alignBase.Live();
    public RectTransform? CachedRectTransform => Object.Rect;
    public Vector2 SizeArea => CachedRectTransform.GetSize();

    /// <summary>How many elements are shown.</summary>
    public abstract int Count { get; }

    public virtual float GetWidth(int index) => (uint)index < (uint)elems.Count ? elems[index].rectTransform.GetWidth() : 0;

    /// <summary>The width of what is shown.</summary>
    public virtual float ActualWidth
    {
        get
        {
            float width = spacing * Math.Max(0, Count - 1);
            for (int i = 0; i < Count; i++)
                width += GetWidth(i);

            return width;
        }
    }

    /// <summary>Moves the row to its side. It rests at the right.</summary>
    public virtual void UpdateAlignment()
    {
        if (align == ALIGN.Fixed || AlignBase is not { } row)
            return;

        float free = SizeArea.X - ActualWidth;
        row.SetAnchoredPositionX(align switch { ALIGN.Left => -free, ALIGN.Center => -free / 2, _ => 0 });
    }

    public void ShowElems(int count, bool value)
    {
        for (int i = 0; i < Math.Min(count, elems.Count); i++)
            elems[i].SetActive(value);
    }

    protected override void Enabling() => ShowElems(Count, true);
    protected override void Disabling() => ShowElems(Count, false);
}
