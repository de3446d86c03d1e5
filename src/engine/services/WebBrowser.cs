namespace Glimmerix.Engine;

/// <summary>Shows web pages in the player's own browser.</summary>
public static class WebBrowser
{
    /// <summary>Takes the addresses in place of the browser, for tests.</summary>
    public static Func<Uri, bool>? Instead { get; set; }

    /// <summary>
    /// Opens a page, and answers whether a browser has taken it. Only web addresses count: what a server names must not start programs.
    /// A query may hold a token, and is never logged.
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
