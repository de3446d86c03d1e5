/*
 * Opens no box: Open calls back at once with null and a new Result.
 */
using Glimmerix.App;

namespace Glimmerix.Messages;

/// <summary>Opens the player's message box.</summary>
public static class MessageAssist
{
    [Unbuilt]
    public static void Open(Popup.OnResultCallback? callback) => callback?.Invoke(null, new Popup.Result());

    [Unbuilt]
    public static void Close() { }
}
