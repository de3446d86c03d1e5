using System.Globalization;
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Net;

/// <summary>The version manifest: a small file with the game server's address and the versions that it needs.</summary>
public static partial class NetworkControl
{
    const string TermsVersionKey = "TermsVersion";

    static VersionManifest? manifest;
    static string musicRankingAddress = "";
    static List<string> testerIps = [];

    /// <summary>The version of the rule about birthdays.</summary>
    public static int VersionOfDateOfBirth { get; private set; }
    public static string OfferwallSuffix { get; private set; } = "";

    /// <summary>The page that explains the maintenance; empty while there is none.</summary>
    public static string MaintenanceUrl { get; private set; } = "";

    /// <summary>The page with the odds of the card packs.</summary>
    public static string ProbabilityUrl { get; private set; } = "";

    /// <summary>The title pictures' address, whose {0} takes a number below <see cref="TitleBackgroundCount"/>.</summary>
    public static string TitleBackgroundUrl { get; private set; } = "";
    public static int TitleBackgroundCount { get; private set; }

    /// <summary>Empty for the built-in title video.</summary>
    public static string TitleBackgroundVideoUrl { get; private set; } = "";
    public static bool IsQuorvaAccountDev { get; private set; }

    public static string GetManifestURL => ProjectInfo.NetworkControlInfo.GetManifestURL(
        VersionControl.ServerCode, VersionControl.VersionString, DateTime.UtcNow.DateTimeToUnixTimeMs());

    /// <summary>A value of the manifest, as it stands there.</summary>
    public static string GetManifest(MANIFEST type)
    {
        if (manifest != null)
            return manifest[type];

        DebugX.LogError("Manifest is NULL!!");
        return "";
    }

    /// <summary>The file with a song's world ranking, whole or only its first places.</summary>
    public static string GetMusicRankingAddress(short musicCode, short worldRecordCode, bool isSummary) =>
        $"{musicRankingAddress}{worldRecordCode}/{musicCode}/{(isSummary ? "latest_first" : "latest")}.json?t={TimeControl.CurrentTimeMs}";

    static void CheckServerUrl(CancellableSignal signal)
    {
        Client.endpoint = "";
        if (!VersionControl.IsSelectableServer)
        {
            LoadManifest(signal);
        }
        else if (ServerSetManager.serverValue != -1)
        {
            RedirectToChosenServer();
            LoadManifest(signal);
        }
        else
        {
            foreach (VersionControl.SERVER_TYPE type in Enum.GetValues<VersionControl.SERVER_TYPE>())
                ServerSetManager.AddServerSet(VersionControl.ServerCodeMap[type], (int)type);
            ViewControl.OpenSeverPopup((server, serverUrl, rankingUrl, checkInfo) =>
                ServerSetManager.Init(server, serverUrl, rankingUrl, checkInfo, () =>
                {
                    RedirectToChosenServer();
                    LoadManifest(signal);
                }));
        }
    }

    static void RedirectToChosenServer()
    {
        VersionControl.IsRedirectedServerDatas = VersionControl.IsDisplayServerDatas = true;
        VersionControl.RedirectedServerType = VersionControl.DisplayServerType = (VersionControl.SERVER_TYPE)ServerSetManager.serverValue;
    }

    static void LoadManifest(CancellableSignal signal)
    {
        if (CancellableSignal.IsCanceled(signal))
            return;

        URLsControl.LoadFrom_Location(
            WWWFile.TYPE.Bytes, WWWFile.Location.CreateNet(GetManifestURL, noSave: true), 0, WWWFile.ORDER.Foremost, result =>
            {
                if (!CancellableSignal.IsCanceled(signal))
                    ReadManifest(result.Value is { IsSucceed: true } file ? file.Ascii : null);
            });
    }

    static void ReadManifest(string? text)
    {
        if (text == null)
        {
            Client.endpoint = UnreachableServer;
            State = STATE.CheckServerUrlFailed;
            return;
        }

        try
        {
            manifest = VersionManifest.Parse(text);
            TakeOn(manifest);
        }
        catch (Exception error)
        {
            DebugX.LogError($"The version manifest cannot be read: {error.Message}");
            Client.endpoint = "except";
            State = STATE.CheckServerUrlExcept;
        }
    }

    static void TakeOn(VersionManifest manifest)
    {
        string activeVersion = manifest.ActiveVersion;
        if (activeVersion.Length > 0 && VersionControl.IsLessVersion(activeVersion))
            State = STATE.NeedsAppUpdate;

        Client.endpoint = ServerAddress(manifest[MANIFEST.ServerUrl]);
        musicRankingAddress = VersionControl.IsSelectableServer && ServerSetManager.serverCustomMusicRankingURL is { Length: > 0 } custom
            ? custom : manifest[MANIFEST.MusicRankServerUrl];
        Client.isDecrypted = Number(MANIFEST.Cryption, 0) != 0;
        OfferwallSuffix = manifest[MANIFEST.OfferwallSuffix];
        MaintenanceUrl = Page(MANIFEST.MaintenanceUrl);
        VersionOfDateOfBirth = int.Parse(manifest[MANIFEST.DateOfBirth], CultureInfo.InvariantCulture);
        testerIps = manifest.TesterIps ?? testerIps;
        ProbabilityUrl = Page(MANIFEST.ProbabilityUrl);
        IsQuorvaAccountDev = Number(MANIFEST.QuorvaAccountDev, 0) != 0;
        TitleBackgroundUrl = manifest[MANIFEST.TitleBackgroundUrl];
        TitleBackgroundVideoUrl = manifest[MANIFEST.TitleBackgroundVideoUrl];
        TitleBackgroundCount = Number(MANIFEST.TitleBackgroundCount, 0);

        // Last: a page that is no manifest, such as a hotel's sign-in, has thrown by now, so nobody has to agree to the terms again.
        CheckTerms(Number(MANIFEST.TermsVersion, fallback: -1));

        int Number(MANIFEST type, int fallback) =>
            int.TryParse(manifest[type], CultureInfo.InvariantCulture, out int number) ? number : fallback;

        // The operators write "null" or "none" where there is no page.
        string Page(MANIFEST type) => manifest[type] is { Length: > 4 } address ? address : "";
    }

    internal static string ServerAddress(string address)
    {
        if (VersionControl.IsSelectableServer && ServerSetManager.serverCustomApiURL is { Length: > 0 } custom)
            return custom;

        if (!address.Contains("http://") && !address.Contains("https://"))
        {
            bool isOwnMachine = Uri.TryCreate("http://" + address, UriKind.Absolute, out Uri? uri) && uri.IsLoopback;
            address = (isOwnMachine ? "http://" : "https://") + address;
        }

        if (VersionControl.IsSelectableServer && ServerSetManager.IgnoreServerMaintenance == 1)
            address = address.Replace(".com/", ".com:8001/");
        return address;
    }

    /// <summary>If the terms are new, the player has to agree to them again.</summary>
    static void CheckTerms(int version)
    {
        int agreed = Preferences.GetInt(TermsVersionKey, -1);
        if (agreed != -1 && agreed == version)
            return;

        IsTermsAndPolicy = false;
        Preferences.SetInt(TermsVersionKey, version);
    }
}
