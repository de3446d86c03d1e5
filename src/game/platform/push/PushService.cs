using System.Security.Cryptography;

namespace Glimmerix.Platforms;

/// <summary>
/// The push service of a desktop: names that are drawn once and kept, and that say nothing about the machine. Topics are kept with them.
/// </summary>
public static class PushService
{
    const string TokenKey = "push_token", TopicsKey = "push_topics";

    /// <summary>A new token has been drawn.</summary>
    public static event Action<string>? TokenReceived;

    public static string DeviceId => Kept("push_device");
    public static string[] Topics => SecureStore.Get(TopicsKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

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

    /// <param name="done">Calls back in a later frame, with false for an invalid topic name.</param>
    public static void SetTopic(string name, bool isWanted, Action<bool> done)
    {
        bool isName = name.Length > 0 && name.All(static sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_' or '.');
        if (isName)
            SecureStore.Set(TopicsKey, string.Join(' ', isWanted ? Topics.Union([name]) : Topics.Except([name])));
        MainThread.Post(() => done(isName));
    }

    static string Kept(string name)
    {
        if (SecureStore.Get(name).Length == 0)
            SecureStore.Set(name, RandomNumberGenerator.GetHexString(32, lowercase: true));
        return SecureStore.Get(name);
    }
}
