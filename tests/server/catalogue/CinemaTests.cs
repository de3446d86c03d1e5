using System.Diagnostics;
using Glimmerix.Server;

namespace Glimmerix.Tests;

public class CinemaTests
{
    [Fact]
    public async Task AFilmBecomesAVideoOfItsShapeAndLengthWithItsSound()
    {
        const string Square = """
            <svg xmlns="http://www.w3.org/2000/svg" width="9" height="16"><rect width="4" height="4" fill="red"/></svg>
            """;
        string song = Path.Combine(TestProcess.Folder, "tone.ogg");
        await Process.Start("ffmpeg", ["-v", "error", "-f", "lavfi", "-i", "sine=duration=2", song])
            .WaitForExitAsync(TestContext.Current.CancellationToken);
        var film = new Film("test", 36, 64, 1, new Layer(Square, time => new Pose(X: time / 2))) { Sound = song };
        string path = await new Cinema(Path.Combine(TestProcess.Folder, "films"), CancellationToken.None).Show(film).Path.Value;

        string[] question = ["-v", "error", "-show_entries", "stream=codec_type,width,height,duration", "-of", "csv=p=0", path];
        using Process probe = Process.Start(new ProcessStartInfo("ffprobe", question) { RedirectStandardOutput = true })!;
        string[] streams = (await probe.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken)).Split('\n');
        Assert.StartsWith("video,36,64,1.0", streams[0]);
        Assert.StartsWith("audio,", streams[1]);
    }
}
