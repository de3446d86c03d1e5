using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>The player's place in a season that is over.</summary>
public sealed class MusicBattleResultPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public string endTitle = "", rank = "", rate = "";
    }

    public Label endTitle = null!, rank = null!, rate = null!;

    [ModuleInitializer]
    internal static void Register() =>
        LeaguePieces.AddPopup<MusicBattleResultPopup>("Custom/Popup_MusicBattle_Result", PopupWidth.Medium, static (frame, popup) =>
        {
            popup.endTitle = Text.Button(color: Palette.Paper, align: TextAlign.Left).Named("Season");
            popup.rank = Text.Header(color: Palette.Marigold, align: TextAlign.Left).Named("Rank");
            popup.rank.Style = popup.rank.Style with { Size = 46, Weight = 900 };
            popup.rate = Text.Row(color: Palette.PaperQuiet).Named("Rate");
            frame.InsertFirst(SeasonArt.Poster(frame.InnerWidth, 216, popup.endTitle, popup.rank, popup.rate));
            popup.messageText = [frame.AddMessage()];
            popup.WithButtons(frame, hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        (endTitle.Text, rank.Text, rate.Text) = (p.endTitle, p.rank, p.rate);
    }
}
