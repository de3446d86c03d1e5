using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>The arena as its week has left it: the first three, and those around the player.</summary>
public sealed class ArenaRankingPopup : FinalRankingPopup
{
    const int MostRows = ArenaControl.Reward.TopPlaces + 20;

    public new sealed class Params : Popup.Params
    {
        public ArenaWeeklyClass arenaType;

        /// <summary>The player's place from 0, and their row; -1 when they have none.</summary>
        public int myRank, slotIndex;

        public List<RankingItem.Params> rankingItemParams = [];
    }

    public ArenaClassView leagueClass = null!;

    [ModuleInitializer]
    internal static void Register() =>
        LeaguePieces.AddPopup<ArenaRankingPopup>("Custom/Popup_Arena_League_Ranking", PopupWidth.Large, static (frame, popup) =>
            popup.Lay(frame, popup.leagueClass = ArenaClassView.Build(TrophySize)));

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        leagueClass.SetTrophy(p.arenaType);
        foreach (RankingItem.Params top in p.rankingItemParams.Take(ArenaControl.Reward.TopPlaces))
            top.type = top.type == RankingItem.TYPE.My ? top.type : RankingItem.TYPE.Promote;
        ShowRanking([.. p.rankingItemParams.Take(MostRows)], ArenaControl.Reward.TopPlaces, 0, p.myRank, p.slotIndex);
    }
}
