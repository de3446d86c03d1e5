/*
 * Shows a popup of account toggles and gives the caller the player's pick, together with whether
 * OK was pressed. Open keeps the pick in a local variable: a toggle that turns on raises
 * ACCOUNT_POPUP.Toggle, the handler overwrites the variable, and the closing popup passes it on. A
 * cancelled popup passes it on too, so callers must check the bool first.
 */
using Glimmerix.App;
using Glimmerix.Session;
using Glimmerix.Storage;
using Kind = Glimmerix.Accounts.InfoLoginPopup.ACCOUNT_LOGIN_TYPE;

namespace Glimmerix.Accounts;

/// <summary>Asks a guest which kind of account to link. The caller then links it.</summary>
public static class InfoLoginAssist
{
    /// <param name="isSign">If false, the popup also warns of staying a guest.</param>
    public static void Open(Action<bool, Kind> callback, bool isSign)
    {
        // The answer if no toggle event arrives before the popup closes.
        Kind chosen = Kind.RegularQuorvaAccount;
        InfoLoginPopup.Params p = Notices.Stock(PopupCodes.LOGIN_INFO).Into(new InfoLoginPopup.Params());
        p.messageList = isSign ? [p.message] : [p.message, Say(LocaleCodes.LOGIN_POP_ACCOUNT_WARNING)];
        (p.regularText, p.recycle) = (Say(LocaleCodes.QUORVA_ACCOUNT_QUORVA_ID), false);
        ViewControl.OpenPopup<InfoLoginPopup>(p, (_, result) =>
        {
            // Set before the callback, so that code run by it already sees the new value.
            // Cancelling sets it to false.
            LoginControl.isChangeLogin = result.isOk;
            callback(result.isOk, chosen);
        }, popup => popup.OnPress(InfoLoginPopup.ACCOUNT_POPUP.Toggle, (Kind kind) => chosen = kind));
    }
}

/// <summary>The kinds of account that can be linked here.</summary>
public sealed class InfoLoginPopup : TogglePopup
{
    /// <summary>
    /// The values double as positions in toggles and in InfoLogoutPopup.signs, so reordering them
    /// means reordering both arrays.
    /// </summary>
    public enum ACCOUNT_LOGIN_TYPE { RegularQuorvaAccount, RegularGoogle, RegularFacebook, RegularApple }

    /// <summary>Raised with the chosen <see cref="ACCOUNT_LOGIN_TYPE"/>.</summary>
    public enum ACCOUNT_POPUP { Toggle }

    public new sealed class Params : Popup.Params
    {
        public string regularText = "";
    }

    public Label regularText = null!;

    protected override void OnAwake()
    {
        foreach (Ui.DisableToggle choice in toggles)
        {
            choice.toggle!.Changed += isOn =>
            {
                // Skips the toggle that turns off, so going from 0 to 2 raises the event just for
                // 2.
                if (isOn)
                    DoEvent(ACCOUNT_POPUP.Toggle, (Kind)choice.index);
            };
        }
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        regularText.Text = ((Params)paramBuffer!).regularText;
        // Hides a toggle instead of removing it, so the positions of the others still match Kind.
        toggles[(int)Kind.RegularGoogle].Object.Active = GameControl.GoogleLoginValue;
        toggles[(int)Kind.RegularFacebook].Object.Active = GameControl.FacebookLoginValue;
        toggles[(int)Kind.RegularApple].Object.Active = GameControl.AppleLoginValue && TitleLoginPopup.IsIPhone;
    }
}
