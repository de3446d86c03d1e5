using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>Shows the player's place in last week's star league.</summary>
public sealed class StarLeagueRankingPopup : Popup<StarLeagueRankingPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public RankingItem.Params? itemParams;
    }

    public RankingItem rankingItem = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<StarLeagueRankingPopup>("Custom/Popup_StarLeague_Ranking", PopupWidth.Medium, static (frame, popup) =>
        {
            popup.rankingItem = LeaguePieces.Row(frame.InnerWidth - 32).At(0.5f, 0, 0, 20);
            frame.Insert(Spotlight.Stage(frame.InnerWidth, 260,
                Spotlight.Light(132).MiddleAt(0.5f, 1, 0, -96), LeaguePieces.Star(132).MiddleAt(0.5f, 1, 0, -96), popup.rankingItem));
            popup.WithButtons(frame, hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        rankingItem.Refresh(Shown.itemParams);
    }
}
