/*
 * Puts a card view, an arrow and a price side by side in a popup with a cancel button. The view
 * and the label are created with the popup, the registered template places them in the frame, and
 * OnBuild fills them from the parameters. The popup neither works out the price nor sells the
 * card; the caller supplies the one and must do the other.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>Shows a card and the price that the player would get for it.</summary>
public sealed class CardSellPopup : Popup<CardSellPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required CardLargeView.Params cardParam;
        /// <summary>
        /// Not required, so a caller that leaves it out shows a price of 0.
        /// </summary>
        public int price;
    }

    readonly CardLargeView card = CardPieces.Large(0.78f);
    readonly Label price = Text.Number(size: 34, align: TextAlign.Center).Named("Price").Sized(190, 48);

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Shown.cardParam);
        card.ShowReflection();
        price.Text = $"+{Shown.price.ToCommaSeparatedStringI()}";
    }

    /// <summary>
    /// The runtime calls this when the module loads, so no other code has to register the template.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<CardSellPopup>("Custom/Popup_Card_Sell", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        frame.Insert(Tickets.Tile("Trade", frame.InnerWidth, 292,
            popup.card.MiddleAt(0.5f, 0.5f, -132), Icon("ChevronTripleRight", Palette.InkQuiet, 48).MiddleAt(0.5f, 0.5f, 8),
            Picture("Light", Shapes.Glow).Sized(220, 220).MiddleAt(0.5f, 0.5f, 146, 24), Good("c-point", 96).MiddleAt(0.5f, 0.5f, 146, 24),
            popup.price.MiddleAt(0.5f, 0.5f, 146, -56)).High(292));
    });
}
