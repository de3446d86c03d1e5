using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>The card in front, and the next two.</summary>
public sealed partial class IngameRenderer
{
    public UIAtlas CardAtlas = null!;

    /// <summary>The object with the animation that changes the cards.</summary>
    public UICache CardBase = null!;

    public IngameCardObject CardFront = null!, CardRear = null!, CardTemp = null!;

    /// <summary>The light around the card in front when it scores.</summary>
    public UICache JudgeCardFxBase = null!;

    public UISprite JudgeCardFx = null!;

    /// <summary>The points that the card in front has scored.</summary>
    public UICache CardBonus = null!;

    public UINumber CardBonusNum = null!;
    public UISprite[] CardBonusDigits = [];

    /// <summary>The pictures of the cards, by member.</summary>
    public UIAtlas.Sprite?[] CardAtlasSprites { get; private set; } = [];

    public UIAtlas.Sprite?[] TierAtlasSprites { get; private set; } = [];
    public UIAtlas.Sprite?[] SignatureAtlasSprites { get; private set; } = [];

    public void LoadCardSprites(IngameLoadingDatas datas) => (CardAtlasSprites, TierAtlasSprites, SignatureAtlasSprites) =
        ([.. datas.LoadedCardAtlasSprites], [.. datas.LoadedTierAtlasSprites], [.. datas.LoadedSignatureAtlasSprites]);

    /// <summary>Ends the change of cards. The arguments name the members in the three places.</summary>
    public void ResetCardImage(IngameView.IngameCard?[] cards, int front, int rear, int temp)
    {
        StopCardChange();
        CardFront.Refresh(this, front, cards[front]);
        CardRear.Refresh(this, rear, cards[rear]);
        CardTemp.Refresh(this, temp, cards[temp]);
        CardTemp.Get<ClipPlayer>().ForcePlay(rewind: true);
    }

    public void PlayCardChange()
    {
        JudgeCardFxBase.SetActive(false);
        CardBase.animation.ForcePlay(rewind: false);
    }

    public bool IsPlayCardChangeEnd() => !CardBase.animation!.IsPlaying;

    public void StopCardChange() => CardBase.animation.ForceStop(rewind: true);

    public void RenderCardBonus(int cardBonus)
    {
        // First the animation, which has ended with a size of 0. In that size the number can't place its plus.
        CardBonus.AnimationPlayAndShow(play: true, isRewind: true);
        CardBonusNum.Value = (uint)cardBonus;
    }
}
