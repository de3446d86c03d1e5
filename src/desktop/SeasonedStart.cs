using System.Net.Http.Json;
using Glimmerix.Accounts;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Settings;

namespace Glimmerix.Desktop;

/// <summary>Starts the game as a player who has played for many months.</summary>
static class SeasonedStart
{
    sealed record Guest(long Player, string UserId, string Password);

    /// <summary>Plays in a temporary home with a local server of its own. Both are deleted afterwards.</summary>
    public static int InThrowAwayHome(Func<int> play)
    {
        DirectoryInfo home = Directory.CreateTempSubdirectory("glimmerix-seasoned-");
        AppPaths.UseHome(home.FullName);
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", Path.Combine(home.FullName, "server"));
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_CONTROL", "1");
        Environment.SetEnvironmentVariable(ServiceSettings.ManifestVariable, null);
        try
        {
            return play();
        }
        finally
        {
            SpinWait.SpinUntil(static () => Workers.Busy == 0, TimeSpan.FromSeconds(5));
            home.Delete(recursive: true);
        }
    }

    /// <summary>Tells the local server to make the player, before the game's first call.</summary>
    public static void SignIn()
    {
        Task connected = ServiceSettings.Ready;
        ServiceSettings.Ready = Join();

        Frame.Draw += AgreeToTerms;

        async Task Join()
        {
            await connected;
            var server = new Uri(ServiceSettings.ManifestAddress);
            using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
            using HttpResponseMessage answer = await http.PostAsync(new Uri(server, "/control/seasoned"), null);
            Guest guest = (await answer.EnsureSuccessStatusCode().Content.ReadFromJsonAsync<Guest>())!;
            TakeOn(guest.Player, guest.UserId, guest.Password);
        }
    }

    /// <summary>Agrees once for all. The terms count as new until the game has read their version.</summary>
    static void AgreeToTerms()
    {
        if (!NetworkControl.IsDone)
            return;

        NetworkControl.IsTermsAndPolicy = true;
        Frame.Draw -= AgreeToTerms;
    }

    /// <summary>Stores the guest's account on this device, as if it had signed in before.</summary>
    public static void TakeOn(long player, string userId, string password)
    {
        LoginControl.AuthObjectId = player;
        TutorialControl.InGameTutorialDone = true;
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, userId, password, isUpdateData: true);
    }
}
