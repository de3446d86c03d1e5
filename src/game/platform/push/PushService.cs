using System.Security.Cryptography;

namespace Glimmerix.Platforms;

/// <summary>
/// The push service of a desktop: names that are drawn once and kept, and that say nothing about the machine. Topics are kept with them.
/// </summary>
public static partial class PushService
{
    const string TokenKey = "push_token";

    /// <summary>A new token has been drawn.</summary>
    public static event Action<string>? TokenReceived;

    public static string DeviceId => Kept("push_device");

    /// <summary>The message whose click started the game.</summary>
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
