using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>Announces a season that has begun.</summary>
public sealed class MusicBattleInfoPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public string startTitle = "", musicBattleText = "", seasonTitle = "";
    }

    public Label startTitle = null!, musicBattleTitle = null!, seasonTitle = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattleInfoPopup>("Custom/Popup_MusicBattle_Info", PopupWidth.Medium, static (frame, popup) =>
            (popup.musicBattleTitle, popup.seasonTitle, popup.startTitle) =
                SeasonArt.Announce(frame, popup, 34, "Battle", "Season", "Start"));

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        startTitle.Text = p.startTitle;
        musicBattleTitle.Text = p.musicBattleText;
        seasonTitle.Text = p.seasonTitle;
    }
}
