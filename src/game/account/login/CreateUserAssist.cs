using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.App.ViewControl;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

/// <summary>
/// Welcomes a new player, asks for a name and makes the account. After the tutorial it only gives the player there is a name.
/// </summary>
public sealed class CreateUserAssist
{
    public delegate void CompleteCallback(bool isOk);

    const int SessionLostPopup = 1019, TryLaterPopup = 1020;

    CompleteCallback? completeCallback;
    AuthProvider provider;
    SNSPlatformType snsPlatform;
    string idToken = "";

    public static CreateUserAssist? Instance { get; private set; }

    /// <param name="callback">Gets true when the player has a name.</param>
    /// <param name="idToken">The platform's token, when the player comes from one.</param>
    public static void Open(CompleteCallback callback, AuthProvider provider, SNSPlatformType snsPlatform, string idToken)
    {
        Instance ??= new CreateUserAssist();
        (Instance.completeCallback, Instance.provider, Instance.snsPlatform, Instance.idToken) = (callback, provider, snsPlatform, idToken);
        Instance.Start();
    }

    void Complete(bool isOk)
    {
        CompleteCallback? callback = completeCallback;
        (completeCallback, Instance) = (null, null);
        callback?.Invoke(isOk);
    }

    void Start() => OpenNoticePopup(Texts(20101001, 20102001, 20103001, 20104001), isOk =>
    {
        if (isOk)
            OpenNicknameInputPopup("");
        else
            Complete(false);
    });

    void OpenNicknameInputPopup(string oldNickname)
    {
        Popup.Params texts = Texts(21001001, 21002001, 21003001, 21004001);
        OpenPopup(
            "System/Popup_Input_1Btn",
            new InputPopup.Params
            {
                icon = texts.icon,
                title = texts.title,
                message = texts.message,
                btnOkText = texts.btnOkText,
                isAutoDisableIfEmpty = true,
                defaultInputValues = [new(LongestInput, oldNickname, LocaleControl.GetString(111803003))],
                updateCallback = [static (popup, text) => CheckNickname(popup, text)],
                endEditCallback = [static (popup, text) => popup.InputString = Trim(text)],
                tryConfirmCallback = popup =>
                {
                    OpenNicknameConfirmPopup(popup);
                    return false;
                },
            },
            (_, result) => Complete(result.isOk));
    }

    // One more than the longest name: letters that are put together from several keys need room while they are typed.
    static int LongestInput => LoginControl.NicknameMaxLength + 1;

    static void CheckNickname(InputPopup popup, string text)
    {
        int fault = text.Length == 0 ? 0
            : !text.IsValidLength(LoginControl.NicknameMinLength, LongestInput) ? 113303001
            : text.IsSpace() ? 113303002
            : 0;
        popup.VerifyString = fault == 0 ? "" : LocaleControl.GetString(fault);
        popup.BtnOkEnable = fault == 0 && text.Length > 0;
    }

    static string Trim(string text) =>
        InputControl.Filtering(text.Length > LoginControl.NicknameMaxLength ? text[..LoginControl.NicknameMaxLength] : text) ?? "";

    void OpenNicknameConfirmPopup(InputPopup inputPopup)
    {
        string nickname = inputPopup.InputString;
        inputPopup.Hide();
        Popup.Params p = Texts(20901001, 20902001, 0, 20904001, 20904002);
        p.messageList = [LocaleControl.GetString(20903001), nickname, LocaleControl.GetString(20903002)];
        OpenPopup("System/Popup_Confirm_2Btn", p, (_, result) =>
        {
            if (!result.isOk)
                inputPopup.Show();
            else if (LoginControl.ResetCard)
                RequestChangeNickname(nickname, Named);
            else
                CreateAuthentication(nickname, Named);
        });

        void Named(bool isOk)
        {
            if (!isOk)
            {
                inputPopup.Show();
                inputPopup.InputString = "";
                return;
            }

            GameControl.PlayCount = 0;
            LoginControl.ResetCard = false;
            inputPopup.OnOk();
        }
    }

    void CreateAuthentication(string nickname, Action<bool> callback, bool isRepeated = false)
    {
        LoadingIndicator.Active();
        LoginControl.CreateAuthentication(provider, snsPlatform, idToken, nickname, LocaleControl.LanguageCode, result =>
        {
            LoadingIndicator.Complete();
            switch ((ResponseCode)result)
            {
                case OK or DUPLICATE_ACCOUNT:
                    callback(true);
                    break;
                case AUTH_INFO_CREATE_FAIL:
                    OpenFailedPopup(110313001, callback);
                    break;
                case QUORVA_SSO_ALREADY_CONNECTION or QUORVA_SSO_CONNECTION_FAIL:
                    OpenUnknownPopup($"ErrorCode - {result}", SystemControl.Quit);
                    break;
                case QUORVA_SSO_RESPONSE_ERROR:
                    OpenLocalePopup(TryLaterPopup, _ => callback(false));
                    break;
                case QUORVA_SSO_TOKEN_EXPIRED or QUORVA_SSO_TOKEN_VERIFY_FAIL:
                    QuorvaAccountControl.RefreshAccessToken(true, isOk =>
                    {
                        if (!isOk || isRepeated)
                        {
                            OpenLocalePopup(SessionLostPopup, _ => callback(false));
                            return;
                        }

                        // The new token is the device's secret now.
                        idToken = LoginControl.LoginAccessToken;
                        CreateAuthentication(nickname, callback, isRepeated: true);
                    });
                    break;
                default:
                    OpenRefusedPopup((ResponseCode)result, nickname, callback);
                    break;
            }
        });
    }

    static void RequestChangeNickname(string nickname, Action<bool> callback)
    {
        LoadingIndicator.Active();
        UserControl.ChangeNickname(nickname, result =>
        {
            LoadingIndicator.Complete();
            if (result == (int)OK)
                RequestLeagueGetRank(callback);
            else
                OpenRefusedPopup((ResponseCode)result, nickname, callback);
        });
    }

    // The ranking still has the old name.
    static void RequestLeagueGetRank(Action<bool> callback)
    {
        LoadingIndicator.Active();
        LeagueControl.GetRank(result =>
        {
            LoadingIndicator.Complete();
            if (result == (int)OK)
                callback(true);
            else
                OpenFailedPopup(110803001, callback);
        });
    }

    static void OpenRefusedPopup(ResponseCode code, string nickname, Action<bool> callback)
    {
        if (code == DUPLICATE_NICKNAME)
            OpenFailedPopup(124203002, callback, nickname + " ");
        else
            OpenFailedPopup(code == BAD_NICKNAME ? 124203001 : 110803001, callback);
    }

    static void OpenFailedPopup(int message, Action<bool> callback, string before = "")
    {
        Popup.Params p = Texts(124201001, 124202001, message, 124204001);
        p.message = before + p.message;
        OpenNoticePopup(p, _ => callback(false));
    }
}
