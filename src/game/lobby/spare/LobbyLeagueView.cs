using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A league's ranking as a panel for a lobby: its class, the time that is left, and the rows.</summary>
public sealed class LobbyLeagueView : View
{
    const float Rim = 16, Head = 76;

    /// <summary>Raised with the row that was pressed.</summary>
    public enum EVENT { Item }

    public required LeagueClassView leagueClass;
    public required Label header, remainingTime;
    public required FilledList list;

    public string Header { get => header.Text; set => header.Text = value; }

    public static LobbyLeagueView Make(float width, float height)
    {
        var view = new LobbyLeagueView
        {
            leagueClass = LeaguePieces.Trophy(56).At(0, 1, Rim, -12), header = Text.Row().Sized(width - 240, 56).At(0, 1, 84, -12),
            remainingTime = Text.Number(color: Palette.InkQuiet).Sized(132, 56).At(1, 1, -Rim, -12),
            list = FilledList.Make("Ranking", width - 2 * Rim, height - Head - Rim, () =>
            {
                RankingItem item = LeaguePieces.Row(width - 2 * Rim - FilledList.BarRoom);
                item.Object.GetOrAdd<TouchArea>();
                return item.Object.Add(new LobbyLeagueCellView { Item = item, button = item.Object.GetOrAdd<Button>() }).Object;
            }).At(0.5f, 0, 0, Rim),
        };
        return Pieces.Shape("League", Shapes.Ticket(Bite.Large), Palette.Paper).Sized(width, height).Object
            .With(view.leagueClass, view.header, view.remainingTime, view.list).Add(view);
    }

    public void SetData(int maxCount, Func<int, RankingItem.Params> getParam) => list.Show<LobbyLeagueCellView>(maxCount, (cell, index) =>
        cell.SetItem(() => getParam(index), () => DoEvent(EVENT.Item, cell.Object)));

    public void UpdateRemainingTime(TimeSpan span) => remainingTime.Text = TimeControl.GetClockString(span);

    public override void Refresh() => list.Scroller.Refresh();
}

public sealed class LobbyLeagueCellView : ListCell
{
    public required Button button;

    Func<RankingItem.Params>? getParam;

    public required RankingItem Item { get; init; }

    public void SetItem(Func<RankingItem.Params> getParam, Action callback)
    {
        (this.getParam, button.Clicked) = (getParam, callback);
        RefreshCellView();
    }

    public override void RefreshCellView() => Item.Refresh(getParam?.Invoke());
}
