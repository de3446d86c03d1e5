/*
 * Adds three picture scripts that show the arena's popups and its league page with staged
 * rankings. A script first prepares the arena through StagedArena, because the popups and the page
 * take their rows from ArenaControl or from a ranking passed in. It then touches its way from
 * screen to screen. See takes a named picture on the way, while the last screen of a script gets
 * no such call and is simply left standing.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.League;
using Glimmerix.Storage;
using Glimmerix.Util;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Storage.LocaleControl;

namespace Glimmerix.Tests;

/// <summary>The arena has no road, so all of it is staged.</summary>
static class ArenaPictures
{
    /// <summary>
    /// The runtime calls this once when the assembly's module loads, so no test has to. The static
    /// lambdas capture nothing, so a script gets all it needs from game and from static state.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("arena-help-text", static game =>
        {
            StagedArena.Open();
            new ArenaJoinAssist(null).OpenArenaJoinPopup();
            See<ArenaJoinPopup>(game, "arena-join");
            game.Touch("BtnHelp");
            See<ArenaHelpPopup>(game, "arena-help");
            game.Touch("TabReward");
        });
        Pictures.Add("arena-choice", static game =>
        {
            StagedArena.Open();
            ArenaRewardAssist.OpenRankingPopup(StagedArena.FinalRanking(own: 5, myRank: 41), null);
            See<ArenaRankingPopup>(game, "arena-final");
            game.Touch("BtnOk");

            // The week has to be set before the popup's parameters are built, as both rows are
            // read from ArenaControl right there. Index 5 is the sixth entry, so the staged list
            // needs at least six.
            StagedArena.SetWeek(own: 4, myRank: 17);
            ViewControl.OpenPopup<ArenaRankingReversalPopup>(new ArenaRankingReversalPopup.Params
            {
                title = GetString(ARENA_RANKING_REVERSAL_TITLE), detail = GetString(ARENA_RANKING_REVERSAL_DETAIL),
                btnOkText = GetString(COMMON_OK),
                highItemParams = Row(ArenaControl.MyRanking), lowItemParams = Row(ArenaControl.AllRankingList[5]),
            });
            See<ArenaRankingReversalPopup>(game, "arena-overtaking");
            game.Touch("BtnOk");

            // The ready texts come in the general parameter type, so they're copied into the one
            // this popup takes, which adds the two button names.
            Popup.Params texts = ViewControl.MakeSimplePopupParam(PopupCodes.ARENA_MUSIC_SELECT_POPUP);
            ViewControl.OpenPopup<ArenaSelectMusicPopup>(new ArenaSelectMusicPopup.Params
            {
                title = texts.title, message = texts.message, btnOkText = texts.btnOkText,
                buttonNames = [GetString(LEAGUE_INFO_ARENA), GetString(LEAGUE_INFO_WEEKLY)],
            });
            game.Touch("ArenaSelect");
        });
        Pictures.Add("arena-page", static game =>
        {
            ArenaView page = StagedArena.ShowPage(game);
            StagedArena.Open();
            StagedArena.SetWeek(own: 2, myRank: 17);
            // Rank counts from zero and is shown from one: 16 appears as 17.
            ArenaRanking own = ArenaControl.MyRanking!;
            var p = new ArenaView.Params
            {
                infoMessage = GetString(ARENA_LEAGUE_ARENAINFO_DETAIL), noRankingMessage = GetString(ARENA_LEAGUE_ARENAINFO_DETAIL_2),
                infoBtnText = GetString(ARENA_LEAGUE_INFO), btnOKText = GetString(ARENA_LEAGUE_JOIN), isArenaJoin = true,
                myRankHeader = GetString(ARENA_LEAGUE_RANKING), myRank = $"{own.Rank + 1}", micHeader = GetString(ARENA_LEAGUE_MIC),
                micReceive = GetString(ARENA_LEAGUE_MIC_PRESENT), micGiftBtnText = GetString(ARENA_LEAGUE_RECEIVE),
                totalScoreHeader = GetString(ARENA_LEAGUE_TOTAL_SCORE), totalScore = own.Score.ToCommaSeparatedStringI(),
                rewardInfoBtnText = GetString(WEEKLY_LEAGUE_REWARD_INFO), arenaRankingHeader = GetString(ARENA_RANKING),
                leagueEndTime = ArenaControl.EndTime, Impossible_micRefreshTime = ArenaControl.EndTime,
                ranking1stParam = Row(ArenaControl.RankingFirst), recordParam = LeagueRecordView.Params.Of(own, slots: 8),
                count = ArenaControl.RankingList.Length,
                rankingListViewRefreshHandler = static (_, row) => Row(ArenaControl.GetRanking(row)),
            };
            p.recordParam.header = GetString(ARENA_LEAGUE_TOP_8);
            page.Refresh(p);
            See<LeaguePopup>(game, "arena-invitation");
            // The same parameters are used again, so the second Refresh differs from the first in
            // this flag alone.
            p.isArenaMyEnterState = true;
            page.Refresh(p);
        });
    }

    /// <summary>
    /// An entry is required despite the nullable type: IsMe is read before the call is made, so
    /// null throws here.
    /// </summary>
    static RankingItem.Params Row(ArenaRanking? entry) => ViewControl.GetArenaRankingItemViewData(
        entry, RankingItem.PLACE.LOBBY_RANK_ARENA, entry!.IsMe ? RankingItem.TYPE.My : RankingItem.TYPE.None, shared: null,
        is1stEffect: true, sizeRefresh: false);

    static void See<T>(GameRun game, string name) where T : Popup
    {
        game.WaitForPopup<T>();
        game.Wait(1.6);
        Pictures.AtRest(game, name);
    }
}
