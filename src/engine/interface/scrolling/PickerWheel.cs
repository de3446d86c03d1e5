using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>A column of entries, of which the one in the middle is chosen. After a turn it always comes to rest on one of them.</summary>
public class PickerWheel : ScrollBox
{
    const float SlowEnoughToPick = 150;

    /// <summary>Which one is in the middle; -1 while there is nothing to choose from.</summary>
    public int Chosen { get; private set; } = -1;

    /// <summary>Called with each new one. Add with +=, or set to replace everyone who listens.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>Leaves enough room above the first and below the last entry that they, too, can be in the middle.</summary>
    public void Arrange()
    {
        if (Content?.Group is not Column column || Viewport is not { } view)
            return;

        Layout.Now(Content);
        float top = Items > 0 ? (view.Size.Y - Item(0).Size.Y) / 2 : 0, bottom = Items > 0 ? (view.Size.Y - Item(Items - 1).Size.Y) / 2 : 0;
        column.Padding = column.Padding with { Top = top, Bottom = bottom };
        Layout.Now(Content);
    }

    /// <summary>Moves an entry to the middle.</summary>
    public void Choose(int index)
    {
        if (index < 0 || index >= Items || Content is not { } content)
            return;

        Stop();
        content.AnchoredPosition += WayToMiddle(index);
        Follow();
    }

    public override void LateFrame()
    {
        base.LateFrame();
        if (Items == 0)
            return;

        Follow();
        if (IsDragging || IsGliding || Math.Abs(Velocity.Y) > SlowEnoughToPick)
            return;

        Vector2 way = WayToMiddle(Chosen);
        if (Math.Abs(way.Y) > 0.5f)
            GlideBy(way);
    }

    int Items => Content?.ChildCount ?? 0;

    RectTransform Item(int index) => (RectTransform)Content![index];

    Vector2 WayToMiddle(int index)
    {
        RectTransform item = Item(index), view = Viewport!;
        return new Vector2(0, view.Bounds.Center.Y - (float)view.ToLocal(item.ToWorld(item.Bounds.Center)).Y);
    }

    void Follow()
    {
        int nearest = 0;
        for (int i = 1; i < Items; i++)
            if (Math.Abs(WayToMiddle(i).Y) < Math.Abs(WayToMiddle(nearest).Y))
                nearest = i;

        if (nearest == Chosen)
            return;

        Chosen = nearest;
        Changed?.Invoke(nearest);
    }
}
