using System.Numerics;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.IngameView;

namespace Glimmerix.Play;

/// <summary>One member's card, shown from the slots of the cards' atlas.</summary>
public sealed class IngameCardObject : NView
{
    /// <summary>How many depths a card takes.</summary>
    public const int Depths = 6;

    const int MostStars = 5;
    const float StarPitch = 13.5f, StarHeight = -47;

    /// <summary>A frame's picture has a margin around its card.</summary>
    static readonly Vector2 frameSize = new(96, 131);

    UISprite Fill = null!, Tier = null!, TierEmpty = null!, TierLiveTheme = null!, Signature = null!, StarBase = null!, Glow = null!;
    UISprite[] Stars = [];

    /// <summary>A card of grade R has too many levels for a row of stars.</summary>
    UINumber StarCount = null!;

    public static IngameCardObject Build(UIAtlas atlas, int depth)
    {
        var card = new IngameCardObject
        {
            Stars = [.. Enumerable.Range(0, MostStars)
                .Select(_ => KitPieces.Sprite(atlas, GradeColors.CardStarSprites[0], depth: depth + 5))],
        };
        return KitPieces.Node("Card", 0, 0,
        [
            card.Glow = KitPieces.Sprite(atlas, "glow", size: new Vector2(210, 250), depth: depth),
            card.Fill = KitPieces.Sprite(atlas, CardAtlas.CardSlot(0), depth: depth + 1),
            card.Signature = KitPieces.Sprite(atlas, CardAtlas.SignatureSlot(0), 7, -33, size: new Vector2(59), depth: depth + 2),
            card.Tier = KitPieces.Sprite(atlas, CardAtlas.FrameSlot(0), size: frameSize, depth: depth + 3),
            card.TierEmpty = KitPieces.Sprite(atlas, "empty", depth: depth + 3),
            card.TierLiveTheme = KitPieces.Sprite(atlas, "live", depth: depth + 3),
            card.StarBase = KitPieces.Sprite(atlas, "pill", 0, StarHeight, depth: depth + 4).Tinted(Palette.Night.WithAlpha(0.8f)),
            card.StarCount = RoadPieces.Number(atlas, "small-", 2, UINumber.PivotType.Center, depth + 5).PlacedAt(8, StarHeight),
            .. card.Stars,
        ]).Add(card);
    }

    /// <param name="card">None for a member without one.</param>
    public void Refresh(IngameRenderer renderer, int cardNumber, IngameCard? card)
    {
        CardType type = card?.cardType ?? CardType.None;
        bool isRoyal = card?.Grade >= (int)CardGrade.R;
        Show(Fill, true, renderer.CardAtlasSprites[cardNumber]);
        Show(Tier, type == CardType.Card, renderer.TierAtlasSprites[cardNumber]);
        Show(Signature, card is { cardType: CardType.LiveTheme, isSignature: true }, renderer.SignatureAtlasSprites[cardNumber]);
        (TierEmpty.Object.Active, TierLiveTheme.Object.Active) = (type == CardType.None, type == CardType.LiveTheme);
        Glow.Object.Active = type != CardType.None && isRoyal;

        int stars = type != CardType.Card ? 0 : isRoyal ? 1 : Math.Min(card!.Level, MostStars);
        (StarBase.Object.Active, StarCount.Object.Active) = (stars > 0, stars > 0 && isRoyal);
        StarCount.Value = (uint)Math.Max(0, card?.Level ?? 0);
        for (int i = 0; i < Stars.Length; i++)
        {
            Stars[i].Object.Active = i < stars;
            if (i < stars)
                Stars[i].PlacedAt(isRoyal ? -13 : (i - (stars - 1) / 2f) * StarPitch, StarHeight).spriteName =
                    GradeColors.CardStarSprites[card!.Grade];
        }

        // A deck may be larger than the atlas has slots for.
        static void Show(UISprite part, bool isShown, UIAtlas.Sprite? slot)
        {
            part.Object.Active = isShown && slot != null;
            if (slot != null)
                part.sprite = slot;
        }
    }
}
