using System.Diagnostics;

namespace Glimmerix.Tests;

/// <summary>Says what ffmpeg is busy with, also in another program and under Wine. Only Linux can tell.</summary>
static class RunningFfmpeg
{
    /// <param name="place">How the path of its file begins, or of one of its files.</param>
    public static bool IsAt(string place) => OperatingSystem.IsLinux()
        && new[] { "ffmpeg", "ffmpeg.exe" }.SelectMany(Process.GetProcessesByName).Any(process =>
        {
            try
            {
                return File.ReadAllText($"/proc/{process.Id}/cmdline").Replace('\\', '/').Contains(place, StringComparison.Ordinal);
            }
            catch (IOException)
            {
                return false;
            }
        });
}
