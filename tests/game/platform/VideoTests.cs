/*
 * Plays real videos, which ffmpeg makes on the spot, through VideoControl, MediaPlayer and
 * VideoReader. Opening only begins the work, so tests step the game until a picture, an end or a
 * failure appears, and the current player changes no sooner than that. The later tests put another
 * program in place of ffmpeg through the static Ffmpeg.Program, which they must set back. What
 * matters there is telling a broken video, which is deleted, from a broken ffmpeg, which must not
 * cost the player a good file.
 */
using System.Diagnostics;
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Platforms;
using Glimmerix.Tests.App;

namespace Glimmerix.Tests.Platforms;

public sealed class VideoTests : GameStage
{
    VideoControl Video => VideoControl.Instance!;

    [Fact]
    public void AVideoReplacesTheLastOneWithItsFirstPicture()
    {
        Video.StartVideoPlayer();
        Video.SetTitleVideoFromDefault();
        Step(2);
        MediaPlayer packaged = Video.GetCurrentMediaPlayer;
        Assert.True(packaged.IsOpened);

        string file = Path.Combine(AppPaths.Persistent, "red.webm");
        MakeVideo(file);
        VideoControl.AddUri((int)VideoControl.MOVIE_TYPE.Main, file, "red.webm");
        Video.Open(VideoControl.MOVIE_TYPE.Main);
        // Right after Open the old player is still the current one, so the screen is never empty
        // while the new video loads.
        Assert.Same(packaged, Video.GetCurrentMediaPlayer);
        StepUntil(() => Video.GetCurrentMediaPlayer != packaged);

        Texture picture = Video.GetCurrentMediaPlayer.Texture!;
        // The index is the start of the middle row. The colour is only compared roughly because
        // the encoding is lossy.
        Assert.True(picture.Pixels[picture.Width * picture.Height / 2] is { R: > 200, G: < 60, B: < 60 });
        Assert.False(packaged.IsOpened);
    }

    /// <summary>
    /// Two steps are enough to open the packaged video in the test above, so by then a start that
    /// was not called off would show.
    /// </summary>
    [Fact]
    public void AVideoThatIsClosedBeforeItsFirstPictureNeverStarts()
    {
        Video.StartVideoPlayer();
        Video.SetTitleVideoFromDefault();
        Video.Close();
        Step(2);
        Assert.DoesNotContain(Video.mediaPlayer, static player => player.IsPlaying);
    }

    /// <param name="whole">How many of its first bytes are as they were.</param>
    [Theory, InlineData(0), InlineData(64)]
    public void ABrokenVideoLeavesThePackagedOneInItsPlace(int whole)
    {
        Video.StartVideoPlayer();
        Video.SetDefaultURI();
        string file = Path.Combine(AppPaths.Persistent, "broken.webm");
        MakeVideo(file);
        byte[] video = File.ReadAllBytes(file);
        // The length stays and the rest becomes zeros. With 0 nothing of the video is left; with
        // 64 it still begins like one, so a look at the first bytes alone would not find it out.
        Array.Clear(video, whole, video.Length - whole);
        File.WriteAllBytes(file, video);
        VideoControl.AddUri((int)VideoControl.MOVIE_TYPE.Title, file, "broken.webm");
        Video.Open(VideoControl.MOVIE_TYPE.Title);
        Step();
        StepUntil(() => Video.GetCurrentMediaPlayer.IsOpened);
        // The damaged file has to go, as it would fail again at every start; the title falls back
        // to the packaged video.
        Assert.False(File.Exists(file));
    }

    /// <summary>
    /// Two of these are playlists that ffmpeg could follow to another file. The real red.webm
    /// beside them makes sure that following one would show a picture.
    /// </summary>
    [Theory]
    [InlineData("broken.webm", "no video at all")]
    [InlineData("list.webm", "ffconcat version 1.0\nfile red.webm")]
    [InlineData("list.m3u8", "#EXTM3U\n#EXTINF:1,\nred.webm")]
    public void AFileThatIsNoVideoShowsNothingAndLeadsNowhere(string name, string content)
    {
        MakeVideo(Path.Combine(AppPaths.Persistent, "red.webm"));
        string file = Path.Combine(AppPaths.Persistent, name);
        File.WriteAllText(file, content);
        // As the reader loops, reaching an end means that it found nothing to play.
        using var reader = new VideoReader(file, loops: true);
        Patiently.Until(() => reader.HasEnded);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVideoPlaysOnceInItsOwnShapeAndLeavesNothingBehind(bool isMuted)
    {
        string file = Path.Combine(AppPaths.Persistent, "upright.mp4");
        // The picture is twice as high as wide. In the player's box of 200 by 100 the height is
        // the limit, so it comes out as 50 by 100.
        string[] picture = ["-f", "lavfi", "-i", "color=red:size=32x64:duration=0.5"], sound = ["-f", "lavfi", "-i", "sine=duration=0.5"];
        using (var ffmpeg = Process.Start("ffmpeg", ["-v", "error", "-y", .. picture, .. sound, file]))
            ffmpeg.WaitForExit();

        MiniAudio.mina_init(8, 8, 0.1f);
        // Counted before the player exists, so that the end of the test can ask for exactly these
        // numbers again.
        int textures = Texture.LiveCount, ends = 0, sounds = MiniAudio.mina_get_play_count();
        var player = MediaPlayer.Make(200, 100);
        player.Finished += _ => ends++;
        player.OpenVideoFromFile(packaged: false, file, autoPlay: true);
        player.IsMuted = isMuted;
        StepUntil(() => player.Position > 0);
        Assert.Equal(new Vector2(50, 100), player.Picture!.Object.Rect!.Size);
        // A muted video starts no sound at all, rather than a silent one.
        Assert.Equal(isMuted ? sounds : sounds + 1, MiniAudio.mina_get_play_count());

        // A pause freezes the position, gives up the sound and does not count as an end, even over
        // many frames.
        player.Pause();
        double paused = player.Position;
        Step(60);
        Assert.Equal((paused, sounds, 0), (player.Position, MiniAudio.mina_get_play_count(), ends));

        // The first round goes on from the pause, the second starts again after the end. Each must
        // tell its end once.
        for (int round = 1; round <= 2; round++)
        {
            player.Play();
            StepUntil(() =>
            {
                // The second time on a slow machine, which last sees the sound well before its end.
                Thread.Sleep(round == 1 ? 0 : 200);
                return ends == round;
            });
            Assert.False(player.IsPlaying);
        }

        // Destroying the player must also take its texture, its sound and the sound file that it
        // put in the cache.
        player.Object.DestroyNow();
        Assert.Equal((textures, sounds), (Texture.LiveCount, MiniAudio.mina_get_play_count()));
        Assert.Empty(Directory.GetFiles(AppPaths.Cache, "*.ogg"));
    }

    /// <summary>
    /// In turn: no such program, one that always fails, and one that fails only once. The third
    /// makes a folder; the first call succeeds in that and exits, later ones cannot make it again
    /// and run the real ffmpeg. On Windows no script is written, so all three cases are the missing
    /// program.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("exit 1")]
    [InlineData("mkdir $0.failed && exit 1; exec ffmpeg \"$@\"")]
    public void AVideoFailsSoonWithFfmpegAndIsKept(string? script)
    {
        string file = Path.Combine(AppPaths.Persistent, "red.webm"), program = Path.Combine(AppPaths.Persistent, "ffmpeg");
        MakeVideo(file);
        if (script != null && !OperatingSystem.IsWindows())
        {
            File.WriteAllText(program, $"#!/bin/sh\n{script}\n");
            File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }

        bool hasFailed = false;
        var player = MediaPlayer.Make(64, 36);
        player.Failed += _ => hasFailed = true;
        Ffmpeg.Program = program;
        long start = Stopwatch.GetTimestamp();
        try
        {
            player.OpenVideoFromFile(packaged: false, file, autoPlay: true);
            player.IsMuted = true;
            StepUntil(() => hasFailed);
        }
        finally
        {
            // The setting is static, and later tests would otherwise run the script.
            Ffmpeg.Program = "ffmpeg";
        }

        // The video itself is sound, so a failing program must not get it deleted as a broken one.
        Assert.True(File.Exists(file));
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 15);
    }

    [Theory]
    [InlineData("")]
    [InlineData("#!/bin/sh\nexit 1\n")]
    public void AnFfmpegThatFailsCountsAsMissingUntilItShowsAPictureAgain(string content)
    {
        string program = Path.Combine(AppPaths.Persistent, "ffmpeg.exe"), file = Path.Combine(AppPaths.Persistent, "red.webm");
        MakeVideo(file);
        Install(content);
        Ffmpeg.Program = program;
        try
        {
            // At first the mere presence of the file counts. Only the failed run in the next line
            // shows that the program is of no use, and the video is not blamed for it.
            Assert.True(Ffmpeg.IsInstalled);
            Assert.False(Ffmpeg.IsDamaged(file));
            Assert.False(Ffmpeg.IsInstalled);
            if (OperatingSystem.IsWindows())
                return;

            // From here the script hands over to the real ffmpeg. The check comes after a picture
            // has been read, since that is what restores the trust.
            Install("#!/bin/sh\nexec ffmpeg \"$@\"\n");
            using var reader = new VideoReader(file, loops: false);
            StepUntil(() => reader.HasPicture);
            Assert.True(Ffmpeg.IsInstalled);
        }
        finally
        {
            Ffmpeg.Program = "ffmpeg";
        }

        void Install(string text)
        {
            File.WriteAllText(program, text);
            // A written file is not executable by itself on Unix. It stays writable because a test
            // installs a second text over it.
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
    }

    /// <summary>
    /// Makes three red frames, 0.1 seconds at 30 a second. The exit code is checked so that a
    /// missing encoder fails here and not as a puzzling error in a test.
    /// </summary>
    static void MakeVideo(string file)
    {
        using var ffmpeg = Process.Start("ffmpeg",
            ["-v", "error", "-y", "-f", "lavfi", "-i", "color=red:size=64x36:rate=30:duration=0.1", "-c:v", "libvpx", file]);
        ffmpeg.WaitForExit();
        Assert.Equal(0, ffmpeg.ExitCode);
    }
}
