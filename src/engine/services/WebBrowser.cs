namespace Glimmerix.Engine;

/// <summary>Shows web pages in the player's own browser.</summary>
public static class WebBrowser
{
    /// <summary>Receives the addresses in place of the browser, for tests.</summary>
    public static Func<Uri, bool>? Instead { get; set; }

    /// <summary>
    /// Opens a page, and returns whether a browser has taken it. Only web addresses are accepted, since a server must not be able to start
    /// programs. The address is never logged, as its query may contain a token.
    /// </summary>
    public static async Task<bool> Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || page.Scheme is not ("http" or "https"))
        {
            Log.Warning($"This is no web page: {address?.Split('?')[0]}");
            return false;
        }

        if (Instead != null)
            return Instead(page);
        if (await SystemProgram.Open(page.AbsoluteUri))
            return true;

        Log.Warning($"No browser opens {page.GetLeftPart(UriPartial.Path)}");
        return false;
    }
}
