/*
 * Builds the main tab of the card book, a row of favourite places above a row of reward ladders,
 * and turns presses on them into events. Build makes the cells once and wires their buttons. After
 * that the cells stay and only their contents change, through SetFavoriteGroup and
 * RefreshCollection. Each cell keeps the page it was last given, and that page is what a press
 * sends on.
 */
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Ui;
using static Glimmerix.CardBooks.CollectionAchievementDataControl;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>The overview: the favourite groups, and below them the two series of collection rewards.</summary>
public sealed class CardBookMainView : View
{
    /// <summary>A favourite group is sent as its page. A reward is sent as its series.</summary>
    public enum EVENT { SelectFavoriteGroup, Reward }

    readonly CardBookMainFavoriteGroupCellView[] favorites =
        [.. Enumerable.Range(0, CardBookControl.MY_FAVORITE_GROUP_MAX).Select(CardBookMainFavoriteGroupCellView.Build)];

    readonly CardBookCollectionPointView[] ladders = [.. Enum.GetValues<TYPE>().Select(CardBookCollectionPointView.Build)];

    public static CardBookMainView Build()
    {
        var view = new CardBookMainView();
        // The page is read when the button is pressed, not here. That is why the cells can be
        // wired while their pages are still null.
        foreach (CardBookMainFavoriteGroupCellView cell in view.favorites)
            cell.Button.Clicked = () => view.DoEvent(EVENT.SelectFavoriteGroup, cell.Page);
        foreach (CardBookCollectionPointView ladder in view.ladders)
            ladder.BtnReceive.Raising(view, EVENT.Reward, ladder.Type);

        return Box("Main",
            Text.Row(Say(Storage.LocaleCodes.CARDBOOK_MAIN_MY_FAVORITE_GROUP_FIVE)).Sized(600, 28).At(0, 1, 28, -16),
            Row("Favorites", 9, [.. view.favorites]).Sized(656, 128).At(0.5f, 1, 0, -50),
            Row("Ladders", 12, [.. view.ladders]).Sized(656, 266).At(0.5f, 0, 0, 24)).Filling().Add(view);
    }

    public void SetFavoriteGroup(List<CardBookControl.GroupItem> pages)
    {
        // Goes through the places, not the pages. With two pages the third place and those after
        // it get null and become free, and pages beyond the last place are not shown.
        foreach ((int index, CardBookMainFavoriteGroupCellView cell) in favorites.Index())
            cell.SetFavoriteGroupCell(pages.ElementAtOrDefault(index));
    }

    public void RefreshCollection() => Array.ForEach(ladders, static ladder => ladder.Refresh());
}

/// <summary>A favourite group, or the place for one.</summary>
public sealed class CardBookMainFavoriteGroupCellView : View
{
    readonly Emblem emblem = Faces.Emblem(76, 76);
    readonly Label artistName = Text.Small(align: TextAlign.Center).AsName();
    readonly Image newMark = Marks.New();

    public Button Button { get; private set; } = null!;
    public CardBookControl.GroupItem? Page { get; private set; }

    public static CardBookMainFavoriteGroupCellView Build(int place)
    {
        var view = new CardBookMainFavoriteGroupCellView();
        SceneObject tile = Tickets.Tile($"Favorite{place}", 124, 128,
            view.emblem.At(0.5f, 1, 0, -14), view.artistName.Sized(112, 22).At(0.5f, 0, 0, 10), view.newMark.At(1, 1, -14, -12));
        // The button belongs to the tile, not to the place around it, so hiding the tile also
        // takes the press away.
        view.Button = tile.Get<Image>()!.Pressable();
        return Box("Place", Shape("Free", Shapes.TicketRing(Bite.Medium), Palette.Sand).Filling(2, 2, 2, 2),
            Icon("i-heart", Palette.SandLip, 32), tile).Sized(124, 128).Add(view);
    }

    public void SetFavoriteGroupCell(CardBookControl.GroupItem? page)
    {
        Page = page;
        // With the tile hidden, the free shape and the heart beneath it can be seen. A free place
        // can't send a null page, as its button is hidden too.
        Button.Object.Active = page != null;
        if (page == null)
            return;

        artistName.Text = page.Group.Name;
        newMark.Object.Active = page.IsNew;
        emblem.UpdateEmblem(page.Group.EmblemImagePath);
    }
}
