using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using CardItem = Glimmerix.Cards.InventoryControl.CardItem;

namespace Glimmerix.CardBooks;

/// <summary>How every choice of cards ends.</summary>
public static class ChosenCards
{
    internal static readonly NoticeTexts Texts = new(SELECT_CARD_GROUP_POP_ICON, SELECT_CARD_GROUP_POP_TITLE, 0, 0);

    /// <summary>Files what a ticket has brought and shows it. If the player wants, it is equipped, which isn't waited for.</summary>
    /// <param name="cardKind">Its name for the analytics.</param>
    /// <param name="pack">What it comes in; without one the cards are shown one by one.</param>
    public static void Receive(
        List<ProvideControl.Data> granted, int title, string cardKind, Action done, WWWFile.DownloadPath? pack = null)
    {
        CardItem[] cards = [.. granted.SelectMany(ProvideControl.CollectCards)];
        if (cards.Length == 0)
        {
            done();
            return;
        }

        InventoryControl.AddCardList(cards);
        List<WWWFile.DownloadPath> pictures = pack == null ? [] : [pack];
        Array.ForEach(cards, card => card.ExtractLargeImagePath(pictures));
        CardGetPopup.Params p = (Texts with { Title = title, Ok = OPEN_CARD_POP_BTN1 }).Into(new CardGetPopup.Params
        {
            itemParams = [.. cards.Select(static card => ViewControl.GetLargeCardViewData(card, null))], isSelect = true, iconPath = pack,
            itemType = pack == null ? CardGetPopup.TYPE.One : CardGetPopup.TYPE.Premium,
        });
        AssetControl.PreloadBusy(pictures, () => CardGetPopup.Open(p, result =>
        {
            TrackingControl.TrackEvent(TrackingControl.Connecting, "CardPackOpen", cardKind, null, "total_value", 1, cardKind, 1);
            CardItem[] better = result.isEquip ? Improvements(cards) : [];
            if (better is [var only])
                InventoryControl.Equip(InventoryControl.GetEquippedCard(only.Card.ArtistCode), only, null);
            else
                InventoryControl.MulitEquip(better, null);
            done();
        }));
    }

    public static void TellRefused(int code, Action done)
    {
        if (code == (int)ResponseCode.EXCEED_MAX_CARD_INVENTORY)
            ViewControl.OpenInventoryFullPopup(done);
        else
            ViewControl.OpenNoticePopup(Texts.Saying(SELECT_CARD_FAILED_MSG).WithOk(COMMON_OK).ToParams(), _ => done());
    }

    /// <summary>Each member's best, where it beats what they wear.</summary>
    static CardItem[] Improvements(CardItem[] cards) =>
    [
        .. from card in cards
        group card by card.Card.ArtistCode into ofMember
        let best = ofMember.MaxBy(static card => card.StatSummary)!
        where !(InventoryControl.GetEquippedCard(ofMember.Key)?.StatSummary >= best.StatSummary)
        select best,
    ];
}
