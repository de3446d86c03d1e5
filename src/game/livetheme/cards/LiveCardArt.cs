using System.Numerics;
using Glimmerix.CardBooks;
using static System.FormattableString;

namespace Glimmerix.LiveThemes;

/// <summary>The parts of live-theme cards that the game draws itself, and their places, measured from the card's middle.</summary>
static class LiveCardArt
{
    /// <summary>The drawings are made in this many times the card's size, since it is shown enlarged.</summary>
    public const float Sharpness = 2;

    /// <summary>How far the drawings reach beyond the card.</summary>
    const float Margin = 14;

    public static readonly Vector2 NameSize = new(120, 28), NamePlace = new(-35, -128);
    public static readonly Vector2 SignatureSize = new(126), SignaturePlace = new(44, -78);

    public static Sprite Frame { get; } = Paint("live-frame", CardPieces.LargeSize);
    public static Sprite Place { get; } = Paint("live-place", CardPieces.LargeSize);
    public static Sprite Plate { get; } = Paint("live-plate", CardPieces.LargeSize);
    public static Sprite Back { get; } = Paint("live-back", CardPieces.LargeSize);
    public static Sprite SmallFrame { get; } = Paint("live-frame-small", CardPieces.SmallSize);
    public static Sprite SmallPlace { get; } = Paint("live-place-small", CardPieces.SmallSize);

    /// <summary>The ground under a card's picture, which is visible while there is none.</summary>
    public static Sprite Ground { get; } = Paint("live-ground", CardPieces.LargeSize);

    /// <summary>The size of a drawing on a card of this size.</summary>
    public static Vector2 Around(Vector2 card) => card + new Vector2(2 * Margin);

    static Sprite Paint(string drawing, Vector2 card) => VectorArt.Paint(
        Invariant($"""<use href="#{drawing}" transform="scale({Sharpness}) translate({Margin} {Margin})"/>"""),
        Around(card).X * Sharpness, Around(card).Y * Sharpness);
}
