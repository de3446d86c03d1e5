using System.Text.Json.Nodes;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Tests.Net;

public class NetworkControlTests : ServerStage
{
    readonly JsonObject manifest;

    public NetworkControlTests()
    {
        Environment.SetEnvironmentVariable("GLIMMERIX_MANIFEST_URL", ServerUrl + "version/");
        manifest = new()
        {
            ["ActiveVersion_Android"] = "1.0.0", ["ServerUrl"] = ServerUrl + "api", ["TermsVersion"] = "1",
            ["MusicRankServerUrl"] = ServerUrl + "rank/", ["Cryption"] = "0", ["MaintenanceUrl"] = "", ["DateOfBirth"] = "3",
            ["TesterIp"] = new JsonArray(),
        };
        File = path => path.StartsWith("/version/dev/manifest/") ? Http(manifest.ToJsonString()) : Http("", "404 Not Found");
        Answer = call => Reply(call.Name == "Platform.getClientIP" ? "\"10.0.0.9\"" : "1700000000000");
    }

    public override void Dispose()
    {
        NetworkControl.Close();
        ServiceSettings.IsOnThisComputer = false;
        Environment.SetEnvironmentVariable("GLIMMERIX_MANIFEST_URL", null);
        base.Dispose();
    }

    string BringUp()
    {
        NetworkControl.Open();
        RunUntil(() => NetworkControl.IsMaintenanceChecked);
        return $"{NetworkControl.State} {NetworkControl.ServerState} {NetworkControl.IsDone}";
    }

    [Theory]
    [InlineData("""{}""", "Complete Online True")]
    [InlineData("""{"MaintenanceUrl":"none"}""", "Complete Online True")]
    [InlineData("""{"MaintenanceUrl":"http://127.0.0.1/m"}""", "MaintenanceWebview Unknwon False")]
    [InlineData("""{"MaintenanceUrl":"http://127.0.0.1/m","TesterIp":["10.0.0.9"]}""", "Complete Online True")]
    [InlineData("""{"MaintenanceUrl":"http://127.0.0.1/m","TesterIp":["10.0.0.8"]}""", "MaintenanceWebview Unknwon False")]
    [InlineData("""{"ActiveVersion_Android":"99.0.0"}""", "NeedsAppUpdate Unknwon False")]
    [InlineData("""{"ActiveVersion_Android":"99.0.0","MaintenanceUrl":"http://127.0.0.1/m"}""", "MaintenanceWebview Unknwon False")]
    [InlineData("""{"TesterIp":null}""", "CheckServerStatusFailed Error True")]
    [InlineData("""{"DateOfBirth":"soon"}""", "CheckServerStatusFailed Error True")]
    public void TheManifestDecidesWhetherTheGameMayRun(string changes, string expected)
    {
        foreach ((string key, JsonNode? value) in JsonNode.Parse(changes)!.AsObject())
            manifest[key] = value?.DeepClone();
        Assert.Equal(expected, BringUp());
    }

    [Theory]
    [InlineData(-1008, "CheckServerStatusFailed Maintenance True")]
    [InlineData(-2003, "CheckServerStatusFailed Updated True")]
    [InlineData(-1, "CheckServerStatusFailed Error True")]
    public void ARefusingServerTellsWhy(int code, string expected)
    {
        Answer = _ => Reply(code: code);
        Assert.Equal((expected, code), (BringUp(), NetworkControl.ServerStateErrCode));
    }

    [Fact]
    public void TheOlderManifestIsReadByPlaces()
    {
        File = _ => Http($"{ServerUrl}api,2,{ServerUrl}rank/,0,_kr,none,[\"10.0.0.1\"|\"10.0.0.9\"],,[\"1.0.0\"],5,,4,,1");
        Assert.Equal("Complete Online True", BringUp());
        Assert.Equal(("_kr", 5), (NetworkControl.OfferwallSuffix, NetworkControl.VersionOfDateOfBirth));
        Assert.Equal((4, true), (NetworkControl.TitleBackgroundCount, NetworkControl.IsQuorvaAccountDev));
        Assert.StartsWith(ServerUrl + "rank/3/7019/latest.json?t=", NetworkControl.GetMusicRankingAddress(7019, 3, isSummary: false));
    }

    [Fact]
    public void WithoutAManifestTheServerCountsAsGone()
    {
        File = _ => Http("", "404 Not Found");
        Assert.Equal("CheckServerStatus Failed True", BringUp());
        Assert.Equal("vc not found", NetworkControl.ServerStateErrHttpStatus);
    }

    [Theory]
    [InlineData(false, NetworkControl.STATE.CheckServerUrl, "")]
    [InlineData(true, NetworkControl.STATE.Complete, "api")]
    public void AManifestThatTakesHalfAMinuteComesTooLateUnlessTheServerIsOnThisComputer(
        bool isOnThisComputer, NetworkControl.STATE state, string endpoint)
    {
        ServiceSettings.IsOnThisComputer = isOnThisComputer;
        using ManualResetEventSlim late = new();
        File = _ =>
        {
            late.Wait();
            return Http(manifest.ToJsonString());
        };
        NetworkControl.Open();
        Step(2);
        Step(2, length: 30);
        late.Set();
        Step(50);
        Assert.Equal((state, endpoint), (NetworkControl.State, Client.endpoint.Split('/')[^1]));
    }

    [Theory]
    [InlineData(true, "chosen.example", "http://chosen.example/rank/7/")]
    [InlineData(false, "127.0.0.1", "rank/7/")]
    public void OnlyATestBuildGoesToTheTestersOwnAddresses(bool isTestBuild, string host, string ranking)
    {
        ServerSetManager.serverValue = 0;
        VersionControl.IsSelectableServer = isTestBuild;
        ServerSetManager.serverCustomApiURL = "http://chosen.example/api";
        ServerSetManager.serverCustomMusicRankingURL = "http://chosen.example/rank/";
        NetworkControl.Open();
        RunUntil(static () => Client.endpoint.Length > 0);
        Assert.Equal(host, new Uri(Client.endpoint).Host);
        Assert.Contains(ranking, NetworkControl.GetMusicRankingAddress(1, 7, isSummary: false), StringComparison.Ordinal);
    }

    [Fact]
    public void NewTermsHaveToBeAgreedToAgain()
    {
        BringUp();
        NetworkControl.IsTermsAndPolicy = true;
        BringUp();
        Assert.True(NetworkControl.IsTermsAndPolicy);

        Func<string, string?> server = File;
        File = static _ => Http("<html>Sign in to the hotel's network</html>");
        BringUp();
        File = server;
        Assert.True(NetworkControl.IsTermsAndPolicy);

        manifest["TermsVersion"] = "2";
        BringUp();
        Assert.False(NetworkControl.IsTermsAndPolicy);
    }

    [Theory]
    [InlineData("127.0.0.1:8001/api", "http://127.0.0.1:8001/api")]
    [InlineData("localhost/api", "http://localhost/api")]
    [InlineData("game.example/api", "https://game.example/api")]
    [InlineData("http://game.example/api", "http://game.example/api")]
    public void OnlyTheOwnMachineIsCalledInTheClear(string written, string expected) =>
        Assert.Equal(expected, NetworkControl.ServerAddress(written));
}
