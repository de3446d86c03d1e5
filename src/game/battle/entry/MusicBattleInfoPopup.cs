using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>The poster of a season that has begun.</summary>
public sealed class MusicBattleInfoPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public string startTitle = "", musicBattleText = "", seasonTitle = "";
    }

    public Label startTitle = null!, musicBattleTitle = null!, seasonTitle = null!;

    [ModuleInitializer]
    internal static void Register() =>
        LeaguePieces.AddPopup<MusicBattleInfoPopup>("Custom/Popup_MusicBattle_Info", PopupWidth.Medium, static (frame, popup) =>
        {
            popup.musicBattleTitle = Text.Button(color: Palette.Paper, align: TextAlign.Left).Named("Battle");
            popup.seasonTitle = Text.Header(color: Palette.Marigold, align: TextAlign.Left).Named("Season");
            popup.seasonTitle.Style = popup.seasonTitle.Style with { Size = 34, Weight = 900 };
            popup.startTitle = Text.Row(color: Palette.PaperQuiet).Named("Start");
            frame.InsertFirst(SeasonArt.Poster(frame.InnerWidth, 216, popup.musicBattleTitle, popup.seasonTitle, popup.startTitle));
            popup.messageText = [frame.AddMessage()];
            popup.WithButtons(frame, hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        (startTitle.Text, musicBattleTitle.Text, seasonTitle.Text) = (p.startTitle, p.musicBattleText, p.seasonTitle);
    }
}
