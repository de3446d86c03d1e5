namespace Glimmerix.Messages;

public static class MessageControl
{
    // In seconds.
    public static int RefreshTime { get; set; } = 300;

    [Unbuilt]
    public static bool IsOpenMessagePopup { set { } }
}
