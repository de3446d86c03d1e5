using Glimmerix.Util;

namespace Glimmerix.Platforms;

/// <summary>Does what an address says: opens a screen of the game, or a web page.</summary>
public static partial class UriExecuteControl
{
    public enum URI_RESULT { Ok, Cancel }

    /// <summary>A notice that there is no network opens, or was closed.</summary>
    public enum URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE { OPEN, CLOSE }

    /// <param name="external">In the player's browser, not in the game.</param>
    [Unbuilt]
    public static void OpenUrlSafe(
        string url, bool external, float delay = 0, Action<URI_RESULT>? resultAction = null,
        Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError = null)
    {
        WebBrowser.Open(url);
        resultAction?.Invoke(URI_RESULT.Ok);
    }

    /// <summary>Only the links to the two song lists lead anywhere so far.</summary>
    [Unbuilt]
    public static void OpenUri(
        string uri, bool external, Action<URI_RESULT>? resultAction = null,
        Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError = null)
    {
        switch (Uri.TryCreate(uri, UriKind.Absolute, out Uri? link) && link.Scheme == "gx" ? link.Host : null)
        {
            case "selectmusic" or "leaguetip":
                OpenSelectMusicScene(uri.RemoveInPlaceCharArray(), resultAction);
                break;
            case "glimmerix":
                OpenSelectMusicStarScene(resultAction);
                break;
            default:
                resultAction?.Invoke(URI_RESULT.Ok);
                break;
        }
    }
}
