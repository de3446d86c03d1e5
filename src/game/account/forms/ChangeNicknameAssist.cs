using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>Lets the player change the nickname, after the server has checked the new one. It costs an item, or else diamonds.</summary>
public static class ChangeNicknameAssist
{
    static readonly NoticeTexts
        asking = new(
            EDIT_NICKNAME_POP_ICON, EDIT_NICKNAME_POP_TITLE, EDIT_NICKNAME_POP_MSG, EDIT_NICKNAME_POP_BTN1, EDIT_NICKNAME_POP_BTN2),
        confirming = new(
            EDIT_NICKNAME_POP_CONFIRM_ICON, EDIT_NICKNAME_POP_CONFIRM_TITLE, 0,
            EDIT_NICKNAME_POP_CONFIRM_BTN1, EDIT_NICKNAME_POP_CONFIRM_BTN2);

    static bool CostsDiamonds => UserControl.NicknameChanger < 1;

    /// <param name="callback">Gets whether the name was changed, and the name that the player has now.</param>
    public static void Open(string nickname, Action<bool, string> callback)
    {
        InputPopup.Params p = NicknameField.Form(CostsDiamonds ? asking.WithOk(EDIT_NICKNAME_POP_BTN_BUY) : asking, "", nickname,
            Forms.Sends(static form => Ask(UserControl.ValidNickname, form, () => Confirm(form))));
        ViewControl.OpenPopup("System/Popup_Input_2Btn", p,
            (form, result) => callback(result.isOk, result.isOk ? ((InputPopup)form!).InputString : nickname));
    }

    static void Ask(Action<string, Action<int>> call, InputPopup form, Action agreed) => call(
        form.InputString, LoadingIndicator.Until(code =>
    {
        if (code.IsOk)
            agreed();
        else if (NicknameField.Refusal(code, form.InputString) is { } notice)
            Forms.Refuse(form, notice, 0);
        else
            ApiExceptControl.Except(0, null);
    }));

    static void Confirm(InputPopup form)
    {
        var p = confirming.ToParams();
        p.messageList = [Say(EDIT_NICKNAME_POP_CONFIRM_MSG1), form.InputString, Say(EDIT_NICKNAME_POP_CONFIRM_MSG2)];
        if (CostsDiamonds)
            p.btnOkText = LocaleText.Fill(EDIT_NICKNAME_POP_CONFIRM_BTN_BUY, UserControl.NicknameChangeDiamondCost);

        ViewControl.OpenPopup("System/Popup_Confirm_2Btn", p, (_, result) =>
        {
            if (!result.isOk)
                AskAgain();
            else if (CostsDiamonds && UserControl.Diamond < UserControl.NicknameChangeDiamondCost)
                ViewControl.OpenDiamondShortagePopup(() => StoreAssist.Open(StorePopup.TYPE.Diamond, AskAgain));
            else
                Ask(UserControl.ChangeNickname, form, form.OnOk);
        });

        void AskAgain()
        {
            form.Show();
            form.InputString = "";
        }
    }
}
