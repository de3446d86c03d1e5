/*
 * Fills one large card view from the caller's parameters when the popup is built, while the
 * template places that same view in a spotlight above a cancel button.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>Shows the card on which a ticket will be spent.</summary>
public sealed class SelectCardDetailPopup : Popup<SelectCardDetailPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required CardLargeView.Params card;
    }

    readonly CardLargeView card = CardPieces.Large();

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Shown.card);
        card.ShowReflection();
    }

    /// <summary>
    /// Runs when the module is loaded, so the template is registered before other code here can ask
    /// for the popup.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<SelectCardDetailPopup>(
        "Custom/Popup_SelectCard_Detail", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithButtons(frame, hasCancel: true);
        frame.Insert(Spotlight.Stage(frame.InnerWidth, 372, Spotlight.Light(240), popup.card));
    });
}
