using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A row of elements at one side of its box. The first element is at the right end.</summary>
public abstract partial class AlignedBox : ManagedComponent
{
    public enum ALIGN
    {
        Left,
        Center,
        Right,

        /// <summary>The row isn't moved.</summary>
        Fixed,
    }

    public SpritesComponent? sprites;
    public ALIGN align;

    /// <summary>The parent of the row's elements. It is moved to align them.</summary>
    public RectTransform? alignBase;

    public List<UICache> elems = [];
    public float spacing;

    public SpritesComponent? Sprites => sprites.Live();
    public RectTransform? AlignBase => alignBase.Live();
    public RectTransform? CachedRectTransform => Object.Rect;
    public Vector2 SizeArea => CachedRectTransform.GetSize();

    /// <summary>The number of visible elements.</summary>
    public abstract int Count { get; }

    public virtual float GetWidth(int index) => (uint)index < (uint)elems.Count ? elems[index].rectTransform.GetWidth() : 0;

    /// <summary>The width of the visible elements.</summary>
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

    /// <summary>Moves the row to its side. Without a movement it is at the right.</summary>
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
