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

/// <summary>The common end of all choices of cards.</summary>
public static class ChosenCards
{
    internal static readonly NoticeTexts Texts = new(SELECT_CARD_GROUP_POP_ICON, SELECT_CARD_GROUP_POP_TITLE, 0, 0);

    /// <summary>Adds the new cards and shows them. If the player wants it, the best one is equipped.</summary>
    /// <param name="cardKind">The name of the kind for the analytics.</param>
    /// <param name="pack">The picture of the pack. Without one, the cards are shown one by one.</param>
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
            itemParams = [.. cards.Select(static card => ViewControl.GetLargeCardViewData(card, artistData: null))],
            isSelect = true, iconPath = pack,
            itemType = pack == null ? CardGetPopup.TYPE.One : CardGetPopup.TYPE.Premium,
        });
        AssetControl.PreloadBusy(pictures, () => CardGetPopup.Open(p, result =>
        {
            TrackingControl.TrackEvent(TrackingControl.Connecting, "CardPackOpen", cardKind, null, "total_value", 1, cardKind, 1);
            if (result.isEquip)
                InventoryControl.AutoEquipCard(cards, done);
            else
                done();
        }));
    }

    /// <param name="done">Gets whether the choice no longer exists, because it was used on another device or has expired.</param>
    public static void TellRefused(int code, Action<bool> done)
    {
        (int words, bool isGone) = (ResponseCode)code switch
        {
            ResponseCode.HAVE_REWARD or ResponseCode.REWARD_PREDIROD_OVER => (MESSAGE_EXPIRED_POP_MSG, true),
            ResponseCode.NOT_ENOUGH_BUY_COUNT => (SELECT_CARD_NO_COUNT_MSG, true),
            _ => (SELECT_CARD_FAILED_MSG, false),
        };
        if (code == (int)ResponseCode.EXCEED_MAX_CARD_INVENTORY)
            ViewControl.OpenInventoryFullPopup(() => done(false));
        else
            Tell(words, () => done(isGone));
    }

    public static void Tell(int words, Action done) =>
        ViewControl.OpenNoticePopup(Texts.Saying(words).WithOk(COMMON_OK).ToParams(), _ => done());
}
