namespace Glimmerix.Platforms;

/// <summary>Messages that reach the device while the game is closed.</summary>
public static class FirebaseControl
{
    [Unbuilt]
    public static void SetUserID(string userID) { }

    [Unbuilt]
    public static void SendFCMToken(bool isForced) { }

    [Unbuilt]
    public static void CheckAppOpenByNotification() { }
}
