using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>The question itself. Its OK sounds like that of a popup with a single button.</summary>
public sealed class DateOfBirthPopup : InputPopup
{
    protected override string OkSound => SelectSound;
}

/// <summary>Asks the player for the date of birth, before the first advert.</summary>
public static class DateOfBirthAssist
{
    public delegate void CompleteCallback(bool isOk);

    const int Digits = 8;

    static readonly NoticeTexts question = new(
        0, FAILED_IAP_NOTIMPL_TITLE, GOOGLE_FAMILY_POLICY_TEXT, FAILED_IAP_NOTIMPL_BTN1, EDIT_NICKNAME_POP_CONFIRM_BTN2);

    [ModuleInitializer]
    internal static void Register() => Popup.AddTemplate<DateOfBirthPopup>("Custom/Popup_Input_Bday", PopupWidth.Medium, Build);

    public static void Open(CompleteCallback callback) => ViewControl.OpenPopup<DateOfBirthPopup>(
        GetParams(), (_, answer) => callback(answer.isOk), static popup => popup.BtnOkEnable = false);

    static InputPopup.Params GetParams() => question.Into(new InputPopup.Params
    {
        defaultInputValues = [new(Digits, placeHolder: Say(GOOGLE_FAMILY_POLICY_INPUT_TEXT))],
        verify = Say(GOOGLE_FAMILY_POLICY_VERIFY_TEXT),
        updateCallback = [static (popup, text) => popup.BtnOkEnable = text.Length >= Digits],
        tryConfirmCallback = TryConfirm,
        recycle = false,
    });

    static bool TryConfirm(InputPopup popup)
    {
        if (UserControl.CheckDateOfBirth(popup.InputString))
            return true;

        popup.Hide();
        ViewControl.OpenNoticePopup(question.Saying(GOOGLE_FAMILY_POLICY_ERROR_TEXT).WithCancel(0).ToParams(), _ =>
        {
            popup.ShowIfOpen();
            popup.InputString = "";
            popup.BtnOkEnable = false;
        });
        return false;
    }

    static void Build(PopupFrame frame, DateOfBirthPopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        InputBox field = Tickets.Field(300).Named("Birthday");
        popup.input = [field];
        popup.verify = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Named("Verify").Sized(frame.InnerWidth, 36);
        popup.inputBase = new UICache(field.Object);
        popup.verifyBase = new UICache(popup.verify.Object);
        frame.Insert(field.Object.High(48), popup.verify.Object.High(36));
    }
}
