/*
 * Shows either a card or an empty ticket with a plus in one slot. Build makes both at the same
 * place and size, and each Refresh sets all parts anew from its Params, so nothing is left over
 * from the previous card.
 */
using Glimmerix.CardBooks;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>A slot for one card that is to be spent.</summary>
public sealed class InvenMaterialView(CardSmallView card, Image empty, SceneObject enabledMark, FlowTitle artistName) : View
{
    /// <param name="isEnabled">Whether the slot can take a card.</param>
    /// <param name="cardParams">Null while the slot is empty.</param>
    public sealed record Params(bool isEnabled, CardSmallView.Params? cardParams = null, string? artistName = null);

    public void Refresh(Params p)
    {
        card.Object.Active = p.cardParams != null;
        empty.Object.Active = p.cardParams == null;
        enabledMark.Active = p.isEnabled;
        card.Refresh(p.cardParams);
        // A slot that can't take a card loses its plus and fades to 35%.
        empty.Color = Palette.PaperEmpty.WithAlpha(p.isEnabled ? 1 : 0.35f);
        artistName.SetText(p.artistName ?? "");
    }

    internal static InvenMaterialView Build(float width)
    {
        // Scales the card to leave 12 of the width free, so a width of 112 gives it 100, but never
        // beyond 0.88.
        CardSmallView card = CardPieces.Small(Math.Min(0.88f, (width - 12) / CardPieces.SmallSize.X)).At(0.5f, 1, 0, -2);
        SceneObject plus = Icon("i-plus", Palette.InkQuiet, 28);
        Image empty = Shape("Empty", Shapes.Ticket(Bite.Small), Palette.PaperEmpty)
            .Sized(card.Object.Rect!.Size.X, card.Object.Rect.Size.Y).At(0.5f, 1, 0, -2);
        FlowTitle name = Widgets.Title(width - 4, 18, Text.Caption(align: TextAlign.Center)).At(0.5f, 0);
        return Box("Slot", empty.Object.With(plus), card, name).Sized(width, 138).Add(new InvenMaterialView(card, empty, plus, name));
    }
}
