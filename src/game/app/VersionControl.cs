/*
 * Tells the build's version, its first language and its server. ServerType follows the redirect
 * properties, and ServerCode translates it through the map.
 */
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.App;

/// <summary>Which build this is, and which server it talks to.</summary>
[Unbuilt]
public static class VersionControl
{
    public enum SERVER_TYPE { Dev, DevBeta, Qa, QaBeta, QaBeta2, Review, Standby, Real }

    /// <summary>
    /// Each server type needs an entry, since ServerCode throws for a missing key. A code can
    /// differ from the name, as "deploy" does for Review.
    /// </summary>
    public static readonly Dictionary<SERVER_TYPE, string> ServerCodeMap = new()
    {
        [SERVER_TYPE.Dev] = "dev", [SERVER_TYPE.DevBeta] = "dev_beta", [SERVER_TYPE.Qa] = "qa", [SERVER_TYPE.QaBeta] = "qa_beta",
        [SERVER_TYPE.QaBeta2] = "qa_beta2", [SERVER_TYPE.Review] = "deploy", [SERVER_TYPE.Standby] = "standby", [SERVER_TYPE.Real] = "real",
    };

    public static bool IsSelectableServer => false;
    public static bool IsRedirectedServerDatas { get; set; }
    public static SERVER_TYPE RedirectedServerType { get; set; }
    public static bool IsDisplayServerDatas { get; set; }
    public static SERVER_TYPE DisplayServerType { get; set; }

    public static SERVER_TYPE ServerType => IsRedirectedServerDatas ? RedirectedServerType : SERVER_TYPE.Dev;
    public static string ServerCode => ServerCodeMap[ServerType];

    /// <summary>The language before the player chooses one.</summary>
    public static Language BuildLanguage => Language.enUS;
    public static string VersionString => SystemBridgeCS.BundleVersion;

    /// <summary>
    /// Compares part by part as numbers, so 1.9.0 is less than 1.10.0. Equal versions give false,
    /// and a text that is no version throws.
    /// </summary>
    public static bool IsLessVersion(string cutlineVersion) => Version.Parse(VersionString) < Version.Parse(cutlineVersion);
}
