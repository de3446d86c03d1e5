using System.Security.Cryptography;

namespace Glimmerix.Platforms;

/// <summary>The push service of a desktop: names that are drawn once and kept, and that say nothing about the machine.</summary>
public static class PushService
{
    public static string Token => Kept("push_token");
    public static string DeviceId => Kept("push_device");

    /// <summary>The message whose click started the game.</summary>
    public static int? LaunchNotificationId { get; set; }

    static string Kept(string name)
    {
        if (SecureStore.Get(name).Length == 0)
            SecureStore.Set(name, RandomNumberGenerator.GetHexString(32, lowercase: true));
        return SecureStore.Get(name);
    }
}
