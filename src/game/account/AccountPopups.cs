using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Accounts.TitleLoginPopup;

namespace Glimmerix.Accounts;

/// <summary>The popups of the sign-in.</summary>
static class AccountPopups
{
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<TitleLoginPopup>("Custom/Popup_Title_Login", PopupWidth.Medium, TitleLogin);
        Popup.AddTemplate<SequentialLoginPopup>("Custom/Popup_Sequential_Login", PopupWidth.Medium, Queue);
        Popup.AddTemplate<LoginPopup>("Custom/Popup_Login", PopupWidth.Medium, Login);
        Popup.AddTemplate<EmailInputPopup>("Custom/Popup_Input_Email", PopupWidth.Medium, Email);
    }

    /// <summary>Rows to choose from, the one without an account first.</summary>
    static void TitleLogin(PopupFrame frame, TitleLoginPopup popup)
    {
        popup.WithMessage(frame, remarks: 1).WithButtons(frame, hasCancel: false);
        ToggleGroup group = frame.Root.Add<ToggleGroup>();
        popup.toggles = new Toggle[(int)LOGIN_INDEX.None];
        SceneObject rows = Pieces.Column("Ways", 6).Sized(frame.InnerWidth, 0);
        rows.Add<FitContent>().Axes = Axes.Y;
        popup.guestLoginText = [AddWay(LOGIN_INDEX.Guest, "i-play")];
        popup.quorvaIDLoginText = [AddWay(LOGIN_INDEX.QuorvaAccount, "star")];
        popup.membershipLoginText = [AddWay(LOGIN_INDEX.Membership, "i-mail")];
        AddWay(LOGIN_INDEX.Google, "Google").Text = "Google";
        AddWay(LOGIN_INDEX.Facebook, "Facebook").Text = "Facebook";
        AddWay(LOGIN_INDEX.Apple, "Apple").Text = "Apple";

        Button help = Buttons.Round("Help").Named("BtnHelp").At(0, 0.5f, 24);
        help.Clicked += popup.OnAppleLoginHelp;
        frame.Header.With(popup.appleLoginHelp = help.Object);
        frame.Insert(rows);

        Label AddWay(LOGIN_INDEX way, string icon)
        {
            Image ground = Pieces.Shape($"{way}", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(frame.InnerWidth, 48);
            ground.Touchable = true;
            Label text = Text.Row().Named("Text").Filling(64, 4, 64, 4);
            SceneObject check = Pieces.Shape("Check", Shapes.Pill, Palette.Good).Sized(32, 32).MiddleAt(1, 0.5f, -32).Object
                .With(Pieces.Icon("i-check", Color.White, 20).MiddleAt(0.5f, 0.5f));
            check.Active = false;
            ground.Object.With(Pieces.Box("Base", Pieces.Icon(icon).MiddleAt(0, 0.5f, 32), text, check).Filling());
            popup.toggles[(int)way] = ground.Object.Add(new Toggle { TargetGraphic = ground, Group = group });
            rows.With(ground);
            return text;
        }
    }

    static void Queue(PopupFrame frame, SequentialLoginPopup popup)
    {
        popup.WithMessage(frame, remarks: 0);
        popup.waitTitle = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Named("WaitTitle").Sized(frame.InnerWidth, 24);
        popup.remainingTime = Text.Header().Named("RemainingTime").Sized(frame.InnerWidth, 40);
        frame.Insert(Pieces.Column("Remaining", 4, popup.waitTitle, popup.remainingTime).High(72));
        frame.Buttons.Active = false;
    }

    static void Login(PopupFrame frame, LoginPopup popup)
    {
        popup.WithButtons(frame, hasCancel: false);
        frame.MessageBase.Active = false;
        InputBox first = Tickets.Field(frame.InnerWidth), password = Tickets.Field(frame.InnerWidth);
        password.Kind = TextKind.Password;
        popup.input = [first, password];
        popup.headerEmail = Text.Small().Sized(frame.InnerWidth, 20);
        popup.headerPassword = Text.Small().Sized(frame.InnerWidth, 20);

        // The text below the fields says what is wrong. The button beside it is for a forgotten password.
        const float ForgotWidth = 210;
        popup.verify = Text.Small(color: Palette.Error).Named("Verify").Filling();
        SceneObject verify = Pieces.Box("VerifyBase", popup.verify).Filling(0, 0, ForgotWidth + 12);
        popup.verifyBase = new UICache(verify);

        popup.forgetText = Text.Small(color: Palette.Info, align: TextAlign.Right).Named("Text").Filling();
        popup.forgotObj = Pieces.Box("Forgot", popup.forgetText).Sized(ForgotWidth, 44).At(1, 0.5f);
        popup.forgotObj.Add<TouchArea>();
        popup.forgotObj.Add(new Button { TargetGraphic = popup.forgetText }).Clicked += popup.OnClickedForgotPw;

        SceneObject fields = Pieces.Column("Fields", 8, popup.headerEmail, first, popup.headerPassword, password)
            .Sized(frame.InnerWidth, 160).High(160);
        popup.inputBase = new UICache(fields);
        frame.Insert(fields, Pieces.Box("Below", verify, popup.forgotObj).Sized(frame.InnerWidth, 44).High(44));
    }

    static void Email(PopupFrame frame, EmailInputPopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        popup.email = Tickets.Field(frame.InnerWidth);
        frame.Insert(popup.email.Object.High(48));
    }
}
