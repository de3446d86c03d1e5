using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using static Glimmerix.Net.ResponseCode;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Accounts;

/// <summary>Changes how a signed-in player signs in: links to platforms, memberships, passwords. The player stays signed in.</summary>
public static partial class LoginControl
{
    public static void ConnectSNS(SNSPlatformType snsPlatform, string email, string idToken, Action<int>? callback)
    {
        Account.connectSNS(LoadingIndicator.Until((Client.NetworkHandler handle) =>
        {
            var code = (ResponseCode)handle.code;
            if (handle.isSucceed)
            {
                // An Apple account signs in with the id and password that the device has already.
                bool keepsSecret = snsPlatform == SNSPlatformType.APPLE;
                SetupAccount(AuthProvider.GUEST, snsPlatform, keepsSecret ? "" : email, keepsSecret ? "" : idToken, !keepsSecret);
                TrackLoginChange();
                TrackMembership("Regular");
            }
            else if (code is QUORVA_SSO_ALREADY_CONNECTION or QUORVA_SSO_CONNECTION_FAIL)
            {
                ViewControl.OpenUnknownPopup($"ErrorCode - {handle.code}", SystemControl.Quit);
                return;
            }

            callback?.Invoke(handle.outcome);
        }), idToken, (int)snsPlatform);
    }

    /// <summary>Unlinks the platform. The player becomes a guest again, with an identity that the server makes.</summary>
    public static async void DisconnectSNS(Action<bool>? callback)
    {
        LoadingIndicator.Active();
        DisconnectResponse? guest = await Callback.Of<DisconnectResponse?>(static done =>
            Account.disconnectSNSBegin((begun, made) => done(begun.isSucceed ? made : null)));
        bool isUnlinked = IsWhole(guest) && (await Callback.Of<Call>(static done => Account.disconnectSNSConfirm(done))).isSucceed;
        LoadingIndicator.Complete();

        bool isGuest = isUnlinked ? await BecomeGuest(guest!) : await TellStillLinked();
        callback?.Invoke(isGuest);
    }

    /// <inheritdoc cref="DisconnectSNS"/>
    public static async void DisconnectQuorvaAccount(Action<bool>? callback)
    {
        (Call handle, DisconnectResponse? guest) = await LoadingIndicator.While<Call, DisconnectResponse?>(
            static done => Account.disconnectQuorvaSSO(done, LoginAccessToken));
        bool isGuest = false;
        switch ((ResponseCode)handle.code)
        {
            case QUORVA_SSO_TRY_UNLICKED_FAIL or QUORVA_SSO_DIFFER_UID or QUORVA_SSO_ALREADY_UNLINKED:
                await Callback.Of(done => ViewControl.OpenUnknownPopup($"ErrorCode - {handle.code}", done));
                break;
            case AUTH_PROVIDER_FAIL:
                await Callback.Of(static done => ViewControl.OpenDuplicateLoginPopup((_, _) => done()));
                ClearAccount(isDeleteQuorvaAccountData: true);
                SystemControl.Reset();
                return;
            case OK when IsWhole(guest):
                isGuest = await BecomeGuest(guest!);
                break;
            default:
                await TellStillLinked();
                break;
        }

        callback?.Invoke(isGuest);
    }

    static async Task<bool> TellStillLinked()
    {
        await Callback.Of(SignUpAssist.OpenServerErrorPopup);
        return false;
    }

    // With only one of the two, the player could never sign in again.
    static bool IsWhole(DisconnectResponse? guest) => guest is { accountCode.Length: > 0, accessToken.Length: > 0 };

    /// <summary>
    /// Signs in as the guest at once. Only this tells the server that the new identity has arrived, so that it can remove the link. If this
    /// call fails, the next start does the same.
    /// </summary>
    /// <returns>False if the guest can't be saved. The player then stays linked.</returns>
    static async Task<bool> BecomeGuest(DisconnectResponse guest)
    {
        Identity linked = Current;
        SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, guest.accountCode!, guest.accessToken!, isUpdateData: true);
        if (DeviceStorage.IsUnsaved)
        {
            Current = linked;
            await Callback.Of(static done =>
                ViewControl.OpenClientStorageErrorPopup((int)HTTP_DATA_ERROR, (_, _) => done(), AppPaths.Persistent));
            return false;
        }

        TrackMembership("Member");
        await LoadingIndicator.While<Call>(static done => Account.login(
            (handle, _, _, _, _, _) => done(handle),
            Provider, AccountCode, LoginAccessToken, VersionControl.VersionString, Device, immediately: false, isUpdateAccessToken: false,
            isIgnoreAssetUpdate: false));
        return true;
    }

    static void TrackMembership(string cohort)
    {
        TrackingControl.SetCustomCohort(2, cohort);
        NoteProvider();
    }

    internal static void NoteProvider() => MemberofProvider = (int)Provider;

    public static void DeleteAppleToken(Action<bool>? callback) => AppleLoginControl.GetAuthorizationCode(code =>
    {
        if (code.Length == 0)
        {
            callback?.Invoke(false);
            return;
        }

        Account.DeleteAppleTokenData(Client.userObjectID, Client.accessToken ?? "", code, handle =>
        {
            if (!handle.isSucceed)
                DebugX.LogError("code : {0}, {1}", handle.code, handle.request.method);
            callback?.Invoke(handle.isSucceed);
        });
    });

    /// <summary>Turns the account into another kind, such as a guest's into a membership.</summary>
    public static void ChangeAuth(
        AuthProvider provider, SNSPlatformType snsPlatform, string id, string accessToken, Action<int, List<RecentProvide>?>? callback)
    {
        if (!HasIdentity("BAD_LOGIC:ACCOUNT_NOT_FOUND"))
        {
            callback?.Invoke((int)EXCEPT, null);
            return;
        }

        Account.changeAuthentication((handle, granted) =>
        {
            if (handle.isSucceed)
            {
                SetupAccount(provider, snsPlatform, id, accessToken, isUpdateData: true);
                TrackMembership("Regular");
            }

            callback?.Invoke(handle.outcome, granted);
        }, AuthObjectId, LoginAccessToken, provider, id, accessToken, Device);
    }

    public static void ChangeEmail(string email, string password, Action<int>? callback) =>
        Change(password, email, password, callback, () =>
    {
        AccountCode = email;
        TrackingControl.TrackEvent("02_information", "accountInfomation", null, null, "changeEmail", 1, null, 0, null, 0);
    });

    public static void ChangePassword(string password, string passwordNew, Action<int>? callback) =>
        Change(password, AccountCode, passwordNew, callback, () => SetAccessToken(passwordNew));

    static void Change(string password, string newId, string newPassword, Action<int>? callback, Action changed)
    {
        if (!HasIdentity("BAD_LOGIC:AUTH_NOT_FOUND"))
        {
            callback?.Invoke((int)EXCEPT);
            return;
        }

        Account.changeAuthentication((handle, _) =>
        {
            if (handle.isSucceed)
                changed();
            callback?.Invoke(handle.outcome);
        }, AuthObjectId, password, Provider, newId, newPassword, Device);
    }

    static bool HasIdentity(string otherwise)
    {
        if (!IsAccountExists)
            DebugX.LogWarning(otherwise);
        else if (!IsLoginAvailable)
            DebugX.LogWarning("BAD_LOGIC:AUTH_OBJECT_ID_IS_NULL");

        return IsAccountExists && IsLoginAvailable;
    }

    /// <summary>Signs in again during the game, because the server no longer accepts the session. Nothing is loaded again.</summary>
    /// <param name="callback">Gets 1000, or -1000 when the player had to be signed out.</param>
    public static void UpdateAccessToken(Action<int> callback)
    {
        if (!HasOwner || !IsLogined)
        {
            callback((int)EXCEPT);
            return;
        }

        if (SNSPlatform is SNSPlatformType.GOOGLE or SNSPlatformType.FACEBOOK or SNSPlatformType.QUORVA_ACCOUNT)
            Account.loginSNS(Reply, LoginAccessToken, VersionControl.VersionString, Device, (int)SNSPlatform);
        else
            Account.login(Reply, Provider, AccountCode, LoginAccessToken, VersionControl.VersionString, Device, isCreatedNow,
                isUpdateAccessToken: true, isIgnoreAssetUpdate: false);

        void Reply(Call handle, Player? player, DateTime created, long? authObjectID, int takeable, int status)
        {
            if (handle.isSucceed)
            {
                TakeAuthObjectId(authObjectID);
                (isCreatedNow, createdAt) = (false, created);
                CountPlayTime(takeable, status);
            }

            AnswerSession(handle, callback);
        }
    }

    static void AnswerSession(Call handle, Action<int> callback)
    {
        if (!handle.isSucceed)
            UserControl.Close();
        callback((int)(handle.isSucceed ? OK : EXCEPT));
    }
}
