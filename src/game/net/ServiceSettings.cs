namespace Glimmerix.Net;

/// <summary>
/// Where the game's services are and what they ask of it. Whoever starts the game sets them as environment variables,
/// together with the body key GLIMMERIX_BODY_KEY, which only the device bridge reads.
/// </summary>
public static class ServiceSettings
{
    /// <summary>
    /// Ends when the addresses are known, or fails with why they never will be. A program that brings a server of its own sets it.
    /// </summary>
    public static Task Ready { get; set; } = Task.CompletedTask;

    /// <summary>The game server shares this computer with the game. It needs no internet, but time when the computer is busy.</summary>
    public static bool IsOnThisComputer { get; set; }

    /// <summary>How much of its pictures the game's own server has drawn, 0 to 1.</summary>
    public static float Drawn { get; set; } = 1;

    /// <summary>How many times longer than usual the server may take.</summary>
    internal static float Patience => IsOnThisComputer ? 4 : 1;

    /// <summary>The folder of the version manifests, an address that ends in "version/".</summary>
    public static string ManifestAddress => Read("GLIMMERIX_MANIFEST_URL", "");

    /// <summary>The login queue, an address that ends in a slash.</summary>
    public static string LoginQueueAddress => Read("GLIMMERIX_QUEUE_URL", "");

    /// <summary>Where failed songs are reported, without a slash at the end. Without one they aren't.</summary>
    public static string ReportAddress => Read("GLIMMERIX_REPORT_URL", "");

    /// <summary>Where players write to.</summary>
    public static string SupportAddress => Read("GLIMMERIX_SUPPORT_MAIL", "support@glimmerix.example");

    /// <summary>The server of adverts and offerwalls, an address that ends in a slash.</summary>
    public static string AdvertAddress => Read("GLIMMERIX_ADVERT_URL", "");

    /// <summary>What that server calls a place for adverts.</summary>
    public static string AdvertUnit(ADType type) => Read($"GLIMMERIX_ADVERT_UNIT_{type.ToString().ToUpperInvariant()}", type.ToString());

    /// <summary>Where the device enrols for push messages, an address that ends in a slash.</summary>
    public static string PushAddress => Read("GLIMMERIX_PUSH_URL", "");

    /// <summary>The key of enciphered local files and data tables: 32 characters. Files written with another key are lost.</summary>
    public static string FileKey => Read("GLIMMERIX_FILE_KEY", "Tq8rLm2Xv_Hc4PzK9dNw3Ys6Bj0Fe7Ua");

    public static string AccountAddress => Read("GLIMMERIX_ACCOUNT_URL", "");
    public static string AccountDevAddress => Read("GLIMMERIX_ACCOUNT_DEV_URL", "");

    /// <summary>Who the game is to the account service: client id and secret, as Base64.</summary>
    public static string AccountCredential => Read("GLIMMERIX_ACCOUNT_CREDENTIAL", "TWFkZVVwQ2xpZW50OkZha2VTZWNyZXRWYWx1ZTAwMQ==");

    /// <summary>The account service's web pages.</summary>
    public static string AccountWebAddress => Read("GLIMMERIX_ACCOUNT_WEB_URL", "");
    public static string AccountWebDevAddress => Read("GLIMMERIX_ACCOUNT_WEB_DEV_URL", "");

    /// <summary>The page on which a server that sends no mail shows it.</summary>
    public static string MailboxAddress => Read("GLIMMERIX_MAILBOX_URL", "");

    /// <summary>What stands in for other companies' sign-ins, an address that ends in a slash.</summary>
    public static string SignInAddress => Read("GLIMMERIX_SIGN_IN_URL", "");

    /// <summary>Who the game is to the analytics, in a released build and in any other.</summary>
    public static string AnalyticsKey => Read("GLIMMERIX_ANALYTICS_KEY", "Rk3vPz8QwN2mJx7LbT5hYc9GdF4sWq1UeA6oHn0ViKj-Zr_Bp2Xt8Ml5Cy3S");
    public static string AnalyticsDevKey =>
        Read("GLIMMERIX_ANALYTICS_DEV_KEY", "Hw6Jq2Tn9Pv4Kx_Ld7Rb1Ym5Gs8Fz3Uc0Ae-Wo6Ni2Vk9Qh4Mt7Bp1Xr5Cj8");

    /// <summary>The packages of the game's 17 editions, joined by commas.</summary>
    public static string[] AndroidPackages => Read("GLIMMERIX_PACKAGES_ANDROID", "").Split(',');
    public static string[] IosPackages => Read("GLIMMERIX_PACKAGES_IOS", "").Split(',');

    static string Read(string name, string standard) =>
        Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : standard;
}

/// <summary>The game's own server can't start, since its disk is full or doesn't let it write.</summary>
public sealed class StorageFullException(string message) : IOException(message)
{
    /// <summary>What the server's program ends with then.</summary>
    public const int ExitCode = 2;
}
