/*
 * Follows the photos and videos of one song from a mission's progress through unlocking and
 * download to the viewer. OpenContents brings a game from the lobby to the song's popup, where
 * each test touches a content by its name. Most of the state is static, such as the missions, the
 * player's contents and the Ffmpeg program, so some steps put back or clear what they change. The
 * last two tests move the game's clock past the dates between which a content is shown.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>A song's photos and videos, from their missions to the viewer.</summary>
public sealed class SongContentJourneys
{
    /// <summary>
    /// The first two are codes of songs, the other three codes of contents.
    /// </summary>
    const short Saturn = 101, Bubble = 201, Finished = 3, Unfinished = 5, Encore = 10;

    /// <summary>
    /// Asks the audio library for the volume of the first player, and so sees what is heard rather
    /// than what a fade intends.
    /// </summary>
    static float PreviewVolume => MiniAudioCS.GetVolume(BgmPlayer.GetAt(0)!.Handle);

    /// <summary>
    /// Needs a game in the lobby; the song has to be chosen before its detail button is touched.
    /// </summary>
    static MusicInfoPopup OpenContents(GameRun game)
    {
        game.OpenSongs();
        game.ChooseSong(Saturn);
        game.Touch(game.SongRow(Saturn).detail);
        game.Settle();
        return game.WaitForPopup<MusicInfoPopup>();
    }

    [Fact]
    public void AFinishedMissionUnlocksAPhotoThatStandsUpright()
    {
        using var game = GameRun.Seasoned();
        MusicInfoPopup popup = OpenContents(game);
        string name = MusicContentsDataControl.Find(Finished)!.ContentName, collected = popup.collectCount.Text;

        // The first touch is refused by the server, so the content must stay locked; the second
        // touch unlocks it.
        game.Server.Answer("Account.unlockUserMusicContents", ResponseCode.MISSION_EXCEPTION);
        game.Touch(name);
        game.Settle();
        Assert.False(UserControl.IsHaveMusicContent(Finished));
        game.Touch(name);
        game.WaitFor("It's unlocked");
        game.Touch("BtnOk");
        game.Settle();
        // The count was read as text before the unlocking, so 4/9 and 5/9 show that one content
        // was added.
        Assert.Equal(("4/9", "5/9", true), (collected, popup.collectCount.Text, UserControl.IsHaveMusicContent(Finished)));

        Engine.RawImage photo = game.ViewSongContent(name).photo;
        // Upright means taller than wide, 480 by 640, with no turn of the picture.
        Assert.Equal((new System.Numerics.Vector2(480, 640), 0), (photo.Object.Rect!.Size, photo.Transform.LocalAngle));
        game.Back();

        // Asking for one song's missions leaves the others'; a mission that isn't known has no progress.
        MusicContentsMissionControl.GetContentMissionList_MusicCheck([Bubble], null);
        game.Settle();
        // The first pass finds 7/10, because Saturn's missions outlived the request for Bubble's.
        // Close then empties them, so the second pass shows 0/10.
        foreach (string progress in (string[])["7/10", "0/10"])
        {
            game.Touch(MusicContentsDataControl.Find(Unfinished)!.ContentName);
            game.WaitFor(progress);
            game.Touch("BtnOk");
            MusicContentsMissionControl.Close();
        }
    }

    [Fact]
    public void AVideoPlaysOnceInThePreviewsPlace()
    {
        using var game = GameRun.Seasoned();
        OpenContents(game);
        game.Touch("Backstage");
        MusicInfoContentViewPopup viewer = game.ViewSongContent("The chorus, danced");

        game.Touch("BtnPlay");
        game.Wait(1);
        game.Touch("BtnPause");
        double paused = viewer.videoPlayer.Position;
        game.Touch("BtnRotate");
        game.Wait(1);
        // After a further second the position is exactly the same, so turning the picture by 90
        // degrees doesn't set a paused video going.
        Assert.Equal((paused, 90), (viewer.videoPlayer.Position, viewer.videoPlayer.Picture!.Transform.LocalAngle));
        Assert.InRange(PreviewVolume, 0, 0.01f);

        // The same button lets the video go on from where it was paused.
        game.Touch("BtnPause");
        game.WaitUntil(() => !viewer.IsVideoPlaying, "The video's end", 5);
        // The preview comes back gradually, so its volume is measured only after a while.
        game.Wait(1.5);
        Assert.InRange(PreviewVolume, 0.95f, 1);

        game.Touch("BtnPlay");
        // While a video plays, BtnX only stops it and the viewer stays open.
        game.Touch("BtnX");
        Assert.True(viewer is { IsOpened: true, IsVideoPlaying: false });
        game.Touch("BtnOk");
        game.Touch("Photos");
        // Once the viewer is left, no video file may remain in the folder.
        Assert.Empty(Directory.GetFiles(AssetControl.PATH_FOLDER_VIDEO_MUSICCONTENT, "*.mp4"));
    }

    [Fact]
    public void AVideoThatADamagedFfmpegCannotPlaySaysSo()
    {
        using var game = GameRun.Seasoned();
        OpenContents(game);
        game.Touch("Backstage");
        string program = Engine.Ffmpeg.Program;
        // "false" is the Unix command that does nothing but fail, so every start of the player
        // breaks.
        Engine.Ffmpeg.Program = "false";
        try
        {
            game.Go("The chorus, danced");
            game.AgreeToDownload();
            game.WaitFor("We couldn't load your data.");
            game.Go("BtnOk");
            Assert.Equal(nameof(MusicInfoPopup), GameRun.Whereabouts);
        }
        finally
        {
            Engine.Ffmpeg.Program = program;
        }
    }

    [Fact]
    public void ADownloadThatBreaksOffIsGivenUpOrTriedAgain()
    {
        using var game = GameRun.Seasoned();
        OpenContents(game);
        string photo = MusicContentsDataControl.Find(1)!.ContentName;
        game.Server.RefuseMedia();
        BreakOff();
        game.Go("BtnCancel");
        Assert.Equal(nameof(MusicInfoPopup), GameRun.Whereabouts);

        BreakOff();
        // Both broken downloads have happened by now, yet the missing file is noted only once.
        Assert.Contains("contents/1.png", Assert.Single(Absences.Take()));
        game.Server.Behave();
        // Trying again asks for leave to download again, so that question is answered a second
        // time.
        game.Go("BtnOk");
        game.AgreeToDownload();
        MusicInfoContentViewPopup viewer = game.WaitForPopup<MusicInfoContentViewPopup>();
        game.Settle();
        Assert.NotNull(viewer.photo.Texture);

        // Goes from the song's popup to the notice of failure: picks the photo, agrees, and waits
        // for that popup by its object name.
        void BreakOff()
        {
            game.Go(photo);
            game.Touch("BtnOk");
            game.WaitUntil(static () => Popup.Focused?.Object.Name == "System/Popup_Gauge_Failed", "The notice");
        }
    }

    [Fact]
    public void AContentComesAndGoesForAPlayerWhoLeavesTheGameOpenForDays()
    {
        using var game = GameRun.Seasoned();
        MusicContentsDataControl.Data encore = MusicContentsDataControl.Find(Encore)!;
        (DateTime, bool)[] turns = [(encore.DisplayTerm.StartAt, true), (encore.DisplayTerm.EndAt, false)];
        foreach ((DateTime turn, bool isShown) in turns)
        {
            // An hour past each turn leaves no doubt on which side of the date the game is. The
            // game isn't restarted in between.
            game.StayUntil(turn.AddHours(1));
            game.ReachLobby();
            OpenContents(game);
            game.Touch("Backstage");
            Assert.Equal(isShown, game.Shows(encore.ContentName));
            // Back twice, from the popup and from the songs, so the next pass starts in the lobby
            // again.
            game.Back();
            game.Back();
            game.ReachLobby();
        }
    }

    [Fact]
    public void AContentAppearsInTheOpenPopupWhenItsTimeComes()
    {
        using var game = GameRun.Seasoned();
        MusicContentsDataControl.Data encore = MusicContentsDataControl.Find(Encore)!;
        // Returns 90 seconds before the start: for a start at 12:00:00 the clock reads 11:58:30.
        // That leaves time to open the popup while the content is still hidden.
        game.ComeBackAfter(encore.DisplayTerm.StartAt - TimeControl.CurrentTime - TimeSpan.FromSeconds(90));
        game.ReachLobby();
        OpenContents(game);
        game.Touch("Backstage");
        Assert.False(game.Shows(encore.ContentName));

        game.WaitUntil(() => MusicContentsMissionControl.Find(Encore) != null, "The new content's mission", 90);
        // The tab is touched again before the new content is looked for in the popup, which has
        // stayed open.
        game.Touch("Backstage");
        game.Touch(encore.ContentName);
        game.WaitFor("0/3");
    }
}
