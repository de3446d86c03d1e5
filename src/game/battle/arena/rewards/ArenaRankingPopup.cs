using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>The final ranking of an arena week: the first three places, and those around the player.</summary>
public sealed class ArenaRankingPopup : FinalRankingPopup<ArenaRankingPopup.Params>
{
    const int MostRows = ArenaControl.Reward.TopPlaces + 20;

    public new sealed class Params : Popup.Params
    {
        public ArenaWeeklyClass arenaType;

        /// <summary>The player's place, counted from 0, and the row in the list. Both are -1 for a player without a place.</summary>
        public int myRank, slotIndex;

        public List<RankingItem.Params> rankingItemParams = [];
    }

    public ArenaClassView leagueClass = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<ArenaRankingPopup>("Custom/Popup_Arena_League_Ranking", PopupWidth.Large, static (frame, popup) =>
            popup.Lay(frame, popup.leagueClass = ArenaClassView.Build(TrophySize)));

    protected override void OnBuild()
    {
        base.OnBuild();
        leagueClass.SetTrophy(Shown.arenaType);
        foreach (RankingItem.Params top in Shown.rankingItemParams.Take(ArenaControl.Reward.TopPlaces))
            top.type = top.type == RankingItem.TYPE.My ? top.type : RankingItem.TYPE.Promote;
        ShowRanking([.. Shown.rankingItemParams.Take(MostRows)], ArenaControl.Reward.TopPlaces, 0, Shown.myRank, Shown.slotIndex);
    }
}
