/*
 * Shows the cards of a pack as shelves, one per theme, under a scrolling row of group emblems.
 * Register lays out the window and hands the popup its scroll box and arrows. OnBuild then derives
 * the emblems from the cards in Params and calls RefreshItems, which fills Themes and the list. A
 * press on an emblem runs RefreshItems again with that emblem's index, while the arrows only move
 * the row.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.App.ViewPieces;
using static Glimmerix.CardBooks.ShelfPage;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>The cards of a pack by themes. A row of emblems limits them to one group.</summary>
public sealed class CardPackPreviewPopup : Popup<CardPackPreviewPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required List<CardControl.Data> cards;
    }

    /// <summary>
    /// The window holds 594 / 66 = 9 emblems without scrolling. The list takes the height below the
    /// menu, less a gap of 8.
    /// </summary>
    const float MenuWidth = 594, MenuStep = 66, MenuHeight = 60, ListHeight = Height - MenuHeight - 8;

    /// <summary>The cards of a theme. Above a group's first theme stands its emblem.</summary>
    sealed class ThemeShelf : CardShelf
    {
        readonly Emblem emblem = Faces.Emblem(HeadHeight, HeadHeight).At(0, 0.5f);
        readonly Label title = Text.Row().Named("Name").AsName();

        public static SceneObject Make()
        {
            var shelf = new ThemeShelf();
            return shelf.Build(ListWidth, static () => CardPieces.Small(Scale), shelf.emblem, shelf.title);
        }

        /// <summary>
        /// Needs at least one card, as the group and the theme's name are read from the first. The
        /// arrays in Themes come from GroupBy, so they are not empty.
        /// </summary>
        public void Show(CardControl.Data[] cards, bool beginsGroup)
        {
            emblem.Object.Active = beginsGroup;
            if (emblem.Object.Active)
                emblem.UpdateEmblem(cards[0].Group?.EmblemImagePath);
            // The name moves right to make room for the emblem, or starts at the edge if there is
            // none.
            title.Filling(beginsGroup ? HeadHeight + 8 : 0, 0, 0).Text = cards[0].Theme!.Name;
            Fill<CardSmallView>(
                cards.Length, (view, i) => view.Refresh(ViewControl.SetCardSmall(cards[i], CardGrade.EMPTY, 0, isStencil: true)));
        }
    }

    readonly FilledList list = FilledList.Make("Cards", ListWidth, ListHeight, ThemeShelf.Make);
    readonly SceneObject menu = Box("Entries");
    readonly List<Image> rings = [];
    ScrollBox menuScroll = null!;
    SceneObject[] arrows = [];
    /// <summary>
    /// The index of the chosen group in both entries and rings. 0 shows all groups.
    /// </summary>
    int groupIndex;

    /// <summary>The groups of the emblems. The first one is null and means all groups.</summary>
    InventoryControl.GroupItem?[] entries = [];

    /// <summary>The cards of the chosen group, in rows.</summary>
    public CardControl.Data[][] Themes { get; private set; } = [];

    List<CardControl.Data> Cards => Shown.cards;

    /// <summary>
    /// Appends to rings and menu without emptying them, so it counts on running once per popup.
    /// </summary>
    protected override void OnBuild()
    {
        base.OnBuild();
        // The emblems follow the order in which the groups first occur among the cards. A card
        // without a major group gets no emblem, but is still listed under the first entry.
        entries = [null, .. Cards.Select(EntryOf).OfType<InventoryControl.GroupItem>().Distinct()];
        // The strip is at least as wide as its window: 12 entries make it 792 wide, 3 entries
        // leave it at 594.
        menu.Rect!.Place(new Vector2(0, 0.5f), default, new Vector2(Math.Max(MenuWidth, entries.Length * MenuStep), MenuHeight));
        // Nine entries fit exactly (9 * 66 = 594), so the arrows appear from the tenth on.
        Array.ForEach(arrows, arrow => arrow.Active = entries.Length * MenuStep > MenuWidth);
        foreach ((int index, InventoryControl.GroupItem? entry) in entries.Index())
        {
            Emblem emblem = Faces.Emblem(50, 50);
            Image ring = Shape($"Menu{index}", Shapes.Pill, Palette.Paper).Sized(MenuHeight, MenuHeight);
            // Centres each ring in its step: index 2 stands at 2.5 * 66 = 165.
            rings.Add(ring.MiddleAt(0, 0.5f, (index + 0.5f) * MenuStep));
            menu.With(ring.Object.With(emblem));
            emblem.UpdateEmblem(entry?.GroupEmblemPath);
            ring.Pressable().Clicked = Pressing(() =>
            {
                if (index != groupIndex)
                    RefreshItems(index);
            });
        }

        RefreshItems(0);
    }

    static InventoryControl.GroupItem? EntryOf(CardControl.Data card) => InventoryControl.GetMajorGroupItem(card.GroupCode);

    void RefreshItems(int chosen)
    {
        groupIndex = chosen;
        foreach ((int index, Image ring) in rings.Index())
            ring.Color = index == chosen ? Palette.Marigold : Palette.Paper;

        // The filter compares major groups, but the shelves are split by the card's own group
        // code, so subgroups of one major group get separate shelves. GroupBy keeps the order of
        // the incoming cards, which therefore also decides the order of the shelves.
        Themes =
        [
            .. Cards.Where(card => chosen == 0 || EntryOf(card) == entries[chosen])
                .GroupBy(static card => (card.GroupCode, card.ThemeCode)).Select(static theme => theme.ToArray()),
        ];
        // A shelf carries the emblem if it is the first, or if the shelf before it belongs to
        // another group code. This only works while the themes of a group stand together.
        list.Show<ThemeShelf>(Themes.Length,
            (row, index) => row.Show(Themes[index], index == 0 || Themes[index - 1][0].GroupCode != Themes[index][0].GroupCode),
            index => CardShelf.ExtraHeight(ListWidth, Themes[index].Length));
    }

    void OnClickArrow(int way)
    {
        // A press moves the row by one emblem: with 12 entries 12 - 9 = 3 steps, so 1/3 of the
        // hidden 198, which is 66. The minimum of 1 prevents a division by zero when all emblems
        // fit.
        float steps = Math.Max(1, entries.Length - MenuWidth / MenuStep);
        menuScroll.HorizontalPosition = Math.Clamp(menuScroll.HorizontalPosition + way / steps, 0, 1);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<CardPackPreviewPopup>(
        "Custom/Popup_CardPack_Preview", PopupWidth.Large, static (frame, popup) =>
    {
        SceneObject window = Box("Window", popup.menu).Sized(MenuWidth, MenuHeight);
        window.Add<RectMask>();
        window.Add<TouchArea>();
        popup.menuScroll = window.Add(new ScrollBox { Content = popup.menu.Rect, Horizontal = true, Vertical = false });
        popup.arrows = [Arrow("LeftButton", "ChevronLeft", -1).At(0, 0.5f), Arrow("RightButton", "ChevronRight", 1).At(1, 0.5f)];

        Label description = Text.Body(lines: 4).Sized(Inner, 110).At(0.5f, 1, 0, -252);
        SceneObject buy = Buttons.Make(ButtonLook.Primary, width: Inner, height: 64).Named("BtnOk").At(0.5f, 0, 0, 22);
        popup.messageBase = new UICache(description.Object);
        popup.messageText = [description];
        popup.btnOk = new ButtonCache(buy);
        Fill(frame, [Spotlight.Showing("c-premium", Inner, 220).At(0.5f, 1, 0, -20), description, buy],
            Box("Menu", [window, .. popup.arrows]).Sized(ListWidth, MenuHeight).At(0.5f, 1), popup.list.At(0.5f, 0));

        SceneObject Arrow(string name, string icon, int way)
        {
            Button arrow = Buttons.Round(icon, 40, Palette.Sand).Named(name);
            arrow.Clicked = Pressing(() => popup.OnClickArrow(way));
            return arrow;
        }
    });
}
