using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The group's final ranking of the week.</summary>
public sealed class LeagueRankingPopup : FinalRankingPopup<LeagueRankingPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public int trophyIndex;
        public string className = "";

        /// <summary>From 0; -1 when the player has no place.</summary>
        public int myRank;

        /// <summary>How many places go up, and how many go down.</summary>
        public int promote, degrade;

        public List<RankingItem.Params> itemParams = [];
    }

    public LeagueClassView leagueClass = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeagueRankingPopup>("Custom/Popup_League_Ranking", PopupWidth.Large, static (frame, popup) =>
            popup.Lay(frame, popup.leagueClass = LeaguePieces.Trophy(TrophySize, Palette.Paper)));

    protected override void OnBuild()
    {
        base.OnBuild();
        leagueClass.ShowClass(Shown.trophyIndex, useLight: false, Shown.className);
        ShowRanking(Shown.itemParams, Shown.promote, Shown.degrade, Shown.myRank, Shown.myRank);
    }
}
