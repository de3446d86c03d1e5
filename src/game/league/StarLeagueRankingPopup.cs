using Glimmerix.App;

namespace Glimmerix.League;

/// <summary>The player's place in last week's star league.</summary>
[Unbuilt]
public sealed class StarLeagueRankingPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public RankingItem.Params? rankingItem;
    }
}
