/*
 * Builds a league's ranking panel and passes presses on as events. Make lays out the head, a
 * separate first row that starts hidden, and the list below. SetDataFirstRank fills and shows the
 * first row, while SetData fills the list. Rows keep a function that gets their data instead of
 * the data itself, so a refresh asks the caller again.
 */
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A league's ranking as a panel for a lobby: its class, the time that is left, and the rows.</summary>
public sealed class LobbyLeagueView : View
{
    const float Rim = 16, Head = 76, TimeWidth = 132, ToggleSize = 44;

    /// <summary>Raised with the row that was pressed, and by the button that leads to the arena and back.</summary>
    public enum EVENT { Item, ToggleArena, FirstItem }

    /// <summary>One of the two is shown: the league's class, or the star league's emblem.</summary>
    public required LeagueClassView leagueClass, leagueStarClass;

    public required Label header, remainingTime;
    public required Button toggleArenaButton;
    public required LobbyLeagueCellView firstLobbyLeagueCellView;
    public required FilledList list;

    public string Header { get => header.Text; set => header.Text = value; }

    /// <param name="keepsFirst">Whether the first place has a row of its own, above those that scroll.</param>
    public static LobbyLeagueView Make(float width, float height, bool keepsFirst = false)
    {
        // The head is laid out from both sides: the time starts 16 + 44 + 8 = 68 from the right,
        // so the header gets the width less 84, 68 and 132. With keepsFirst, the list gives up a
        // row's height and 4 more; the first row itself is made in either case.
        float inner = width - 2 * Rim, timeStart = Rim + ToggleSize + 8, first = keepsFirst ? LeaguePieces.RowHeight + 4 : 0;
        var view = new LobbyLeagueView
        {
            leagueClass = LeaguePieces.Trophy(56).At(0, 1, Rim, -12),
            leagueStarClass = Pieces.Box("StarClass", LeaguePieces.Star(56)).Sized(56, 56).At(0, 1, Rim, -12).Add<LeagueClassView>(),
            header = Text.Row().Sized(width - 84 - timeStart - TimeWidth, 56).At(0, 1, 84, -12),
            remainingTime = Text.Number(color: Palette.InkQuiet).Sized(TimeWidth, 56).At(1, 1, -timeStart, -12),
            toggleArenaButton = Buttons.Make(ButtonLook.Quiet, "", ToggleSize, ToggleSize, icon: "i-rank").At(1, 1, -Rim, -18),
            firstLobbyLeagueCellView = Cell(inner - FilledList.BarRoom).At(0, 1, Rim, -Head),
            list = FilledList.Make("Ranking", inner, height - Head - first - Rim, () => Cell(inner - FilledList.BarRoom).Object)
                .At(0.5f, 0, 0, Rim),
        };
        // The first row stays hidden until SetDataFirstRank. Without keepsFirst the list reaches
        // up to the head, and a first row that is shown would lie over it.
        view.leagueStarClass.Object.Active = view.firstLobbyLeagueCellView.Object.Active = false;
        view.toggleArenaButton.Clicked = () => view.DoEvent(EVENT.ToggleArena, null);
        return Pieces.Shape("League", Shapes.Ticket(Bite.Large), Palette.Paper).Sized(width, height).Object
            .With(view.leagueClass, view.leagueStarClass, view.header, view.remainingTime, view.toggleArenaButton,
                view.firstLobbyLeagueCellView, view.list).Add(view);

        static LobbyLeagueCellView Cell(float width)
        {
            // GetOrAdd reuses a touch area or button that the row already has, so a press isn't
            // handled by two of them.
            RankingItem item = LeaguePieces.Row(width);
            item.Object.GetOrAdd<TouchArea>();
            return item.Object.Add(new LobbyLeagueCellView { Item = item, button = item.Object.GetOrAdd<Button>() });
        }
    }

    /// <summary>Shows the league's class and its first place.</summary>
    public void SetDataFirstRank(Func<RankingItem.Params> getParam)
    {
        leagueClass.Object.Active = true;
        leagueStarClass.Object.Active = false;
        firstLobbyLeagueCellView.Object.Active = true;
        firstLobbyLeagueCellView.SetItem(getParam, () => DoEvent(EVENT.FirstItem, firstLobbyLeagueCellView.Object));
    }

    /// <summary>
    /// The index is bound to the cell here, so getParam gets the same index at later refreshes
    /// until the cell is set again.
    /// </summary>
    public void SetData(int maxCount, Func<int, RankingItem.Params> getParam) => list.Show<LobbyLeagueCellView>(maxCount, (cell, index) =>
        cell.SetItem(() => getParam(index), () => DoEvent(EVENT.Item, cell.Object)));

    /// <summary>
    /// Nothing here counts down: the text changes only when the caller passes a new span.
    /// </summary>
    public void UpdateRemainingTime(TimeSpan span) => remainingTime.Text = TimeControl.GetClockString(span);

    /// <summary>
    /// Reaches the list only. The separate first row changes through SetDataFirstRank or its own
    /// RefreshCellView.
    /// </summary>
    public override void Refresh() => list.Scroller.Refresh();
}

public sealed class LobbyLeagueCellView : ListCell
{
    public required Button button;

    Func<RankingItem.Params>? getParam;

    public required RankingItem Item { get; init; }

    public void SetItem(Func<RankingItem.Params> getParam, Action callback)
    {
        this.getParam = getParam;
        // Replaces the previous callback, so a cell that is set again no longer reports its former
        // row.
        button.Clicked = callback;
        RefreshCellView();
    }

    /// <summary>
    /// Before the first SetItem there is no function to ask, and the item is refreshed with null.
    /// </summary>
    public override void RefreshCellView() => Item.Refresh(getParam?.Invoke());
}
