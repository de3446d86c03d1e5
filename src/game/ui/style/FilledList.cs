namespace Glimmerix.Ui;

/// <summary>A list of rows of one kind, with a scroll bar, for paper. Whoever shows it says how many there are and fills each.</summary>
public sealed class FilledList : Component, IListSource
{
    /// <summary>What the bar takes of the width.</summary>
    public const float BarRoom = 14;

    internal const float BarWidth = 6;

    ListCell template = null!;
    Action<ListCell> fill = null!;
    Func<int, float>? extraSize;
    float size;
    int count;

    public required RecyclingList Scroller { get; init; }

    /// <param name="row">Builds a row, <see cref="BarRoom"/> narrower than the list; its height is that of all.</param>
    public static FilledList Make(string name, float width, float height, Func<SceneObject> row, float gap = 4)
    {
        RecyclingList scroller = Scrolling.Upright(
            name, width, height, new RecyclingList { Spacing = gap, JumpOffset = 0.5f, JumpCellOffset = 0.5f }, out SceneObject whole);
        FilledList list = whole.Add(new FilledList { Scroller = scroller });
        list.template = Templates.Make(() => row().GetOrAdd<ListCell>().Object, list.Transform).Get<ListCell>()!;
        list.template.Object.Active = false;
        scroller.WheelStep = (list.size = list.template.Object.Rect!.Size.Y) + gap;
        return list;
    }

    /// <summary>The bar alone, for whatever else scrolls on paper.</summary>
    public static ScrollBar Bar()
    {
        SceneObject handle = Pieces.Shape("Handle", Shapes.Pill, Palette.InkQuiet.WithAlpha(0.4f)).Filling().Object;
        SceneObject bar = Pieces.Box("Bar", handle);
        bar.Add<TouchArea>().TouchMargin = BarWidth;
        return bar.Add(new ScrollBar { Handle = handle.Rect, TakesFocus = false });
    }

    /// <summary>Fills the list anew, and shows it from its top.</summary>
    /// <param name="extra">How much higher a row is than the others.</param>
    public void Show<T>(int rows, Action<T, int> show, Func<int, float>? extra = null) where T : Component
    {
        (count, extraSize, Scroller.Source) = (rows, extra, this);
        fill = cell => show(cell.Object.Get<T>()!, cell.DataIndex);
        Scroller.Reload(0);
    }

    int IListSource.GetNumberOfCells(RecyclingList scroller) => count;

    float IListSource.GetCellViewSize(RecyclingList scroller, int dataIndex) => size + (extraSize?.Invoke(dataIndex) ?? 0);

    ListCell IListSource.GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        ListCell cell = scroller.Take(template);
        cell.Object.Active = true;
        fill(cell);
        return cell;
    }
}
