using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>The parts that the account's forms share, and their templates.</summary>
static class Forms
{
    static readonly NoticeTexts unexplained = new(FAILED_EMAIL_POP_ICON, 0, SIGN_UP_FAIL_POP_MSG1, COMMON_OK);

    [ModuleInitializer]
    internal static void Register()
    {
        const TextKind Password = TextKind.Password;
        Popup.AddTemplate<AccountFormPopup>("Custom/Popup_Info_ChangePassword", PopupWidth.Medium,
            static (frame, popup) => Headed(frame, popup, hasCancel: false, Password, Password, Password));
        Popup.AddTemplate<AccountFormPopup>("Custom/Popup_Info_ChangeEmail", PopupWidth.Medium,
            static (frame, popup) => Headed(frame, popup, hasCancel: false, default, Password));
        Popup.AddTemplate<LeaveRegularPopup>("Custom/Popup_Leave_Regular", PopupWidth.Medium,
            static (frame, popup) => Headed(frame, popup, hasCancel: true, Password, Password));
        Popup.AddTemplate<InputPopup>("Custom/Popup_Leave_Guest", PopupWidth.Medium, Single);
        Popup.AddTemplate<InputPopup>("Custom/Popup_Info_ChangeStatusMsg", PopupWidth.Medium, Single);
    }

    public static void Judge(InputPopup popup, int fault)
    {
        popup.VerifyString = fault == 0 ? "" : Say(fault);
        popup.BtnOkEnable = fault == 0 && Array.TrueForAll(popup.input, static field => field.Text.Length > 0);
    }

    public static bool IsPasswordLength(string text) => text.IsValidLength(LoginControl.PasswordMinLength, LoginControl.PasswordMaxLength);

    public static InputPopup.DefaultInput PasswordField(int hint) => new(LoginControl.PasswordMaxLength, "", Say(hint));

    /// <summary>Checks all fields at each change, and removes forbidden characters when a field is left. OK only sends the form.</summary>
    public static T Checked<T>(this T p, Action<AccountFormPopup> check, Action<AccountFormPopup> send) where T : AccountFormPopup.Params
    {
        p.isAutoDisableIfEmpty = true;
        p.updateCallback = [.. p.headers.Select(Action<InputPopup, string> (_) => (popup, _) => check((AccountFormPopup)popup))];
        p.endEditCallback = [.. p.headers.Select(static Action<InputPopup, string> (_, field) =>
            (popup, text) => popup.SetInputString(field, InputControl.Filtering(text)))];
        p.tryConfirmCallback = Sends(popup => send((AccountFormPopup)popup));
        return p;
    }

    /// <summary>Hides the form while it is sent. Leaving the last field may just have made it invalid.</summary>
    public static InputPopup.ValidCheckCallback Sends(Action<InputPopup> send) => popup =>
    {
        popup.ClearResult();
        if (!popup.BtnOkEnable)
            return false;

        popup.Hide();
        send(popup);
        return false;
    };

    public static void Succeed(InputPopup form, NoticeTexts notice) => ViewControl.OpenNoticePopup(notice.ToParams(), _ => form.OnOk());

    /// <summary>Shows a notice, and then the form again, with some of its fields emptied.</summary>
    public static void Refuse(InputPopup form, Popup.Params notice, params int[] emptied) => ViewControl.OpenNoticePopup(notice, _ =>
    {
        form.Show();
        foreach (int field in emptied)
            form.SetInputString(field, "");
    });

    public static Popup.Params AddressTaken(NoticeTexts texts, string address)
    {
        var notice = texts.Saying(FAILED_EMAIL_POP_MSG_EXISTS).ToParams();
        notice.message = $"{address} {notice.message}";
        return notice;
    }

    /// <summary>Tells the player about an error for which the form has no text of its own.</summary>
    public static void Fail(InputPopup form, int code)
    {
        Popup.Params notice = unexplained.WithDetail($"{code}");
        notice.title = form.TitleString;
        Refuse(form, notice);
    }

    static void Single(PopupFrame frame, InputPopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        popup.input = [Tickets.Field(frame.InnerWidth)];
        Finish(frame, popup, popup.input[0].Object.High(48));
    }

    static void Headed(PopupFrame frame, AccountFormPopup popup, bool hasCancel, params TextKind[] kinds)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel);
        Finish(frame, popup, Fields(popup, frame.InnerWidth, kinds));
    }

    /// <summary>Makes the fields. Their background is dark, so that the grey headers can be read on it.</summary>
    public static SceneObject Fields(AccountFormPopup popup, float outerWidth, params TextKind[] kinds)
    {
        const float HeaderWidth = 170, Margin = 16;
        float width = outerWidth - 2 * Margin, fieldWidth = width - HeaderWidth;
        popup.email = Text.Row(color: Palette.Paper).AsName().Sized(fieldWidth, 32);
        SceneObject fields =
            Pieces.Column("Fields", 8, popup.emailLine = Line(popup.email.Object, out popup.headerEmail)).Sized(outerWidth, 0);
        (popup.input, popup.headers) = (new InputBox[kinds.Length], new Label[kinds.Length]);
        for (int i = 0; i < kinds.Length; i++)
        {
            popup.input[i] = Tickets.Field(fieldWidth).Named($"Field{i}");
            popup.input[i].Kind = kinds[i];
            fields.With(Line(popup.input[i].Object, out popup.headers[i]));
        }

        fields.Get<Column>()!.Padding = new Margins(Margin, Margin, Margin, Margin);
        fields.Add(new Image { Sprite = Shapes.Ticket(Bite.Medium), Kind = ImageKind.Sliced, Color = Palette.Night });
        return fields;

        SceneObject Line(SceneObject field, out Label header)
        {
            header = Text.Small(color: Palette.PaperQuiet).Named("Header").Filling(8, 0, fieldWidth + 8);
            header.Style = header.Style with { Weight = 800 };
            return Pieces.Box("Line", header, field.At(1, 0.5f)).Sized(width, field.Rect!.Size.Y);
        }
    }

    static void Finish(PopupFrame frame, InputPopup popup, SceneObject fields) =>
        frame.Insert(fields, VerifyLine(popup, fields, frame.InnerWidth));

    /// <summary>Makes the line below the fields that says what is wrong.</summary>
    public static SceneObject VerifyLine(InputPopup popup, SceneObject fields, float width)
    {
        popup.verify = Text.Small(color: Palette.Error, align: TextAlign.Center).Named("Verify").Filling();
        SceneObject verify = Pieces.Box("VerifyBase", popup.verify).Sized(width, 36).High(36);
        (popup.inputBase, popup.verifyBase) = (new UICache(fields), new UICache(verify));
        return verify;
    }
}
