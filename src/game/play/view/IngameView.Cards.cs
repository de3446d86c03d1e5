using Glimmerix.App;
using Glimmerix.Session;

namespace Glimmerix.Play;

/// <summary>The cards of the deck take turns in front. The score and energy of the front card count.</summary>
public sealed partial class IngameView
{
    const int NoCard = -1;

    bool cardAnimation;
    int cardIndexer, cardRotationBeforeMeasure, cardRotationByMeasure;

    /// <summary>The grade of the card in front; -1 for none.</summary>
    public static int CurrentCardTier { get; private set; } = NoCard;

    /// <summary>By member. Null for members without a card.</summary>
    public IngameCard?[] Cards { get; private set; } = [];

    /// <summary>The order in which they come to the front.</summary>
    public int[] CardRandomList { get; private set; } = [];

    public int CardFrontIndex => CardAfter(0);

    int CardAfter(int turns) => CardRandomList[(cardIndexer + turns) % CardRandomList.Length];

    void LoadCard(IngameLoadingDatas datas)
    {
        CardRandomList = [.. datas.LoadedCardRandomList];
        Cards = IsLogin && EnableCardData && !IsTestMode ? [.. datas.LoadedCardList] : new IngameCard?[CardRandomList.Length];
        Renderer.LoadCardSprites(datas);
        if (GameControl.PlayMode != GameControl.PLAYMODE_TYPE.Tutorial && !IsBattle)
            VoiceControl.TryPlay(VoiceControl.VoiceType.InGame_Ready);
    }

    void ResetCards()
    {
        (cardAnimation, cardIndexer) = (false, 0);
        ResetCardImage();
        SetCardInfo();
    }

    void SetCardInfo()
    {
        IngameCard? front = Cards[CardFrontIndex];
        (CurrentCardTier, CurrentLifeGaugeCardPoint) = (front?.Grade ?? NoCard, front?.Energy ?? 0);
        ScoreData.CurrentCardPointValue = front?.Score ?? 0;
        Score.NextCard(CardFrontIndex);
        if (EnableCardAction)
            Renderer.SetCardTierColor(CurrentCardTier);
        if (EnableTopScore)
            ShowScore();
    }

    void ResetCardImage() => Renderer.ResetCardImage(Cards, CardFrontIndex, CardAfter(1), CardAfter(2));

    void UpdateCard(bool isPlaying, float measure)
    {
        if (!EnableCardAction || !EnableCardChange)
            return;

        if (cardAnimation && Renderer.IsPlayCardChangeEnd())
        {
            cardAnimation = false;
            ResetCardImage();
        }

        if (!isPlaying)
            return;

        if ((int)measure != cardRotationBeforeMeasure)
        {
            cardRotationBeforeMeasure = (int)measure;
            cardRotationByMeasure++;
        }

        int turn = (int)(cardRotationByMeasure / CardRotation);
        if (turn == cardIndexer)
            return;

        (cardIndexer, cardAnimation) = (turn, true);
        SetCardInfo();
        Renderer.PlayCardChange();
    }
}
