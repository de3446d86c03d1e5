namespace Glimmerix.Platforms;

/// <summary>Messages that reach the device while the game is closed.</summary>
public static class FirebaseControl
{
    // The push service keeps no analytics of its own.
    public static void Purchase(string? productID, string? productName, double price, int quantity, string? currency) { }
    public static void StartSession() { }
    public static void EndSession() { }
    public static void SetTargetingData(string userGroup, object userData) { }

    [Unbuilt]
    public static void Initialize() { }

    [Unbuilt]
    public static void SetUserID(string userID) { }

    [Unbuilt]
    public static void SendFCMToken(bool isForced) { }

    [Unbuilt]
    public static void CheckAppOpenByNotification() { }
}
