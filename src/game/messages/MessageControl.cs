using Glimmerix.Net;

namespace Glimmerix.Messages;

/// <summary>The player's message box.</summary>
[Unbuilt]
public static class MessageControl
{
    // In seconds.
    public static int RefreshTime { get; set; } = 300;

    public static bool IsOpenMessagePopup { get; set; }

    public static bool IsOpened => false;

    /// <summary>Whether there is something that the player hasn't seen.</summary>
    public static bool IsNewMark { get; set; }

    public static void GetMessageList(int isForce, Action<int>? callback) => callback?.Invoke((int)ResponseCode.OK);
}
