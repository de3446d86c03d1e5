/*
 * Shows three finished texts, which the opener has already put into words; OnBuild only copies
 * them into the labels that Register has created.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>The player's place in a season that is over.</summary>
public sealed class MusicBattleResultPopup : Popup<MusicBattleResultPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public string endTitle = "", rank = "", rate = "";
    }

    public Label endTitle = null!, rank = null!, rate = null!;

    /// <summary>
    /// The runtime calls this before other code of the assembly is used, so the template exists
    /// before the popup is first opened.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattleResultPopup>("Custom/Popup_MusicBattle_Result", PopupWidth.Medium, static (frame, popup) =>
            (popup.endTitle, popup.rank, popup.rate) = SeasonArt.Announce(frame, popup, 46, "Season", "Rank", "Rate"));

    protected override void OnBuild()
    {
        base.OnBuild();
        endTitle.Text = Shown.endTitle;
        rank.Text = Shown.rank;
        rate.Text = Shown.rate;
    }
}
