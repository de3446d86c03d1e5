namespace Glimmerix.Net;

/// <summary>
/// Where the game's services are, and how the game identifies itself to them. All of this comes from environment variables. The key
/// GLIMMERIX_BODY_KEY is one of them, too, but only the device bridge reads it.
/// </summary>
public static class ServiceSettings
{
    public const string ManifestVariable = "GLIMMERIX_MANIFEST_URL";

    const string
        QueueVariable = "GLIMMERIX_QUEUE_URL", ReportVariable = "GLIMMERIX_REPORT_URL", AdvertVariable = "GLIMMERIX_ADVERT_URL",
        PushVariable = "GLIMMERIX_PUSH_URL", AccountVariable = "GLIMMERIX_ACCOUNT_URL", AccountWebVariable = "GLIMMERIX_ACCOUNT_WEB_URL",
        AccountWebDevVariable = "GLIMMERIX_ACCOUNT_WEB_DEV_URL", MailboxVariable = "GLIMMERIX_MAILBOX_URL",
        SignInVariable = "GLIMMERIX_SIGN_IN_URL";

    /// <summary>Where the local server has each service.</summary>
    static readonly (string Variable, string Path)[] services =
    [
        (ManifestVariable, "version/"), (QueueVariable, "queue/"), (ReportVariable, "failures"), (AdvertVariable, "adverts/"),
        (PushVariable, ""), (AccountVariable, "accounts"), (AccountWebVariable, "pages"), (AccountWebDevVariable, "pages"),
        (MailboxVariable, "mailbox"), (SignInVariable, "sign-in/"),
    ];

    /// <summary>Completes when the addresses are known, or fails with the reason. A program that starts its own server sets it.</summary>
    public static Task Ready { get; set; } = Task.CompletedTask;

    /// <summary>
    /// Starts the game's own server anew, so that it opens the players' file that is there now. The game has to restart then, since the
    /// address may be another one. Does nothing where the game has no server of its own.
    /// </summary>
    public static Action StartAnew { get; set; } = static () => { };

    /// <summary>Whether the game server runs on this computer: without internet, but slowly when the computer is busy.</summary>
    public static bool IsOnThisComputer { get; set; }

    /// <summary>How much of its pictures the game's own server has drawn, 0 to 1.</summary>
    public static float Drawn { get; set; } = 1;

    /// <summary>Whether the server waits for another program that is using the players' database.</summary>
    public static bool IsServerHeld { get; set; }

    /// <summary>Sets all addresses to those of a local server, or of none.</summary>
    public static void LeadTo(Uri? server)
    {
        foreach ((string variable, string path) in services)
            Environment.SetEnvironmentVariable(variable, server == null ? null : new Uri(server, path).ToString());
    }

    /// <summary>
    /// The factor by which the usual waiting times for the server are multiplied. A start keeps the whole computer busy, also with a server
    /// that runs on it.
    /// </summary>
    internal static float Patience => IsOnThisComputer && !NetworkControl.IsDone ? 4 : 1;

    /// <summary>The folder of the version manifests, an address that ends in "version/".</summary>
    public static string ManifestAddress => Read(ManifestVariable, "");

    /// <summary>The login queue, an address that ends in a slash.</summary>
    public static string LoginQueueAddress => Read(QueueVariable, "");

    /// <summary>The address for reports of failed songs, without a slash at the end. If it is empty, none are sent.</summary>
    public static string ReportAddress => Read(ReportVariable, "");

    /// <summary>The mail address for players' questions.</summary>
    public static string SupportAddress => Read("GLIMMERIX_SUPPORT_MAIL", "support@glimmerix.example");

    /// <summary>The server of adverts and offerwalls, an address that ends in a slash.</summary>
    public static string AdvertAddress => Read(AdvertVariable, "");

    /// <summary>The advert server's name for a place in the game.</summary>
    public static string AdvertUnit(ADType type) => Read($"GLIMMERIX_ADVERT_UNIT_{type.ToString().ToUpperInvariant()}", type.ToString());

    /// <summary>Where the device enrols for push messages, an address that ends in a slash.</summary>
    public static string PushAddress => Read(PushVariable, "");

    /// <summary>The key of enciphered local files and data tables: 32 characters. Files written with another key are lost.</summary>
    public static string FileKey => Read("GLIMMERIX_FILE_KEY", "Tq8rLm2Xv_Hc4PzK9dNw3Ys6Bj0Fe7Ua");

    public static string AccountAddress => Read(AccountVariable, "");
    public static string AccountDevAddress => Read("GLIMMERIX_ACCOUNT_DEV_URL", "");

    /// <summary>The client id and secret by which the account service knows the game, as Base64.</summary>
    public static string AccountCredential => Read("GLIMMERIX_ACCOUNT_CREDENTIAL", "TWFkZVVwQ2xpZW50OkZha2VTZWNyZXRWYWx1ZTAwMQ==");

    /// <summary>The account service's web pages.</summary>
    public static string AccountWebAddress => Read(AccountWebVariable, "");
    public static string AccountWebDevAddress => Read(AccountWebDevVariable, "");

    /// <summary>A page that shows the mails which the server would send. A server that really sends mail has none.</summary>
    public static string MailboxAddress => Read(MailboxVariable, "");

    /// <summary>The server whose made-up accounts replace the sign-ins of other companies. The address ends in a slash.</summary>
    public static string SignInAddress => Read(SignInVariable, "");

    /// <summary>The keys by which the analytics know the game: one for released builds, one for all others.</summary>
    public static string AnalyticsKey => Read("GLIMMERIX_ANALYTICS_KEY", "Rk3vPz8QwN2mJx7LbT5hYc9GdF4sWq1UeA6oHn0ViKj-Zr_Bp2Xt8Ml5Cy3S");
    public static string AnalyticsDevKey =>
        Read("GLIMMERIX_ANALYTICS_DEV_KEY", "Hw6Jq2Tn9Pv4Kx_Ld7Rb1Ym5Gs8Fz3Uc0Ae-Wo6Ni2Vk9Qh4Mt7Bp1Xr5Cj8");

    /// <summary>The packages of the game's 17 editions, joined by commas.</summary>
    public static string[] AndroidPackages => Read("GLIMMERIX_PACKAGES_ANDROID", "").Split(',');
    public static string[] IosPackages => Read("GLIMMERIX_PACKAGES_IOS", "").Split(',');

    static string Read(string name, string standard) =>
        Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : standard;
}

/// <summary>The game's own server can't start, because its disk is full or read-only.</summary>
public sealed class StorageFullException(string message) : IOException(message)
{
    /// <summary>The exit code of the server's program in this case.</summary>
    public const int ExitCode = 2;
}

/// <summary>The game's own server can't go on, because the players' database is damaged. The message is only its folder.</summary>
public sealed class PlayersDamagedException(string folder) : IOException(folder)
{
    /// <inheritdoc cref="StorageFullException.ExitCode"/>
    public const int ExitCode = 3;
}
