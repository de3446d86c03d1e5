using Glimmerix.App;

namespace Glimmerix.League;

/// <summary>Asks whether a play of the star league is worth its fee.</summary>
[Unbuilt]
public sealed class StarLeagueFeePlayPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public int PaymentCat, price;
    }
}
