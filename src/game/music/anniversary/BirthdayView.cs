/*
 * Feeds the scrolling list: SetData keeps the members and reloads, and the list then asks back
 * through the IListSource methods for count, height and cells.
 */
namespace Glimmerix.Music;

/// <summary>The members whose birthdays are near, or a text that there are none.</summary>
public sealed class BirthdayView : View, IListSource
{
    public sealed record Params(string title, string nothingText, List<BirthdayItemView.Params> paramsList);

    public required Label title, nothing;
    public required RecyclingList scroller;
    public required BirthdayItemView cellViewPrefab;
    public required float itemHeight;

    /// <summary>
    /// Empty rather than null, so that the list can ask for the count before SetData.
    /// </summary>
    List<BirthdayItemView.Params> paramsList = [];

    public void SetData(Params p)
    {
        title.Text = p.title;
        nothing.Text = p.nothingText;
        paramsList = p.paramsList;
        nothing.Object.Active = paramsList.Count == 0;
        // The new members must be stored before this, because the reload reads them through this
        // source.
        scroller.Source = this;
        scroller.Reload(0);
    }

    public int GetNumberOfCells(RecyclingList list) => paramsList.Count;
    public float GetCellViewSize(RecyclingList list, int dataIndex) => itemHeight;

    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        BirthdayItemView cell = list.Take(cellViewPrefab);
        cell.Refresh(paramsList[dataIndex]);
        return cell;
    }
}
