using System.ComponentModel;
using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>Begins a letter in the player's own mail program. Not for links that a server names.</summary>
public static class MailProgram
{
    /// <summary>A system that has none takes a second or two to say so. What ends later is the program itself.</summary>
    static readonly TimeSpan LongestRefusal = TimeSpan.FromSeconds(10);

    /// <summary>Takes the links in place of the program, for tests.</summary>
    public static Func<string, bool>? Instead { get; set; }

    /// <summary>Answers whether a program has taken the link.</summary>
    public static async Task<bool> Open(string link)
    {
        if (!link.StartsWith("mailto:", StringComparison.Ordinal))
            return false;
        if (Instead != null)
            return Instead(link);

        try
        {
            using var opener = Process.Start(new ProcessStartInfo(link) { UseShellExecute = true });
            if (opener == null)
                return true;

            await opener.WaitForExitAsync().WaitAsync(LongestRefusal);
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
