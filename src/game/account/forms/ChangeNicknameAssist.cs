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
            Forms.Sends(Change));
        ViewControl.OpenPopup("System/Popup_Input_2Btn", p,
            (form, result) => callback(result.isOk, result.isOk ? ((InputPopup)form!).InputString : nickname));
    }

    static async void Change(InputPopup form)
    {
        if (!await IsAccepted(UserControl.ValidNickname, form))
            return;

        if (!await WantsToPay(form.InputString))
        {
            form.Show();
            form.InputString = "";
        }
        else if (await IsAccepted(UserControl.ChangeNickname, form))
        {
            form.OnOk();
        }
    }

    /// <summary>Hands the name to the server. If that refuses it, the player is told.</summary>
    static async Task<bool> IsAccepted(Action<string, Action<int>> call, InputPopup form)
    {
        int code = await LoadingIndicator.While<int>(done => call(form.InputString, done));
        if (!code.IsOk && NicknameField.Refusal(code, form.InputString) is { } notice)
            Forms.Refuse(form, notice, 0);
        else if (!code.IsOk)
            ApiExceptControl.Except(0, null);
        return code.IsOk;
    }

    /// <summary>Whether the player agrees to the name and its price. Who hasn't enough diamonds is led to the store.</summary>
    static async Task<bool> WantsToPay(string nickname)
    {
        var p = confirming.ToParams();
        p.messageList = [Say(EDIT_NICKNAME_POP_CONFIRM_MSG1), nickname, Say(EDIT_NICKNAME_POP_CONFIRM_MSG2)];
        if (CostsDiamonds)
            p.btnOkText = LocaleText.Fill(EDIT_NICKNAME_POP_CONFIRM_BTN_BUY, UserControl.NicknameChangeDiamondCost);
        if (!await ViewControl.Ask("System/Popup_Confirm_2Btn", p))
            return false;

        if (!CostsDiamonds || UserControl.Diamond >= UserControl.NicknameChangeDiamondCost)
            return true;

        await Callback.Of(static done => ViewControl.OpenDiamondShortagePopup(done));
        await Callback.Of(static done => StoreAssist.Open(StorePopup.TYPE.Diamond, done));
        return false;
    }
}
