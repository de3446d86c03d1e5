using System.Diagnostics;
using Glimmerix.Engine;
using Glimmerix.Platforms;
using Glimmerix.Tests.App;
using Glimmerix.Ui;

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
        Assert.True(packaged.HasControl);

        string file = Path.Combine(AppPaths.Persistent, "red.webm");
        MakeVideo(file);
        VideoControl.AddUri((int)VideoControl.MOVIE_TYPE.Main, file, "red.webm");
        Video.Open(VideoControl.MOVIE_TYPE.Main);
        Assert.Same(packaged, Video.GetCurrentMediaPlayer);
        Assert.True(SpinWait.SpinUntil(() => Shows(packaged), TimeSpan.FromSeconds(20)));

        Texture picture = Video.GetCurrentMediaPlayer.Picture.Texture!;
        Assert.True(picture.Pixels[picture.Width * picture.Height / 2] is { R: > 200, G: < 60, B: < 60 });
        Assert.False(packaged.HasControl);

        bool Shows(MediaPlayer last)
        {
            Step();
            return Video.GetCurrentMediaPlayer != last;
        }
    }

    [Fact]
    public void ABrokenVideoLeavesThePackagedOneInItsPlace()
    {
        Video.StartVideoPlayer();
        Video.SetDefaultURI();
        string file = Path.Combine(AppPaths.Persistent, "broken.webm");
        File.WriteAllText(file, "no video at all");
        VideoControl.AddUri((int)VideoControl.MOVIE_TYPE.Title, file, "broken.webm");
        Video.Open(VideoControl.MOVIE_TYPE.Title);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Step();
            return Video.GetCurrentMediaPlayer.HasControl;
        }, TimeSpan.FromSeconds(20)));
    }

    [Theory]
    [InlineData("broken.webm", "no video at all")]
    [InlineData("list.webm", "ffconcat version 1.0\nfile red.webm")]
    [InlineData("list.m3u8", "#EXTM3U\n#EXTINF:1,\nred.webm")]
    public void AFileThatIsNoVideoShowsNothingAndLeadsNowhere(string name, string content)
    {
        MakeVideo(Path.Combine(AppPaths.Persistent, "red.webm"));
        string file = Path.Combine(AppPaths.Persistent, name);
        File.WriteAllText(file, content);
        using var reader = new VideoReader(file, 16, 9);
        Assert.True(SpinWait.SpinUntil(() => reader.HasEnded, TimeSpan.FromSeconds(20)));
    }

    static void MakeVideo(string file)
    {
        using Process ffmpeg = Process.Start("ffmpeg",
            ["-v", "error", "-y", "-f", "lavfi", "-i", "color=red:size=64x36:rate=30:duration=0.1", "-c:v", "libvpx", file]);
        ffmpeg.WaitForExit();
        Assert.Equal(0, ffmpeg.ExitCode);
    }
}
