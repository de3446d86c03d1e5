/*
 * Completes the loading indicator and at once answers the callback, if any, with false.
 */
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Settings;

/// <summary>Explains the game.</summary>
public static class GuideAssist
{
    [Unbuilt]
    public static void Open(GuideType type, Action<bool>? callback)
    {
        LoadingIndicator.Complete();
        callback?.Invoke(false);
    }
}
