using System.Text.Json;

namespace Glimmerix.Net;

/// <summary>The values of the manifest. Each number is the value's place in the older form.</summary>
public enum MANIFEST
{
    ServerUrl, TermsVersion, MusicRankServerUrl, Cryption, OfferwallSuffix, MaintenanceUrl, TesterIp, ProbabilityUrl, ActiveVersion,
    DateOfBirth, TitleBackgroundUrl, TitleBackgroundCount, TitleBackgroundVideoUrl, QuorvaAccountDev, Max,
}

/// <summary>The version manifest. It has two forms: a JSON object, or an older one with values between commas.</summary>
sealed class VersionManifest
{
    ManifestJsonInfo? info;
    string[] pieces = [];

    public static VersionManifest Parse(string text)
    {
        try
        {
            if (WireJson.Parse<ManifestJsonInfo>(text) is { } info)
                return new VersionManifest { info = info };
        }
        catch (JsonException)
        {
            // The text isn't JSON, so it has the older form.
        }

        return new VersionManifest { pieces = text.Split(',') };
    }

    /// <summary>A value as it is written; empty when the manifest has none.</summary>
    public string this[MANIFEST type] => (info == null ? pieces.ElementAtOrDefault((int)type) : type switch
    {
        MANIFEST.ServerUrl => info.ServerUrl,
        MANIFEST.TermsVersion => info.TermsVersion,
        MANIFEST.MusicRankServerUrl => info.MusicRankServerUrl,
        MANIFEST.Cryption => info.Cryption,
        MANIFEST.OfferwallSuffix => info.OfferwallSuffix,
        MANIFEST.MaintenanceUrl => info.MaintenanceUrl,
        MANIFEST.ProbabilityUrl => info.ProbabilityUrl,
        MANIFEST.ActiveVersion => info.ActiveVersion_Android,
        MANIFEST.DateOfBirth => info.DateOfBirth,
        MANIFEST.TitleBackgroundUrl => info.TitleBackgroundUrl,
        MANIFEST.TitleBackgroundCount => info.TitleBackgroundCount,
        MANIFEST.TitleBackgroundVideoUrl => info.TitleBackgroundVideoUrl,
        MANIFEST.QuorvaAccountDev => info.QuorvaAccountDev,
        _ => "",
    }) ?? "";

    /// <summary>The lowest version of the game that may still run.</summary>
    public string ActiveVersion => info?.ActiveVersion_Android ?? List(MANIFEST.ActiveVersion).FirstOrDefault("");

    /// <summary>The addresses of those who may play during maintenance. Null leaves it at those of the manifest before.</summary>
    public List<string>? TesterIps => info == null
        ? List(MANIFEST.TesterIp)
        : info.TesterIp switch { null => throw new FormatException("The version manifest has no TesterIp."), [] => null, var ips => ips };

    // In the older form, a list has "|" between its entries, since commas separate the values.
    List<string> List(MANIFEST type) =>
        this[type] is { Length: > 0 } text ? WireJson.Parse<List<string>>(text.Replace('|', ',')) ?? [] : [];

    sealed class ManifestJsonInfo
    {
        public string? ActiveVersion_Android { get; set; }
        public string? ActiveVersion_IOS { get; set; }
        public string? ServerUrl { get; set; }
        public string? TermsVersion { get; set; }
        public string? MusicRankServerUrl { get; set; }
        public string? Cryption { get; set; }
        public string? OfferwallSuffix { get; set; }
        public string? MaintenanceUrl { get; set; }
        public string? ProbabilityUrl { get; set; }
        public string? DateOfBirth { get; set; }
        public List<string>? TesterIp { get; set; }
        public string? TitleBackgroundUrl { get; set; }
        public string? TitleBackgroundCount { get; set; }
        public string? TitleBackgroundVideoUrl { get; set; }
        public string? QuorvaAccountDev { get; set; }
        public string? AssetLoadingVersion { get; set; }
    }
}
