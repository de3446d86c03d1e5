using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>Shows the card on which a ticket will be spent.</summary>
public sealed class SelectCardDetailPopup : Popup
{
    public const string Template = "Custom/Popup_SelectCard_Detail";

    public new sealed class Params : Popup.Params
    {
        public required CardLargeView.Params card;
    }

    readonly CardLargeView card = CardPieces.Large();

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(((Params)paramBuffer!).card);
        card.ShowReflection();
    }

    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/" + Template, static () =>
    {
        var frame = new PopupFrame("Popup_SelectCard_Detail", PopupWidth.Medium);
        SelectCardDetailPopup popup = frame.Serve(new SelectCardDetailPopup()).WithButtons(frame, hasCancel: true);
        return frame.Insert(Spotlight.Stage(frame.InnerWidth, 372, Spotlight.Light(240), popup.card)).Root;
    });
}
