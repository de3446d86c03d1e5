/*
 * Drives the star league's song screen through a running game and its test server: fetching
 * today's song, free and paid plays, changing the song, and what happens at midnight. The tests
 * touch buttons by the names of their objects and then compare popups and scenes with the state of
 * the static controls. Rare conditions are made behind the interface, by deleting a sound file,
 * overwriting a play count, moving the clock or scripting an answer of the server. A wait stands
 * between a touch and its check, because the game reacts over several frames.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>The star league's week of songs.</summary>
public sealed class StarSongJourneys
{
    [Fact]
    public void InARegionThatStreamsTodaysSongIsFetchedWithoutAQuestion()
    {
        using var game = GameRun.Seasoned();
        game.Server.Stream();
        game.Restart();
        game.OpenStarLeagueSongs();
        MusicControl.Data today = GameControl.SelectedMusic!;
        // With the sound file gone after the screen has opened, the start button has to fetch it
        // again. No answer is given to any popup, so reaching the loading scene shows that nothing
        // was asked.
        WWWFile.RemoveFile(today.SoundDownloadPath.FilePath);
        Assert.Same(GlimmerixLeagueControl.Music!.TodayMusicData, today);

        game.Touch("BtnStart");
        game.WaitUntil(() => SceneId == SCENE_TYPE.IngameLoading, "The play");
        Assert.True(today.IsInstalledAll);
    }

    [Fact]
    public void AFreePlayTakesThreeHeadphonesAndLaterOnesAFee()
    {
        const int Score = 900_000;
        // Today gets a score on the server so that changing the song has something to cost: the
        // total must later fall by exactly this amount.
        using var game = GameRun.Seasoned(static call =>
            Server.StarDays.Save(call, Server.StarDays.Today(call) with { Score = Score, At = call.NowMs }));
        game.OpenStarLeagueSongs();
        // Using up all but two leaves the player one headphone short of the three a free play
        // takes.
        UserControl.UseHeadphone(UserControl.Headphone - 2);
        game.Touch("BtnStart");
        game.WaitFor("enough headphones");
        game.Touch("BtnOk");
        Assert.Equal(Stores.StorePopup.TYPE.Headphone, game.WaitForStore().mType);
        game.Touch("BtnX");
        game.Settle();

        // Today's song is heard again, whatever is chosen outside the league.
        Assert.Equal((-1, 1), (GameControl.SelectedMusicCode, BgmPlayer.Count));

        // With a count as high as 99, the popup is expected to show the last value of the fee
        // table.
        GlimmerixLeagueControl.Music!.TodayMusicInfo.count = 99;
        game.Touch("BtnStart");
        int dearest = CommonControl.Find(CommonCodes.STARLEAGUE_PLAY_FEE_COST)!.valueArray[^1];
        Assert.Equal(dearest, game.WaitForPopup<StarLeagueFeePlayPopup>().Shown.price);
        game.Touch("BtnX");

        game.Touch("BtnChange");
        MusicControl.Data before = GameControl.SelectedMusic!;
        double total = GlimmerixLeagueControl.Rank!.TotalScore;
        ChangeMusicPopup change = game.WaitForPopup<ChangeMusicPopup>();
        string message = change.MessageString;
        // The scripted refusal meets the first draw; the second is made in the same popup and goes
        // through, which shows that a failure leaves the popup usable.
        game.Server.Answer("StarLeague.changeMusic", ResponseCode.NOT_ENOUGH_DIAMOND);
        game.Touch("BtnDraw");
        game.WaitFor("That didn't work");
        game.Touch("BtnOk");
        game.Touch("BtnDraw");
        game.Settle();
        // The message was read before the failed draw, so this also checks that neither the
        // failure nor the success has rewritten it.
        Assert.Equal((message, "OK"), (change.MessageString, change.BtnOkString));
        game.Touch("BtnOk");
        game.Settle();
        Assert.NotSame(before, GameControl.SelectedMusic);
        Assert.Equal(GameControl.SelectedMusic!.MusicName, GameRun.SongView.songView.title.firstText.Text);
        Assert.Equal(total - Score, GlimmerixLeagueControl.Rank.TotalScore);
        game.AssertReported("useDia quantity gxl_change_music");
    }

    [Fact]
    public void OverMidnightTheNewDaysSongIsShownBeforeItCanBeChanged()
    {
        using var game = GameRun.Seasoned();
        game.OpenStarLeagueSongs();
        // The expected day is counted on from here, one higher for each midnight.
        int day = GlimmerixLeagueControl.Music!.Today;
        // BtnDraw meets midnight inside the change popup, BtnChange on the song screen itself;
        // either touch must end in the notice and the new day's songs.
        foreach (string button in (string[])["BtnDraw", "BtnChange"])
        {
            // The popup of the first button is already open by then.
            if (button == "BtnDraw")
                game.Touch("BtnChange");
            game.StayUntil(TimeControl.CurrentTime.Date.AddDays(1).AddMinutes(1));
            game.Touch(button);
            game.WaitFor(LocaleCodes.STARLEAGUE_NEW_DAY);
            game.WaitForSongs();
            Assert.Equal(++day, GlimmerixLeagueControl.Music!.Today);
        }

        Assert.DoesNotContain("StarLeague.changeMusic", game.Server.Calls);

        // After a week, its result comes first.
        game.StayUntil(LeagueControl.EndTime.AddMinutes(1));
        // The touch leads to the week's ranking and back to the lobby, so the songs have to be
        // opened again before a play can load.
        game.Touch("BtnStart");
        game.ReachPopup<LeagueRankingPopup>();
        game.ReachLobby();
        game.OpenStarLeagueSongs();
        game.Touch("BtnStart");
        game.WaitForLoading();
    }

    [Fact]
    public void AResultThatStaysOpenOverMidnightSaysThatTheSongsDayIsOver()
    {
        using var game = GameRun.Seasoned();
        game.OpenStarLeagueSongs();
        game.Touch("BtnStart");
        game.WaitForLoading();
        game.PlaySong();
        game.WaitForResult();
        // The song was finished on the old day, and midnight passes while its result is still
        // open.
        game.StayUntil(TimeControl.CurrentTime.Date.AddDays(1).AddMinutes(1));
        game.ClosePopupsUntil(() => game.Shows(LocaleCodes.STARLEAGUE_OVER_DAY_MSG));
        game.Touch("BtnOk");
        game.Touch("BtnLobby");
        game.ReachLobby();
    }

    [Fact]
    public void WithoutTheWeeksSongsThePlayerIsBackInTheLobby()
    {
        using var game = GameRun.Seasoned();
        game.Server.Answer("StarLeague.getWeekPlayMusic", ResponseCode.MISSION_EXCEPTION);
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Glimmerix;
        OpenScene(SCENE_TYPE.SelectMusicStar);
        // Waiting for the call proves that the songs were asked for; without it, a lobby that was
        // never left could pass for the way back.
        game.WaitUntil(() => game.Server.Calls.Contains("StarLeague.getWeekPlayMusic"), "The question for the songs");
        game.ReachLobby();
    }
}
