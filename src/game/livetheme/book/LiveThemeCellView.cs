using Glimmerix.Ui;
using static Glimmerix.LiveThemes.LiveThemeBookView;

namespace Glimmerix.LiveThemes;

/// <summary>A page of the book, with two themes side by side.</summary>
public sealed class LiveThemeCellView : ListCell
{
    /// <summary>Returns the record of a theme by its place in the book. Null beyond the last one.</summary>
    public delegate LiveThemeItemView.Params? OnEventListener(int itemIndex);

    readonly LiveThemeItemView leftItem = LiveThemeItemView.Make("Left"), rightItem = LiveThemeItemView.Make("Right");
    OnEventListener? onEventListener;

    public static SceneObject Build()
    {
        var cell = new LiveThemeCellView();
        SceneObject page = Pieces.Box("Page", cell.leftItem, cell.rightItem);
        cell.SetPageAnchor(PAGE_TYPE.Normal);
        return page.Add(cell);
    }

    public void SetItem(OnEventListener listener)
    {
        onEventListener = listener;
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        leftItem.Refresh(onEventListener?.Invoke(2 * DataIndex));
        rightItem.Refresh(onEventListener?.Invoke(2 * DataIndex + 1));
    }

    /// <summary>Sets which themes are shown. A single theme is always at the left.</summary>
    public void SetPageAnchor(PAGE_TYPE type)
    {
        const float Aside = LiveThemeItemView.Width / 2;
        leftItem.At(0.5f, 1, -Aside).Object.Active = type != PAGE_TYPE.Right;
        rightItem.At(0.5f, 1, type == PAGE_TYPE.Right ? -Aside : Aside).Object.Active = type != PAGE_TYPE.Left;
    }
}
