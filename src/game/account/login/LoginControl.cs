using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Settings;
using Glimmerix.Stores;

namespace Glimmerix.Accounts;

/// <summary>
/// The identity with which this device signs in. It is kept after the game ends, and its secret is only in the secure store.
/// </summary>
public static partial class LoginControl
{
    public const string LOGIN_ACCESS_TOKEN_KEY = "218fwp", LOGIN_REFRESH_TOKEN_KEY = "wlfnxybchgleaqfp";

    const string
        PlatformKey = "dptmdpsdptm", ProviderKey = "adkjsad", AccountCodeKey = "vjckkjd", AuthObjectIdKey = "gsdkln23r8yu9",
        MemberKey = "ynhklop", PlayTimeKey = "uyts", LeavingKey = "account.leaving";

    // The server's configuration can replace these.

    public static int NicknameMinLength { get; set; } = 2;
    public static int NicknameMaxLength { get; set; } = 12;
    public static int PasswordMinLength { get; set; } = 6;
    public static int PasswordMaxLength { get; set; } = 20;
    public static int QuorvaAccountID_MinLength { get; set; } = 6;
    public static int QuorvaAccountID_MaxLength { get; set; } = 20;

    /// <summary>Accounts of the service that are older than its rules may have shorter passwords than new ones.</summary>
    public static int QuorvaAccountPassword_MinOldLength => 6;
    public static int QuorvaAccountPassword_Min1Length => 8;
    public static int QuorvaAccountPassword_Min2Length => 10;
    public static int QuorvaAccountPassword_MaxLength => 20;

    static string secret = "";

    public static bool IsOpened { get; private set; }

    /// <summary>Whether the account was made in this run. Later sign-ins reset it.</summary>
    public static bool isCreatedNow { get; set; }

    /// <summary>Whether the latest sign-in was made without asking the player.</summary>
    public static bool isAutoLogin { get; set; }

    /// <summary>Whether the player has finished the tutorial but has no nickname yet.</summary>
    public static bool ResetCard { get; set; }

    /// <summary>How many plays were started in this run.</summary>
    public static int GamePlayCount { get; set; }

    /// <summary>What the player has received during the sign-in.</summary>
    public static List<ProvideControl.Data>? LoginProvideList { get; private set; }

    /// <summary>When the account was made, since new players get other offers. No date before the first sign-in.</summary>
    public static DateTime createdAt
    {
        get;
        set
        {
            field = value;
            RecommendStoreControl.UpdateDisplayList();
        }
    }

    // For the analytics: the old and the new way of signing in, and where the player has changed it.

    public static string strChangeLogin { get; set; } = "";
    public static bool isChangeLogin { get; set; }
    public static bool isTitleLogin { get; set; }

    public static void Open()
    {
        IsOpened = true;
        SetBgmSound();
        SetEffectSound();
        InitAccessToken();
        ReturnToFormer();
    }

    public static void Close() => IsOpened = false;

    /// <summary>Resets everything that isn't stored, as if the program had been started again.</summary>
    internal static void Reset()
    {
        Close();
        isCreatedNow = false;
        isAutoLogin = false;
        ResetCard = false;
        GamePlayCount = 0;
        LoginProvideList = null;
        SequentialLoginData = null;
        strChangeLogin = "";
        isChangeLogin = false;
        isTitleLogin = false;
        createdAt = default;
        secret = "";
    }

    // The identity.

    public static AuthProvider Provider
    {
        get
        {
            // Old versions stored some platforms as providers.
            int stored = Preferences.GetInt(ProviderKey);
            if (stored > (int)AuthProvider.MEMBERSHIP)
                Provider = (AuthProvider)(stored = (int)AuthProvider.GUEST);

            return (AuthProvider)stored;
        }
        set => Preferences.SetInt(ProviderKey, (int)value);
    }

    public static SNSPlatformType SNSPlatform
    {
        get => (SNSPlatformType)Preferences.GetInt(PlatformKey, (int)SNSPlatformType.NONE);
        set => Preferences.SetInt(PlatformKey, (int)value);
    }

    /// <summary>The player's id at the provider: a guest's id, or an e-mail address.</summary>
    public static string AccountCode
    {
        get => Preferences.GetString(AccountCodeKey);
        set => Preferences.SetString(AccountCodeKey, value);
    }

    /// <summary>The server's number for this identity; 0 before the first sign-in with it.</summary>
    public static long AuthObjectId
    {
        get => long.TryParse(Preferences.GetString(AuthObjectIdKey, "0"), out long id) ? id : 0;
        set => Preferences.SetString(AuthObjectIdKey, $"{value}");
    }

    /// <summary>The provider with which the player signed in last; -1 for none.</summary>
    public static int MemberofProvider
    {
        get => Preferences.GetInt(MemberKey, -1);
        set => Preferences.SetInt(MemberKey, value);
    }

    /// <summary>The secret that goes with <see cref="AccountCode"/>: a password, or a platform's token.</summary>
    public static string LoginAccessToken => secret;

    public static bool IsGuest => Is(SNSPlatformType.NONE);
    public static bool IsQuorvaAccount => Is(SNSPlatformType.QUORVA_ACCOUNT);
    public static bool IsMembership => Provider == AuthProvider.MEMBERSHIP;

    public static bool IsAccountExists => AccountCode.Length > 0;

    /// <summary>Whether the stored identity has signed in before.</summary>
    public static bool IsLoginAvailable => AuthObjectId != 0;
    public static bool IsLogined => UserControl.IsOpened;

    /// <summary>
    /// Whether the game can sign in by itself. A platform's account needs no code for that, which is unknown if the platform's answer was
    /// lost.
    /// </summary>
    internal static bool HasOwner => IsLoginAvailable && (IsAccountExists || SNSPlatform != SNSPlatformType.NONE);

    /// <summary>Whether this device signs in with an account of the maker's service.</summary>
    internal static bool IsQuorvaDevice => IsQuorvaAccount && IsLoginAvailable;

    /// <summary>Whether the player has asked to delete the account. If the answer is lost, the next sign-in tells the outcome.</summary>
    public static bool IsLeaving
    {
        get => Preferences.GetBool(LeavingKey);
        internal set
        {
            Preferences.SetBool(LeavingKey, value);
            Preferences.Save();
        }
    }

    static bool Is(SNSPlatformType platform) => Provider == AuthProvider.GUEST && SNSPlatform == platform;

    public static void InitAccessToken() => secret = SecureStore.Get(LOGIN_ACCESS_TOKEN_KEY);

    /// <summary>Whether the identity's secret is in the system's key ring, and that is locked. Each call asks it again.</summary>
    public static bool IsSecretKeptBack()
    {
        if ((IsAccountExists || HasOwner) && SecureStore.IsKeptBack(LOGIN_ACCESS_TOKEN_KEY))
            return true;

        InitAccessToken();

        // This one renews the other. It moves from the key ring now, since that may be locked again when it is needed.
        if (IsQuorvaAccount)
            SecureStore.Get(LOGIN_REFRESH_TOKEN_KEY);
        return false;
    }

    public static void SetAccessToken(string token)
    {
        secret = token;
        SecureStore.Set(LOGIN_ACCESS_TOKEN_KEY, token);
    }

    /// <summary>Stores another identity.</summary>
    /// <param name="isUpdateData">If false, the code and the secret stay, and only the way to sign in changes.</param>
    public static void SetupAccount(
        AuthProvider provider, SNSPlatformType snsPlatform, string accountCode, string accessToken, bool isUpdateData)
    {
        if (isChangeLogin && (accountCode.Length > 0 || !isUpdateData))
        {
            isChangeLogin = false;
            if (NameOf(SNSPlatform) is { } before)
                strChangeLogin = before;
            if (NameOf(snsPlatform) is { } after)
                strChangeLogin += "_" + after;
        }

        // The identity lies in two files. If only one of them gets saved, the next start returns to the former identity.
        KeepFormer();
        bool isSocial = snsPlatform is >= SNSPlatformType.GOOGLE and <= SNSPlatformType.QUORVA_ACCOUNT;
        (Provider, SNSPlatform) = isSocial ? (AuthProvider.GUEST, snsPlatform) : (provider, SNSPlatformType.NONE);
        if (isUpdateData)
        {
            AccountCode = accountCode;
            SetAccessToken(accessToken);
            QuorvaAccountControl.StoreRefreshToken(accessToken);
        }

        Preferences.Save();
        if (IsLoginAvailable)
            ForgetFormer();
    }

    /// <summary>Removes the identity from this device. Guests can't come back to their account after that.</summary>
    /// <param name="isDeleteQuorvaAccountData">
    /// Whether to sign out of the maker's account service, too. If not, the next start may return to this identity.
    /// </param>
    public static void ClearAccount(bool isDeleteQuorvaAccountData)
    {
        UserControl.Close();
        TutorialControl.Step = (int)TutorialStep.NONE;
        AuthObjectId = 0;
        if (isDeleteQuorvaAccountData)
        {
            Preferences.DeleteKey(BegunKey);
            SecureStore.Delete(FormerKey);
            QuorvaAccountControl.DeleteQuorvaAccountData();
        }

        SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "", "", isUpdateData: true);
        Preferences.SaveAlone();
        ResetCard = false;
        LoginProvideList = null;
        hasPassArrived = false;
        isCreatedNow = false;
        Client.userObjectID = 0;
        Client.ForgetPushes();
        ForgetPlayTime();
    }

    /// <summary>The same for an account that no longer exists.</summary>
    public static void ClearDeletedAccount()
    {
        ClearAccount(isDeleteQuorvaAccountData: true);
        IsLeaving = false;
    }

    internal static void ForgetPlayTime()
    {
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(0);
        Preferences.DeleteKey(PlayTimeKey);
    }

    /// <summary>A platform's name in the analytics; null if they don't know it.</summary>
    static string? NameOf(SNSPlatformType platform) => platform switch
    {
        SNSPlatformType.NONE => "guest",
        SNSPlatformType.GOOGLE => "google",
        SNSPlatformType.FACEBOOK => "facebook",
        SNSPlatformType.APPLE => "apple",
        SNSPlatformType.QUORVA_ACCOUNT => "quorvaAccount",
        _ => null,
    };
}
