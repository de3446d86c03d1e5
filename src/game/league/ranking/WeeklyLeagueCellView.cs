/*
 * Builds and fills one row of a league list: a RankingItem, a zone mark at its left and, if asked
 * for, a gift at its right. List makes the scrolling list, whose factory calls Build for a cell.
 * The user of the list then calls SetItem, which stores the handlers and refreshes the cell.
 * RefreshCellView asks the stored handler for the data again, so a cell can be redrawn without
 * another SetItem.
 */
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>A row in the list of a league, with a mark for the zone that it stands in.</summary>
public sealed class WeeklyLeagueCellView : ListCell
{
    const float MarkRoom = 26, GiftRoom = 56;

    public enum Result { Promo, Degrade, Keep }

    public delegate RankingItem.Params? OnGetParamDelegate(RankingItem view, int dataIndex);

    public required RankingItem item;
    public required Button button;
    public required SceneObject promo, degrade, keep;

    /// <summary>Shown if the player got a headphone for passing this member.</summary>
    public SceneObject? gift;

    OnGetParamDelegate? onGetParamDelegate;
    Action<int>? touched;

    public static FilledList List(float width, float height, bool hasReward = false, bool hasGift = false) =>
        FilledList.Make("Ranking", width, height, () => Build(width - FilledList.BarRoom, hasReward, hasGift));

    /// <summary>
    /// Places count from 0, and promotion is tested first, so it wins where the zones overlap. With
    /// count 10, promote 3 and degrade 2, places 0 to 2 give Promo, 3 to 7 Keep, 8 and 9 Degrade.
    /// </summary>
    public static Result ZoneOf(int place, int count, int promote, int degrade) =>
        place < promote ? Result.Promo : place < count - degrade ? Result.Keep : Result.Degrade;

    /// <param name="zone">Null for no mark.</param>
    /// <param name="callback">Gets the row's index when it is touched.</param>
    public void SetItem(OnGetParamDelegate handler, Result? zone, Action<int>? callback)
    {
        promo.Active = zone == Result.Promo;
        degrade.Active = zone == Result.Degrade;
        keep.Active = zone == Result.Keep;
        onGetParamDelegate = handler;
        touched = callback;
        button.Interactable = callback != null;
        // Has to follow the assignments above, as it calls the handler just stored.
        RefreshCellView();
    }

    public override void RefreshCellView() => item.Refresh(onGetParamDelegate?.Invoke(item, DataIndex));

    static SceneObject Build(float width, bool hasReward, bool hasGift)
    {
        RankingItem row = LeaguePieces.Row(width - MarkRoom - (hasGift ? GiftRoom : 0), hasReward).At(0, 0.5f, MarkRoom);
        SceneObject made = Box("Cell", row).Sized(width, LeaguePieces.RowHeight);
        var cell = new WeeklyLeagueCellView
        {
            item = row,
            button = LeaguePieces.Pressable(row.Object),
            promo = LeaguePieces.Arrow(18, isUp: true).MiddleAt(0, 0.5f, 10),
            degrade = LeaguePieces.Arrow(18, isUp: false).MiddleAt(0, 0.5f, 10),
            keep = Shape("Keep", Shapes.Pill, Palette.SandLip).Sized(12, 4).MiddleAt(0, 0.5f, 10),
        };
        // Looks up touched and DataIndex at the click, so this one handler serves whatever place
        // the cell shows by then.
        cell.button.Clicked = () => cell.touched?.Invoke(cell.DataIndex);
        made.With(cell.promo, cell.degrade, cell.keep);
        if (hasGift)
            made.With(cell.gift = Box("Gift", Icon("i-plus", LeagueArt.Up, 16).At(0, 0.5f), Good("c-phones").At(1, 0.5f)).Sized(48, 32)
                .At(1, 0.5f));
        return made.Add(cell).Object;
    }
}
