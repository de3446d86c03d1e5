/*
 * Pages through a book's groups in two rows of four tiles. SetGroupPageSlot picks a page from the
 * entries and hands each cell its group, or null where there is none. Presses go out as events: a
 * tile sends its entry, an arrow sends -1 or 1. The arrows don't turn the page themselves, so the
 * owner must answer by calling SetGroupPageSlot with the new page. The cell class also fills the
 * popup that chooses among subgroups.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>The groups, eight to a page.</summary>
public sealed class CardBookGroupView : View
{
    /// <summary>A chosen group is sent as its entry. A turn is sent as the number of pages.</summary>
    public enum EVENT { SelectGroupItem, TurnPage }

    /// <summary>
    /// The layout places four tiles in a row, so a larger number adds rows further down the page.
    /// </summary>
    public const int GROUP_SLOT_MAX = 8;

    /// <summary>
    /// Four tiles, three gaps and two margins fill the page's width exactly.
    /// </summary>
    const float Margin = 24, Gap = 12, TileWidth = (CardBookView.WidePage - 2 * Margin - 3 * Gap) / 4;

    readonly CardBookGroupCellView[] cells =
        [.. Enumerable.Range(0, GROUP_SLOT_MAX).Select(static _ => CardBookGroupCellView.Build(TileWidth))];
    readonly Label pageText = Text.Number(align: TextAlign.Center);
    readonly Button left = Buttons.Round("ChevronLeft", 40, Palette.Sand).Named("BtnLeft");
    readonly Button right = Buttons.Round("ChevronRight", 40, Palette.Sand).Named("BtnRight");

    /// <summary>
    /// Changes only in SetGroupPageSlot, after clamping, so it may differ from the page that was
    /// asked for.
    /// </summary>
    public int NowPage { get; private set; }

    public static CardBookGroupView Build()
    {
        var view = new CardBookGroupView();
        SceneObject page = Box("Groups", view.pageText.Sized(96, 40).At(0.5f, 0, 0, 12),
            view.left.Raising(view, EVENT.TurnPage, -1).At(0.5f, 0, -72, 12),
            view.right.Raising(view, EVENT.TurnPage, 1).At(0.5f, 0, 72, 12));
        foreach ((int slot, CardBookGroupCellView cell) in view.cells.Index())
        {
            // Entry is read at the time of the press, so the handler stays right after the page
            // turns and needn't be attached again.
            cell.Object.Get<Button>()!.Clicked = () => view.DoEvent(EVENT.SelectGroupItem, cell.Entry);
            // The remainder gives the column and the whole division the row: slot 5 stands in
            // column 1, row 1, at a height of -22 - 206 = -228.
            page.With(cell.Named($"Group{slot}").At(0, 1, Margin + slot % 4 * (TileWidth + Gap), -22 - slot / 4 * 206));
        }

        return page.Filling().Add(view);
    }

    public void SetGroupPageSlot(List<CardBookControl.GroupItem> entries, int page)
    {
        // Rounds up: 17 entries give (17 + 7) / 8 = 3 pages. An empty list still counts as one
        // page, which keeps the clamp below valid and the text at 1 / 1.
        int pageMax = Math.Max(1, (entries.Count + GROUP_SLOT_MAX - 1) / GROUP_SLOT_MAX);
        NowPage = Math.Clamp(page, 0, pageMax - 1);
        pageText.Text = $"{NowPage + 1} / {pageMax}";
        left.Object.Active = NowPage > 0;
        right.Object.Active = NowPage < pageMax - 1;
        // Slots past the last entry get null and hide themselves. With 17 entries, page index 2
        // starts at entry 16 and leaves seven cells hidden.
        foreach ((int slot, CardBookGroupCellView cell) in cells.Index())
            cell.Refresh(entries.ElementAtOrDefault(NowPage * GROUP_SLOT_MAX + slot));
    }
}

/// <summary>A group with its grade. A major group has no grade, so only its emblem is shown.</summary>
public sealed class CardBookGroupCellView : View
{
    public const string Chooser = "Custom/Popup_CardBook_SelectSubGroup";

    static readonly Vector2 size = new(155, 196);

    readonly CardBookStatusView status = CardBookStatusView.Make(60);
    readonly Emblem emblem = Faces.Emblem(108, 108);
    readonly Label groupName = Text.Small(align: TextAlign.Center).AsName();
    readonly Image newMark = Marks.New();
    /// <summary>
    /// Assigned in Build, the way to make a cell that Refresh can use.
    /// </summary>
    SceneObject majorFrame = null!;

    public CardBookControl.GroupItem? Entry { get; private set; }

    public static CardBookGroupCellView Build(float width)
    {
        var view = new CardBookGroupCellView
        {
            majorFrame = Shape("Major", Shapes.Pill, Palette.Ink).Sized(60, 60).Object.With(Icon("i-group", Palette.Paper, 32)),
        };
        SceneObject tile = Tickets.Tile("Group", width, size.Y, view.emblem.At(0.5f, 1, 0, -14),
            Shape("Disc", Shapes.Pill, Palette.Paper).Sized(68, 68).MiddleAt(0.5f, 1, 30, -120).Object.With(view.status, view.majorFrame),
            view.groupName.Sized(width - 16, 22).At(0.5f, 0, 0, 10), view.newMark.At(1, 1, -14, -14));
        tile.Get<Image>()!.Pressable();
        return tile.Add(view);
    }

    /// <summary>
    /// Entry is stored before the null check, so a hidden cell doesn't keep the group it showed
    /// before.
    /// </summary>
    public void Refresh(CardBookControl.GroupItem? entry)
    {
        Entry = entry;
        Object.Active = entry != null;
        if (entry == null)
            return;

        // Exactly one of the frame and the grade shows, as both stand in the same disc.
        majorFrame.Active = entry.IsSubGroup;
        status.Object.Active = !entry.IsSubGroup;
        groupName.Text = entry.GroupName;
        // A group with a list of subgroups is new if one of them is, and its own flag is then
        // ignored, even for an empty list. Only a null list falls back to IsNew.
        newMark.Object.Active = entry.SubGroupList?.Exists(static page => page.IsNew) ?? entry.IsNew;
        emblem.UpdateEmblem(entry.GroupEmblemImagePath);
        var grade = CardBookStatusView.Param.Of(entry);
        grade.useEffect = true;
        status.Refresh(grade);
    }

    /// <summary>
    /// The chooser's cells use the fixed size of 155 by 196, while the page's cells share that
    /// height but take their width from TileWidth.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Popup.AddTemplate<ChangeGroupPopup>(
        Chooser, PopupWidth.Medium, static (frame, popup) => GroupTemplates.Fill(frame, popup, static () => Build(size.X), size));
}
