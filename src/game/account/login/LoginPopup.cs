using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>Asks for an e-mail address or an id, and the password that goes with it.</summary>
public sealed partial class LoginPopup : InputPopup
{
    public new sealed class Params : InputPopup.Params
    {
        public string? headerEmail, headerPassword, headerID;

        /// <summary>Whether this is for accounts of the maker's service, which have an id instead of an address.</summary>
        public bool isQuorvaAccountSet;
        public string? forgotText, verifyID, verifyPW;
        public Action<LoginPopup>? onClickedForgotPwHandler;
        public int idMaxLength, passwordMaxLength;
    }

    public Label headerEmail = null!, headerPassword = null!, forgetText = null!;
    public SceneObject forgotObj = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)Shown;
        headerEmail.Text = (p.isQuorvaAccountSet ? p.headerID : p.headerEmail) ?? "";
        headerPassword.Text = p.headerPassword ?? "";
        forgetText.Text = p.forgotText ?? "";
        forgotObj.Active = true;

        // For those accounts the text always shows the rules for id and password, so it isn't red.
        verify!.Color = p.isQuorvaAccountSet ? Palette.InkQuiet : Palette.Error;
        if (!p.isQuorvaAccountSet)
            return;

        input[0].CharacterLimit = p.idMaxLength;
        input[1].CharacterLimit = p.passwordMaxLength;
        VerifyString = $"{p.verifyID}\n{p.verifyPW}";
    }

    public void OnClickedForgotPw() => ((Params)Shown).onClickedForgotPwHandler?.Invoke(this);
}
