using Glimmerix.Accounts;
using Glimmerix.App;

namespace Glimmerix.Net;

/// <summary>
/// Signs the player in again when the server no longer accepts the access token, then repeats the calls that it refused. Calls that are
/// refused meanwhile wait for the same sign-in.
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

    /// <summary>The function that signs in. Tests replace it.</summary>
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

        // Each call is put at the front of the queue, so they are added in reverse order.
        foreach (Client.NetworkHandler call in calls.Reverse())
            Repeat(call);
    }

    static void Repeat(Client.NetworkHandler call)
    {
        call.request.RenewToken();
        Client.instance.requestRetry(call);
    }
}
