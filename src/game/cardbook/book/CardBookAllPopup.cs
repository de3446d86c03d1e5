/*
 * Shows the whole book as a scrolling list with one shelf per group. OnBuild copies the book's
 * pages into an array, and the row heights and ShowRow both index that array. OnRefresh rewrites
 * the count and the rows that the scroller holds, without building the list again. A press on a
 * missing card goes to the callback in Params.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>Lists every card of a book, group by group. Only cards that the player lacks can be pressed.</summary>
public sealed class CardBookAllPopup : Popup<CardBookAllPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required CardBookControl.Info book;
        public required Action onClickMissing;
    }

    const float Width = 964;

    readonly FilledList list = NamedShelf.List(Width, 412, static () => CardPieces.Collection(CardShelf.Scale));
    CardBookControl.GroupItem[] pages = [];

    protected override void OnBuild()
    {
        // Set before the base build, so that the base finds the count as its message; later
        // refreshes write MessageString instead.
        Shown.message = Count;
        base.OnBuild();
        pages = [.. Shown.book.Pages];
        // Each height comes from the same Slots that ShowRow fills in, so the two must keep
        // counting alike.
        list.Show<NamedShelf>(pages.Length, ShowRow, index => CardShelf.ExtraHeight(Width, pages[index].Slots.Count()));
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        MessageString = Count;
        foreach (ListCell row in list.Scroller.Cells)
            ShowRow((NamedShelf)row, row.DataIndex);
    }

    /// <summary>
    /// Worked out on each read, so a refresh picks up points gained since the popup opened.
    /// </summary>
    string Count =>
        LocaleText.Fill(CARD_BOOK_ALL_POP_TEXT_COUNT, Shown.book.CardCollectCurrentPoint, Shown.book.CardCollectTotalPoint);

    void ShowRow(NamedShelf row, int index)
    {
        CardBookControl.GroupItem page = pages[index];
        CardBookControl.CardItem[] slots = [.. page.Slots];
        row.SetHead(page.Group.Name, LocaleText.Fill(CARD_BOOK_TEXT_COLLECTION_COUNT, page.Count, page.MyCardBookGradeInfo.cardCount));
        row.Fill<CardCollectionView>(slots.Length, (card, place) =>
        {
            card.Show(slots[place], isNew: false);
            // Enabled is set on each fill, because a card that was missing may have become valid
            // since.
            Button button = card.Object.Get<Button>()!;
            (button.Enabled, button.Clicked) = (!card.IsValid, Shown.onClickMissing);
        });
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<CardBookAllPopup>("Custom/Popup_CardBook_All", PopupWidth.Large, static (frame, popup) =>
    {
        popup.messageText = [frame.AddMessage()];
        frame.Buttons.Active = false;
        frame.Insert(popup.list.Object.High(popup.list.Object.Rect!.Size.Y));
    });
}
