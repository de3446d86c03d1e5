/*
 * Takes the player from a confirmed code or a typed account to one final result. OnCertified,
 * AskForAccount and UseTypedAccount are the ways in; if the player here must be linked, they sign
 * in first, because Convert needs the token, and link before they confirm. Confirm accepts the
 * popup, and OnClosed then either uses the stored conversionResult or signs in with id and pw.
 * Both end in Complete, which reports through completeCallback. The fields must therefore be set
 * before Confirm is called.
 */
using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Net;
using static Glimmerix.Accounts.QuorvaAccountPopup;
using static Glimmerix.Storage.PopupCodes;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Accounts;

/// <summary>The last steps of joining: a new account after its code was confirmed, a sign-in, or linking an account.</summary>
public sealed partial class QuorvaAccountAssist
{
    /// <summary>The result of the sign-in after the player was linked.</summary>
    SNSLoginResult? conversionResult;
    /// <summary>
    /// Both are set on the way to Confirm, and Complete copies them into the account's result for
    /// the callback.
    /// </summary>
    bool isRestartSystem, isCreateAccount;

    /// <param name="isSimple">Whether to get only a token, and to tell the player nothing.</param>
    Task<SNSLoginResult> SignIn(bool isSimple = false) =>
        Callback.Of<SNSLoginResult>(done => QuorvaAccountControl.Login(id, pw, isSimple, isNotice: !isSimple, done));

    async void OnCertified()
    {
        if (isNeedConversion)
        {
            SNSLoginResult result = await SignIn();
            if (!result.IsSuccess)
            {
                Show();
                return;
            }

            Call conversion = await Convert(result);
            if (!conversion.isSucceed)
            {
                ViewControl.OpenUnknownPopup($"Unknown Error. Code : {conversion.code}", Show);
                return;
            }

            // OnClosed looks at this to decide whether to sign in, so it has to be stored before
            // Confirm. Without a conversion it stays unset here, and the first sign-in happens in
            // OnClosed.
            conversionResult = result;
        }

        isCreateAccount = true;
        Confirm();
        LoginControl.TrackConnecting("Join_QuorvaAccount");
        if (isNeedConversion)
            NoteLink();
    }

    async void AskForAccount()
    {
        (bool isOk, string typedID, string typedPW) = await Callback.Of<(bool, string, string)>(static done =>
            LoginAssist.OpenQuorvaAccountLogin((isOk, typedID, typedPW) => done((isOk, typedID, typedPW))));
        if (!isOk)
        {
            Show();
            return;
        }

        (id, pw) = (typedID, typedPW);
        SNSLoginResult result = await SignIn();
        // Wrong credentials open the login again, while other failures go back to this popup. The
        // result's quorvaResult has to be present even after a failed sign-in.
        if (result.quorvaResult!.isIncorrectIDorPassword)
            AskForAccount();
        else if (!result.IsSuccess)
            Show();
        else if (isNeedConversion)
            Link(result);
        else if (await IsComplete())
            Confirm();
    }

    /// <summary>Links the player to the account. If that already has a player, only the server knows whether it is this one.</summary>
    async void Link(SNSLoginResult account)
    {
        Call conversion = await Convert(account);
        if (conversion.isSucceed)
        {
            // On false the game has already been reset, so nothing more may be noted.
            if (await SignsInLinked())
                NoteLink();
        }
        else if (!QuorvaAccountControl.GetIsLinked() || (ResponseCode)conversion.code != ResponseCode.QUORVA_SSO_ALREADY_CONNECTION)
        {
            // Reached if the account isn't known as linked, or if the server refused for any
            // reason other than an existing connection.
            TellNotConverted(conversion.code);
        }
        else if (!isInLobby)
        {
            Tell(QUORVA_ACCOUNT_ALREADY_CONVERSION, Show);
        }
        else
        {
            int question = LoginControl.IsGuest ? QUORVA_ACCOUNT_ALREADY_CONVERSION2 : QUORVA_ACCOUNT_LOGIN_CONTINUE;
            // After a yes, conversionResult is still unset, so OnClosed signs in to the other
            // account and Complete marks the restart. After a no, the player can type another
            // account.
            isRestartSystem = await Callback.Of<bool>(done => PanelPopups.AskToSwitch(question, done));
            if (isRestartSystem)
                Confirm();
            else
                AskForAccount();
        }
    }

    async void UseTypedAccount()
    {
        if (conversionID.Length == 0 || conversionPW.Length == 0)
        {
            Tell(QUORVA_ACCOUNT_NOT_FOUND_ACCOUNT, Show);
            return;
        }

        (id, pw) = (conversionID, conversionPW);
        // This sign-in is silent, so a failure falls through to the IsComplete branch, as does the
        // case where no link is needed. The message there tells the two apart.
        if (isNeedConversion && await SignIn(isSimple: true) is { IsSuccess: true } account)
        {
            Call conversion = await Convert(account);
            if (conversion.isSucceed)
            {
                await ViewControl.Ask(QUORVA_ACCOUNT_CONVERSION_COMPLETE);
                // The simple sign-in only fetched a token for the link; this one gets the full
                // result, stores it and confirms.
                await SignsInLinked();
            }
            else
            {
                TellNotConverted(conversion.code);
            }
        }
        else if (await IsComplete())
        {
            await ViewControl.Ask(isNeedConversion ? PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES : QUORVA_ACCOUNT_ALREADY_CONVERSION);
            GoTo(STATE.SELECT_LOGIN_TYPE);
        }
    }

    static Task<Call> Convert(SNSLoginResult account) =>
        LoadingIndicator.While<Call>(done => Account.conversion(done, account.quorvaResult!.token));

    async void TellNotConverted(int code)
    {
        // For these two codes the player first sees the number, and the stock message waits until
        // that popup is closed.
        if ((ResponseCode)code is ResponseCode.QUORVA_SSO_ALREADY_CONNECTION or ResponseCode.QUORVA_SSO_CONNECTION_FAIL)
            await Callback.Of(done => ViewControl.OpenUnknownPopup($"ErrorCode - {code}", done));
        Tell(QUORVA_ACCOUNT_NOT_CORRECT_CONVERSION_ACCOUNT, Show);
    }

    /// <summary>Signs in with the linked account. If that fails, the game restarts as before: the old secret is still valid.</summary>
    async Task<bool> SignsInLinked()
    {
        SNSLoginResult result = await SignIn();
        if (!result.IsSuccess)
        {
            QuorvaAccountControl.SignOut();
            SystemControl.Reset();
            return false;
        }

        conversionResult = result;
        Confirm();
        return true;
    }

    /// <summary>Joining counts the play time anew, but only from the last step on: the server knows that one.</summary>
    static void NoteLink()
    {
        LoginControl.TrackConnecting("Connect_QuorvaGame");
        // Read before the play time is forgotten, since this step is handed to Prove afterwards.
        // Null means there is none to prove.
        PlaytimeAttendanceControl.PlaytimeStruct? reached = PlaytimeAttendanceControl.LastReached;
        LoginControl.ForgetPlayTime();
        if (reached != null)
            PlaytimeAttendanceControl.Prove(reached);
    }

    void Confirm() => popup.OnOk();

    async void OnClosed(bool isOk)
    {
        if (!isOk)
        {
            Complete(null);
        }
        else if (conversionResult is { } linked)
        {
            (Call handle, CheckQuorvaSSORewardEntity? gift) = await LoadingIndicator.While<Call, CheckQuorvaSSORewardEntity?>(
                done => Account.checkQuorvaSSOReward(done, linked.quorvaResult!.token));
            // A failed check or a missing gift leaves the reward setting as it was, and the link
            // is completed all the same.
            if (handle.isSucceed && gift != null)
                QuorvaAccountControl.SetEnableReward(gift.enable_reward > 0);
            Complete(linked);
        }
        else
        {
            // Covers a new account without a link, a plain sign-in and a switch to another
            // account.
            Complete(await SignIn());
        }
    }

    void Complete(SNSLoginResult? result)
    {
        // A cancelled popup (null), a result without account data and a failed sign-in all end
        // here: signed out, with FAILED reported.
        if (result?.quorvaResult is not { isSuccess: true } account)
        {
            QuorvaAccountControl.SignOut();
            completeCallback(new PopupResult(RESULT_STATE.FAILED, snsLoginResult: null));
            return;
        }

        // Unless the player here was linked, the device keeps its identity until the account's player has signed in.
        (account.isRestartSystem, account.isCreateAccount) = (isRestartSystem, isCreateAccount);
        // A switch only marks the next step, and a link stores the account's email and token at
        // once. A plain sign-in does neither.
        if (isRestartSystem)
            SocialPlatform.Quorva.Step = LinkStep.SignsInNext;
        else if (isNeedConversion)
            QuorvaAccountControl.ChangeAccountInfo(account.email, account.token);
        LoginControl.TrackLoginChange();
        completeCallback(new PopupResult(RESULT_STATE.SUCCESS, result));
    }
}
