using System.Text.Json;
using Glimmerix.Accounts;
using Glimmerix.Desktop;
using Glimmerix.Engine;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>From the program's start to the lobby, against the real server.</summary>
public sealed class RoadToTheLobby : IDisposable
{
    const string Nickname = "Lumivane";

    readonly string home = Path.Combine(TestProcess.Folder, Guid.NewGuid().ToString("N"));
    LocalServer server = null!;

    /// <summary>What the player's browser was asked to open.</summary>
    readonly List<Uri> pages = [];

    public RoadToTheLobby()
    {
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_CONTROL", "1");
        WebBrowser.Instead = pages.Add;
        ServeNobodyYet();
    }

    /// <summary>Starts a server without players. It keeps its pictures, which take long to draw.</summary>
    void ServeNobodyYet()
    {
        string data = Environment.GetEnvironmentVariable("GLIMMERIX_SERVER_DATA")!;
        foreach (string file in Directory.Exists(data) ? Directory.GetFiles(data, "players.db*") : [])
            File.Delete(file);

        server = LocalServer.StartUnlessSet()!;
        ServiceSettings.Ready = server.Connected;
        Assert.True(SpinWait.SpinUntil(() => server.Connected.IsCompleted, TimeSpan.FromSeconds(20)));
    }

    public void Dispose()
    {
        Client.NetworkHandler.timeoutDefaultSec = 20;
        WebBrowser.Instead = null;
        server.Dispose();
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_CONTROL", null);
        ServiceSettings.Ready = Task.CompletedTask;
    }

    /// <summary>When every downloaded file was written. The records of their versions are the game's own.</summary>
    Dictionary<string, DateTime> Downloads => Directory.EnumerateFiles(Path.Combine(home, "data", "asiudgasg"), "*", SearchOption.AllDirectories)
        .Where(static file => !Path.GetFileName(file).StartsWith("url_", StringComparison.Ordinal))
        .ToDictionary(file => Path.GetRelativePath(home, file), File.GetLastWriteTimeUtc);

    [Fact]
    public void ANewPlayerGetsANameAndIsNeverAskedAgain()
    {
        using (var game = new GameRun(home))
        {
            game.TouchIcon("TermsPage");
            game.WaitUntil(() => pages.Count > 0, "The page with the terms");
            Assert.Contains("<h1>Terms</h1>", Send(WebRequest.Get(pages[0].ToString())).Text);
            game.Touch("agree to the terms");
            game.Touch("agree to the privacy");
            game.Touch("Agree and start");
            game.Touch("Skip");
            game.Touch("Press to start");
            game.Touch("Start");
            game.Touch("Pick a name");
            game.Touch("2 to 12 letters");
            game.Type(Nickname);
            game.Touch("Next");
            game.Touch("That's me");
            game.WaitForLobby();
            game.WaitFor(Nickname);
        }

        Dictionary<string, DateTime> downloads = Downloads;
        Assert.NotEmpty(downloads);
        using (var game = new GameRun(home))
        {
            game.WaitForLobby();
            game.WaitFor(Nickname);
        }

        Assert.Empty(Downloads.Except(downloads));
    }

    /// <summary>A call that isn't answered in time costs a real second, so only those that matter most are late.</summary>
    [Theory]
    [InlineData("Refuse", "*")]
    [InlineData("Drop", "*")]
    [InlineData("Delay", "Platform.checkAssetBundle", "Account.createAuthentication", "Account.createAccount", "Account.login", "Game.getStageStatus")]
    public void WhenCallsGoWrongOnceThePlayerTriesAgainAndKeepsTheAccount(string mishap, params string[] calls)
    {
        Client.NetworkHandler.timeoutDefaultSec = 1;
        string name = Nickname[..6] + mishap;
        Order();
        long account = Enter();
        Dictionary<string, DateTime> downloads = Downloads;
        Order();
        Assert.Equal(account, Enter());
        Assert.Empty(Downloads.Except(downloads));

        void Order()
        {
            foreach (string call in calls)
            {
                byte[] order = JsonSerializer.SerializeToUtf8Bytes(new { call, mishap, milliseconds = 1500 });
                WebRequest request = WebRequest.Post(new Uri(new Uri(ServiceSettings.ManifestAddress), "/control/mishap").ToString(), order);
                request.SetHeader("Content-Type", "application/json");
                Send(request);
            }
        }

        long Enter()
        {
            using var game = new GameRun(home);
            Assert.Contains(game.AgreeUntilLobby(name), static said => said.Contains("try again"));
            game.WaitFor(name);
            return UserControl.ObjectID;
        }
    }

    [Fact]
    public void WhoIsForgottenByTheServerStartsAnew()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            using (var game = new GameRun(home))
                Assert.Contains(game.AgreeUntilLobby(Nickname), static said => said.Contains("stage name"));

            server.Dispose();
            ServeNobodyYet();
        }
    }

    [Fact]
    public void ASignInThatCantBeFinishedIsGivenUpForGood()
    {
        using (var game = new GameRun(home))
            game.AgreeUntilLobby(Nickname);

        // As left by a game that ended between a Google player's account and the sign-in to it.
        LoginControl.ConnectingGoogleStep = 2;
        Preferences.Save();
        using (var game = new GameRun(home))
            game.AgreeUntilLobby(Nickname);

        using (var game = new GameRun(home))
            Assert.Empty(game.AgreeUntilLobby(Nickname));
    }

    static WebRequest Send(WebRequest request)
    {
        request.Send();
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(20)));
        Assert.True(request.IsSuccess, request.ErrorText);
        return request;
    }
}
