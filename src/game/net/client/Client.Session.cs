namespace Glimmerix.Net;

/// <summary>The latest facts about the session that the server has sent. All features read them here.</summary>
public sealed partial class Client
{
    const string UserObjectIDKey = "kcclzec4y0w5";
    const string AssetVersionKey = "assetVersion";

    /// <summary>Where calls are posted to. The version manifest gives it.</summary>
    public static string endpoint { get; set; } = "";

    /// <summary>Whether replies come enciphered. The version manifest says so.</summary>
    public static bool isDecrypted { get; set; }

    public const int apiVersion = 8;

    public static string? accessToken { get; set; }

    /// <summary>The token that replaces <see cref="accessToken"/> once the server has confirmed it.</summary>
    public static string? accessTokenNext { get; set; }
    public static bool isRefreshAccessToken { get; set; }

    /// <summary>The id of the stage that is being played. The server sends it when the stage starts.</summary>
    public static int sessionID { get; set; }

    /// <summary>How many star notes the stage being played holds.</summary>
    public static short starNoteCount { get; set; }

    public static bool isNewMessage { get; set; }
    public static bool exceedMaxCardInventory { get; set; }
    public static bool isComebackAttendance { get; set; }
    public static int diamondPaid { get; set; }
    public static int diamondFree { get; set; }

    /// <summary>The select-card item that waits for the player's choice; -1 when none does.</summary>
    public static int selectCardCode { get; set; } = -1;

    /// <summary>
    /// The id of the signed-in player, stored on the device; 0 if there is none. Changing it drops the access token of the old player.
    /// </summary>
    public static long userObjectID
    {
        get => long.TryParse(Preferences.GetString(UserObjectIDKey), out long id) ? id : 0;
        set
        {
            if (value == userObjectID)
                return;

            accessToken = isRefreshAccessToken ? accessTokenNext : null;
            Preferences.SetString(UserObjectIDKey, value.ToString());
        }
    }

    public static bool IsExistUserObjectID => userObjectID > 0;

    /// <summary>The content version that the device has, kept there.</summary>
    public static int assetVersion
    {
        get => Preferences.GetInt(AssetVersionKey);
        set => Preferences.SetInt(AssetVersionKey, value);
    }

    /// <summary>Forgets what the server has announced, when another player signs in.</summary>
    internal static void ForgetPushes()
    {
        isNewMessage = exceedMaxCardInventory = isComebackAttendance = false;
        diamondPaid = diamondFree = 0;
        selectCardCode = -1;
    }
}
