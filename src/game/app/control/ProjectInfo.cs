/*
 * Builds the web addresses and package names of this edition from ServiceSettings, and holds fixed
 * codes for other parts of the game. The account pages share one pattern in Page, with the
 * language taken from the device at each call. The package arrays, in contrast, are filled once,
 * when ETCInfo is initialised, so later changes to the settings don't reach them.
 */
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.App;

/// <summary>Addresses and numbers that belong to this edition of the game.</summary>
public static partial class ProjectInfo
{
    public static class ETCInfo
    {
        /// <summary>
        /// Also part of the page addresses, where Page writes it in lower case as "kvt".
        /// </summary>
        public const string SHORT_PROJECT_NAME = "KVT";

        /// <summary>The format in which the login queue should answer.</summary>
        public const string SEQUENTIAL_REQUEST_HEADER = "application/glimmerix.pernath.v1";

        /// <summary>The packages of all editions, by <see cref="VersionControl.GAME_TYPE"/>.</summary>
        public static readonly string[] PACKAGE_NAME_ANDROID = PackageNames(ServiceSettings.AndroidPackages);
        public static readonly string[] PACKAGE_NAME_IOS = PackageNames(ServiceSettings.IosPackages);

        /// <summary>
        /// The enum value serves as the array index, so the order of the packages in the settings
        /// must match GAME_TYPE.
        /// </summary>
        public static string GetPackageName() => PACKAGE_NAME_ANDROID[(int)VersionControl.GAME_TYPE.PERNATH];

        public static string GetPackageName(int index, bool isAndroid)
        {
            // One length check covers both arrays, since PackageNames gives each of them 17
            // entries.
            if (index >= 0 && index < PACKAGE_NAME_IOS.Length)
                return (isAndroid ? PACKAGE_NAME_ANDROID : PACKAGE_NAME_IOS)[index];

            DebugX.LogError("index is over. please check");
            return PACKAGE_NAME_ANDROID[1];
        }

        public static string GetTosUrl() => Page("tos");
        public static string GetTermsUrl() => Page("terms");
        public static string GetPrivacyUrl() => Page("privacy");
        public static string GetPrivacyPolicyUrl() => Page("privacy-policy");

        /// <summary>
        /// Unlike the addresses from Page, this one switches to the development site on any server
        /// but the real one, and it has no project name in its path.
        /// </summary>
        public static string GetRegisterUrl()
        {
            bool isReal = VersionControl.ServerType == VersionControl.SERVER_TYPE.Real;
            return $"{(isReal ? ServiceSettings.AccountWebAddress : ServiceSettings.AccountWebDevAddress)}/{GetLocalCode()}/register";
        }

        /// <summary>The device's language, as the addresses of the web pages spell it. If there are no pages in it, English.</summary>
        public static string GetLocalCode() => Device.Language switch
        {
            SystemLanguage.Arabic => "ar",
            SystemLanguage.Chinese or SystemLanguage.ChineseSimplified => "zh",
            SystemLanguage.ChineseTraditional => "zh-TW",
            SystemLanguage.Indonesian => "id",
            SystemLanguage.Japanese => "ja",
            SystemLanguage.Korean => "ko",
            SystemLanguage.Portuguese => "pt",
            SystemLanguage.Spanish => "es",
            SystemLanguage.Thai => "th",
            _ => "en",
        };

        // If the settings don't name the package of an edition, this game's own one is used.
        static string[] PackageNames(string[] names) => [.. Enumerable.Range(0, 17)
            .Select(i => names.ElementAtOrDefault(i) is { Length: > 0 } name ? name : SystemBridgeCS.BundleIdentifier)];

        /// <summary>
        /// With the device set to Korean, "tos" gives the account address followed by
        /// "/ko/kvt/tos".
        /// </summary>
        static string Page(string name) =>
            $"{ServiceSettings.AccountWebAddress}/{GetLocalCode()}/{SHORT_PROJECT_NAME.ToLowerInvariant()}/{name}";
    }

    public static class NetworkControlInfo
    {
        /// <summary>
        /// The server code follows the address directly, so the setting has to end with any slash
        /// that is needed. The time only varies the query: a new value makes a new address, which a
        /// cache that goes by address doesn't hold yet.
        /// </summary>
        public static string GetManifestURL(string serverCode, string versionString, long dateTimeToUnixTimeMs) =>
            $"{ServiceSettings.ManifestAddress}{serverCode}/manifest/{versionString}.txt?t={dateTimeToUnixTimeMs}";
    }

    public static class InGameTutorialInfo
    {
        public const short MUSIC_CODE = 7019;
        public static readonly short[] MEMBER_ARR = [7001, 7002, 7003, 7004, 7005, 7006, 7007, 7008, 7009, 7010];
    }

    public static class SelectGroupCardPackImage
    {
        public const int SELECT_GROUP_CARD_PACK = 269;
    }

    public static class ProvidableItem_Cash_QuorvaCoin
    {
        public const int QUORVACOIN = 65, FREE_QUORVACOIN = 66;
    }

    public static class LoginControlInfo
    {
        /// <summary>
        /// {0} is a placeholder, so these need string.Format or the like before they are used as
        /// paths.
        /// </summary>
        public const string SEQUENTIAL_LOGIN_ENTER = "enter/{0}", SEQUENTIAL_LOGIN_LEAVE = "leave/{0}";
    }
}
