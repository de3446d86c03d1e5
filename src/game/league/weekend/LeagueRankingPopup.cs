using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>The group as the week has left it. First place gets a fanfare, and five seconds to enjoy it.</summary>
public sealed class LeagueRankingPopup : Popup
{
    const float Height = 372, StageWidth = 320, FirstPlaceHold = 5;

    public new sealed class Params : Popup.Params
    {
        public int trophyIndex;
        public string className = "";

        /// <summary>From 0; -1 when the player has no place.</summary>
        public int myRank;

        /// <summary>So many places go up, and so many down.</summary>
        public int promote, degrade;

        public List<RankingItem.Params> itemParams = [];
    }

    static readonly Clip crowning = new Clip("Crown", 1.2f).Lands("Laurel", 0.6f);

    public LeagueClassView leagueClass = null!;
    public FilledList items = null!;
    public SceneObject rankedTopEffect = null!;
    public Label place = null!;

    [ModuleInitializer]
    internal static void Register() =>
        LeaguePieces.AddPopup<LeagueRankingPopup>("Custom/Popup_League_Ranking", PopupWidth.Large, static (frame, popup) =>
        {
            popup.leagueClass = LeaguePieces.Trophy(172, Palette.Paper).MiddleAt(0.5f, 1, 0, -116);
            popup.place = Text.Number(size: 46, color: Palette.Marigold, align: TextAlign.Center).Named("Place").Sized(200, 60)
                .MiddleAt(0.5f, 0, 0, 68);
            popup.rankedTopEffect = Box("First",
                Spotlight.Light(170).MiddleAt(0.5f, 1, 0, -116), Widgets.Sparks(StageWidth, Height),
                Picture("Laurel", LeagueArt.Laurel(0, scale: 2.2f)).MiddleAt(0.5f, 0, 0, 72)).Filling();
            popup.rankedTopEffect.Plays(crowning);
            SceneObject stage = Spotlight.Stage(StageWidth, Height,
                Picture("Glow", Shapes.Glow).Sized(340, 340).MiddleAt(0.5f, 1, 0, -116), popup.rankedTopEffect, popup.leagueClass,
                popup.place);
            popup.items = WeeklyLeagueCellView.List(frame.InnerWidth - StageWidth - 20, Height).At(1, 0);
            frame.Insert(Box("Page", stage.At(0, 0.5f), popup.items).Sized(frame.InnerWidth, Height).High(Height));
            popup.WithButtons(frame, hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        leagueClass.ShowClass(p.trophyIndex, useLight: false, p.className);
        items.Show<WeeklyLeagueCellView>(p.itemParams.Count, (cell, row) =>
            cell.SetItem(
                (_, index) => p.itemParams[index], WeeklyLeagueCellView.ZoneOf(row, p.itemParams.Count, p.promote, p.degrade), null));
        items.Scroller.JumpTo(p.myRank, glides: false);

        rankedTopEffect.Active = p.myRank == 0;
        place.Text = p.myRank > 0 ? LeagueResultPopup.Ordinal(p.myRank + 1) : "";
        if (p.myRank != 0)
            return;

        BtnOkEnable = BtnXVisible = false;
        SoundFx.Play(AssetControl.SOUND_WEEKLY_LEAGUE_TOP);
        Wait.Active(FirstPlaceHold, true, _ =>
        {
            if (this.IsAlive())
                BtnOkEnable = BtnXVisible = true;
        });
    }
}
