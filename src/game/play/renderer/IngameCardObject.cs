using System.Numerics;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.IngameView;

namespace Glimmerix.Play;

/// <summary>Shows one member's card. Its pictures come from the atlas of the cards.</summary>
public sealed class IngameCardObject : NView
{
    /// <summary>How many drawing depths a card uses.</summary>
    public const int Depths = 6;

    const int MostStars = 5;
    const float StarPitch = 13.5f, StarHeight = -47;

    /// <summary>The size of a frame, which is larger than its card.</summary>
    static readonly Vector2 frameSize = new(96, 131);

    UISprite fill = null!, tier = null!, tierEmpty = null!, tierLiveTheme = null!, signature = null!, starBase = null!, glow = null!;
    UISprite[] stars = [];

    /// <summary>The level of an R card as a number, since it is too high for a row of stars.</summary>
    UINumber starCount = null!;

    public static IngameCardObject Build(UIAtlas atlas, int depth)
    {
        var card = new IngameCardObject
        {
            stars = [.. Enumerable.Range(0, MostStars)
                .Select(_ => KitPieces.Sprite(atlas, GradeColors.CardStarSprites[0], depth: depth + 5))],
        };
        return KitPieces.Node("Card", 0, 0,
        [
            card.glow = KitPieces.Sprite(atlas, "glow", size: new Vector2(210, 250), depth: depth),
            card.fill = KitPieces.Sprite(atlas, CardAtlas.CardSlot(0), depth: depth + 1),
            card.signature = KitPieces.Sprite(atlas, CardAtlas.SignatureSlot(0), 7, -33, size: new Vector2(59), depth: depth + 2),
            card.tier = KitPieces.Sprite(atlas, CardAtlas.FrameSlot(0), size: frameSize, depth: depth + 3),
            card.tierEmpty = KitPieces.Sprite(atlas, "empty", depth: depth + 3),
            card.tierLiveTheme = KitPieces.Sprite(atlas, "live", depth: depth + 3),
            card.starBase = KitPieces.Sprite(atlas, "pill", 0, StarHeight, depth: depth + 4).Tinted(Palette.Night.WithAlpha(0.8f)),
            card.starCount = RoadPieces.Number(atlas, "small-", 2, UINumber.PivotType.Center, depth + 5).PlacedAt(8, StarHeight),
            .. card.stars,
        ]).Add(card);
    }

    /// <param name="card">Null for a member without a card.</param>
    public void Refresh(IngameRenderer renderer, int cardNumber, IngameCard? card)
    {
        CardType type = card?.cardType ?? CardType.None;
        bool isRoyal = card?.Grade >= (int)CardGrade.R;
        Show(fill, true, renderer.CardAtlasSprites[cardNumber]);
        Show(tier, type == CardType.Card, renderer.TierAtlasSprites[cardNumber]);
        Show(signature, card is { cardType: CardType.LiveTheme, isSignature: true }, renderer.SignatureAtlasSprites[cardNumber]);
        tierEmpty.Object.Active = type == CardType.None;
        tierLiveTheme.Object.Active = type == CardType.LiveTheme;
        glow.Object.Active = type != CardType.None && isRoyal;

        int shown = type != CardType.Card ? 0 : isRoyal ? 1 : Math.Min(card!.Level, MostStars);
        (starBase.Object.Active, starCount.Object.Active) = (shown > 0, shown > 0 && isRoyal);
        starCount.Value = (uint)Math.Max(0, card?.Level ?? 0);
        for (int i = 0; i < stars.Length; i++)
        {
            stars[i].Object.Active = i < shown;
            if (i < shown)
                stars[i].PlacedAt(isRoyal ? -13 : (i - (shown - 1) / 2f) * StarPitch, StarHeight).spriteName =
                    GradeColors.CardStarSprites[card!.Grade];
        }

        // A deck may have more cards than the atlas has slots.
        static void Show(UISprite part, bool isShown, UIAtlas.Sprite? slot)
        {
            part.Object.Active = isShown && slot != null;
            if (slot != null)
                part.sprite = slot;
        }
    }
}
