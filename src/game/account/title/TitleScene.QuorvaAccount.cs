/*
 * Runs the account branch of the title as a chain of popups and server answers, each awaited in
 * turn. A plain sign-in goes from OpenAccount through Welcome to NextQuorvaAccountStep, which
 * checks the player and hands over to UseAccount. A membership gets its result from OpenAccount
 * with isNeedConversion set, then rejoins the account login. Failures lead back to the login
 * selection, to another try, or to the main state after a sign-out.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Accounts.TitleLoginPopup;
using static Glimmerix.App.ViewControl;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

/// <summary>The title's steps for the accounts of the maker's service, to which memberships have moved.</summary>
public sealed partial class TitleScene
{
    /// <summary>
    /// A result that already holds an account skips the popup and goes straight to the SNS login.
    /// With null, or without an account in it, the player is asked to sign in.
    /// </summary>
    async void SetStateQuorvaAccountLogin(SNSLoginResult? conversionResult)
    {
        SetState(STATE.QuorvaAccountLogin);
        if (!await HasNetwork(LOGIN_INDEX.QuorvaAccount) || FinishParked(LOGIN_INDEX.QuorvaAccount))
            return;

        if (conversionResult is { quorvaResult: { } converted })
        {
            await Greet(converted);
            SetStateLoginSNS(SocialPlatform.Quorva, conversionResult, false);
            return;
        }

        SNSLoginResult result = await OpenAccount(isNeedConversion: false);
        // This is read before IsSuccess, so a failed result must carry a quorvaResult too. A wrong
        // ID or password starts the state again with null, which opens the popup once more.
        if (result.quorvaResult!.isIncorrectIDorPassword)
            SetStateQuorvaAccountLogin(null);
        else if (!result.IsSuccess)
            SetStateSelectLogin(LOGIN_INDEX.QuorvaAccount);
        else if (await Welcome(result.quorvaResult))
            NextQuorvaAccountStep(result);
    }

    /// <summary>
    /// isRepeated limits the token repair to one round. A first expiry refreshes the token and
    /// calls this again with true; a second expiry then ends in the popup, the sign-out and the
    /// login selection.
    /// </summary>
    async void NextQuorvaAccountStep(SNSLoginResult snsLoginResult, bool isRepeated = false)
    {
        (ResponseCode code, bool hasPlayer) = await CheckPlayer(SocialPlatform.Quorva, snsLoginResult);
        switch (code)
        {
            case OK:
                UseAccount(SocialPlatform.Quorva, snsLoginResult, hasPlayer);
                return;
            case QUORVA_SSO_TOKEN_EXPIRED or QUORVA_SSO_TOKEN_VERIFY_FAIL:
                if (await Callback.Of<bool>(static done => QuorvaAccountControl.RefreshAccessToken(true, done)) && !isRepeated)
                {
                    // The new token is written into the same result object, so the repeated check
                    // and a later UseAccount receive it.
                    snsLoginResult.quorvaResult!.token = QuorvaAccountControl.GetToken();
                    NextQuorvaAccountStep(snsLoginResult, isRepeated: true);
                    return;
                }

                await Ask(PopupCodes.QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED);
                // Signing out drops the session whose token could not be renewed, before the
                // player chooses a login again.
                SocialPlatform.Quorva.SignOut();
                break;
            case QUORVA_SSO_RESPONSE_ERROR:
                await Ask(PopupCodes.PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES);
                break;
            default:
                await TellFailure();
                break;
        }

        SetStateSelectLogin(LOGIN_INDEX.QuorvaAccount);
    }

    async void SetStateMembershipLogin()
    {
        SetState(STATE.MembershipLogin);
        if (!await HasNetwork(LOGIN_INDEX.Membership))
            return;

        // A refusal here, a failed member sign-in and an unsuccessful account popup all fall
        // through to the login selection at the end.
        if (await Ask(PopupCodes.QUORVA_ACCOUNT_REGULAR_MEMBER_NOTICE))
        {
            if (!QuorvaAccountControl._isEnableQuorvaAccountJoin)
            {
                TellNotYet(LOGIN_INDEX.Membership);
                return;
            }

            bool isSignedIn = await Callback.Of<bool>(static done => LoginAssist.OpenLogin(false, (isOk, _, _) => done(isOk)));
            // The member has to be signed in first; the && keeps the account popup closed
            // otherwise.
            if (isSignedIn && await OpenAccount(isNeedConversion: true) is { IsSuccess: true, quorvaResult: { } account })
            {
                if (await Welcome(account))
                    EnterOrPark(LOGIN_INDEX.QuorvaAccount);
                // Returns even when Welcome gives false, because the restart is then under way and
                // no further state may be set.
                return;
            }
        }

        SetStateSelectLogin(LOGIN_INDEX.Membership);
    }

    /// <summary>Links a member who has signed in with the stored password to an account of the service.</summary>
    async void ConvertMembership()
    {
        // Repeats until the account is linked or the player gives up. There is no step for giving
        // up here, since AgreesToMove has by then signed out and set the main state.
        SNSLoginResult result = await OpenAccount(isNeedConversion: true);
        if (result.IsSuccess)
        {
            if (await Welcome(result.quorvaResult!))
                SetStateQuorvaAccountLogin(result);
        }
        else if (await AgreesToMove())
        {
            ConvertMembership();
        }
    }

    /// <summary>Otherwise the member is signed out, and the title waits for the next player.</summary>
    async Task<bool> AgreesToMove()
    {
        // The stock notice is reused with its cancel button relabelled, as cancelling here means
        // logging out.
        var question = Notices.Stock(PopupCodes.QUORVA_ACCOUNT_REGULAR_MEMBER_NOTICE).ToParams();
        question.btnCancelText = Say(LocaleCodes.INFO_POP_BTN_REGULAR_LOGOUT);
        if (await Insist(question))
            return true;

        LoginControl.ClearAccount(true);
        SetStateMain();
        return false;
    }

    /// <summary>Lets the player sign in to the service, or join it.</summary>
    /// <returns>No success if the player has left that.</returns>
    static async Task<SNSLoginResult> OpenAccount(bool isNeedConversion)
    {
        // Turns the popup's callback into an awaited answer. A closed popup may bring no login
        // result; the replacement spares callers a null check on the result itself.
        QuorvaAccountAssist.PopupResult answer = await Callback.Of<QuorvaAccountAssist.PopupResult>(done =>
            QuorvaAccountAssist.Open(QuorvaAccountPopup.STATE.SELECT_LOGIN_TYPE, isNeedConversion, false, new(done)));
        return answer.snsLoginResult ?? new SNSLoginResult(SNSLoginResult.LoginType.QUORVA_ACCOUNT);
    }

    /// <returns>False if the game restarts, since the account has another player.</returns>
    static async Task<bool> Welcome(SNSLoginResult.QuorvaAccount account)
    {
        // The join message is for a new account that needs no restart. With a restart pending,
        // even a new account gets the ordinary greeting, followed by the restart notice.
        if (account.isCreateAccount && !account.isRestartSystem)
            await Callback.Of(ViewControl.OpenQuorvaAccountJoinComplete);
        else
            await Greet(account);
        if (!account.isRestartSystem)
            return true;

        await Ask(PopupCodes.QUORVA_ACCOUNT_SYNC_GAME_DATA_RESTART);
        SystemControl.Reset();
        return false;
    }

    /// <summary>
    /// The popup's bool is dropped, as callers only wait for it to be answered.
    /// </summary>
    static Task Greet(SNSLoginResult.QuorvaAccount account) => Callback.Of<bool>(done =>
        ViewControl.OpenLocalePopupMessageFormat(PopupCodes.QUORVA_ACCOUNT_LOGIN_SUCCESS, account.user_id, done));
}
