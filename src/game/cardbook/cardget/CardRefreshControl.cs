/*
 * Holds the card offered for a first clear and takes the player from the offer to the inventory.
 * SetFirstClearReward has to come first, since ProcessCardRefresh does nothing without a reward.
 * That method shows CardGetPopup again after each new draw, then has Claim fetch the card from the
 * server and, if the player wished so, calls Equip. Claim and Equip are linked by Tag, under which
 * the granted rewards are stored and found again.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>The card that a player gets for a first clear. They can draw another one a few times, and get the last one.</summary>
public sealed class CardRefreshControl(int refreshMaxCount)
{
    const string Tag = "gotchaCard";

    /// <summary>
    /// Bears the parameter's name, so Reset reads this field and the parameter is needed only while
    /// the object is constructed.
    /// </summary>
    readonly int refreshMaxCount = refreshMaxCount;
    long gotchaCardObjectID;

    /// <summary>
    /// Nothing in this class lowers the count; it only shows it and sets it back in Reset.
    /// </summary>
    public int RemainRefreshCardCount { get; set; } = refreshMaxCount;
    public Game.FirstClearReward? FirstClearReward { get; private set; }
    public bool HasFirstClearReward => FirstClearReward != null;

    public void SetFirstClearReward(Game.FirstClearReward firstClearReward, long cardObjectID) =>
        (FirstClearReward, gotchaCardObjectID) = (firstClearReward, cardObjectID);

    public void Reset() => (FirstClearReward, RemainRefreshCardCount) = (null, refreshMaxCount);

    /// <summary>Offers cards until the player keeps one, then fetches that card.</summary>
    /// <param name="param">Has the popup's icon, title and message.</param>
    public async Task ProcessCardRefresh(ProvideControl.Param param)
    {
        if (!HasFirstClearReward)
            return;

        WWWFile.DownloadPath? pack = ExtraResourceControl.FindPath((short)ProvideControl.CARDPACK_ICON.Normal1);
        LoadingIndicator.Active();
        await AssetControl.PreloadTextureAsync(pack);
        LoadingIndicator.Complete();

        CardGetPopup.Result answer;
        do
        {
            // Read anew on each turn, because a new draw can have replaced the reward while the
            // popup was open. If there is no reward or its card is unknown, the method ends
            // without claiming anything.
            if (FirstClearReward is not { } offer || CardControl.Find(offer.CardID) is not { } card)
            {
                DebugX.LogError("card is null. cardId:{0}", FirstClearReward?.CardID ?? 0);
                return;
            }

            CardGetPopup.Params page = Page(param, pack, ViewControl.SetCardLarge(card, (CardGrade)offer.Grade, offer.Level));
            answer = await Callback.Of<CardGetPopup.Result>(done => CardGetPopup.Open(page, done));
        }
        while (!answer.isOk);

        // The order matters: only a claimed card can be equipped.
        if (await Claim() && answer.isEquip)
            await Equip();
    }

    CardGetPopup.Params Page(ProvideControl.Param param, WWWFile.DownloadPath? pack, CardLargeView.Params card) => new()
    {
        icon = param.icon, title = param.title, message = param.message, btnOkText = Say(OPEN_CARD_POP_BTN1),
        itemType = CardGetPopup.TYPE.CardRefresh, iconPath = pack, RemainCardRefreshCount = RemainRefreshCardCount,
        itemParams = [card],
        messageList =
        [
            Say(CARD_REFRESH_POP_DESCRIPTION), Say(CARD_REFRESH_POP_BTN_REFRESH),
            $"{RemainRefreshCardCount}{Say(CARD_REFRESH_POP_BTN_REMAIN)}",
        ],
    };

    /// <summary>Returns whether the player has got a card. If the inventory has no room, it goes to the post box instead.</summary>
    async Task<bool> Claim()
    {
        LoadingIndicator.Active();
        Client.NetworkHandler call = await Game.GetGotchaCard(gotchaCardObjectID);
        LoadingIndicator.Complete();
        // A failed call and an answer without any rewards both count as no card.
        if (!call.isSucceed || ProvideControl.CreateList(WireJson.Read<List<RecentProvide>>(call.response?.result)) is not [_, ..] granted)
            return false;

        int code = await Callback.Of<int>(done => CardBookControl.RegistWithProvideList(granted, done, "", ignoreGradeup: false));
        if (code.IsOk)
            ProvideControl.AddRewards(granted, Tag);
        else
            ApiExceptControl.Except(code, null);
        // Also true if registering failed, as the server has granted the card by then. In that
        // case this call has stored nothing under Tag for Equip to find.
        return true;
    }

    static async Task Equip()
    {
        if (ProvideControl.FindProvide(Tag) is { } got)
            await Callback.Of(done => InventoryControl.AutoEquipCard(got.GetAllCardItems(), done));
        else
            DebugX.LogError("not found provide - gotchaCard");
    }
}
