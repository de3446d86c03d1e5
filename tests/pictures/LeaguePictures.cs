/*
 * Adds the roads that lead through the leagues' popups, from rewards to the end of a week. The
 * name given to Pictures.Add belongs to the screen on which the road ends, while See and Shot take
 * further pictures under their own names on the way. See leaves its popup open for the next touch,
 * and Shot closes it with OK. WeekEnd wraps the two roads that differ only in how they answer the
 * popups between the final ranking and the result.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>The weekly league, the star league and the world records.</summary>
static class LeaguePictures
{
    /// <summary>
    /// Runs as the module loads, so the names are known before the program picks its pictures. Here
    /// the roads are only stored, and a name that is registered twice throws.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("league-rewards-tier", static game =>
        {
            game.Touch("BtnLeague");
            See<LeaguePopup>(game, "league");
            game.Touch("BtnReward");
            See<LeagueRewardInfoPopup>(game, "league-rewards");
            game.Touch("TabSilver");
        });
        // The three shots answer the ranking, the offer and the ticket with OK, which leads to the
        // result that WeekEnd waits for.
        Pictures.Add("league-promoted", WeekEnd(static game =>
        {
            Shot<LeagueRankingPopup>(game, "league-final-first");
            Shot<LeagueJumpUpPopup>(game, "league-jump-offer");
            Shot<LeagueJumpUpUsePopup>(game, "league-jump-ticket");
        }), static call =>
        {
            LeagueScores.Enter(call, 101, 30_000_000, null);
            LeagueSeat.Take(call, (int)LeagueWeeklyClass.CLASS_P2);
        });
        Pictures.Add("league-demoted", WeekEnd(static game =>
        {
            Shot<LeagueRankingPopup>(game, "league-final");
            // The offer is turned down with BtnX and gets no picture here. It has to be closed,
            // because WeekEnd waits for the result next.
            game.WaitForPopup<LeagueJumpUpPopup>();
            game.Touch("BtnX");
        }), static call => LeagueSeat.Take(call, (int)LeagueWeeklyClass.CLASS_P1));
        Pictures.Add("league-gift", static game =>
        {
            game.ComeBackAfter(TimeSpan.FromDays(3));
            game.ReachPopup<TakeHeadphonePopup>();
        });
        Pictures.Add("league-passed", static game =>
        {
            game.StartSong(201, Difficult.HARD);
            game.PlaySong();
            Shot<NewRecordPopup>(game, "league-new-record");
            Shot<LeagueLeaderCardPopup>(game, "league-leader-card");
            game.TakeRewards();
            game.Touch("BtnLobby");
            Shot<LeagueRankingReversalPopup>(game, "league-overtaking");
            game.WaitForPopup<GiveHeadphonePopup>();
        });

        Pictures.Add("star-league-page", static game =>
        {
            LeagueAssist.Open(LeaguePopup.TYPE.GlimmerixLeague, null);
            game.WaitForPopup<LeaguePopup>();
        });
        Pictures.Add("star-league-rewards", static game => game.Touch("BtnStarRewardInfo"));
        Pictures.Add("star-league-last-week", static game =>
        {
            game.ComeBackAfter(TimeSpan.FromDays(5));
            game.ReachPopup<StarLeagueRankingPopup>();
        });
        Pictures.Add("star-league-fee", static game =>
        {
            game.OpenStarLeague();
            game.Touch("BtnChange");
            See<ChangeMusicPopup>(game, "star-league-change");
            game.Touch("BtnDraw");
            // The popup is of the same type before and after the draw, so waiting for the type
            // alone wouldn't wait for the new song.
            game.Settle();
            Shot<ChangeMusicPopup>(game, "star-league-changed");
            game.Touch("BtnStart");
            game.WaitForPopup<StarLeagueFeePlayPopup>();
        }, static call => StarDays.Save(call, StarDays.Today(call) with { Plays = 2, Score = 912_480 }));
    }

    /// <summary>From Monday's first popup up to the new class.</summary>
    static Action<GameRun> WeekEnd(Action<GameRun> answers) => game =>
    {
        game.ComeBackAfter(TimeSpan.FromDays(5));
        game.ReachPopup<LeagueRankingPopup>();
        // The answers begin with the ranking in front and must close what comes before the result,
        // or the wait below fails.
        answers(game);
        game.WaitForPopup<LeagueResultPopup>();
        game.Wait(2);
    };

    /// <summary>
    /// Waits until OK can be pressed, or is hidden, since a popup without that button would
    /// otherwise be waited for in vain. When the road is walked again for a key, OnTheWay throws at
    /// the picture in question, and the rest of the road is left out.
    /// </summary>
    static void See<T>(GameRun game, string name) where T : Popup
    {
        T popup = game.WaitForPopup<T>();
        game.Step(2);
        game.WaitUntil(() => popup.BtnOkEnable || !popup.BtnOkVisible, "the end of its show");
        game.Settle();
        Pictures.OnTheWay(name);
    }

    static void Shot<T>(GameRun game, string name) where T : Popup
    {
        See<T>(game, name);
        game.Touch("BtnOk");
    }
}
