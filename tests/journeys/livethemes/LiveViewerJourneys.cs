/*
 * Opens the viewer for live cards and checks picture, sound and video together, as they share one
 * media player, one canvas and the music's volume. AtCard brings a game to a card in the book, and
 * from there the viewer is opened by touch or through LiveThemeAssist. While a sound plays, the
 * music is lowered to 0.1, and it has to return to about 0.7 however the sound ends. The last test
 * repeats this fifty times and compares sounds, objects, files and textures with the state before.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.LiveThemes;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Tests.GameRun;

namespace Glimmerix.Tests;

/// <summary>Card 1 has a loop, a sound and a live photo with sound; 11 the same without the loop; 13 a silent live photo alone.</summary>
public sealed class LiveViewerJourneys
{
    /// <summary>
    /// Asked for anew at each use, because the current player can change between the loop and the
    /// live photo.
    /// </summary>
    static MediaPlayer Player => LiveThemeCanvasControl.Instance.CurrentMediaPlayer;

    /// <summary>
    /// The trailing asterisks also catch names that go on after the extension.
    /// </summary>
    static string[] Copies =>
    [
        .. Directory.GetFiles(AssetControl.PATH_FOLDER_LIVETHEME_VIDEO, "*.mp4*"),
        .. Directory.GetFiles(AssetControl.PATH_FOLDER_LIVETHEME_SOUND, "*.rs*"),
    ];

    static string Failure => LocalePopupControl.Find(PopupCodes.LIVE_PHOTO_LOAD_FAIL_POPUP)!.GetMessage(0);

    /// <summary>
    /// The game is handed over still running, and the caller has to dispose of it.
    /// </summary>
    static GameRun AtCard(short code)
    {
        GameRun game = Seasoned();
        game.OpenLiveBook();
        game.OpenLiveCard(code);
        return game;
    }

    /// <summary>
    /// Card 1 goes from its loop to the live photo and back, with the music lowered for its sound.
    /// Card 13 has no loop and no sound, so its player is muted and the music stays at 0.7.
    /// </summary>
    [Theory]
    [InlineData(1, true, 0.1f)]
    [InlineData(13, false, 0.7f)]
    public void ALivePhotoPlaysOnceInThePicturesPlaceAndALoopGoesOnAfterIt(short card, bool hasLoop, float music)
    {
        using GameRun game = AtCard(card);
        LiveThemePopup viewer = game.ViewLiveCard();
        // The second round starts with the same check as the first, which proves that the end of
        // the live photo restored everything.
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal((hasLoop, hasLoop, false), (Player.IsPlaying, Player.Loops, LiveCanvas.Card.Photo.IsHidden));
            game.Touch("BtnVideo");
            game.Wait(1);
            Assert.Equal((true, false, true), (Player.IsPlaying, Player.Loops, LiveCanvas.Card.Photo.IsHidden));
            Assert.Equal((music, music == 0.7f), (MusicVolume, Player.IsMuted));
            Assert.Same(Player.Texture, LiveCanvas.Card.Video.Texture);
            Assert.False(game.CanTouch("BtnVideo") || game.CanTouch("BtnSound"));
            game.WaitUntil(() => !viewer.IsVideoPlaying, "The end of the live photo", 4);
            game.Wait(0.5);
            // The volume fades back, so a range is accepted in place of the exact 0.7.
            Assert.InRange(MusicVolume, 0.66f, 0.7f);
        }
    }

    [Fact]
    public void TheMusicMakesWayForASoundAndComesBackHoweverThatEnds()
    {
        using GameRun game = AtCard(11);
        game.ViewLiveCard();
        // Other sounds may be playing already, so the sound is counted as one more than this
        // number.
        int plays = MiniAudioCS.GetPlayCount();
        // The sound ends by itself, by minimising the app, by a change of card, and by leaving.
        // Going back comes last, because the viewer and its sound button are gone after it.
        foreach (Action end in (Action[])[() => game.Wait(9), Minimise, () => game.Touch("Members/1"), game.Back])
        {
            game.Touch("BtnSound");
            game.Wait(1);
            Assert.Equal((0.1f, plays + 1, false), (MusicVolume, MiniAudioCS.GetPlayCount(), game.CanTouch("BtnSound")));
            end();
            game.Settle(1.5);
            Assert.InRange(MusicVolume, 0.66f, 0.7f);
            Assert.Equal(plays, MiniAudioCS.GetPlayCount());
        }

        // Steps some frames between pause and return, so that the game runs while it is in the
        // background.
        void Minimise()
        {
            AppEvents.Pause(true);
            game.Step(30);
            AppEvents.Pause(false);
        }
    }

    [Fact]
    public void ASwipeSpinsTheCardAndBackLeavesPortraitFirst()
    {
        using GameRun game = AtCard(1);
        LiveThemePopup viewer = game.ViewLiveCard();
        game.Touch("Members/1");
        game.Settle(1.5);
        Assert.True(game.Shows("Havelin"), "The second member's card isn't owned.");

        var middle = new Vector2(568, 320);
        // Goes from x 1068 to 68, and a fling to the left gives a positive speed.
        game.Drag(middle + new Vector2(500, 0), middle - new Vector2(500, 0), flings: true);
        Assert.InRange(LiveCanvas.Torque.Speed, 20, AddTorque.MostSpeed);
        game.WaitUntil(static () => !LiveCanvas.Card.ShowsFront, "The back", 1);
        RectTransform background = viewer.Transform.Find("Background")!.Object.Rect!;
        // The background has shifted by 2.5 percent of its own width when the back comes into
        // view.
        Assert.Equal(0.025f * background.Size.X, background.AnchoredPosition.X, 0.01f);
        // A plain touch stops the spin at whatever angle it has; the reset button then turns the
        // front forward.
        game.Touch(middle);
        Assert.Equal(0, LiveCanvas.Torque.Speed);
        game.Touch("BtnReset");
        Assert.Equal((0, true), (LiveCanvas.Torque.Angle, LiveCanvas.Card.ShowsFront));

        game.Touch("BtnPortrait");
        game.Drag(middle, middle + new Vector2(120, 0), flings: true);
        // In portrait a fling to the right gives a negative speed, and the other members can't be
        // chosen.
        Assert.True(LiveCanvas.Torque.Speed < 0 && !game.CanTouch("Members/2"));
        // The first step back only leaves portrait and keeps the viewer open. The second closes
        // it.
        game.Back();
        Assert.True(viewer is { IsOpened: true, IsPortrait: false });
        game.Back();
        Assert.False(LiveThemeAssist.IsViewingLiveTheme);
    }

    [Fact]
    public void WhatCannotBeFetchedOrPlayedIsToldAndTheOpenerAlwaysHearsOfIt()
    {
        using GameRun game = AtCard(11);
        int answers = 0;
        // Counts the calls of the opener's callback, which has to come whether the viewer is
        // shown, cancelled or fails.
        void Open(short card) => LiveThemeAssist.Open(LiveThemeControl.FindToThemeCardItem(card)!, () => answers++);

        Open(11);
        game.Touch("BtnCancel");
        game.Settle();
        Assert.Equal(1, answers);

        // Another member's sound is gone: the card that is shown stays, and its live photo still plays.
        LiveThemePopup viewer = game.ViewLiveCard();
        // Only the file for card 12 is deleted, so the change to that member fails while the shown
        // card has all it needs.
        File.Delete(LiveThemeSoundDataControl.Find(12)!.SoundPreviewFile);
        game.Touch("Members/1");
        game.WaitFor(Failure);
        game.Touch("BtnOk");
        game.Touch("BtnVideo");
        game.WaitUntil(() => !viewer.IsVideoPlaying, "The end of the live photo", 5);
        Assert.True(game.Shows("Sorae"));
        game.Back();

        // The videos are there but can't be played, which is found out only when a card is opened.
        foreach (short theme in (short[])[1, 3])
            File.WriteAllText(LiveThemeDataControl.Find(theme)!.VideoDownloadPath!.FilePath!, "broken");
        game.Settle();
        Open(1);
        game.AgreeToDownload();
        game.WaitFor(Failure);
        game.Touch("BtnOk");
        game.Settle();
        // The cancelled and the failed opening make two answers; the viewing in between was opened
        // by touch and isn't counted. No popup and no copied file may be left.
        Assert.Equal((2, 0, 0), (answers, Popup.OpenCount, Copies.Length));

        // The broken video is gone, and doesn't shut the card away until the next start.
        Open(1);
        game.WaitForPopup<LiveThemePopup>();
        game.Settle(1.4);
        Assert.False(game.Shows(Failure));
        game.Back();

        // The book doesn't wait for a video that never comes, either.
        game.OpenLiveCard(21);
        Assert.True(game.CanTouch("BtnLiveMode"));
    }

    [Fact]
    public void FiftyViewingsLeaveNothingBehind()
    {
        using GameRun game = AtCard(11);
        // One viewing goes ahead of the count, so that what is loaded once and then kept is
        // already part of the state to compare with.
        game.ViewLiveCard();
        game.Back();
        game.Settle();
        (int Sounds, int Objects) before = Held();
        // Weak references let the textures be collected; a plain list would itself keep them alive
        // and spoil the check.
        List<WeakReference<Texture>> shown = [];
        for (int i = 0; i < 50; i++)
            View(i);

        game.Settle(2);
        Assert.Equal(before, Held());
        Assert.Empty(Copies);
        Assert.InRange(MusicVolume, 0.66f, 0.7f);
        // The process that reads a video can end a little after the viewer, so this is tried for a
        // while.
        Patiently.Until(static () => !RunningFfmpeg.IsAt(Home), why: static () => "A video is still being read.");

        // What the viewer made is unloaded; a picture from a file goes when nobody holds it.
        Assert.All(Kept().Where(static texture => texture.Name is "Video" or "Live card" or "Sheen"),
            static made => Assert.True(made.IsUnloaded));
        // Several rounds are needed, because what a finalizer or the cache lets go of in one round
        // can be collected only in the next.
        for (int round = 0; round < 3; round++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            game.Step(2);
            WWWFile.RemoveUnusedRamCacheAll();
        }

        // Textures that still hang on an object in the scene may stay loaded. Any other one from
        // the viewings would be a leak.
        Assert.Empty(Kept().Where(static texture => !texture.IsUnloaded).Except(Textures()));

        // Even numbers open card 1 with its loop, odd ones card 11, and the locals of each viewing
        // end with the call.
        void View(int i)
        {
            LiveThemeAssist.Open(LiveThemeControl.FindToThemeCardItem((short)(i % 2 == 0 ? 1 : 11))!, null);
            LiveThemePopup viewer = game.WaitForPopup<LiveThemePopup>();

            // Some are closed before their card has come, others while its sound or video plays.
            game.Wait(i % 5 * 0.2 + 0.1);
            // While the viewer is open, there is one copy each of the video and the sound.
            Assert.Equal(2, Copies.Length);
            // The waits run from 0.1 to 0.9. Remainder 3 starts the sound after 0.7, remainder 4
            // the video after 0.9, and 0 to 2 start nothing.
            if (i % 5 > 2)
                viewer.DoEvent(i % 5 == 3 ? LiveThemePopup.EVENT.Sound : LiveThemePopup.EVENT.Video, null);
            game.Step(3);
            // Has to come before the viewer closes, as its textures can't be found in the scene
            // afterwards.
            shown.AddRange(Textures().Select(static texture => new WeakReference<Texture>(texture)));
            // Every third viewing is aborted instead of closed, and both ways have to clear up
            // alike.
            if (i % 3 == 0)
                viewer.Abort();
            else
                viewer.Close();
            game.Step();
        }

        // Leaves out the textures that have been collected already, as their references no longer
        // give a target.
        IEnumerable<Texture> Kept() =>
            shown.Select(static one => one.TryGetTarget(out Texture? texture) ? texture : null).OfType<Texture>();

        // Takes hidden images as well, and of each mesh the first material, so a mesh without one
        // would throw.
        static IEnumerable<Texture> Textures() => World.FindAll<RawImage>(includeInactive: true).Select(static image => image.Texture)
            .Concat(World.FindAll<MeshRenderer>().Select(static mesh => mesh.Materials[0].MainTexture)).OfType<Texture>();

        // Inactive objects count too, so a viewer that is merely hidden would show up as a
        // difference.
        static (int Sounds, int Objects) Held() => (MiniAudioCS.GetPlayCount(), World.FindAll<Transform>(includeInactive: true).Count);
    }
}
