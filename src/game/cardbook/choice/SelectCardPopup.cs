/*
 * Lists the cards on offer in one shelf for each artist, below the product's picture and the
 * group's name. OnBuild groups the cards into arrays, and the list's row filler and height
 * function both read them, so they must agree on the index. The filler hands each card to a
 * SelectCardItem, which compares the card's opening time with the clock on each frame and blocks
 * its button until then. A click passes the popup and the card to onClickCard, and the caller
 * decides whether the popup closes.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.App.ViewPieces;
using static Glimmerix.CardBooks.ShelfPage;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>The cards of a group that a ticket can buy, by members. If the player wants another group, it closes without its X.</summary>
public sealed class SelectCardPopup : Popup<SelectCardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required List<CardControl.Data> cards;
        public required SelectCardControl.Data product;
        public required string ticketText;
        public required Action<Popup, CardControl.Data> onClickCard;
    }

    readonly FilledList list = FilledList.Make("Cards", ListWidth, Height,
        static () => new CardShelf().Build(ListWidth, SelectCardItem.Build, EachArtist.Make(ListWidth - 32)));

    readonly RawImage ticket = SceneObject.WithRect("Ticket").Add(new RawImage { Touchable = false });
    readonly Label groupName = Text.Header();

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        ticket.ShowFitted(p.product.ProductImagePath, new Vector2(170));
        // An empty card list gives an empty name and no rows.
        groupName.Text = p.cards.FirstOrDefault()?.GroupName ?? "";
        // Grouping keeps the order of first appearance: cards of artists 7, 9, 7 give a row with
        // two cards for 7, then a row with one for 9. A group has at least one card, so cards[0]
        // below exists.
        CardControl.Data[][] members = [.. p.cards.GroupBy(static card => card.ArtistCode).Select(static cards => cards.ToArray())];
        list.Show<CardShelf>(members.Length, (row, index) =>
        {
            CardControl.Data[] cards = members[index];
            EachArtist header = row.Object.GetInTree<EachArtist>()!;
            header.UpdateArtistName(cards[0].Artist!.Name, cards[0].Artist!.Position);
            // The ticket text belongs to the first row only. The others are given an empty text,
            // which overwrites whatever the header showed.
            header.UpdateTicketCount(index == 0 ? p.ticketText : "");
            row.Fill<SelectCardItem>(
                cards.Length, (item, i) => item.Show(cards[i], p.product, Pressing(() => p.onClickCard(this, cards[i]))));
        }, index => CardShelf.ExtraHeight(ListWidth, members[index].Length));
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<SelectCardPopup>(
        "Custom/Popup_SelectCard_Artist", PopupWidth.Large, static (frame, popup) => Fill(frame,
        [
            Spotlight.Stage(Inner, 270, Spotlight.Light(120), popup.ticket).At(0.5f, 1, 0, -20),
            popup.groupName.Sized(Inner, 80).At(0.5f, 1, 0, -304),
            Key("BtnGroups", ButtonLook.Secondary, LocaleCodes.CARDBOOK_GROUP_SELECT_BTN_TEXT, 44, Pressing(popup.Close))
                .At(0.5f, 0, 0, 22),
        ], popup.list));
}

/// <summary>A card of that list. It is locked until its time comes, and shows a countdown.</summary>
public sealed class SelectCardItem : Component, IEachFrame
{
    readonly CardSmallView cardView = CardPieces.Small(CardShelf.Scale);
    readonly Label remainText = Text.Caption(color: Palette.Paper, align: TextAlign.Center);
    /// <summary>
    /// This and the lock are set in Build, not in the constructor, so an item must come from Build
    /// before Show is called.
    /// </summary>
    Button baseButton = null!;
    SceneObject lockObject = null!;
    long openingTime;

    public static SceneObject Build()
    {
        var item = new SelectCardItem();
        item.remainText.Style = item.remainText.Style with { MaxLines = 3 };
        item.lockObject = Shape("Lock", Shapes.Ticket(Bite.Small), Palette.Night.WithAlpha(0.75f)).Filling().Object
            .With(Icon("i-lock", Palette.Paper).At(0.5f, 1, 0, -24), item.remainText.Filling(4, 8, 4, 54));
        // The lock must exist by now, because it becomes a child of the card's object, which as a
        // whole is made pressable.
        item.baseButton = item.cardView.Object.With(item.lockObject).Pressable(item.cardView.photo);
        return item.cardView.Object.Add(item).Object;
    }

    public void Show(CardControl.Data card, SelectCardControl.Data product, Action click)
    {
        cardView.Refresh(ViewControl.SetCardSmall(card, product.Grade, product.Level, isStencil: true));
        openingTime = card.OpeningTime;
        baseButton.Clicked = click;
        // Sets the lock for the new card at once, instead of leaving the previous state until the
        // next frame.
        EachFrame();
    }

    public void EachFrame()
    {
        // Both times are in milliseconds. With an opening time of 5000 and a clock at 3000, two
        // seconds remain and the card is locked. At exactly 5000 nothing remains and it opens.
        var remaining = TimeSpan.FromMilliseconds(openingTime - TimeControl.CurrentTimeMs);
        // One comparison sets both the lock's visibility and the button, so the two can't
        // disagree.
        baseButton.Interactable = !(lockObject.Active = remaining > TimeSpan.Zero);
        if (lockObject.Active)
            remainText.Text = TimeControl.GetDaysString(LocaleCodes.SELECT_CARD_LOCK_REMAIN_TIME, remaining);
    }
}
