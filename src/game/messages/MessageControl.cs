namespace Glimmerix.Messages;

public static class MessageControl
{
    [Unbuilt]
    public static bool IsOpenMessagePopup { set { } }
}
