using Glimmerix.App;

namespace Glimmerix.LiveThemes;

/// <summary>Shows a live-theme card that the player has just got.</summary>
[Unbuilt]
public sealed class LiveThemeCardGetPopup : Popup
{
    public const string Template = "Custom/Popup_LiveThemeCard_Get";

    public new sealed class Params : Popup.Params
    {
        public required LiveThemeCardLargeView.Params cardParam;
    }
}
