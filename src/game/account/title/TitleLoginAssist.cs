using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>Lets the player choose how to sign in.</summary>
public sealed class TitleLoginAssist
{
    public delegate void CompleteCallback(Result result);

    /// <param name="selectedToggleIndex">LOGIN_INDEX.None when the player closed the popup.</param>
    public sealed record Result(TitleLoginPopup.LOGIN_INDEX selectedToggleIndex, bool isCreateQuorvaAccount = false);

    CompleteCallback? completeCallback;
    TitleLoginPopup.LOGIN_INDEX toggleIndex;

    public static TitleLoginAssist? Instance { get; private set; }

    /// <param name="toggleIndex">The way that is selected at first.</param>
    public static void Open(CompleteCallback callback, TitleLoginPopup.LOGIN_INDEX toggleIndex)
    {
        Instance ??= new TitleLoginAssist();
        (Instance.completeCallback, Instance.toggleIndex) = (callback, toggleIndex);
        Instance.Start();
    }

    void Start()
    {
        SceneControl.IsTutorialBackbuttonLock = false;
        LoginControl.isTitleLogin = true;
        ViewControl.OpenPopup<TitleLoginPopup>(
            Notices.Stock(PopupCodes.LOGIN_TITLE).Into(new TitleLoginPopup.Params
            {
                index = toggleIndex,
                quorvaIDLogin = Say(LocaleCodes.QUORVA_ACCOUNT_QUORVA_ID),
                membershipLogin = Say(LocaleCodes.LOGIN_REGULAR),
                guestLogin = Say(LocaleCodes.LOGIN_GUEST),
                isAppleLoginHelp = TitleLoginPopup.IsIPhone,
            }),
            (popup, result) =>
            {
                popup?.RemoveEvent(TitleLoginPopup.EVENT.Toggle);
                popup?.RemoveEvent(TitleLoginPopup.EVENT.Help);
                Complete(result.isOk ? toggleIndex : TitleLoginPopup.LOGIN_INDEX.None);
            },
            OnLoaded);
    }

    void OnLoaded(Popup popup)
    {
        popup.OnPress(TitleLoginPopup.EVENT.Toggle, (TitleLoginPopup.LOGIN_INDEX chosen) => toggleIndex = chosen);
        popup.OnPress(TitleLoginPopup.EVENT.Help, () =>
        {
            popup.Hide();
            ViewControl.OpenLocalePopup(PopupCodes.APPLE_SIGN_IN_HELP, _ => popup.Show());
        });
    }

    void Complete(TitleLoginPopup.LOGIN_INDEX choice)
    {
        CompleteCallback? callback = completeCallback;
        (completeCallback, Instance) = (null, null);
        callback?.Invoke(new Result(choice));
    }
}
