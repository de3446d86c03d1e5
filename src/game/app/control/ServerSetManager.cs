namespace Glimmerix.App;

/// <summary>The server that the tester of a test build chose.</summary>
[Unbuilt]
public static class ServerSetManager
{
    public static int serverValue => -1;
    public static string serverCustomApiURL => "";
    public static string serverCustomMusicRankingURL => "";
    public static int IgnoreServerMaintenance => 0;

    public static void AddServerSet(string name, int value) { }
    public static void Init(int server, string serverUrl, string rankingUrl, bool[] checkInfo, Action? selectHandler) => selectHandler?.Invoke();
}
