/*
 * Runs sign-ins and account calls against the scripted server of ServerStage and checks which
 * token they carry. A test sets Answer, which decides each reply, starts calls whose callbacks
 * write to a shared list, and pumps with RunUntil until that list or Calls is long enough. The
 * order of the list and of Calls is then the evidence. The token and player number live in the
 * static Client, so tests set them before the first call.
 */
using Glimmerix.Net;

namespace Glimmerix.Tests.Net;

/// <summary>Signing in, and what becomes of the access token.</summary>
public class SessionTests : ServerStage
{
    readonly List<string> ended = [];

    /// <summary>
    /// Builds the invoke part of a reply, through which the server hands over a token along with
    /// any answer.
    /// </summary>
    static string NewToken(string token) => $$"""[{"method":"refreshAccessToken","params":["{{token}}"]}]""";

    /// <summary>
    /// The entry is written before the follow-up runs, so a renewal shows up in the list ahead of
    /// the calls that it lets through.
    /// </summary>
    void Login(string user, bool isRenewal = false, Action? then = null) =>
        Account.login(
            (_, player, _, _, _, _) =>
            {
                ended.Add($"login {player?.objectID} {player?.nickname} {Client.accessToken}");
                then?.Invoke();
            },
            AuthProvider.GUEST, user, "password", "1.0.0", Channel.ANDROID, immediately: false, isRenewal, isIgnoreAssetUpdate: false);

    [Fact]
    public void ALoginConfirmsItsTokenWithTheNumberOfItsOwnPlayer()
    {
        // Number and token both come from the count of calls so far. The first login is call 1 and
        // gives 11 and T1; its confirmation is call 2, so the second login is call 3 and gives 31
        // and T3.
        Answer = call => call.Name == "Account.login"
            ? Reply($$"""{"nickname":"Ari","user":{"objectID":{{Calls.Count}}1} }""", NewToken($"T{Calls.Count}"))
            : Reply();
        Login("a");
        RunUntil(() => ended.Count == 1);
        Login("a");
        RunUntil(() => ended.Count == 2);

        Assert.Equal(["login 11 Ari T1", "login 31 Ari T3"], ended);
        Assert.Equal(["Account.applyAccessToken [11,\"T1\"]", "Account.applyAccessToken [31,\"T3\"]"],
            Calls.Where(call => call.Name == "Account.applyAccessToken").Select(call => $"{call.Name} {call.Params}"));

        // Without a player number the token reads as null, though nobody cleared it.
        Client.userObjectID = 0;
        Assert.Null(Client.accessToken);
    }

    [Fact]
    public void ALaterTokenCountsOnceTheServerHasConfirmedIt()
    {
        (Client.userObjectID, Client.accessToken) = (9, "T1");
        using ManualResetEventSlim confirm = new();
        // Holding back the confirmation keeps the client between two tokens: T2 has arrived but
        // does not count yet.
        Answer = call =>
        {
            if (call.Name == "Account.applyAccessToken")
                confirm.Wait();
            return Reply(invoke: call.Name == "Account.changeLanguage" ? NewToken("T2") : "[]");
        };
        Account.changeLanguage(_ => ended.Add($"changed {Client.accessToken}"), 1);
        Account.changeNickname(_ => ended.Add($"named {Client.accessToken}"), "Ari");
        RunUntil(() => Calls.Count == 3);

        // Once it has confirmed the new token, the server takes no other one any more.
        Account.refreshAccessToken(_ => ended.Add("asked meanwhile"));
        // The request made meanwhile has to wait for this, which is why it goes out with T2 while
        // the confirmation itself still carries T1.
        confirm.Set();
        RunUntil(() => ended.Count == 3);

        Assert.Equal(["named T1", "changed T2", "asked meanwhile"], ended);
        Assert.Equal(
            ["""changeLanguage [9,"T1",1]""", """changeNickname [9,"T1","Ari"]""", """applyAccessToken [9,"T1"]""",
                """refreshAccessToken [9,"T2"]"""],
            Calls.Select(call => $"{call.Name["Account.".Length..]} {call.Params}"));
    }

    [Fact]
    public void CallsThatAnExpiredTokenCostComeThroughAfterOneNewLogin()
    {
        (Client.userObjectID, Client.accessToken) = (9, "old");
        ApiExceptControl.Open();
        SessionRenewal.SignIn = callback => Login("a", isRenewal: true, () => callback(1000));
        // A call is refused with -3000 unless its parameters contain "new", so no other argument
        // here may contain that text.
        Answer = call => call.Name switch
        {
            "Account.login" => Reply("""{"nickname":"Ari","user":{"objectID":9}}""", NewToken("new")),
            "Account.applyAccessToken" => Reply(),
            _ => Reply(code: call.Params.Contains("new") ? 1000 : -3000),
        };
        Account.changeLanguage(_ => ended.Add("changed"), 1);
        Account.changeNickname(_ => ended.Add("named"), "Ari");
        RunUntil(() => ended.Count == 3);

        Assert.Equal(["login 9 Ari new", "changed", "named"], ended);
        // The first refusal sends the login before the second call is even out; both are then
        // repeated, in their old order, after one confirmation.
        Assert.Equal(
            ["changeLanguage", "login", "changeNickname", "applyAccessToken", "changeLanguage", "changeNickname"],
            Calls.Select(call => call.Name["Account.".Length..]));
    }

    /// <summary>
    /// The sign-in hook is static and would otherwise reach into later tests.
    /// </summary>
    public override void Dispose()
    {
        ApiExceptControl.Close();
        SessionRenewal.SignIn = Accounts.LoginControl.UpdateAccessToken;
        base.Dispose();
    }
}
