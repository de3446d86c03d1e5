using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>The cards that a ticket can buy of one group, member by member. Its back button closes it without its X.</summary>
public sealed class SelectCardPopup : Popup
{
    public const string Template = "Custom/Popup_SelectCard_Artist";

    public new sealed class Params : Popup.Params
    {
        public required List<CardControl.Data> cards;
        public required SelectCardControl.Data product;
        public required string ticketText;
        public required Action<Popup, CardControl.Data> onClickCard;
    }

    const float Width = 964, Height = 468;

    readonly FilledList list = NamedShelf.List(Width, Height, SelectCardItem.Build);

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        CardControl.Data[][] members = [.. p.cards.GroupBy(static card => card.ArtistCode).Select(static cards => cards.ToArray())];
        list.Show<NamedShelf>(members.Length, (row, index) =>
        {
            CardControl.Data[] cards = members[index];
            row.SetHead(cards[0].Artist!.Name, index == 0 ? p.ticketText : "");
            row.Fill<SelectCardItem>(cards.Length, (item, i) => item.Show(cards[i], p.product, () =>
            {
                SoundFx.Play(AssetControl.SOUND_SELECT);
                p.onClickCard(this, cards[i]);
            }));
        }, index => CardShelf.ExtraHeight(Width, members[index].Length));
    }

    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/" + Template, static () =>
    {
        var frame = new PopupFrame("Popup_SelectCard_Artist", PopupWidth.Large);
        SelectCardPopup popup = frame.Serve(new SelectCardPopup());
        Button back = Buttons.Round("i-back", 48, rim: Palette.Blue).Named("BtnBack").At(0, 1, -10, 18);
        back.Clicked = () => popup.OnClick(back);
        frame.Contents.With(back.Unlined());
        frame.MessageBase.Active = frame.Buttons.Active = false;
        return frame.Insert(popup.list.Object.High(Height)).Root;
    });
}

/// <summary>A card of that list. Until its opening time it is locked, and counts down.</summary>
public sealed class SelectCardItem : Component, IEachFrame
{
    readonly CardSmallView cardView = CardPieces.Small(CardShelf.Scale);
    readonly Label remainText = Text.Caption(color: Palette.Paper, align: TextAlign.Center);
    Button baseButton = null!;
    SceneObject lockObject = null!;
    long openingTime;

    public static SceneObject Build()
    {
        var item = new SelectCardItem();
        item.remainText.Style = item.remainText.Style with { MaxLines = 3 };
        item.lockObject = Shape("Lock", Shapes.Ticket(Bite.Small), Palette.Night.WithAlpha(0.75f)).Filling().Object
            .With(Icon("i-lock", Palette.Paper).At(0.5f, 1, 0, -24), item.remainText.Filling(4, 8, 4, 54));
        item.baseButton = item.cardView.Object.With(item.lockObject).Pressable(item.cardView.photo);
        return item.cardView.Object.Add(item).Object;
    }

    public void Show(CardControl.Data card, SelectCardControl.Data product, Action click)
    {
        cardView.Refresh(ViewControl.SetCardSmall(card, product.Grade, product.Level, true));
        (openingTime, baseButton.Clicked) = (card.OpeningTime, click);
        EachFrame();
    }

    public void EachFrame()
    {
        TimeSpan remaining = TimeSpan.FromMilliseconds(openingTime - TimeControl.CurrentTimeMs);
        baseButton.Interactable = !(lockObject.Active = remaining > TimeSpan.Zero);
        if (lockObject.Active)
            remainText.Text = LocaleText.Fill(LocaleCodes.SELECT_CARD_LOCK_REMAIN_TIME, remaining.Days, $@"{remaining:hh\:mm\:ss}");
    }
}
