/*
 * Registers scenarios for the weekly league, the world records and the star league. A scenario
 * drives a GameRun by touches to the popup it wants; some also prepare server data through a
 * second delegate that receives a call. See waits for a popup to finish its show and takes a
 * picture, Shot does the same and then presses OK, and WeekEnd wraps the answers that differ
 * between promotion and demotion in the shared steps of a finished week. SpareViews builds views
 * by hand, since navigation does not lead to them.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Server;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

/// <summary>The weekly league, the star league and the world records.</summary>
static class LeaguePictures
{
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
        // The three Shot calls must follow the order in which the popups appear, because each one
        // presses OK to let the next come. WeekEnd has already reached the ranking popup before
        // the first of them runs.
        Pictures.Add("league-promoted", WeekEnd(static game =>
        {
            Shot<LeagueRankingPopup>(game, "league-final");
            Shot<LeagueJumpUpPopup>(game, "league-jump-offer");
            Shot<LeagueJumpUpUsePopup>(game, "league-jump-ticket");
        }));
        Pictures.Add("league-demoted", WeekEnd(static game =>
        {
            // The ranking popup is only dismissed here, without a picture. The seat taken in the
            // set-up below decides the class in which the week is played.
            game.WaitForPopup<LeagueRankingPopup>();
            game.Touch("BtnOk");
        }), static call => LeagueSeat.Take(call, (int)LeagueWeeklyClass.CLASS_P1));
        Pictures.Add("league-final-first", static game =>
        {
            // This scenario does not use WeekEnd: it stays on the ranking popup and never presses
            // OK, so that popup is what remains on the screen.
            game.ComeBackAfter(TimeSpan.FromDays(7));
            game.ReachPopup<LeagueRankingPopup>();
        }, static call => LeagueScores.Enter(call, 101, 30_000_000, leader: null));
        Pictures.Add("league-gift", static game =>
        {
            game.ComeBackAfter(TimeSpan.FromDays(3));
            game.ReachLobby();
            game.StartSong(101);
            game.PlaySong();
            game.PassResult();
            game.Touch("BtnLobby");
            // Other popups may come first on the way to the lobby, so they are closed until the
            // gift popup has the focus and has also finished opening. Checking the type alone
            // would let the scenario end during its opening.
            game.ClosePopupsUntil(static () => Popup.Focused is TakeHeadphonePopup { IsOpened: true });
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

        Pictures.Add("league-member-week", static game =>
        {
            game.Touch("BtnLeague");
            game.WaitForPopup<LeaguePopup>();
            // Looks up the entry one place above the player, so a player at rank 5 asks for 4, and
            // touches the object that bears that entry's Name. The ranking must be loaded by then,
            // which is why LeaguePopup is awaited first.
            game.Touch(LeagueControl.Find(LeagueControl.MyRanking!.Rank - 1)!.Name);
            See<LeagueUserInfoPopup>(game, "league-member");
            game.Scroll("InfoBasic", 10);
        });
        Pictures.Add("world-record-places", static game =>
        {
            game.OpenWorldRecords(101);
            See<NewWorldRecordPopup>(game, "world-record-own");
            // The second BtnCards is located first and then scrolled by its place, and Settle lets
            // the list come to rest, so that the touch does not land on a moving list.
            game.Scroll(game.PlaceOf("BtnCards", 2), -200);
            game.Settle();
            game.Touch("BtnCards");
            See<NewWorldRecordPopup>(game, "world-record");
            game.Touch("BtnReward");
            See<NewWorldRecordPopup>(game, "world-record-rewards");
            game.Touch("BtnLeft");
            game.Settle();
            game.Touch("BtnLeft");
        });
        Pictures.Add("world-record-free", static game =>
        {
            game.OpenWorldRecords(201);
            game.Scroll("Ranking", 6);
        });
        Pictures.Add("world-record-between-seasons", static game =>
        {
            game.OpenSongs();
            // Takes the current season out of the shared Map before the popup is opened, so that
            // the popup finds no data for it. The lookup must succeed, as its Code is the key to
            // remove.
            WorldRecordControl.Map.Remove(WorldRecordControl.FindSeasonData(WorldRecordControl.GetCurrentWorldRecordSeasonCode())!.Code);
            NewWorldRecordAssist.Open(static _ => { });
            game.WaitForPopup<NewWorldRecordPopup>();
        });
        Pictures.Add("league-spare-views", SpareViews);

        Pictures.Add("star-league-page", static game =>
        {
            game.OpenStarLeagueSongs();

            // No screen asks for this page.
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
            game.OpenStarLeagueSongs();
            // This picture is taken on the way, without waiting for the screen to rest; the change
            // popup is opened only afterwards.
            Pictures.OnTheWay("star-league-start");
            game.Touch("BtnChange");
            See<ChangeMusicPopup>(game, "star-league-change");
            game.Touch("BtnDraw");
            game.Settle();
            Shot<ChangeMusicPopup>(game, "star-league-changed");
            game.Touch("BtnStart");
            // Copies today's star league entry with 2 plays and a score of 912,480 and saves it,
            // so that BtnStart leads to the fee popup without those songs being played first.
            game.WaitForPopup<StarLeagueFeePlayPopup>();
        }, static call => StarDays.Save(call, StarDays.Today(call) with { Plays = 2, Score = 912_480 }));
    }

    /// <summary>No screen holds these at present.</summary>
    static void SpareViews(GameRun game)
    {
        // The null and empty starting values are placeholders. The delegate given to
        // Templates.Make assigns the captured variables, and the Refresh calls further down rely
        // on it having run by the time Make returns.
        Ranking me = LeagueControl.MyRanking!;
        InfoRecordView week = null!;
        InfoMyMemberView member = null!;
        WorldRecordItemView[] rows = [];
        Templates.Make(() =>
        {
            (week, member) = (InfoRecordView.Make(440, 440).InFrame(300, 350), InfoMyMemberView.Make(400).InFrame(820, 290));
            rows = [WorldRecordItemView.Make(520).InFrame(820, 470), WorldRecordItemView.Make(520).InFrame(820, 570)];
            // The paper fills the canvas and stands first in the list, ahead of the sample views.
            // Being touchable, it can take touches that miss them.
            Image paper = Pieces.Picture("Paper", null, Palette.Paper).Filling();
            paper.Touchable = true;
            return Pieces.Box("Views", [paper, week, member, .. rows]).Filling();
        }, SceneControl.SceneInstance!.SceneViewComponent!.FirstCanvas!.Transform);

        var songs = LeagueRecordView.Params.Of(me);
        // Only the header and the slots come from the song parameters; the total's label and value
        // are the player's own name and score.
        week.Refresh(new() { header = songs.header, slotParams = songs.slotParams, totalScoreHeader = me.Name, totalScore = me.Score });
        (member.memberHeader.Text, member.memberName.Text) = (me.Name, me.CardItem!.Card.Artist!.Name);
        member.buttonText.Text = LocaleControl.GetString(LocaleCodes.COMMON_OK);
        URLsControl.SetCdnTexture(member.background, MusicControl.GetData(101)!.ImagePath, autoEnabled: true);
        // Index counts from 0, so the two rows get the ranks 0 and -1. Everything else in them is
        // the same, which leaves the rank as the only difference between the rows.
        foreach ((int place, WorldRecordItemView row) in rows.Index())
        {
            row.Refresh(new WorldRecordItemView.Params
            {
                place = RankingItem.PLACE.WORLD_RECORD, rankType = WorldRecordItemView.RankType.My, rank = -place, nickname = me.Name,
                score = me.TopRecord!.Score, profilePath = ViewControl.ToProfilePath(me.ProfileCode), userCount = "120",
                updateAt = "3. 14. 12:00",
                cardParams = ViewControl.GetSmallCardViewData(me.CardItem, artistData: null, isStencil: false),
            });
        }
    }

    /// <summary>From Monday's first popup up to the new class.</summary>
    static Action<GameRun> WeekEnd(Action<GameRun> answers) => game =>
    {
        // Five days' absence brings the game past the end of the week. The ranking popup must be
        // reached before the answers run, and the answers must close it, or the wait for the
        // result popup would not end. The last wait gives the result's show time to play.
        game.ComeBackAfter(TimeSpan.FromDays(5));
        game.ReachPopup<LeagueRankingPopup>();
        answers(game);
        game.WaitForPopup<LeagueResultPopup>();
        game.Wait(2);
    };

    /// <summary>
    /// Leaves the popup open, for scenarios that go on to use it. A popup with a visible OK button
    /// must enable it before the picture is taken; one whose button is hidden passes that test at
    /// once. The two steps beforehand let the popup update its button first.
    /// </summary>
    static void See<T>(GameRun game, string name) where T : Popup
    {
        T popup = game.WaitForPopup<T>();
        game.Step(2);
        game.WaitUntil(() => popup.BtnOkEnable || !popup.BtnOkVisible, "the end of its show");
        Pictures.AtRest(game, name);
    }

    /// <summary>
    /// For popups that are answered with OK. See has already waited for a visible button to be
    /// enabled, so the touch is not lost during the show.
    /// </summary>
    static void Shot<T>(GameRun game, string name) where T : Popup
    {
        See<T>(game, name);
        game.Touch("BtnOk");
    }
}
