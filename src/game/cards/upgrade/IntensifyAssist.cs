using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>
/// Runs an upgrade: asks for confirmation, sends it, and shows the result of each material. The server only reports the card's final state,
/// so the levels in between are shown with average stats.
/// </summary>
public sealed class IntensifyAssist
{
    public enum RESULT
    {
        /// <summary>Nothing was spent.</summary>
        None,

        /// <summary>The upgrade was carried out, even if the player has skipped the animation.</summary>
        Refresh,

        /// <summary>The upgrade was carried out, and the card has reached its top level.</summary>
        MaxLevel,

        /// <summary>The player doesn't have enough rhythm points.</summary>
        NotEnough = 4,
    }

    /// <summary>How many seconds the gauge of an R card waits, and then moves.</summary>
    const float GaugeTime = 1;

    readonly IntensifyPlan plan;
    readonly Action<RESULT> callback;

    /// <summary>The card as the player has last seen it.</summary>
    CardItem prevCardItem;
    bool hasRun;

    IntensifyAssist(IntensifyPlan plan, Action<RESULT> callback) =>
        (this.plan, this.callback, prevCardItem) = (plan, callback, new CardItem(ToCard(plan.Target, plan.Target.CardID)));

    CardItem Card => plan.Target;

    /// <param name="callback">Called once.</param>
    public static void Open(IntensifyPlan plan, Action<RESULT> callback)
    {
        if (UserControl.RhythmPoint < plan.Price)
        {
            ViewControl.OpenRhythmPointShortagePopup(() => callback(RESULT.NotEnough));
            return;
        }

        List<WWWFile.DownloadPath> pictures = [];
        foreach (CardItem card in plan.Materials.Prepend(plan.Target))
            card.ExtractLargeImagePath(pictures);
        AssetControl.PreloadBusy(pictures, new IntensifyAssist(plan, callback).OpenPopup);
    }

    void OpenPopup()
    {
        (int title, int start) = Card.IsRCard ? (CARD_INTENSIFY_POP_TITLE_RATINGUP, INVENTORY_MATERIAL_BTN_RATINGUP)
            : plan.RaisesGrade ? (CARD_INTENSIFY_POP_TITLE_UPGRADE, CARD_INTENSIFY_POP_BTN_UPGRADE)
            : (CARD_INTENSIFY_POP_TITLE_POWERUP, CARD_INTENSIFY_POP_BTN_POWERUP);
        var p = new CardIntensifyPopup.Params
        {
            tryText = Say(start),
            price = plan.Price,
            isMaxLevel = Card.IsMaxLevel,
            selectedCardParams = ViewControl.GetLargeCardViewData(Card, artistData: null),
            materialCardParams = [.. plan.Materials.Select(static card => ViewControl.GetLargeCardViewData(card, artistData: null))],
            onEventTry = OnRequestIntensify,
            onResult = OnResult,
        };
        new NoticeTexts(CARD_INTENSIFY_POP_ICON, title, 0, CARD_INTENSIFY_POP_BTN1, CARD_INTENSIFY_POP_BTN2).Into(p);
        ViewControl.OpenPopup(Card.IsRCard ? CardIntensifyPopup.TemplateOfR : CardIntensifyPopup.Template, p, (_, _) =>
        {
            if (hasRun)
                ViewControl.OpenCardBookGradeupPopup(() => callback(Card.IsMaxLevel ? RESULT.MaxLevel : RESULT.Refresh), showGradeUp: true);
            else
                callback(RESULT.None);
        });
    }

    void OnRequestIntensify(CardIntensifyPopup popup) =>
        Intensify(Card, [.. plan.Materials], plan.ListPrices, plan.ProbabilityRate, plan.PriceRate, (result, rolls) =>
        {
            // The card was upgraded even if updating the card book has failed.
            hasRun = rolls != null;
            if (rolls?.Where(static roll => roll is 0 or 1).Select(static roll => roll == 0).ToList() is [_, ..] outcomes)
            {
                popup.IntensifyResult(outcomes);
            }
            else if (result == (int)ResponseCode.NOT_ENOUGH_RHYTHM_POINT)
            {
                popup.Hide();
                ViewControl.OpenRhythmPointShortagePopup(popup.Close);
            }
            else
            {
                popup.IntensifyRefused();
            }
        });

    void OnResult(CardIntensifyPopup popup, bool isSuccess)
    {
        (int score, int energy) = (prevCardItem.Score, prevCardItem.Energy);
        if (isSuccess && prevCardItem.Level + 1 < Card.Level)
        {
            prevCardItem.Level++;
            if (prevCardItem.FindBalanceData() is { } range)
                (prevCardItem.Score, prevCardItem.Energy) =
                    ((short)((range.minScore + range.maxScore) / 2), (short)((range.minEnergy + range.maxEnergy) / 2));
        }
        else if (isSuccess)
        {
            prevCardItem = Card;
        }

        CardStatInfoView.Params stats = ViewControl.GetCardStatInfoViewData(prevCardItem)!;
        popup.NewCard.Refresh(ViewControl.GetLargeCardViewData(prevCardItem, artistData: null));

        // After a failure, the light waits for the level that the card is still to gain.
        if (!isSuccess && prevCardItem.Level < Card.Level)
            popup.NewCard.EffectVisible = false;
        popup.Stat.RefreshAnimGauge(stats, new CardStatInfoView.ParamsAnimGauge(
            stats.score - score, GaugeTime, GaugeTime,
            part => ModRCardTierValue(ScoreRCard(float.Lerp(score, stats.score, part))) / MaxRCardTierRange));
        popup.Stat.RefreshRise(stats, stats.score - score, stats.energy - energy);
    }
}
