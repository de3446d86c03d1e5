namespace Glimmerix.App;

/// <summary>One server that the tester of a test build can choose.</summary>
public sealed record ServerSet(string name, int value);

/// <summary>The server that the tester of a test build chose. It is asked for once and then kept on the device.</summary>
public static class ServerSetManager
{
    const string ServerNameKey = "ServerSetName", ServerValueKey = "ServerSetValue";
    const string ServerCustomApiURLKey = "ServerSetCustomApiURL", ServerCustomMusicRankingURLKey = "ServerSetCustomMusicRankingURL";
    const string IgnoreServerMaintenanceValuekey = "IgnoreServerMaintenanceValue";

    static readonly List<ServerSet> serverSetList = [];
    static bool isSetting;

    public static string serverName
    {
        get => Preferences.GetString(ServerNameKey);
        set
        {
            Log.Info($" ================== serverName {value}");
            Keep(ServerNameKey, value);
        }
    }

    /// <summary>A <see cref="VersionControl.SERVER_TYPE"/>; -1 before the choice.</summary>
    public static int serverValue
    {
        get => Preferences.GetInt(ServerValueKey, -1);
        set => Keep(ServerValueKey, value);
    }

    /// <summary>If these addresses aren't empty, they replace those of the manifest.</summary>
    public static string serverCustomApiURL
    {
        get => Preferences.GetString(ServerCustomApiURLKey);
        set => Keep(ServerCustomApiURLKey, value);
    }

    public static string serverCustomMusicRankingURL
    {
        get => Preferences.GetString(ServerCustomMusicRankingURLKey);
        set => Keep(ServerCustomMusicRankingURLKey, value);
    }

    /// <summary>1 when the tester plays during maintenance.</summary>
    public static int IgnoreServerMaintenance
    {
        get => Preferences.GetInt(IgnoreServerMaintenanceValuekey);
        set => Keep(IgnoreServerMaintenanceValuekey, value);
    }

    public static void AddServerSet(string name, int value) => serverSetList.Add(new ServerSet(name, value));

    /// <summary>Stores what the tester has chosen.</summary>
    /// <param name="server">The server's index in the list.</param>
    /// <param name="checkInfo">Whether to use the ranking address, and whether to play during maintenance.</param>
    public static void Init(int server, string serverUrl, string rankingUrl, bool[] checkInfo, Action? selectHandler)
    {
        if (isSetting)
        {
            Log.Warning("ServerSetManager already exsist");
            return;
        }

        isSetting = true;
        (serverName, serverValue) = serverSetList[server];
        serverCustomApiURL = serverUrl;
        serverCustomMusicRankingURL = checkInfo[0] ? rankingUrl : "";
        IgnoreServerMaintenance = checkInfo[1] ? 1 : 0;
        Guarded.Call(selectHandler);
        isSetting = false;
    }

    static void Keep(string key, string value)
    {
        Preferences.SetString(key, value);
        Preferences.Save();
    }

    static void Keep(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
    }
}
