using Glimmerix.Accounts;
using Glimmerix.App;

namespace Glimmerix.Net;

/// <summary>
/// Signs the player in again when the server no longer takes the access token, then repeats the calls it refused.
/// Calls refused meanwhile wait for the same sign-in.
/// </summary>
static class SessionRenewal
{
    static readonly List<Client.NetworkHandler> refused = [];

    public static void Resend(Client.NetworkHandler handle)
    {
        if (handle.request.token != Client.accessToken)
        {
            Repeat(handle);
            return;
        }

        refused.Add(handle);
        if (refused.Count == 1)
            SignIn(OnSignedIn);
    }

    /// <summary>How to sign in. Tests put their own in its place.</summary>
    internal static Action<Action<int>> SignIn { get; set; } = LoginControl.UpdateAccessToken;

    public static void Forget() => refused.Clear();

    static void OnSignedIn(int result)
    {
        Client.NetworkHandler[] calls = [.. refused];
        refused.Clear();
        if (result == (int)ResponseCode.EXCEPT)
        {
            ViewControl.OpenSessionExpiredPopup(ApiExceptControl.WrappedCallback(_ => SystemControl.Reset()));
            return;
        }

        // Each goes to the front of the queue, so the last one first.
        foreach (Client.NetworkHandler call in calls.Reverse())
            Repeat(call);
    }

    static void Repeat(Client.NetworkHandler call)
    {
        call.request.RenewToken();
        Client.instance.requestRetry(call);
    }
}
