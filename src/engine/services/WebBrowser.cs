using System.ComponentModel;
using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>Shows web pages in the player's own browser.</summary>
public static class WebBrowser
{
    /// <summary>Takes the addresses in place of the browser, for tests.</summary>
    public static Action<Uri>? Instead { get; set; }

    /// <summary>
    /// Opens a page. Only web addresses count: what a server names must not start programs. A query may hold a token, and is never logged.
    /// </summary>
    public static bool Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || page.Scheme is not ("http" or "https"))
        {
            Log.Warning($"This is no web page: {address?.Split('?')[0]}");
            return false;
        }

        if (Instead != null)
        {
            Instead(page);
            return true;
        }

        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException)
        {
            // The exception's own message repeats the whole address.
            Log.Warning($"No browser opens {page.GetLeftPart(UriPartial.Path)}: {e.GetType().Name}");
            return false;
        }
    }
}
