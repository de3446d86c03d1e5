using System.Diagnostics;

namespace Glimmerix.Tests;

/// <summary>The game as a player starts it: a program of its own, with its own server.</summary>
static class RealProgram
{
    /// <summary>Makes a home with the device and the server as the last run has left them.</summary>
    public static void HandOver(string home)
    {
        TestServer.Shared.HandOver(Path.Combine(home, "server"));
        Workplace.Mirror(Path.Combine(GameRun.Home, "data"), Path.Combine(home, "data"));
    }

    /// <summary>How to start the game with this home, and without a screen.</summary>
    public static ProcessStartInfo In(string home, string argument)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Glimmerix"), argument)
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        start.Environment["GLIMMERIX_HOME"] = home;
        start.Environment["GLIMMERIX_SERVER_DATA"] = Path.Combine(home, "server");
        foreach (string setting in (string[])["GLIMMERIX_SERVER_PICTURES", "DISPLAY", "WAYLAND_DISPLAY"])
            start.Environment.Remove(setting);
        return start;
    }
}
