/*
 * Lays out a season's place rewards as a list with three places to a row. Refresh works out the
 * number of rows, each WorldRecordRewardCellViewManager takes the places from its first index on,
 * and its cells draw the place and the reward tiles. The place is the position in the list,
 * counted from 0, and isn't read from the data, so the order of the list matters.
 */
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>The rewards of a season that has one for each place, in three columns.</summary>
public sealed class PrevWorldRecordRewardView : View
{
    const float Top = 28, Gap = 8;
    const int Columns = 3;

    readonly Label rewardInfo = Text.Small(color: Palette.InkQuiet);
    FilledList list = null!;

    public static PrevWorldRecordRewardView Make(float width, float height)
    {
        // Three cells have two gaps between them. In a row of 616 a cell gets (616 - 16) / 3 =
        // 200, and the cells start at 0, 208 and 416.
        float row = width - FilledList.BarRoom, cell = (row - (Columns - 1) * Gap) / Columns;
        var view = new PrevWorldRecordRewardView { list = FilledList.Make("Places", width, height - Top, Row, Gap) };
        return Box("PlaceRewards", view.rewardInfo.Sized(width, 20).At(0, 1, 4), view.list.At(0, 0)).Sized(width, height).Add(view);

        SceneObject Row()
        {
            IEnumerable<PrevWorldRecordRewardViewCellView> cells = Enumerable.Range(0, Columns)
                .Select(index => PrevWorldRecordRewardViewCellView.Make(cell).At(0, 1, index * (cell + Gap)));
            var manager = new WorldRecordRewardCellViewManager { cells = [.. cells] };
            // The boxes are taken from manager.cells because cells is a lazy query: running it
            // again would build a second set, which the manager wouldn't fill.
            return Box("Places", [.. manager.cells.Select(static cell => cell.Object)]).Sized(row, PrevWorldRecordRewardViewCellView.Height)
                .Add(manager).Object;
        }
    }

    /// <param name="places">The season's rows, first place first.</param>
    public void Refresh(List<WorldRecordControl.Data> places)
    {
        rewardInfo.Text = Say(LocaleCodes.WEEKLY_LEAGUE_REWARD_INFO);
        // The division rounds up so that a last row that isn't full counts too. Ten places give
        // (10 + 2) / 3 = 4 rows, the fourth starting at index 9, and an empty list gives none.
        list.Show<WorldRecordRewardCellViewManager>(
            (places.Count + Columns - 1) / Columns, (row, index) => row.RefreshCellView(places, index * Columns));
    }
}

public sealed class WorldRecordRewardCellViewManager : ListCell
{
    public required PrevWorldRecordRewardViewCellView[] cells;

    public void RefreshCellView(List<WorldRecordControl.Data> places, int first)
    {
        foreach ((int index, PrevWorldRecordRewardViewCellView cell) in cells.Index())
        {
            // Set both ways: cells past the last place are hidden, and they return if the row is
            // refreshed with more places.
            cell.Object.Active = first + index < places.Count;
            if (cell.Object.Active)
                cell.Refresh(first + index, places[first + index]);
        }
    }
}

/// <summary>A place, with its first three rewards below.</summary>
public sealed class PrevWorldRecordRewardViewCellView : View
{
    public const float Height = 122;

    readonly Image medal = Picture("Medal", LeagueArt.Medal(0));
    readonly Label place = Text.Number(size: 20, align: TextAlign.Center);
    readonly GoodsTile[] rewardItems = [.. Enumerable.Range(0, 3).Select(static _ => GoodsTile.Tile(60, Palette.Paper))];

    public static PrevWorldRecordRewardViewCellView Make(float width)
    {
        var view = new PrevWorldRecordRewardViewCellView();
        SceneObject items = Row("Items", 4, [.. view.rewardItems.Select(static item => item.Object)]).Sized(width, 60).At(0, 0, 0, 8);
        return Tickets.Tile(
            "Place", width, Height, view.medal.MiddleAt(0.5f, 1, 0, -28), view.place.Sized(60, 30).MiddleAt(0.5f, 1, 0, -28), items)
            .Add(view);
    }

    public void Refresh(int rankingNum, WorldRecordControl.Data row)
    {
        LeaguePieces.ShowPlace(medal, place, rankingNum);
        // Rewards is a query that looks up the pictures on each run, so it is run just once here.
        // Those without a picture are already left out and later ones move up; after the third,
        // the rest aren't shown.
        var rewards = row.Rewards.ToList();
        foreach ((int index, GoodsTile item) in rewardItems.Index())
        {
            item.Object.Active = index < rewards.Count;
            if (item.Object.Active)
                item.Show(rewards[index].Icon, rewards[index].Quantity);
        }
    }
}
