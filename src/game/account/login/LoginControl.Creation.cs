using System.Text;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Net.ResponseCode;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Accounts;

/// <summary>Makes a new account for this device, and takes part in the queue before the sign-in.</summary>
public static partial class LoginControl
{
    const string TicketKey = "qkwnvn34kmewk321a", BegunKey = "account.begun";
    const int QueueTimeOut = 7;

    // The server's configuration can replace these two. They are in seconds.

    /// <summary>The queue's popup only opens for a wait longer than this.</summary>
    public static int sequentialLoginPopupSkipTime { get; set; } = 3;

    /// <summary>If the wait is longer than this, the player is told to come back later.</summary>
    public static int sequentialLoginMaxWaitTime { get; set; } = 1800;

    /// <summary>The queue's last answer; null before the first one.</summary>
    public static SequentialLogin? SequentialLoginData { get; private set; }

    /// <summary>The number of the ticket that the device holds; 0 for none.</summary>
    public static ulong SequentialLoginID
    {
        get => ulong.TryParse(Preferences.GetString(TicketKey, "0"), out ulong id) ? id : 0;
        private set => Preferences.SetString(TicketKey, $"{value}");
    }

    /// <summary>
    /// Makes an identity on the server, and then an account for it. If an earlier identity never got its account, that one is used again,
    /// so that none is left over. The device keeps its old identity until the new one has signed in.
    /// </summary>
    /// <param name="idToken">The platform's token, if the player signs in with a platform.</param>
    /// <param name="callback">Gets 1000, the refused call's code, or HTTP_DATA_ERROR if the device can't save both identities.</param>
    public static void CreateAuthentication(
        AuthProvider provider, SNSPlatformType snsPlatform, string idToken, string nickname, short languageCode, Action<int>? callback)
    {
        if (IsAccountExists && !IsLoginAvailable && SNSPlatform == snsPlatform && AccountCode == Preferences.GetString(BegunKey))
        {
            CreateAccountOf(result =>
            {
                // The server may have deleted this identity since.
                if ((ResponseCode)result is NOT_EXIST_AUTH_INFO or AUTH_PROVIDER_FAIL or NOT_EXIST_USER)
                    MakeIdentity();
                else
                    callback?.Invoke(result);
            });
        }
        else
        {
            MakeIdentity();
        }

        void MakeIdentity() => Account.createAuthentication((handle, made) =>
        {
            if (made is not { userID.Length: > 0, localPassword.Length: > 0 })
            {
                callback?.Invoke(handle.isSucceed ? (int)AUTH_INFO_CREATE_FAIL : handle.code);
                return;
            }

            if (!KeepFormer())
            {
                callback?.Invoke((int)HTTP_DATA_ERROR);
                return;
            }

            // This name comes first: if the game ends before the new identity is saved, it tells the next start to return to the old one.
            Preferences.SetString(BegunKey, made.userID);
            ClearAccount(isDeleteQuorvaAccountData: false);
            SetupAccount(made.provider, snsPlatform, made.userID, made.localPassword, isUpdateData: true);
            CreateAccountOf(callback);
        });

        void CreateAccountOf(Action<int>? answer)
        {
            LocaleControl.LanguageCode = languageCode;
            isCreatedNow = true;
            if (snsPlatform == SNSPlatformType.NONE)
                CreateAccount(provider, nickname, languageCode, answer);
            else
                CreateSNSAccount(idToken, nickname, snsPlatform, languageCode, answer);
        }
    }

    static void CreateAccount(AuthProvider provider, string nickname, short languageCode, Action<int>? callback) =>
        Account.createAccount(Created(callback), provider, AccountCode, LoginAccessToken, nickname, languageCode, Device);

    static void CreateSNSAccount(string idToken, string nickname, SNSPlatformType snsChannel, short languageCode, Action<int>? callback) =>
        Account.createSNSAccount(
            Created(callback), Provider, AccountCode, LoginAccessToken, (int)snsChannel, idToken, nickname, languageCode, Device);

    static Action<Call> Created(Action<int>? callback) => handle =>
    {
        if (handle.isSucceed)
            NoteProvider();
        callback?.Invoke(handle.outcome);
    };

    /// <summary>Gets a ticket of the queue. If the queue can't be reached or read, the player signs in without waiting.</summary>
    /// <param name="callback">Gets false if the queue refuses all players.</param>
    public static void SequentialLogin(Action<bool>? callback)
    {
        AskQueue(ProjectInfo.LoginControlInfo.SEQUENTIAL_LOGIN_ENTER, "{}", Answer);

        void Answer(OrvelExtension.ResponseData answer)
        {
            bool isRefused = answer.responseCode is >= 500 and <= 510;
            if (!isRefused)
                TakeTicket(answer is { isSuccess: true, responseCode: 200 } ? ReadTicket(answer.response_byte) : null);

            callback?.Invoke(!isRefused);
        }
    }

    static SequentialLoginEntity? ReadTicket(byte[] body)
    {
        try
        {
            return WireJson.Parse<SequentialLoginEntity>(Encoding.UTF8.GetString(body));
        }
        catch (System.Text.Json.JsonException error)
        {
            DebugX.LogWarning("The login queue's ticket can't be read: {0}", error.Message);
            return null;
        }
    }

    static void TakeTicket(SequentialLoginEntity? ticket)
    {
        SequentialLoginData = new SequentialLogin(ticket);
        SequentialLoginID = SequentialLoginData.Id;
    }

    /// <summary>Gives the ticket back, so that others needn't wait for this player.</summary>
    public static void SequentialLoginCancel() =>
        AskQueue(ProjectInfo.LoginControlInfo.SEQUENTIAL_LOGIN_LEAVE, $$"""{"id":{{SequentialLoginID}}}""", static _ => { });

    static void AskQueue(string path, string body, Action<OrvelExtension.ResponseData> callback)
    {
        string server = VersionControl.ServerType == VersionControl.SERVER_TYPE.Real ? "LIVE"
            : $"{VersionControl.ServerType}".ToUpperInvariant();
        var request = new OrvelExtension.RequestData(
            ServiceSettings.LoginQueueAddress + string.Format(path, server), Encoding.UTF8.GetBytes(body), callback, QueueTimeOut);
        CoroutineTaskManager.AddTask(
            OrvelExtension.OrvelWebRequestFromJson(request, OrvelExtension.HeaderType.SequentialLogin, isGet: false));
    }
}
