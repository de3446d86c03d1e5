/*
 * Signs in through requests to a local server and keeps the resulting token and address in
 * SecureStore, under keys of their own for each company. SignIn fetches the accounts, lets the
 * player choose one and passes it to SignInAs, which fetches and stores its token. Every request
 * goes through Ask, whose callback takes null as failure.
 */
using System.Text.Json;
using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Accounts.ISignInService;

namespace Glimmerix.Accounts;

/// <summary>
/// Stands in for the sign-in of another company, which a desktop doesn't have. The player chooses one of the made-up accounts of the local
/// server. Without that server every sign-in fails.
/// </summary>
sealed class LocalSignIn(string company) : ISignInService
{
    const int TimeOutSeconds = 10;

    sealed record Issued(string? token);

    string TokenKey => $"signIn.{company}.token";
    string EmailKey => $"signIn.{company}.email";

    public string Token => SecureStore.Get(TokenKey);
    public string Email => SecureStore.Get(EmailKey);

    public void SignIn(Action<Outcome> callback) => Ask<Profile[]>("accounts", new { }, accounts =>
    {
        // The pattern needs at least one element, so null and an empty list both count as failure
        // and no popup opens.
        if (accounts is not [_, ..])
        {
            callback(Outcome.Failed);
            return;
        }

        // The loading indicator is lifted while the player chooses. It is restored before the
        // token is requested or the cancellation is reported.
        Action restore = LoadingIndicator.Lift();
        LocalSignInPopup.Open(company, accounts, chosen =>
        {
            restore();
            if (chosen == null)
                callback(Outcome.Cancelled);
            else
                SignInAs(chosen, callback);
        });
    });

    /// <summary>
    /// The token is stored before the callback runs, so the callback can already read it from
    /// Token. Without a token in the answer, the earlier sign-in stays as it was.
    /// </summary>
    void SignInAs(Profile account, Action<Outcome> callback) => Ask<Issued>("token", new { account.id }, issued =>
    {
        if (issued?.token is { } token)
            Keep(token, account.email);
        callback(issued?.token == null ? Outcome.Failed : Outcome.SignedIn);
    });

    public void ReadProfile(Action<Profile?> callback) => Ask("me", new { token = Token }, callback);

    /// <summary>
    /// Empty strings stand for nobody signed in, which the callers test by the length of Token.
    /// </summary>
    public void SignOut() => Keep("", "");

    public void PutBack(string email, string token)
    {
        // With the current token nothing is written, so the stored address stays too.
        if (token != Token)
            Keep(token, email);
    }

    void Keep(string token, string email)
    {
        SecureStore.Set(EmailKey, email);
        SecureStore.Set(TokenKey, token);
    }

    /// <summary>
    /// Posts the question as JSON and hands the answer's body to the callback. Without a server
    /// address the callback gets null before Ask returns, so callers must be ready for it to run at
    /// once.
    /// </summary>
    void Ask<T>(string what, object question, Action<T?> callback) where T : class
    {
        if (ServiceSettings.SignInAddress.Length == 0)
        {
            callback(null);
            return;
        }

        var request = new OrvelExtension.RequestData(
            $"{ServiceSettings.SignInAddress}{company}/{what}", JsonSerializer.SerializeToUtf8Bytes(question),
            answer => callback(answer.Body<T>()), TimeOutSeconds);
        CoroutineTaskManager.AddTask(OrvelExtension.OrvelWebRequestFromJson(request, OrvelExtension.HeaderType.Normal, isGet: false));
    }
}
