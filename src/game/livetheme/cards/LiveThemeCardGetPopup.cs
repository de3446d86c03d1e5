/*
 * Shows the large card in a popup that may have to wait for a video. Register adds the template
 * when the module loads. OnBuild decides from the video path whether to wait, and starts the card;
 * OnAppear then hides the popup or lands the card. While it waits, the card's callback leads to
 * Reveal, which shows the popup.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>Shows a new live-theme card. If it has a video, the popup appears when that plays, and ends the busy overlay.</summary>
public sealed class LiveThemeCardGetPopup : Popup<LiveThemeCardGetPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required LiveThemeCardLargeView.Params cardParam;
    }

    static readonly Clip lands = new Clip("Lands", 0.5f).Lands("");

    readonly LiveThemeCardLargeView card = LiveThemeCardLargeView.Make(1.06f);
    bool isWaiting;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<LiveThemeCardGetPopup>(
        "Custom/Popup_LiveThemeCard_Get", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithButtons(frame, hasCancel: false);
        popup.card.Object.Plays(lands, atOnce: false);
        frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, 384, Spotlight.Light(230), popup.card));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        BtnOkVisible = true;
        LiveThemeCardLargeView.Params shown = Shown.cardParam;
        // Has to be set before Refresh, which calls Reveal at once if the named file doesn't
        // exist. OnAppear then finds the waiting over and doesn't hide the popup.
        isWaiting = shown.backgroundViedeoPath.Length > 0;
        card.Refresh(shown, Reveal);
    }

    protected override void OnAppear()
    {
        if (isWaiting)
            HidePopupBase();
        else
            Land();
    }

    void Reveal()
    {
        // The card can call back again, so only the first call while waiting may show the popup
        // and complete the indicator.
        if (!isWaiting)
            return;

        isWaiting = false;
        ShowPopupBase();
        Land();
        LoadingIndicator.Complete();
    }

    void Land() => card.Get<ClipPlayer>().ForcePlay(rewind: true);
}
