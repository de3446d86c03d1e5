namespace Glimmerix.Ui;

/// <summary>A list with equal rows and a scroll bar, for light backgrounds. The caller sets the number of rows and fills each.</summary>
public sealed class FilledList : Component, IListSource
{
    /// <summary>The width that the scroll bar needs.</summary>
    public const float BarRoom = 14;

    internal const float BarWidth = 6;

    ListCell template = null!;
    Action<ListCell> fill = null!;
    Func<int, float>? extraSize;
    float size;
    int count;

    public required RecyclingList Scroller { get; init; }

    /// <param name="row">Builds a row. It is <see cref="BarRoom"/> narrower than the list, and its height is used for all rows.</param>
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

    /// <summary>Makes only the scroll bar, for other scrolling content on light backgrounds.</summary>
    public static ScrollBar Bar()
    {
        SceneObject handle = Pieces.Shape("Handle", Shapes.Pill, Palette.InkQuiet.WithAlpha(0.4f)).Filling().Object;
        SceneObject bar = Pieces.Box("Bar", handle);
        bar.Add<TouchArea>().TouchMargin = BarWidth;
        return bar.Add(new ScrollBar { Handle = handle.Rect, TakesFocus = false });
    }

    /// <summary>Fills the list again, and shows it from the top.</summary>
    /// <param name="extra">Returns how much higher a row is than the others.</param>
    public void Show<T>(int rows, Action<T, int> show, Func<int, float>? extra = null) where T : Component
    {
        count = rows;
        extraSize = extra;
        Scroller.Source = this;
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
