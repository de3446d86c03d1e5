/*
 * Fills a FavoriteMusicPopup with two tabs, two pages of tiles and a column of lines. Register
 * hands Build to the popup system, and Build stores the pieces in the popup's fields, so the popup
 * works with them from there. Tiles and lines both come from Make and differ only in shape, mark
 * and size.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using Choice = Glimmerix.Music.FavoriteMusicPopup.Choice;

namespace Glimmerix.Music;

/// <summary>The popup for orders and filters. It has two pages of tiles, and the list of one family beside them.</summary>
static class SortTemplate
{
    /// <summary>
    /// PageWidth is three tiles of 200 and two gaps of 12: 600 + 24 = 624. Change it together with
    /// the grid in Page.
    /// </summary>
    const float Height = 372, PageWidth = 624, ListWidth = 292;

    /// <summary>
    /// The runtime calls this when the assembly's module is initialized, so no other code has to.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Popup.AddTemplate<FavoriteMusicPopup>("Custom/Popup_FavoriteMusic", PopupWidth.Large, Build);

    static void Build(PopupFrame frame, FavoriteMusicPopup popup)
    {
        TicketTab groups = Tickets.Tab("", "i-group", 200, 48).Named("TabGroups");
        // The offset of 212 is the first tab's width of 200 and a gap of 12.
        TicketTab songs = Tickets.Tab("", "MusicNote", 200, 48).Named("TabSongs");
        (popup.albumContents, popup.albumMenus) = Page("Groups", 3);
        (popup.musicContents, popup.musicMenus) = Page("Songs", 9);

        popup.filterText = Text.Row().Named("Heading").Sized(ListWidth, 26).At(1, 1);
        popup.descText = Text.Caption().Named("Remark").Sized(ListWidth, 20);
        popup.sortTypes = [.. Enumerable.Range(0, 6).Select(static _ => Line())];
        SceneObject list = Pieces.Column("SortTypes", 8, [.. popup.sortTypes]).Sized(ListWidth, Height - 64).At(1, 0);
        Image fold = Marks.Fold(Height, Palette.Ink).MiddleAt(0, 0.5f, PageWidth + 24);

        frame.Insert(Pieces.Box("Choices", groups.At(0, 1), songs.At(0, 1, 212), popup.albumContents, popup.musicContents, fold,
            popup.filterText, popup.descText.At(1, 1, 0, -28), list)
            .Sized(frame.InnerWidth, Height).High(Height));
        popup.tabButtons = [groups, songs];
        popup.WithButtons(frame, hasCancel: true);
    }

    static (SceneObject Page, Choice[] Menus) Page(string name, int count)
    {
        Choice[] menus = [.. Enumerable.Range(0, count).Select(static _ => Tile())];
        SceneObject page = Pieces.Box(name, [.. menus]).Sized(PageWidth, Height - 64).At(0, 0);
        // Nine tiles make three rows, 3 * 94 + 2 * 12 = 306, which just fits the page's 372 - 64 =
        // 308. Three tiles fill one row, so they can be 200 high.
        var cell = new Vector2(200, count > 3 ? 94 : 200);
        page.Add(new Grid { Columns = 3, CellSize = cell, Spacing = new Vector2(12), Align = new Vector2(0, 1) });
        return (page, menus);
    }

    static Choice Tile() => Make(
        "Menu", Bite.Medium, Pieces.Icon("i-sort", size: 36).MiddleAt(0.5f, 0.5f, 0, 14), Palette.Blue,
        Text.Small(align: TextAlign.Center).Sized(180, 36).MiddleAt(0.5f, 0.5f, 0, -24));

    static Choice Line() => Make(
        "SortType", Bite.Small, Pieces.Shape("Dot", Shapes.Pill, Color.White).Sized(14, 14).MiddleAt(0, 0.5f, 26), Palette.SandLip,
        Text.Small().Filling(46, 2, 12, 2)).Sized(ListWidth, 44);

    /// <summary>
    /// The Choice sits on the same object as its ground and keeps the parts along with the mark's
    /// resting colour.
    /// </summary>
    static Choice Make(string name, Bite bite, Image mark, Color restingMark, Label label)
    {
        Image ground = Pieces.Shape(name, Shapes.Ticket(bite), Palette.PaperInset);
        ground.Touchable = true;
        return ground.Object.With(mark, label.Named("Text"))
            .Add(new Choice { ground = ground, mark = mark, restingMark = restingMark, label = label });
    }
}
