/*
 * Lays out and fills the popup with the news box and the button for a new password. The template
 * creates the controls once and stores them in the popup's fields, and OnBuild then writes the
 * params into them. Nothing is saved here: the box and the button only raise EVENT values for
 * whoever opened the popup.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>The details of one of the maker's accounts.</summary>
public sealed class QuorvaAccountInfoUpdatePopup : Popup<QuorvaAccountInfoUpdatePopup.PopupParams>
{
    /// <summary>EMAIL is raised with the state of the box for news by mail.</summary>
    public enum EVENT { EMAIL, PASSWORD_RESIGN }

    public sealed class PopupParams : Params
    {
        public string emailReceiveContext = "", passwordResignText = "";
        public bool initToggleValue;
    }

    /// <summary>
    /// The template lambda in Register assigns this and the two fields below, so it must have run
    /// before OnBuild uses them.
    /// </summary>
    Label emailNotice = null!;
    Toggle receiveToggle = null!;
    ButtonCache passwordResignButton = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<QuorvaAccountInfoUpdatePopup>(
        "Custom/Popup_QuorvaAccountInfoUpdate", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        popup.receiveToggle = AccountPieces.CheckRow("News", frame.InnerWidth, out popup.emailNotice);
        popup.receiveToggle.Changed += isOn => popup.DoEvent(EVENT.EMAIL, isOn);
        // The caption is left empty because OnBuild sets it from the params through
        // passwordResignButton.
        SceneObject reset = Buttons.Make(ButtonLook.Secondary, "", frame.InnerWidth, 48, "i-lock").Named("BtnNewPassword")
            .Raising(popup, EVENT.PASSWORD_RESIGN);
        popup.passwordResignButton = new ButtonCache(reset);
        frame.Insert(popup.receiveToggle.Object.High(56), reset.High(48));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        emailNotice.Text = Shown.emailReceiveContext;
        passwordResignButton.Text = Shown.passwordResignText;
        receiveToggle.SetQuietly(Shown.initToggleValue);
    }
}
