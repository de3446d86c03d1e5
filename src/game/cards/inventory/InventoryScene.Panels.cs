/*
 * Shows one member's card, or two cards side by side, and handles their buttons. The panels field
 * decides what is drawn: a handler replaces it and then calls SetStateMain or SetStateEquip, which
 * redraw from it. Equipping, unequipping, locking and choosing a leader go through requests whose
 * callbacks or inventory notifications redraw later. Before acting, handlers use the Refuses
 * methods or TellUnavailable to turn down cards that are locked, barred or in use as leader.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>The panels for one member's card, and for two cards side by side.</summary>
public sealed partial class InventoryScene
{
    static readonly NoticeTexts deckIsFull =
        new(EQUIP_SLOT_EXCESS_POP_ICON, EQUIP_SLOT_EXCESS_POP_TITLE, EQUIP_SLOT_EXCESS_POP_MSG, EQUIP_SLOT_EXCESS_POP_BTN1);

    /// <summary>What the panels show.</summary>
    /// <param name="Selected">Null if the member has no card equipped.</param>
    /// <param name="Candidate">The card that the selected one is compared with.</param>
    /// <param name="Comparison">If the selected card is being upgraded from a comparison, the panels to return to.</param>
    sealed record PanelCards(ArtistControl.Data Artist, CardItem? Selected, CardItem? Candidate = null, PanelCards? Comparison = null);

    /// <summary>
    /// Each panel gets a function instead of a card, so an event acts on the card shown at that
    /// moment and not on the one from binding time. Cancel and Lock pass no sound because OnBack
    /// and OnLock play their own.
    /// </summary>
    void BindPanels()
    {
        Bind(sceneView.SelectView, () => panels?.Selected);
        Bind(sceneView.EquipView.Panel, () => panels?.Candidate);
        On(sceneView.MainView, InvenCardMainView.EVENT.Info, OnInfo, AssetControl.SOUND_SELECT);
        On(sceneView.MainView, InvenCardMainView.EVENT.Change, OnChange, AssetControl.SOUND_SELECT);
        On(sceneView.MainView, InvenCardMainView.EVENT.ExchangeTheme, OnExchangeTheme, AssetControl.SOUND_SELECT);
        On(sceneView.EquipView, InvenCardEquipView.EVENT.Cancel, OnBack);
        On(sceneView.EquipView, InvenCardEquipView.EVENT.Equip, OnEquip, AssetControl.SOUND_EQUIP);

        void Bind(InvenCardSelectView panel, Func<CardItem?> card)
        {
            On(panel, InvenCardSelectView.EVENT.CardClick, () => OnPortrait(card()), AssetControl.SOUND_SELECT);
            On(panel, InvenCardSelectView.EVENT.Lock, (bool isOn) => OnLock(card(), isOn));
            On(panel, InvenCardSelectView.EVENT.LeaderCard, (bool isOn) => OnLeaderCard(card(), isOn), AssetControl.SOUND_SELECT);
        }
    }

    /// <summary>
    /// Needs panels to be set. The state is set before drawing because GetSelectViewData offers
    /// selling only in Main. The materials are cleared since this is also the way out of an
    /// upgrade.
    /// </summary>
    void SetStateMain(bool isReload)
    {
        SetState(STATE.Main);
        ClearMaterialCardItem();
        sceneView.ShowMainLayout(hasCard: panels!.Selected != null);
        RefreshCardPanels();
        if (panels.Selected is { } card)
            sceneView.MainView.Refresh(new InvenCardMainView.Params(card.IsEquip, UserControl.ThemeChanger, GetIntensifyButtonData(card)));
        UpdateDisplayCardList(EXTRACT_TYPE.Artist, isReload);
    }

    /// <summary>
    /// Needs a candidate. The list below is not rebuilt and keeps its contents. The candidate's
    /// upgrade button never carries the event mark, whatever the current rate.
    /// </summary>
    void SetStateEquip()
    {
        SetState(STATE.Equip);
        ClearMaterialCardItem();
        sceneView.ShowEquipLayout();
        RefreshCardPanels();
        sceneView.EquipView.Refresh(GetIntensifyButtonData(panels!.Candidate!) with { isEvent = false });
    }

    /// <summary>Draws the panels again. That also resets a switch whose change was refused.</summary>
    void RefreshCardPanels()
    {
        (ArtistControl.Data artist, CardItem? selected, CardItem? candidate, _) = panels!;
        // Each panel gets the other card as its counterpart, so the differences have opposite
        // signs.
        sceneView.SelectView.Refresh(GetSelectViewData(artist, selected, candidate));
        if (Now == STATE.Equip)
            sceneView.EquipView.Panel.Refresh(GetSelectViewData(artist, candidate, selected));
    }

    /// <summary>
    /// The differences are this card minus the other: scores of 500 and 420 give 80 here and -80 in
    /// the other panel. If either card is missing, the subtraction yields null and the difference
    /// becomes 0.
    /// </summary>
    InvenCardSelectView.Params GetSelectViewData(ArtistControl.Data artist, CardItem? card, CardItem? other) => new()
    {
        cardParams = ViewControl.GetLargeCardViewData(card, artist),
        groupName = GroupControl.Find(artist.GroupCode)?.Name ?? "",
        artistName = artist.Name,
        statParams = ViewControl.GetCardStatInfoViewData(card),
        deltaScore = card?.Score - other?.Score ?? 0,
        deltaEnergy = card?.Energy - other?.Energy ?? 0,
        themeName = card?.Card.Theme?.Name ?? "",
        themeParams = ViewControl.GetCardThemeInfoViewData(card),
        isEquip = card is { IsEquip: true },
        isLock = card is { IsLock: true },
        isLeader = card is { IsLeader: true },
        isSell = card is { IsEquip: false } && Now == STATE.Main,
    };

    static ButtonEvent.Params GetIntensifyButtonData(CardItem card) =>
        new(card.IsRCard, card.IsMaxLevel, isEvent: IntensifyEventControl.ProbabilityRate != IntensifyEventControl.NoEvent);

    /// <summary>Takes an equipped card off. Any other card is compared with the one that its member has equipped.</summary>
    void OnChange()
    {
        if (panels?.Selected is not { } card)
            return;

        if (card.IsEquip)
        {
            // The callback ignores the result, so the state is drawn again after a failure too.
            Unequip(card, LoadingIndicator.Until(_ => ReenterState()));
        }
        else if (card.IsUnAvailableCard)
        {
            TellUnavailable();
        }
        else
        {
            // The card is moved to the candidate's side. If the member has no card equipped, the
            // selected side stays empty.
            panels = new(panels.Artist, GetEquippedCard(card.Card.ArtistCode), card);
            SetStateEquip();
        }
    }

    /// <summary>
    /// Replaces the selected card, which may be null, with the candidate. An unavailable card on
    /// either side stops the exchange. The callback answers only a full deck; a successful change
    /// is drawn by OnUpdateCardEquip.
    /// </summary>
    void OnEquip()
    {
        if (panels is not { Candidate: { } candidate, Selected: var selected })
            return;

        if (candidate.IsUnAvailableCard || selected is { IsUnAvailableCard: true })
        {
            TellUnavailable();
            return;
        }

        Equip(selected, candidate, LoadingIndicator.Until(static result =>
        {
            if (result == (int)ResponseCode.EXCEED_CARD_SLOT)
                ViewControl.OpenNoticePopup(deckIsFull.ToParams(), null);
        }));
    }

    /// <summary>
    /// An unavailable card cannot be made leader, but the mark can still be taken off it. Switching
    /// off sends null instead of a card's ID.
    /// </summary>
    void OnLeaderCard(CardItem? card, bool isOn)
    {
        if (card == null)
            return;

        if (isOn && card.IsUnAvailableCard)
        {
            // The switch has already moved under the player's finger, so the panels are drawn
            // again to put it back.
            RefreshCardPanels();
            ViewControl.OpenUnAvailableCard(null);
            return;
        }

        LeaderChoice.Change(PlayerInfoCategory.LeaderCard, isOn ? card.ObjectID : null, isDone =>
        {
            RefreshCardPanels();
            // Another card in the list may have lost the leader mark, so the list is rebuilt with
            // the filter it had.
            if (isDone)
                UpdateDisplayCardList(extractType, isReload: true);
            else
                ApiExceptControl.Except(0, null);
        });
    }

    /// <summary>
    /// A switch that reports the value the card already has is ignored, without a sound or a
    /// request.
    /// </summary>
    void OnLock(CardItem? card, bool isOn)
    {
        if (card == null || card.IsLock == isOn)
            return;

        SoundFx.Play(isOn ? AssetControl.SOUND_DECIDE : AssetControl.SOUND_CANCEL);
        LockCard(result =>
        {
            // Drawn before the result is examined, so that the switch shows the card's real state
            // after a failure too.
            RefreshCardPanels();
            // On success, any state other than Equip goes to Main with a rebuilt list. Coming from
            // an upgrade, that also drops the chosen materials.
            if (!result.IsOk)
                ViewControl.InventoryLockFailedPopup(null);
            else if (Now != STATE.Equip)
                SetStateMain(isReload: true);
        }, card, isOn);
    }

    void OnExchangeTheme()
    {
        // The checks stop at the first refusal, so the player sees one notice at most.
        if (panels?.Selected is not { } card || RefusesLocked(card) || RefusesBarred(card))
            return;

        ThemeExchangeAssist.Open(card, result =>
        {
            OpenGroup();
            if (!IsOpened)
                return;

            // The exchange returns the card to show from now on. The copy keeps Comparison, so a
            // way back to a comparison survives.
            panels = panels! with { Selected = result };
            SetStateMain(isReload: false);
        });
    }

    /// <summary>Tells the player that this is not possible now. The panels are hidden meanwhile and return unchanged.</summary>
    void TellUnavailable()
    {
        sceneView.GiveWay();
        ViewControl.OpenUnAvailableCard(_ => sceneView.Live()?.Show());
    }

    // Each of these shows a notice if it refuses, and returns whether it did.

    static bool RefusesLocked(CardItem card)
    {
        if (card.IsLock)
            ViewControl.OpenLocalePopup(PopupCodes.LOCK_CANNOT_ACTION, null);
        return card.IsLock;
    }

    /// <summary>
    /// Not static like the other two, because the notice hides this scene's panels while it is
    /// open.
    /// </summary>
    bool RefusesBarred(CardItem card)
    {
        if (!card.Card.IsCardUseType)
            TellUnavailable();
        return !card.Card.IsCardUseType;
    }

    static bool RefusesLeader(CardItem card)
    {
        if (card.IsLeader)
            Toast.Tell(NEW_INFO_POP_NOTICE_REPRESENT_NOT_CHANGE);
        return card.IsLeader;
    }
}
