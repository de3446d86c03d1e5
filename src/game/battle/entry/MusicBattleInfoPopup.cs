/*
 * Announces a season with SeasonArt's poster of three text lines. Register adds the template when
 * the module loads, and its builder hands the created labels to the popup. OnBuild then copies the
 * texts from Shown into them.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>Announces a season that has begun.</summary>
public sealed class MusicBattleInfoPopup : Popup<MusicBattleInfoPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public string startTitle = "", musicBattleText = "", seasonTitle = "";
    }

    public Label startTitle = null!, musicBattleTitle = null!, seasonTitle = null!;

    /// <summary>
    /// Announce returns its labels from top to bottom, so musicBattleTitle is the upper line,
    /// seasonTitle the large middle one at size 34, and startTitle the lowest.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattleInfoPopup>("Custom/Popup_MusicBattle_Info", PopupWidth.Medium, static (frame, popup) =>
            (popup.musicBattleTitle, popup.seasonTitle, popup.startTitle) =
                SeasonArt.Announce(frame, popup, 34, "Battle", "Season", "Start"));

    protected override void OnBuild()
    {
        base.OnBuild();
        startTitle.Text = Shown.startTitle;
        musicBattleTitle.Text = Shown.musicBattleText;
        seasonTitle.Text = Shown.seasonTitle;
    }
}
