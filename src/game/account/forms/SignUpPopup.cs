/*
 * Shows the sign-up as two pages in one popup, with the choice of page kept in which column is
 * active. Register supplies the layout, and SetState switches between the columns and relabels the
 * buttons. OnClickOverride and OnBack catch the clicks that just change the page; the base class
 * gets those that close the popup or send the form.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Accounts.AccountPieces;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>The fields for a new member, then a page to confirm the address. OK means "Next" on the first, "Yes" on the second.</summary>
public sealed class SignUpPopup : AccountFormPopup
{
    /// <summary>
    /// The template's delegate fills these in, not a constructor, so they can't be used before the
    /// layout is built.
    /// </summary>
    SceneObject entryBase = null!, confirmBase = null!;
    Label emailText = null!;

    bool IsConfirming => confirmBase.Active;

    /// <summary>
    /// The runtime calls a module initializer before other code in the module is used, so the
    /// template is known before the first popup is opened. The delegate is merely stored here.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<SignUpPopup>("Custom/Popup_Sign_Up", PopupWidth.Large, static (frame, popup) =>
    {
        popup.WithButtons(frame, hasCancel: true);
        SceneObject fields = Forms.Fields(popup, SideWidth, default, TextKind.Password, TextKind.Password).Sized(SideWidth, 192);
        popup.entryBase = Pieces.Column("Entry", 4,
            Text.Row(Say(SIGN_UP_INPUT_POP_TEXT), align: TextAlign.Center).Sized(SideWidth, 32), fields,
            Forms.VerifyLine(popup, fields, SideWidth)).Filling(0, 72, 0, 76);
        popup.confirmBase = Pieces.Column("Confirm", 8,
            Text.Header(Say(SIGN_UP_CONFIRM_POP_TEXT)).Sized(SideWidth, 44),
            Text.Body(Say(SIGN_UP_CONFIRM_POP_MSG1)).Sized(SideWidth, 44),
            Tickets.Tile("Address", SideWidth, 64, popup.emailText = Text.Button(color: Palette.Info).AsName().Filling(20, 4, 20, 4)),
            Text.Body(Say(SIGN_UP_CONFIRM_POP_MSG2), color: Palette.InkQuiet).Sized(SideWidth, 48)).Filling(0, 72, 0, 100);
        // The benefits belong to neither column, so SetState leaves them in view on both pages.
        SceneObject benefits = Pieces.Row("Benefits", 12,
            Benefit(Pieces.Good("c-premium", 44), $"{Say(SIGN_UP_POP_TEXT_GIFT)}\n{Say(SIGN_UP_POP_TEXT_CARD_PACK)}"),
            Benefit(Pieces.Icon("i-lock", Palette.Good, 32), Say(SIGN_UP_POP_TEXT_SECURITY))).Sized(SideWidth, 68).At(0.5f, 1);
        ShowPoster(BesidePoster(frame, benefits, popup.entryBase, popup.confirmBase));

        // Two tiles and the row's gap of 12 fill the width exactly: for a width of 400, 194 + 12 +
        // 194.
        static SceneObject Benefit(Image icon, string text) =>
            Tickets.Tile("Benefit", SideWidth / 2 - 6, 68, icon.MiddleAt(0, 0.5f, 38), Text.Small(text).Filling(68, 4, 12, 4));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        SetState(isConfirming: false);
    }

    /// <summary>Shows the first page again, so that the player can correct what the server has refused.</summary>
    public override void Show()
    {
        // The page is switched before the popup appears, so the old one doesn't flash up. The
        // typed texts are kept.
        SetState(isConfirming: false);
        base.Show();
    }

    public override void OnBack()
    {
        if (!IsConfirming)
        {
            base.OnBack();
            return;
        }

        SoundFx.Play(CancelSound);
        Show();
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        // OK has two meanings, so it passes to the base class just on the second page. On the
        // first it turns the page, and "No" on the second leads back through Show.
        if (result.isX || (result.isOk && IsConfirming))
            return base.OnClickOverride(go);

        // Leaving the last field may have changed its text, so OK may be disabled by now.
        if (result.isOk && BtnOkEnable)
            SetState(isConfirming: true);
        else
            Show();
        ClearResult();
        return false;
    }

    void SetState(bool isConfirming)
    {
        Pointer.Main.Rest();
        // The address is copied at each switch, so the second page shows the text as it will be
        // sent, including changes made on leaving the field.
        emailText.Text = InputString;
        entryBase.Active = !isConfirming;
        confirmBase.Active = isConfirming;
        BtnOkString = Say(isConfirming ? SIGN_UP_CONFIRM_POP_BTN1 : SIGN_UP_INPUT_POP_BTN);
        BtnCancelString = isConfirming ? Say(SIGN_UP_CONFIRM_POP_BTN2) : "";
    }
}
