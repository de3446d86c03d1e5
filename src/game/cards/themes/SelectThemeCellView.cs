/*
 * Draws one row of the theme list from the data the popup returns for the row's index, and sends
 * presses on the row back through that popup. Build puts the row together once and connects its
 * button and switches, while RefreshCellView can run again and again, writing the current theme
 * into the same objects. Member cards are created on demand and kept in itemList. The row never
 * edits the theme data itself; it reports DataIndex and leaves the change to the opener's
 * callbacks.
 */
using Glimmerix.CardBooks;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>One theme: its name and what can be done with it, then a card for each member.</summary>
public sealed class SelectThemeCellView(SelectThemePopup popup) : ListCell
{
    public sealed class Param
    {
        public required ThemeControl.Data theme;

        /// <summary>The card of each member; null for members that are not shown.</summary>
        public required List<CardSmallView.Params?> cardParam;

        public bool isHaveCard, isAllEquip, isLeaderTheme, isLock;
    }

    const float DefaultSpace = 174, CellIntervalX = 104, CellIntervalY = 142, CardsLeft = 220;
    const int MaxColumn = 7;

    readonly List<CardSmallView> itemList = [];
    readonly ThemePlate theme = ThemePlate.Build(170);
    readonly SlideSwitch toggleLock = LockSwitch(), leaderThemeToggle = LeaderSwitch();
    readonly SceneObject allEquip = Picture("Equipped", CardArt.Mark(CardMarkedView.MARK_INDEX.Equip)).Sized(40, 40);
    readonly Button equipButton = TextButton("BtnEquipTheme", ButtonLook.Primary.OnNight, LocaleCodes.INVENTORY_THEME_EQUIP_TEXT, 172, 40);
    Image ground = null!;

    /// <summary>How much higher the row is if a large group needs more than one line.</summary>
    public static float ExtraHeight(int members) => (members - 1) / MaxColumn * CellIntervalY;

    public override void RefreshCellView()
    {
        Param p = popup.RowData(DataIndex);
        theme.Refresh(p.theme);
        // Cards are added but never removed, so a row that once showed nine members keeps nine
        // cards when it next shows five.
        while (itemList.Count < p.cardParam.Count)
            itemList.Add(Templates.Make(CreateItem, Transform).Get<CardSmallView>()!);

        foreach ((int slot, CardSmallView card) in itemList.Index())
        {
            // Past the end of the list this gives null, so surplus cards are hidden in the same
            // way as members that are null.
            CardSmallView.Params? shown = p.cardParam.ElementAtOrDefault(slot);
            card.Object.Active = shown != null;
            // The pattern is false for null too, so a hidden card can't be pressed either.
            card.Get<Button>()!.Interactable = shown is { isGray: false };
            card.RefreshWithMark(shown);
        }

        equipButton.Object.Active = toggleLock.Object.Active = p.isHaveCard;
        allEquip.Active = p.isAllEquip;
        ground.Color = p.isAllEquip ? Palette.Blue : Palette.Surface;
        toggleLock.SetQuietly(p.isLock);
        leaderThemeToggle.SetQuietly(p.isLeaderTheme);
    }

    SceneObject CreateItem()
    {
        int slot = itemList.Count;
        CardSmallView card = CardPieces.Small().Named($"Member{slot}")
            .At(0, 1, CardsLeft + slot % MaxColumn * CellIntervalX, -18 - slot / MaxColumn * CellIntervalY);
        // The slot is fixed at creation, but DataIndex is read at the press, so the card reports
        // the row shown at that moment.
        card.Object.Pressable(null).Clicked = () => popup.Tell(p => p.onSlot(DataIndex, slot));
        return card;
    }

    internal static SceneObject Build(SelectThemePopup popup)
    {
        var row = new SelectThemeCellView(popup) { ground = Shape("Ground", Shapes.Ticket(Bite.Medium), Palette.Surface).Filling(0, 8) };
        row.equipButton.Clicked = () => popup.Tell(p => p.onEquip(row.DataIndex));
        row.toggleLock.Changed = isOn => popup.Tell(p => p.onLock(row.DataIndex, isOn));
        row.leaderThemeToggle.Changed = isOn => popup.Tell(p => p.onLeader(row.DataIndex, isOn));
        return Box("Theme",
            row.ground, row.theme.At(0, 1, 20, -14), row.leaderThemeToggle.At(0, 1, 20, -56),
            row.toggleLock.At(0, 1, 72, -56),
            row.allEquip.At(0, 1, 152, -58), row.equipButton.At(0, 1, 20, -110)).Sized(0, DefaultSpace).Add(row);
    }
}
