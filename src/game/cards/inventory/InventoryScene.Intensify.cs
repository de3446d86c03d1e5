/*
 * Lets the player choose cards to spend on the selected card and starts the upgrade. The chosen
 * cards sit in materialCardItemList, and each change to it also sets or resets IsMaterial on the
 * card. Plan combines that list with the selected card and the current event rates;
 * RefreshMaterials draws slots, chance and price from it, so it has to run after each change.
 * OnIntensifyTry hands a plan to IntensifyAssist and picks the next state from the result.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Stores;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>Choosing the cards to spend on an upgrade.</summary>
public sealed partial class InventoryScene
{
    /// <summary>The chosen materials, in the order chosen. Cards in here have <see cref="CardItem.IsMaterial"/> set.</summary>
    readonly List<CardItem> materialCardItemList = [];

    /// <summary>
    /// Built anew on each read with a copy of the materials, so a plan already in hand does not
    /// follow later changes. It needs panels with a selected card.
    /// </summary>
    IntensifyPlan Plan =>
        new(panels!.Selected!, [.. materialCardItemList], IntensifyEventControl.ProbabilityRate, IntensifyEventControl.PriceRate);

    /// <summary>
    /// The Main panel upgrades the selected card, the Equip panel the candidate. The Material event
    /// gets no sound here because OnMaterial plays one only if the slot holds a card.
    /// </summary>
    void BindIntensify()
    {
        On(sceneView.MainView, InvenCardMainView.EVENT.Intensify, () => OnIntensify(panels!.Selected), AssetControl.SOUND_SELECT);
        On(sceneView.EquipView, InvenCardEquipView.EVENT.Intensify, () => OnIntensify(panels!.Candidate), AssetControl.SOUND_SELECT);
        On<InvenCardIntensifyView.EVENT, int>(sceneView.IntensifyView, InvenCardIntensifyView.EVENT.Material, OnMaterial);
        On(sceneView.IntensifyView, InvenCardIntensifyView.EVENT.Recommend, OnRecommend, AssetControl.SOUND_EQUIP);
        On(sceneView.IntensifyView, InvenCardIntensifyView.EVENT.Try, OnIntensifyTry, AssetControl.SOUND_SELECT);
    }

    void OnIntensify(CardItem? card)
    {
        if (card == null || RefusesBarred(card))
            return;

        // From a comparison of A with candidate B, B becomes the selected card and the old panels
        // are kept in Comparison, so that going back can show A beside B again.
        if (Now == STATE.Equip)
            panels = new(panels!.Artist, card, Comparison: panels);
        // Materials from other groups are offered at first. This is reset here and not in
        // SetStateIntensify, which also runs after the player flips the switch and would undo
        // that.
        CardOrder.IsSortIntensify.IsOn = false;
        SetStateIntensify(isReload: true);
    }

    /// <summary>
    /// The state is set first because GroupSwitch and the list read it. The chosen materials are
    /// kept, so sorting does not lose them; a caller that wants an empty choice clears it
    /// beforehand.
    /// </summary>
    void SetStateIntensify(bool isReload)
    {
        SetState(STATE.Intensify);
        sceneView.ShowIntensifyLayout();
        RefreshCardPanels();
        RefreshMaterials();
        UpdateDisplayCardList(EXTRACT_TYPE.Material, isReload);
    }

    /// <summary>
    /// Slots are filled from the front. With room for 2 and one chosen card, slot 0 shows the card,
    /// slot 1 is enabled but empty, and later slots are disabled. An R card's header takes
    /// precedence over the one for raising a grade.
    /// </summary>
    void RefreshMaterials()
    {
        IntensifyPlan plan = Plan;
        (int? words, bool isLow) = plan.Wording;
        sceneView.IntensifyView.Refresh(new InvenCardIntensifyView.Params
        {
            materialParams = [.. Enumerable.Range(0, MaxMaterial).Select(slot => plan.Materials.ElementAtOrDefault(slot) is { } spent
                ? new InvenMaterialView.Params(
                    isEnabled: true, ViewControl.GetSmallCardViewData(spent, artistData: null, isStencil: false), spent.Card.Artist?.Name)
                : new InvenMaterialView.Params(isEnabled: slot < plan.Room))],
            probabilityHeader = Say(plan.Target.IsRCard ? INVENTORY_MATERIAL_TEXT_PROBABILITY_RATINGUP
                : plan.RaisesGrade ? INVENTORY_MATERIAL_TEXT_PROBABILITY_UPGRADE : INVENTORY_MATERIAL_TEXT_PROBABILITY_POWERUP),
            probability = words == null ? "-" : Say(words.Value),
            isLow = isLow,
            price = plan.Price,
            isRCard = plan.Target.IsRCard,
            isTryDisable = plan.Materials.Length == 0,
        });
        // The list holds the same cards, but their IsMaterial flags may have changed, so its cells
        // are drawn again.
        sceneView.CardView.Refresh();
    }

    /// <summary>
    /// Checks neither for room nor for duplicates. Callers do: a tap tests both, and the others
    /// clear the list first.
    /// </summary>
    void RegistMaterialCardItem(CardItem card)
    {
        card.IsMaterial = true;
        materialCardItemList.Add(card);
    }

    /// <summary>
    /// The flags must be reset while the list still names the cards. They live on the inventory's
    /// own card objects and would otherwise outlast the choice, and even the scene.
    /// </summary>
    void ClearMaterialCardItem()
    {
        materialCardItemList.ForEach(static card => card.IsMaterial = false);
        materialCardItemList.Clear();
    }

    /// <summary>
    /// A tap on a chosen card takes it out again. Room is tested before the leader check, so a tap
    /// with no room left shows no notice.
    /// </summary>
    void OnCandidateMaterial(CardItem card)
    {
        if (card.IsMaterial)
        {
            OnMaterial(materialCardItemList.IndexOf(card));
        }
        else if (materialCardItemList.Count < Plan.Room && !RefusesLeader(card))
        {
            SoundFx.Play(AssetControl.SOUND_EQUIP);
            RegistMaterialCardItem(card);
            RefreshMaterials();
        }
    }

    /// <summary>
    /// A tap on an empty slot does nothing. Removing a card moves the later ones forward: without
    /// slot 0, A, B, C become B, C in slots 0 and 1.
    /// </summary>
    void OnMaterial(int slot)
    {
        if (slot >= materialCardItemList.Count)
            return;

        SoundFx.Play(AssetControl.SOUND_UNEQUIP);
        materialCardItemList[slot].IsMaterial = false;
        materialCardItemList.RemoveAt(slot);
        RefreshMaterials();
    }

    /// <summary>
    /// Replaces the earlier choice with recommended cards from the list, at most as many as there
    /// is room for. If the list is empty, the earlier choice stays.
    /// </summary>
    void OnRecommend()
    {
        if (DisplayCardList.Count == 0)
            return;

        ClearMaterialCardItem();
        foreach (CardItem card in IntensifyPlan.Recommend(DisplayCardList, CardOrder.IsSortMaterial.IsOn).Take(Plan.Room))
            RegistMaterialCardItem(card);
        RefreshMaterials();
    }

    void OnIntensifyTry()
    {
        // The server refuses an upgrade at yesterday's price.
        if (TimeControl.HasDayTurnedSince(IntensifyEventControl.LastRequestTime))
        {
            IntensifyEventControl.Load(LoadingIndicator.Until(() =>
            {
                if (!IsOpened)
                    return;

                // The load may have changed the rates, so the new price is drawn before the
                // attempt starts over, including its day check.
                RefreshMaterials();
                OnIntensifyTry();
            }));
            return;
        }

        IntensifyPlan plan = Plan;
        // Read before the upgrade, because the target may have changed by the time the result
        // arrives.
        bool raisesGrade = plan.RaisesGrade;
        IntensifyAssist.Open(plan, result =>
        {
            if (!IsOpened || result == IntensifyAssist.RESULT.None)
                return;

            if (result == IntensifyAssist.RESULT.NotEnough)
            {
                // A new card that the player equips in the store is shown in place of the chosen one.
                PanelBookmark chosen = Here(isOnInfo: false);
                StoreAssist.Open(StorePopup.TYPE.RhythmPoint, () =>
                {
                    if (IsOpened)
                        ReturnTo(chosen);
                });
            }
            else if (result == IntensifyAssist.RESULT.MaxLevel || raisesGrade)
            {
                SetStateMain(isReload: true);
            }
            else
            {
                // SetStateIntensify keeps the materials, so without this the spent cards would
                // still fill the slots. The branch above needs no such call, since SetStateMain
                // clears them.
                ClearMaterialCardItem();
                SetStateIntensify(isReload: true);
            }
        });
    }
}
