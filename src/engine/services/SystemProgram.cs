using System.ComponentModel;
using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>
/// Hands a link to the program that the system keeps for its kind. Not for links that a server names: they could start anything.
/// </summary>
static class SystemProgram
{
    /// <summary>A system that has none takes a second or two to say so. What ends later is the program itself.</summary>
    static readonly TimeSpan longestRefusal = TimeSpan.FromSeconds(10);

    /// <summary>Answers whether a program has taken the link.</summary>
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
