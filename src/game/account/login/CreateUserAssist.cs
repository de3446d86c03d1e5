/*
 * Leads a new player from the welcome to a named account. Open stores the sign-in data in a single
 * instance, then Start, the nickname popup and the confirming popup follow one another. Depending
 * on the state, the name goes to RequestChangeNickname or CreateAuthentication, and both report to
 * Named. A failure there brings the nickname popup back, while success closes it with OnOk, which
 * ends the run in Complete.
 */
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.App.ViewControl;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

/// <summary>Welcomes a new player, asks for a nickname and makes the account. After a reset, guests only get a new nickname.</summary>
public sealed class CreateUserAssist
{
    public delegate void CompleteCallback(bool isOk);

    CompleteCallback? completeCallback;
    AuthProvider provider;
    SNSPlatformType snsPlatform;
    /// <summary>
    /// CreateAuthentication reads the token from here at each attempt and replaces it when it had
    /// to be refreshed.
    /// </summary>
    string idToken = "";

    public static CreateUserAssist? Instance { get; private set; }

    /// <param name="callback">Gets true when the player has a name.</param>
    /// <param name="idToken">The platform's token, if the player signs in with a platform.</param>
    public static void Open(CompleteCallback callback, AuthProvider provider, SNSPlatformType snsPlatform, string idToken)
    {
        // A call during a run takes over the same instance, and its callback replaces the earlier
        // one.
        Instance ??= new CreateUserAssist();
        Instance.completeCallback = callback;
        Instance.provider = provider;
        Instance.snsPlatform = snsPlatform;
        Instance.idToken = idToken;
        Instance.Start();
    }

    void Complete(bool isOk)
    {
        // The callback is copied and the state cleared before it is invoked, so that it may call
        // Open again without losing the new run.
        CompleteCallback? callback = completeCallback;
        (completeCallback, Instance) = (null, null);
        // The former identity is back before the callback hears of the cancellation.
        if (!isOk)
            LoginControl.ReturnToFormer();
        callback?.Invoke(isOk);
    }

    void Start() => OpenNoticePopup(Notices.Welcome.ToParams(), isOk =>
    {
        if (isOk)
            OpenNicknameInputPopup("");
        else
            Complete(false);
    });

    void OpenNicknameInputPopup(string oldNickname) => OpenPopup(
        "System/Popup_Input_1Btn",
        NicknameField.Form(Notices.AskNickname, oldNickname, Say(LocaleCodes.EXAMPLE_TEXT_NICKNAME), popup =>
        {
            // Returning false keeps OK from closing this popup. It has to outlive the
            // confirmation, since a refused name brings it back and Named closes it later.
            OpenNicknameConfirmPopup(popup);
            return false;
        }),
        (_, result) => Complete(result.isOk));

    void OpenNicknameConfirmPopup(InputPopup inputPopup)
    {
        string nickname = inputPopup.InputString;
        inputPopup.Hide();
        var p = Notices.ConfirmNickname.ToParams();
        p.messageList =
        [
            Say(LocaleCodes.NEW_GAME_NICKNAME_CONFIRM_POP_MSG1),
            nickname,
            Say(LocaleCodes.NEW_GAME_NICKNAME_CONFIRM_POP_MSG2),
        ];
        OpenPopup("System/Popup_Confirm_2Btn", p, (_, result) =>
        {
            // If the first popup is closed, the player has a name already, and a late answer must not make another account.
            if (!inputPopup.IsAlive() || !inputPopup.IsOpened)
                return;

            // "No" brings the popup back with the name still in it. After a reset, a player
            // without a platform already has an account and just renames it; with ResetCard set
            // and a platform given, the account is created nonetheless.
            if (!result.isOk)
                inputPopup.Show();
            else if (LoginControl.ResetCard && snsPlatform == SNSPlatformType.NONE)
                RequestChangeNickname(nickname, Named);
            else
                CreateAuthentication(nickname, Named);
        });

        void Named(bool isOk)
        {
            if (!isOk)
            {
                inputPopup.Show();
                // A name that failed is wiped, unlike one that the player declined to confirm.
                inputPopup.InputString = "";
                return;
            }

            // Both values are set before OnOk, because that leads to Complete and the caller's
            // callback, which should find them up to date.
            GameControl.PlayCount = 0;
            LoginControl.ResetCard = false;
            inputPopup.OnOk();
        }
    }

    void CreateAuthentication(string nickname, Action<bool> callback, bool isRepeated = false) => LoginControl.CreateAuthentication(
        provider, snsPlatform, idToken, nickname, LocaleControl.LanguageCode, LoadingIndicator.Until(result =>
        {
            switch ((ResponseCode)result)
            {
                // DUPLICATE_ACCOUNT counts as success, since the account that was asked for is
                // there.
                case OK or DUPLICATE_ACCOUNT:
                    callback(true);
                    break;
                // LoginControl also gives this code itself, when the server's answer succeeds but
                // lacks the user id or the password.
                case AUTH_INFO_CREATE_FAIL:
                    OpenFailedPopup(LocaleCodes.FAILED_NICKNAME_POP_MSG_FAILED, callback);
                    break;
                // The game quits after this notice, so the callback isn't invoked.
                case QUORVA_SSO_ALREADY_CONNECTION or QUORVA_SSO_CONNECTION_FAIL:
                    OpenUnknownPopup($"ErrorCode - {result}", SystemControl.Quit);
                    break;
                // This code can come from the device: LoginControl gives it if the former identity
                // can't be saved, which is why the popup is given the storage path.
                case HTTP_DATA_ERROR:
                    OpenClientStorageErrorPopup(result, (_, _) => callback(false), AppPaths.Persistent);
                    break;
                case QUORVA_SSO_RESPONSE_ERROR:
                    OpenLocalePopup(PopupCodes.PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES, _ => callback(false));
                    break;
                case QUORVA_SSO_TOKEN_EXPIRED or QUORVA_SSO_TOKEN_VERIFY_FAIL:
                    // An expired token is refreshed and the call repeated once. If the repeat
                    // fails in the same way, isRepeated is true and the player gets the notice
                    // instead, so the two methods can't call each other endlessly.
                    QuorvaAccountControl.RefreshAccessToken(isNotice: true, isOk =>
                    {
                        if (!isOk || isRepeated)
                        {
                            OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED, _ => callback(false));
                            return;
                        }

                        // The new token must be stored before the repeat, which would otherwise
                        // send the expired one.
                        idToken = QuorvaAccountControl.GetToken();
                        CreateAuthentication(nickname, callback, isRepeated: true);
                    });
                    break;
                default:
                    OpenRefusedPopup((ResponseCode)result, nickname, callback);
                    break;
            }
        }));

    static void RequestChangeNickname(string nickname, Action<bool> callback) =>
        UserControl.ChangeNickname(nickname, LoadingIndicator.Until(result =>
        {
            if (result.IsOk)
                RequestLeagueGetRank(callback);
            else
                OpenRefusedPopup((ResponseCode)result, nickname, callback);
        }));

    // The ranking was loaded with the old name, so it is loaded again.
    static void RequestLeagueGetRank(Action<bool> callback) => LeagueControl.GetRank(LoadingIndicator.Until(result =>
    {
        if (result.IsOk)
            callback(true);
        else
            OpenFailedPopup(LocaleCodes.SIGN_UP_FAIL_POP_MSG1, callback);
    }));

    /// <summary>
    /// Refusal knows the faults of a name and gives null for other codes, which then get the
    /// general message. Either way, closing the notice reports false, so the player is asked for a
    /// name again.
    /// </summary>
    static void OpenRefusedPopup(ResponseCode code, string nickname, Action<bool> callback) => OpenNoticePopup(
        NicknameField.Refusal((int)code, nickname) ?? Notices.NicknameRefused.Saying(LocaleCodes.SIGN_UP_FAIL_POP_MSG1).ToParams(),
        _ => callback(false));

    static void OpenFailedPopup(int message, Action<bool> callback) =>
        OpenNoticePopup(Notices.NicknameRefused.Saying(message).ToParams(), _ => callback(false));
}
