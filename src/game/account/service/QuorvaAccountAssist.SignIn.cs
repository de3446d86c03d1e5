using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Net;
using static Glimmerix.Accounts.QuorvaAccountPopup;
using static Glimmerix.Storage.PopupCodes;

namespace Glimmerix.Accounts;

/// <summary>The last steps of joining: a new account after its code was confirmed, a sign-in, or linking an account.</summary>
public sealed partial class QuorvaAccountAssist
{
    /// <summary>The result of the sign-in after the player was linked.</summary>
    SNSLoginResult? conversionResult;
    bool isRestartSystem, isCreateAccount;

    void SignIn(Action<SNSLoginResult> callback) => QuorvaAccountControl.Login(id, pw, isSimple: false, isNotice: true, callback);

    void OnCertified()
    {
        if (!isNeedConversion)
        {
            isCreateAccount = true;
            Confirm();
            LoginControl.TrackConnecting("Join_QuorvaAccount");
            return;
        }

        SignIn(result =>
        {
            if (result.IsSuccess)
                Convert(result, () => Joined(result), code => ViewControl.OpenUnknownPopup($"Unknown Error. Code : {code}", Show));
            else
                Show();
        });

        void Joined(SNSLoginResult result)
        {
            (isCreateAccount, conversionResult) = (true, result);
            Confirm();
            LoginControl.TrackConnecting("Join_QuorvaAccount");
            NoteLink();
        }
    }

    void AskForAccount() => LoginAssist.OpenQuorvaAccountLogin((isOk, typedID, typedPW) =>
    {
        if (!isOk)
        {
            Show();
            return;
        }

        (id, pw) = (typedID, typedPW);
        SignIn(OnSignedIn);
    });

    void OnSignedIn(SNSLoginResult result)
    {
        if (result.quorvaResult!.isIncorrectIDorPassword)
            AskForAccount();
        else if (!result.IsSuccess)
            Show();
        else if (!isNeedConversion)
            Resume(Confirm);
        else
            Convert(result, () => SignInLinked(NoteLink), OnRefused);
    }

    /// <summary>If the account already has a player, only the server knows whether it is this one.</summary>
    void OnRefused(int code)
    {
        if (!QuorvaAccountControl.GetIsLinked() || (ResponseCode)code != ResponseCode.QUORVA_SSO_ALREADY_CONNECTION)
            TellNotConverted(code);
        else if (isInLobby)
            OfferSwitch();
        else
            Tell(QUORVA_ACCOUNT_ALREADY_CONVERSION, Show);
    }

    void OfferSwitch() =>
        PanelPopups.AskToSwitch(LoginControl.IsGuest ? QUORVA_ACCOUNT_ALREADY_CONVERSION2 : QUORVA_ACCOUNT_LOGIN_CONTINUE, switches =>
        {
            isRestartSystem = switches;
            if (switches)
                Confirm();
            else
                AskForAccount();
        });

    void UseTypedAccount()
    {
        if (conversionID.Length == 0 || conversionPW.Length == 0)
        {
            Tell(QUORVA_ACCOUNT_NOT_FOUND_ACCOUNT, Show);
            return;
        }

        (id, pw) = (conversionID, conversionPW);
        if (!isNeedConversion)
        {
            Resume(() => Tell(QUORVA_ACCOUNT_ALREADY_CONVERSION, () => GoTo(STATE.SELECT_LOGIN_TYPE)));
            return;
        }

        QuorvaAccountControl.Login(id, pw, isSimple: true, isNotice: false, result =>
        {
            if (result.IsSuccess)
                Convert(result, () => Tell(QUORVA_ACCOUNT_CONVERSION_COMPLETE, () => SignInLinked(null)), TellNotConverted);
            else
                Resume(() => Tell(PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES, () => GoTo(STATE.SELECT_LOGIN_TYPE)));
        });
    }

    static void Convert(SNSLoginResult account, Action linked, Action<int> refused)
    {
        Account.conversion(LoadingIndicator.Until((Client.NetworkHandler handle) =>
        {
            if (handle.isSucceed)
                linked();
            else
                refused(handle.code);
        }), account.quorvaResult!.token);
    }

    void TellNotConverted(int code)
    {
        if ((ResponseCode)code is ResponseCode.QUORVA_SSO_ALREADY_CONNECTION or ResponseCode.QUORVA_SSO_CONNECTION_FAIL)
            ViewControl.OpenUnknownPopup($"ErrorCode - {code}", () => Tell(QUORVA_ACCOUNT_NOT_CORRECT_CONVERSION_ACCOUNT, Show));
        else
            Tell(QUORVA_ACCOUNT_NOT_CORRECT_CONVERSION_ACCOUNT, Show);
    }

    /// <summary>Signs in with the linked account. If that fails, the game restarts as before: the old secret is still valid.</summary>
    void SignInLinked(Action? then) => SignIn(result =>
    {
        if (!result.IsSuccess)
        {
            QuorvaAccountControl.SignOut();
            SystemControl.Reset();
            return;
        }

        conversionResult = result;
        Confirm();
        then?.Invoke();
    });

    /// <summary>Joining counts the play time anew, but only from the last step on: the server knows that one.</summary>
    static void NoteLink()
    {
        LoginControl.TrackConnecting("Connect_QuorvaGame");
        PlaytimeAttendanceControl.PlaytimeStruct? reached = PlaytimeAttendanceControl.LastReached;
        LoginControl.ForgetPlayTime();
        if (reached != null)
            PlaytimeAttendanceControl.Prove(reached);
    }

    void Confirm() => popup.OnOk();

    void OnClosed(bool isOk)
    {
        if (!isOk)
        {
            Complete(null);
        }
        else if (conversionResult is { } linked)
        {
            Account.checkQuorvaSSOReward(LoadingIndicator.Until((Client.NetworkHandler handle, CheckQuorvaSSORewardEntity? gift) =>
            {
                if (handle.isSucceed && gift != null)
                    QuorvaAccountControl.SetEnableReward(gift.enable_reward > 0);
                Complete(linked);
            }), linked.quorvaResult!.token);
        }
        else
        {
            SignIn(Complete);
        }
    }

    void Complete(SNSLoginResult? result)
    {
        if (result?.quorvaResult is not { isSuccess: true } account)
        {
            QuorvaAccountControl.SignOut();
            completeCallback(new PopupResult(RESULT_STATE.FAILED, null));
            return;
        }

        // Unless the player here was linked, the device keeps its identity until the account's player has signed in.
        (account.isRestartSystem, account.isCreateAccount) = (isRestartSystem, isCreateAccount);
        if (isRestartSystem)
            SocialPlatform.Quorva.Step = LinkStep.SignsInNext;
        else if (isNeedConversion)
            QuorvaAccountControl.ChangeAccountInfo(account.email, account.token);
        LoginControl.TrackLoginChange();
        completeCallback(new PopupResult(RESULT_STATE.SUCCESS, result));
    }
}
