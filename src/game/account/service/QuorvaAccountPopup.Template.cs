/*
 * Builds the controls of the account popup once, as seven pages that lie in the same place beside
 * a poster. Fill creates the buttons, pages and step bar, with Page, Line, Rule and Lead as
 * building blocks. SetContent in the other half of the class later activates one page by its STATE
 * number. Input leaves through DoEvent, and the enter key goes to Submit.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Accounts.AccountPieces;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

public sealed partial class QuorvaAccountPopup
{
    /// <summary>
    /// PageTop and PageBottom keep the pages clear of what lies above and below them. HeaderWidth
    /// is the column for a line's caption, and its input box starts where that ends.
    /// </summary>
    const float PageTop = 52, PageBottom = 76, HeaderWidth = 150;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<QuorvaAccountPopup>("Custom/Popup_QuorvaAccount", PopupWidth.Large, static (frame, popup) => popup.Fill(frame));

    void Fill(PopupFrame frame)
    {
        btnCancel = new ButtonCache(frame.AddButton("BtnCancel", ButtonLook.Quiet).Object);
        btnContinue = new ButtonCache(frame.AddButton("BtnContinue", ButtonLook.Primary).Raising(this, EVENT.CONTINUE))
        {
            Text = Say(QUORVA_ACCOUNT_CONTINUE),
        };
        // The order must match STATE, because SetContent and FieldsShown use the state as an
        // index. CREATE_ID_PW is 4, for example, and entry 4 is the page "Account".
        innerContents =
        [
            Choice(),
            Page("Conversion",
                Lead(QUORVA_ACCOUNT_CONVERSION_CONTEXT),
                Line(INPUT_TYPE.CONVERSION_ID, EVENT.CONVERSION_ID, QUORVA_ACCOUNT_HEADER_ID, QUORVA_ACCOUNT_CONVERSION_ID_DEFAULT_TEXT),
                Rule(QUORVA_ACCOUNT_CREATE_ACCOUNT_WARNING_ID),
                Line(INPUT_TYPE.CONVERSION_PW, EVENT.CONVERSION_PW, QUORVA_ACCOUNT_HEADER_PASSWORD,
                    QUORVA_ACCOUNT_CONVERSION_PW_DEFAULT_TEXT),
                Rule(QUORVA_ACCOUNT_CREATE_ACCOUNT_WARNING_PW)),
            Page("Notice", Lead(QUORVA_ACCOUNT_NOTICE_MSG)),
            Consent(),
            Page("Account",
                Line(INPUT_TYPE.ID, EVENT.ID_INPUT, QUORVA_ACCOUNT_HEADER_ID, QUORVA_ACCOUNT_CREATE_ACCOUNT_DEFAULT_ID),
                Rule(QUORVA_ACCOUNT_CREATE_ACCOUNT_WARNING_ID),
                Line(INPUT_TYPE.PW, EVENT.PASSWARD_INPUT, QUORVA_ACCOUNT_HEADER_PASSWORD, QUORVA_ACCOUNT_CREATE_ACCOUNT_DEFAULT_PASSWORD),
                Line(INPUT_TYPE.PW_CONFIRM, EVENT.PASSWARD_CONFIRM_INPUT, QUORVA_ACCOUNT_CREATE_ACCOUNT_HEADER_PASSWORD_CONFIRM,
                    QUORVA_ACCOUNT_CREATE_ACCOUNT_DEFAULT_PASSWORD_CONFIRM),
                Rule(QUORVA_ACCOUNT_CREATE_ACCOUNT_WARNING_PW)),
            Page("Address",
                Line(INPUT_TYPE.EMAIL, EVENT.EMAIL_INPUT, QUORVA_ACCOUNT_INSERT_INFO_EMAIL, QUORVA_ACCOUNT_INPUT_EMAIL_DEFAULT),
                Line(INPUT_TYPE.EMAIL_CONFIRM, EVENT.EMAIL_CONFIRM_INPUT, QUORVA_ACCOUNT_INSERT_INFO_EMAIL_CONFIRM,
                    QUORVA_ACCOUNT_INPUT_EMAIL_DEFAULT2)),
            Certificate(),
        ];
        // SetContent shows the bar from EMAIL_RECEIVED_CHECK on, with step 0 reached, and step 1
        // from INPUT_EMAIL on.
        steps = new JoinSteps(Say(QUORVA_ACCOUNT_JOIN), Say(QUORVA_ACCOUNT_VEFIRY), Say(QUORVA_ACCOUNT_JOIN_COMPLETE));
        ShowPoster(BesidePoster(frame, [steps.Root.At(0.5f, 1), .. innerContents]));
    }

    /// <summary>
    /// The order of the lines counts for more than looks: Submit takes the input boxes of the page
    /// in tree order to find the one that the enter key moves to.
    /// </summary>
    static SceneObject Page(string name, params ReadOnlySpan<SceneObject> lines)
    {
        SceneObject page = Pieces.Column(name, 10, lines).Filling(0, PageBottom, 0, PageTop);
        page.Get<Column>()!.Align = new Vector2(0.5f);
        return page;
    }

    static Label Lead(int text, float height = 56) => Text.Body(Say(text)).Sized(SideWidth, height);

    /// <summary>
    /// The left margin of HeaderWidth + 4 puts the hint under the input box instead of under its
    /// caption.
    /// </summary>
    static SceneObject Rule(int text) => Pieces.Box("Rule", Text.Caption(Say(text)).Filling(HeaderWidth + 4)).Sized(SideWidth, 22);

    /// <summary>
    /// The last Filling call replaces the margins that Page set. SetContent hides the step bar and
    /// the cancel and continue buttons while this page is shown, so it needs no room for them.
    /// </summary>
    SceneObject Choice() => Page("Choice",
        Text.Header(Say(QUORVA_ACCOUNT_SELECT_LOGIN_CONTEXT)).Sized(SideWidth, 72),
        Pieces.Column("Ways", 20,
            Buttons.Primary(Say(QUORVA_ACCOUNT_SELECT_LOGIN_CREATE_ACCOUNT_BUTTON), 360, 64).Named("BtnCreate")
                .Raising(this, EVENT.CREATE_ACCOUNT),
            Buttons.Secondary(Say(QUORVA_ACCOUNT_SELECT_LOGIN_JOIN_BUTTON), 360, 64).Named("BtnJoin").Raising(this, EVENT.JOIN),
            Buttons.Quiet(Say(QUORVA_ACCOUNT_SELECT_LOGIN_CONVERSION_BUTTON), 360, 48).Named("BtnConvert").Raising(this, EVENT.CONVERSION))
            .Sized(SideWidth, 216)).Filling();

    /// <summary>
    /// Keeps the three boxes in fields because SetContent gives them their starting state each time
    /// this page is shown. The policy box is SideWidth - 136 wide, which leaves 124 for the button
    /// and 12 for the gap.
    /// </summary>
    SceneObject Consent()
    {
        Button read = Buttons.Secondary(Say(QUORVA_ACCOUNT_PRIVACY_POLICY_INFO), 124, 48).Named("BtnPolicy");
        return Page("Consent",
            Pieces.Row("Policy", 12,
                privacyPolicyCheck = Box("AgreePolicy", QUORVA_ACCOUNT_PRIVACY_POLICY, EVENT.PRIVACY_POLICY, SideWidth - 136),
                read.Raising(this, EVENT.PRIVACY_POLICY_INFO)).Sized(SideWidth, 56),
            ageCheck = Box("Age", QUORVA_ACCOUNT_AGE, EVENT.CHECK_AGE, SideWidth),
            Lead(QUORVA_ACCOUNT_EMAIL_RECEIVE_CONTEXT1, 52),
            emailReceivedCheck = Box("News", QUORVA_ACCOUNT_EMAIL_RECEIVE_CONTEXT2, EVENT.EMAIL_RECEIVE, SideWidth));

        Toggle Box(string name, int text, EVENT raised, float width)
        {
            Toggle box = CheckRow(name, width, out Label caption);
            caption.Text = Say(text);
            box.Changed += isOn => DoEvent(raised, isOn);
            return box;
        }
    }

    SceneObject Certificate()
    {
        // This box isn't entered in fields, so it has no mark and OnBuild sets no limit for it.
        // SetContent and Submit still find it, as they search the page's tree.
        InputBox code = Tickets.Field(240, Say(QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_INPUT_DEFAULT_TEXT), 56).Named("Code");
        code.Changed += text => DoEvent(EVENT.CERTIFICATE_INPUT, text);
        code.Submitted += _ => Submit(code);
        Button resend = Buttons.Quiet(Say(QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_RESEND), 160, 48).Named("BtnResend");
        SceneObject page = Page("Certificate",
            Lead(QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_CONTENT, 44),
            certificateEmail = Text.Button(color: Palette.Info).AsName().Sized(SideWidth, 32),
            Pieces.Row("Entry", 12, code, resend.Raising(this, EVENT.REFRESH_CERTIFICATE_CODE)).Sized(SideWidth, 68),
            Text.Small(Say(LocalMailbox.IsThere ? LOCAL_MAILBOX_NOTICE : QUORVA_ACCOUNT_VEFIRY_EMAIL_NOTICE),
                Palette.InkQuiet, TextAlign.Center).Sized(SideWidth, 36));
        // Whether the mailbox button and its notice appear is decided once, when the template is
        // filled, not each time the page is shown.
        return LocalMailbox.IsThere ? page.With(LocalMailbox.Button()) : page;
    }

    /// <summary>
    /// Makes one captioned input box with its two marks and enters it in fields, where OnBuild and
    /// SetCheckMarker look it up by type. Each type may be used for one line only, as a second
    /// would replace the first entry.
    /// </summary>
    SceneObject Line(INPUT_TYPE type, EVENT raised, int header, int hint)
    {
        // The 44 at the right end hold the 32 wide mark and a gap of 12.
        InputBox box = Tickets.Field(SideWidth - HeaderWidth - 44, Say(hint)).Named($"{type}").At(0, 0.5f, HeaderWidth);
        // The kind also decides the length limit: OnBuild gives password_Max_Length to boxes of
        // this kind.
        if (type is INPUT_TYPE.CONVERSION_PW or INPUT_TYPE.PW or INPUT_TYPE.PW_CONFIRM)
            box.Kind = TextKind.Password;
        // Lowers each typed character independently of the system's language, so that the address
        // and its repetition don't differ by case.
        if (type is INPUT_TYPE.EMAIL or INPUT_TYPE.EMAIL_CONFIRM)
            box.Validate = static (_, _, typed) => char.ToLowerInvariant(typed);

        box.Submitted += _ => Submit(box);
        // Passwords and addresses are reported as a pair, whichever of the two boxes changed, so
        // the listener can compare them. With "abc" in PW and "ab" typed in PW_CONFIRM,
        // PASSWARD_CONFIRM_INPUT carries ("abc", "ab").
        box.Changed += text => DoEvent<EVENT>(raised, type switch
        {
            INPUT_TYPE.PW or INPUT_TYPE.PW_CONFIRM => Pair(INPUT_TYPE.PW, INPUT_TYPE.PW_CONFIRM),
            INPUT_TYPE.EMAIL or INPUT_TYPE.EMAIL_CONFIRM => Pair(INPUT_TYPE.EMAIL, INPUT_TYPE.EMAIL_CONFIRM),
            _ => text,
        });

        MarkedField field = fields[type] = new(box, Sign("Check", "i-check", Palette.Good), Sign("Caution", "i-alert", Palette.Error));
        // Must follow the assignment to fields, which SetCheckMarker reads. With isEmpty true both
        // marks are hidden.
        SetCheckMarker(type, false, isEmpty: true);
        return Pieces.Box("Line", Text.Small(Say(header)).Sized(HeaderWidth - 8, 48).At(0, 0.5f), box, field.Check, field.Caution)
            .Sized(SideWidth, 48);

        // Looks both boxes up when the text changes, not when the line is built, because the
        // second box doesn't exist yet while the first is being made.
        StringWrapper Pair(INPUT_TYPE first, INPUT_TYPE again) => new(fields[first].Box.Text, fields[again].Box.Text);

        static SceneObject Sign(string name, string icon, Color color) =>
            Pieces.Shape(name, Shapes.Pill, color).Sized(32, 32).At(1, 0.5f).Object.With(Pieces.Icon(icon, Color.White, 20));
    }
}
