using System.Security.Cryptography;

namespace Glimmerix.Platforms;

/// <summary>
/// The desktop's push service. Its token and device id are random and stored, and tell nothing about the machine. It also stores topics.
/// </summary>
public static partial class PushService
{
    const string TokenKey = "push_token";

    /// <summary>Raised when a new token was made.</summary>
    public static event Action<string>? TokenReceived;

    public static string DeviceId => Kept("push_device");

    /// <summary>The id of the message that the player has clicked to start the game.</summary>
    public static int? LaunchNotificationId { get; set; }

    public static string GetToken()
    {
        bool isNew = SecureStore.Get(TokenKey).Length == 0;
        string token = Kept(TokenKey);
        if (isNew)
            TokenReceived?.Invoke(token);
        return token;
    }

    static string Kept(string name)
    {
        if (SecureStore.Get(name).Length == 0)
            SecureStore.Set(name, RandomNumberGenerator.GetHexString(32, lowercase: true));
        return SecureStore.Get(name);
    }
}
