namespace Glimmerix.Net;

/// <summary>What the server last told about the session, for every feature to read.</summary>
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

    /// <summary>The stage being played, as its start named it.</summary>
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
    /// The signed-in player, kept on the device; 0 when there is none. With the player goes the token, which counts for nobody else.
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

    /// <summary>What the server has announced to one player is no news for the next.</summary>
    internal static void ForgetPushes()
    {
        isNewMessage = exceedMaxCardInventory = isComebackAttendance = false;
        diamondPaid = diamondFree = 0;
        selectCardCode = -1;
    }
}
