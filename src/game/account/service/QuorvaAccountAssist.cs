using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Accounts.QuorvaAccountPopup;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>
/// Leads the player through joining the maker's account service, or signing in to it. The device only takes on the account's identity after
/// everything has succeeded.
/// </summary>
public sealed partial class QuorvaAccountAssist
{
    public delegate void CompleteCallback(PopupResult result);

    public sealed record PopupResult(RESULT_STATE state, SNSLoginResult? snsLoginResult);

    static readonly NoticeTexts texts = new(LOGIN_POP_ICON, QUORVA_ACCOUNT_TITLE, 0, QUORVA_ACCOUNT_OK, QUORVA_ACCOUNT_CANCEL);

    readonly bool isNeedConversion, isInLobby;
    readonly CompleteCallback completeCallback;
    QuorvaAccountPopup popup = null!;
    STATE state;

    // What the player has typed and ticked.
    string conversionID = "", conversionPW = "", id = "", pw = "", pwConfirm = "", email = "", emailConfirm = "", certificateCode = "";
    bool isEmailReceived = true, isAgreedPrivacyPolicy, isOver14 = true;

    QuorvaAccountAssist(STATE startState, bool isNeedConversion, bool isInLobby, CompleteCallback callback)
    {
        state = startState;
        this.isNeedConversion = isNeedConversion;
        this.isInLobby = isInLobby;
        completeCallback = callback;
    }

    /// <param name="isNeedConversion">Whether to link the player who is signed in to the game to the account.</param>
    /// <param name="isInLobby">Whether the player may be offered to switch to the one that the account already has.</param>
    public static void Open(STATE startState, bool isNeedConversion, bool isInLobby, CompleteCallback callback)
    {
        var flow = new QuorvaAccountAssist(startState, isNeedConversion, isInLobby, callback);
        PopupParams p = texts.Into(new PopupParams
        {
            startState = startState, recycle = false,
            id_Max_Length = LoginControl.QuorvaAccountID_MaxLength, password_Max_Length = LoginControl.QuorvaAccountPassword_MaxLength,
        });
        ViewControl.OpenPopup<QuorvaAccountPopup>(p, (_, result) => flow.OnClosed(result.isOk), flow.OnLoaded);
    }

    static bool IsGoodID(string text) => text.IsValidID(LoginControl.QuorvaAccountID_MinLength, LoginControl.QuorvaAccountID_MaxLength);
    static bool IsGoodEmail(string text) => text.IsValidEmail(StringExtension.EmailType.Quorva);

    static bool IsGoodPassword(string text) => text.IsValidPassword(
        LoginControl.QuorvaAccountPassword_Min1Length, LoginControl.QuorvaAccountPassword_Min2Length,
        LoginControl.QuorvaAccountPassword_MaxLength);

    void OnLoaded(QuorvaAccountPopup loaded)
    {
        popup = loaded;
        popup.OnPress(EVENT.CREATE_ACCOUNT, () => GoTo(STATE.EMAIL_RECEIVED_CHECK));
        popup.OnPress(EVENT.CONVERSION, () => GoTo(STATE.CONVERSION_QUORVA_ACCOUNT));
        popup.OnPress(EVENT.JOIN, Hidden(AskForAccount));
        popup.OnPress(EVENT.CONTINUE, OnContinue);
        popup.OnPress(EVENT.REFRESH_CERTIFICATE_CODE, Hidden(ResendCode));
        popup.OnPress(EVENT.PRIVACY_POLICY_INFO, static () =>
            ViewControl.OpenWebBrowser(ProjectInfo.ETCInfo.GetPrivacyPolicyUrl(), 1, useIndicator: true));

        OnTick(EVENT.EMAIL_RECEIVE, isOn => isEmailReceived = isOn);
        OnTick(EVENT.PRIVACY_POLICY, isOn => isAgreedPrivacyPolicy = isOn);
        OnTick(EVENT.CHECK_AGE, isOn => isOver14 = isOn);

        OnInput<string>(EVENT.CONVERSION_ID, text => Mark(INPUT_TYPE.CONVERSION_ID, conversionID = text, IsGoodID(text)));
        OnInput<string>(EVENT.CONVERSION_PW, text => Mark(INPUT_TYPE.CONVERSION_PW, conversionPW = text, IsGoodPassword(text)));
        OnInput<string>(EVENT.ID_INPUT, text => Mark(INPUT_TYPE.ID, id = text, IsGoodID(text)));
        OnInput<StringWrapper>(EVENT.PASSWARD_INPUT, TakePasswords);
        OnInput<StringWrapper>(EVENT.PASSWARD_CONFIRM_INPUT, TakePasswords);
        OnInput<StringWrapper>(EVENT.EMAIL_INPUT, TakeAddresses);
        OnInput<StringWrapper>(EVENT.EMAIL_CONFIRM_INPUT, TakeAddresses);
        OnInput<string>(EVENT.CERTIFICATE_INPUT, text => certificateCode = text);

        Action Hidden(Action step) => () =>
        {
            popup.Hide();
            step();
        };
    }

    void OnTick(EVENT raised, Action<bool> take) => popup.OnPress(raised, (bool isOn) =>
    {
        take(isOn);
        DataVerifyCheck();
    });

    void OnInput<T>(EVENT raised, Action<T> take) => popup.On(raised, (T value) =>
    {
        take(value);
        DataVerifyCheck();
    });

    void TakePasswords(StringWrapper pair)
    {
        (pw, pwConfirm) = pair;
        Mark(INPUT_TYPE.PW, pw, IsGoodPassword(pw));
        Mark(INPUT_TYPE.PW_CONFIRM, pwConfirm, pwConfirm == pw);
    }

    void TakeAddresses(StringWrapper pair)
    {
        (email, emailConfirm) = pair;
        Mark(INPUT_TYPE.EMAIL, email, IsGoodEmail(email));
        Mark(INPUT_TYPE.EMAIL_CONFIRM, emailConfirm, emailConfirm == email);
    }

    void Mark(INPUT_TYPE field, string text, bool isGood) => popup.SetCheckMarker(field, isGood, text.Length == 0);

    void DataVerifyCheck() => popup.SetContinueButton(state switch
    {
        STATE.NOTICE or STATE.EMAIL_RECEIVED_CHECK => isAgreedPrivacyPolicy,
        STATE.CREATE_ID_PW => IsGoodID(id) && IsGoodPassword(pw) && pw == pwConfirm,
        STATE.INPUT_EMAIL => IsGoodEmail(email) && email == emailConfirm,
        STATE.CERTIFICATE => certificateCode.IsValidCode(),
        _ => true,
    });

    /// <summary>Shows a page, and the popup if it was hidden.</summary>
    void GoTo(STATE next)
    {
        // The page begins with empty fields, whatever was typed to sign in.
        if (next == STATE.CREATE_ID_PW)
        {
            id = "";
            pw = "";
            pwConfirm = "";
        }
        popup.SetContent(state = next, email);
        Show();
    }

    void Show() => popup.ShowIfOpen();

    void Tell(int notice, Action then) => ViewControl.OpenLocalePopup(notice, _ => then());

    void OnContinue()
    {
        if (state is STATE.NOTICE or STATE.EMAIL_RECEIVED_CHECK && isOver14)
        {
            GoTo(state + 1);
            return;
        }

        popup.Hide();
        switch (state)
        {
            case STATE.CONVERSION_QUORVA_ACCOUNT:
                UseTypedAccount();
                break;
            case STATE.CREATE_ID_PW:
                QuorvaAccountControl.CreateAccount(id, pw, ProjectInfo.ETCInfo.GetPackageName(), Then(() => GoTo(STATE.INPUT_EMAIL)));
                break;
            case STATE.INPUT_EMAIL:
                QuorvaAccountControl.InsertInfo(id, pw, email, isEmailReceived, NetworkControl.Region, Then(() => GoTo(STATE.CERTIFICATE)));
                break;
            case STATE.CERTIFICATE:
                QuorvaAccountControl.CertificateEmailCode(email, certificateCode, Then(OnCertified));
                break;
            default:
                ViewControl.OpenWebSignUpPopup(Show);
                break;
        }
    }

    /// <summary>Goes on after a success. After a failure, which the player has been told, it shows the same page again.</summary>
    Action<bool> Then(Action next) => isOk => (isOk ? next : Show)();

    void ResendCode() => QuorvaAccountControl.RefreshCertificateEmailCode(id, pw, NetworkControl.Region, isSent =>
    {
        if (isSent)
            LocalMailbox.TellSent(PopupCodes.QUORVA_ACCOUNT_EMAIL_VERITYCODE_RESENDING, email, Show);
        else
            Tell(PopupCodes.QUORVA_ACCOUNT_API_ERROR_RESEND_FAIL, Show);
    });

    /// <summary>An account that was not completed goes on at the step where the player has stopped.</summary>
    /// <returns>Whether it is complete, so that there is nothing to go on with.</returns>
    async Task<bool> IsComplete()
    {
        switch (await Callback.Of<QuorvaAccountControl.Step>(done => QuorvaAccountControl.AccountStateCheck(id, pw, done)))
        {
            case QuorvaAccountControl.Step.Complete:
                return true;
            case QuorvaAccountControl.Step.NeedsCode:
                email = QuorvaAccountControl.GetEmail();
                isEmailReceived = QuorvaAccountControl.GetMailing();
                QuorvaAccountControl.RefreshCertificateEmailCode(id, pw, NetworkControl.Region, _ => GoTo(STATE.CERTIFICATE));
                return false;
            case QuorvaAccountControl.Step.NeedsEmail:
                GoTo(STATE.INPUT_EMAIL);
                return false;
            default:
                Show();
                return false;
        }
    }
}
