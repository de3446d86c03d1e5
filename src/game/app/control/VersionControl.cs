using System.Text.Json;
using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.App;

/// <summary>Which build this is, and which server it talks to.</summary>
public static partial class VersionControl
{
    public enum SERVER_TYPE { Dev, DevBeta, Qa, QaBeta, QaBeta2, Review, Standby, Real }
    public enum TRACKING_TYPE { None, Real, Dev }

    /// <summary>The editions of the game. Only the name of this one is known.</summary>
    public enum GAME_TYPE { PERNATH = 3 }

    /// <summary>What the packaged file "Data/build.json" says about the build. Each value can be missing.</summary>
    public sealed class BuildConfig
    {
        static readonly JsonSerializerOptions format = new()
        {
            IncludeFields = true, WriteIndented = true, AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip,
        };

        public int buildNumber;

        /// <summary>The version of the content that is packed with the game.</summary>
        public int versionBuiltIn = 1;
        public GAME_TYPE gameType;
        public SERVER_TYPE serverType;

        /// <summary>Whether the tester chooses a server at the start.</summary>
        public bool useSelectableServer;
        public Language buildLanguage = Language.enUS;
        public Channel channel;
        public bool useChannel;
        public TRACKING_TYPE trackingType;
        public bool trackingDebugMode;

        public static BuildConfig Parse(string json) => JsonSerializer.Deserialize<BuildConfig>(json, format) ?? new BuildConfig();

        public override string ToString() => JsonSerializer.Serialize(this, format);
    }

    const string ConfigFile = "Data/build.json", LastVersionKey = "swlkqswjsjhzme";

    static BuildConfig? config;

    /// <summary>The names of the server types, as they are spelt in reports.</summary>
    public static readonly string[] SERVERTYPE_NAME = ["DEV", "DEVBETA", "QA", "QABETA", "QABETA2", "REVIEW", "STADNBY", "LIVE"];

    public static readonly Dictionary<SERVER_TYPE, string> ServerCodeMap = new()
    {
        [SERVER_TYPE.Dev] = "dev", [SERVER_TYPE.DevBeta] = "dev_beta", [SERVER_TYPE.Qa] = "qa", [SERVER_TYPE.QaBeta] = "qa_beta",
        [SERVER_TYPE.QaBeta2] = "qa_beta2", [SERVER_TYPE.Review] = "deploy", [SERVER_TYPE.Standby] = "standby", [SERVER_TYPE.Real] = "real",
    };

    public static BuildConfig Config =>
        config ??= PackagedFiles.Exists(ConfigFile) ? BuildConfig.Parse(PackagedFiles.ReadText(ConfigFile)) : new BuildConfig();

    // A test build talks to the server that its tester chose.
    public static bool IsRedirectedServerDatas { get; set; }
    public static SERVER_TYPE RedirectedServerType { get; set; }
    public static bool IsDisplayServerDatas { get; set; }
    public static SERVER_TYPE DisplayServerType { get; set; }

    public static void Open()
    {
        ClearRedirectServerDatas();
        if (VersionCode != LastVersionCode)
            LastVersionCode = VersionCode;
    }

    public static void ClearRedirectServerDatas() => (IsRedirectedServerDatas, RedirectedServerType) = (false, SERVER_TYPE.Dev);

    public static SERVER_TYPE ServerType
    {
        get => IsRedirectedServerDatas ? RedirectedServerType : Config.serverType;
        set
        {
            if (IsRedirectedServerDatas)
                RedirectedServerType = value;
            Config.serverType = value;
        }
    }

    public static string ServerCode => ServerCodeMap[ServerType];
    public static string DisplayServerCode => ServerCodeMap[IsDisplayServerDatas ? DisplayServerType : Config.serverType];
    public static bool IsSelectableServer { get => Config.useSelectableServer; set => Config.useSelectableServer = value; }

    /// <summary>The language before the player chooses one.</summary>
    public static Language BuildLanguage { get => Config.buildLanguage; set => Config.buildLanguage = value; }
    public static int BuildNumber { get => Config.buildNumber; set => Config.buildNumber = value; }
    public static int VersionBuiltIn { get => Config.versionBuiltIn; set => Config.versionBuiltIn = value; }

    public static GAME_TYPE GetGameType() => Config.gameType;

    public static TRACKING_TYPE TrackingTypeValue => Config.trackingType;
    public static string TrackingTypeString => $"{Config.trackingType}".ToLowerInvariant();
    public static bool TrackingDebug => Config.trackingDebugMode;

    public static int VersionCode => SystemBridgeCS.BundleVersionCode;

    /// <summary>The version code at the last start.</summary>
    public static int LastVersionCode
    {
        get => Preferences.GetInt(LastVersionKey);
        set => Preferences.SetInt(LastVersionKey, value);
    }

    /// <summary>The kind of device, as the stores' tables and the sign-in number it.</summary>
    public static int TargetDevice => 2;

    public static string VersionString => SystemBridgeCS.BundleVersion;
    public static int VersionClientApi => Client.apiVersion;
    public static string VersionStringDistribution => VersionString;

    public static string VersionStringDevelopment =>
        $"{$"{GetGameType()}".ToLowerInvariant()}-{VersionString}.{BuildNumber}.{VersionCode}.{VersionBuiltIn}.{VersionClientApi}."
        + $"{(IsSelectableServer ? "select" : DisplayServerCode)}-tk-{TrackingTypeString}{(TrackingDebug ? "-debug" : "")}";

    /// <summary>Whether the game is older than a version such as "2.0.1". Throws if a part isn't a number.</summary>
    public static bool IsLessVersion(string cutlineVersion) => IsLess(VersionString, cutlineVersion);

    internal static bool IsLess(string version, string other) => Parse(version).CompareTo(Parse(other)) < 0;

    static (int Major, int Minor, int Patch) Parse(string version)
    {
        string[] parts = version.Split('.');
        return (int.Parse(parts[0]), parts.Length > 1 ? int.Parse(parts[1]) : 0, parts.Length > 2 ? int.Parse(parts[2]) : 0);
    }

    /// <summary>Whether the player has answered the present version of the question for the date of birth, now or earlier.</summary>
    public static bool IsDateOfBirth { get; set; }

    public static int DateOfBirth
    {
        get => Preferences.GetInt(DateOfBirthKey);
        set
        {
            Preferences.SetInt(DateOfBirthKey, value);
            IsDateOfBirth = true;
        }
    }

    public static void CheckDateOfBirth(int value) => IsDateOfBirth = value == DateOfBirth;

    static string DateOfBirthKey => $"DateOfBirth_{UserControl.ObjectID}";
}
