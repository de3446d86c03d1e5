using System.ComponentModel;
using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>
/// Opens a link with the program that the system has for it. Never pass a link that came from a server, since it could start anything.
/// </summary>
static class SystemProgram
{
    /// <summary>If no program can open the link, the command fails within seconds. One that runs on is the program.</summary>
    static readonly TimeSpan longestRefusal = TimeSpan.FromSeconds(10);

    /// <summary>Returns whether a program has opened the link.</summary>
    public static async Task<bool> Open(string link)
    {
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(link) { UseShellExecute = true });
            if (opener == null)
                return true;

            await opener.WaitForExitAsync().WaitAsync(longestRefusal);
            return opener.ExitCode == 0;
        }
        catch (TimeoutException)
        {
            return true;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException)
        {
            return false;
        }
    }
}
