/*
 * Adds picture scripts for the battle season's popups and for the result of a battle. The season
 * scripts open the season, change its hours or let time pass; the verdict scripts feed two made-up
 * results to OpenBattleResult, the player's own first. See takes a picture of a popup at rest, and
 * Pictures.OnTheWay takes one between the steps. Verdict is the short way for results that need no
 * pictures before the last screen.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>What stands around a battle: the season, and the result.</summary>
static class BattleSeasonPictures
{
    /// <summary>
    /// Both results have 266 notes. This one's score is lower than Loud's, but with the bonus it
    /// comes to 1,238,320 + 25,010 = 1,263,330, which beats 1,251,700. So it's ahead only through
    /// its bonus, and a change to any of the three numbers can turn the verdicts below.
    /// </summary>
    static PVPResultInfo Clean => new() { sperfect = 231, perfect = 28, good = 4, miss = 3, score = 1_238_320, bonusScore = 25_010 };
    static PVPResultInfo Loud => new() { sperfect = 164, perfect = 71, good = 19, miss = 12, score = 1_251_700 };

    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("season-download", static game =>
        {
            game.OpenBattleSeason();
            Pictures.OnTheWay("season");
            game.Touch("BtnReward");
            See<MusicBattleRewardPopup>(game, "season-rewards");
            game.Touch("BtnX");
            game.Touch("BtnMusicList");
            game.Scroll("Places", 27);
            See<MusicBattlePopup>(game, "season-songs");
            game.Touch("BtnStart");
            game.WaitForPopup<MusicBattleDownloadPopup>();
            game.Wait(0.5);
        });
        Pictures.Add("season-help", static game =>
        {
            // Without the key, the help counts as not yet seen, so it opens after the touch on the
            // battle button.
            Engine.Preferences.DeleteKey(Settings.HelpAssist.SeenKey(Settings.HelpControl.STATE.MusicBattle));
            game.Touch("BtnBattle");
            game.WaitForPopup<Settings.FullHelpPopup>();
        });
        Pictures.Add("season-closed-hours", static game =>
        {
            // The row is changed in place, and that has to happen before the season opens. The
            // third window runs over midnight: it starts at 22:00 and ends at 02:00, so its end is
            // smaller than its start.
            MusicBattleSeasonData row = MusicBattleSeasonControl.Find(MusicBattleControl.CurrentSeasonCode)!.model;
            row.playableTimeStart01 = "08:00:00";
            row.playableTimeStart02 = "18:00:00";
            row.playableTimeStart03 = "22:00:00";
            row.playableTimeEnd01 = "10:00:00";
            row.playableTimeEnd02 = "20:00:00";
            row.playableTimeEnd03 = "02:00:00";
            game.OpenBattleSeason();
        }, static call => Dapper.SqlMapper.Execute(call.Database, "DELETE FROM battleRecords"));
        Pictures.Add("season-new", static game =>
        {
            game.ComeBackAfter(TimeSpan.FromDays(28));
            game.ReachPopup<MusicBattleResultPopup>();
            See<MusicBattleResultPopup>(game, "season-over");
            game.Touch("BtnOk");
            game.WaitForPopup<MusicBattleInfoPopup>();
            game.Wait(1);
        });
        Pictures.Add("verdict-overtaking", static game =>
        {
            game.OpenBattleResult(Clean, Loud);
            game.Touch("BtnSkipA");
            game.WaitForBattleResult(MusicBattleResultScene.STATE.TopHighlightAnim);
            game.Wait(0.7);
            Pictures.OnTheWay("verdict-counting");
            See<MusicBattleJudgmentPopup>(game, "verdict-win");
            game.PassBattleResult();
            Pictures.AtRest(game, "verdict-hits");
            game.Touch("BtnSkillScore");
            Pictures.AtRest(game, "verdict-skill");
            game.Touch("BtnLobby");
            game.WaitForPopup<MusicBattleReversalPopup>();
            game.Wait(2);
        });
        Pictures.Add("verdict-lose", static game => Verdict(game, Loud, Clean));
        // The same numbers on both sides make the draw. Loud builds a new object at each use, so
        // the sides don't share one.
        Pictures.Add("verdict-draw", static game => Verdict(game, Loud, Loud));
        Pictures.Add("verdict-end", static game =>
        {
            MusicBattleEndAssist.Open(null);
            game.WaitForPopup<MusicBattleEndPopup>();
            game.Wait(1);
        });
    }

    static void Verdict(GameRun game, PVPResultInfo own, PVPResultInfo other)
    {
        game.OpenBattleResult(own, other);
        game.Touch("BtnSkipA");
        game.WaitForPopup<MusicBattleJudgmentPopup>();
        game.Wait(2.5);
    }

    static void See<T>(GameRun game, string name) where T : Popup
    {
        game.WaitForPopup<T>();
        game.Wait(3.2);
        Pictures.AtRest(game, name);
    }
}
