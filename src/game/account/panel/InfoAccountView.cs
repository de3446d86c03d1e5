/*
 * Builds the account panel once, with a layout for each way of signing in, all stacked in the same
 * place. Make creates them hidden behind no condition, and Refresh then leaves only the requested
 * one active, fills in its texts and reloads the profile picture, which the layouts share. So
 * Refresh has to run after Make, and again whenever the sign-in or the picture changes. Buttons
 * only raise an EVENT on the view, which handles none of them itself.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>Shows how the player is signed in, with buttons to change that. Each way of signing in has its own layout.</summary>
public sealed class InfoAccountView : View
{
    public enum TYPE { Guest, RegularQuorvaAccount, RegularGoogle, RegularFacebook, RegularApple, Membership }

    /// <summary>
    /// The names differ from those of the buttons: BtnSignOut raises Logout, while the Signout
    /// events belong to the BtnUnlink buttons, one event for each platform.
    /// </summary>
    public enum EVENT
    {
        Login, Logout, Leave, QuorvaAccountMyGame, QuorvaAccountUpdateInfo, QuorvaAccountJoin, QuorvaAccountSignout,
        RegularGoogleSignout, RegularFacebookSignout, RegularAppleSignout, ChangeEmail, ChangePassword,
    }

    /// <summary>Texts for the headers and buttons of a layout, in their order. A button without a text is hidden.</summary>
    public readonly record struct Params(TYPE type, string[] headers, string[] btnText);

    /// <param name="buttons">Null where the settings show that button somewhere else.</param>
    sealed record Member(SceneObject root, Label[] headers, ButtonCache?[] buttons);

    const float Height = 140, TextStart = 148, ButtonWidth = 148;

    /// <summary>
    /// The button arrays keep their nulls, because Refresh matches buttons and texts by position.
    /// </summary>
    readonly Dictionary<TYPE, Member> members = [];
    RawImage face = null!;

    public static InfoAccountView Make(float width)
    {
        var view = new InfoAccountView { face = SceneObject.WithRect("Face").Filling().Add(new RawImage { Touchable = false }) };
        SceneObject window = Pieces.Shape("Window", Shapes.Pill, Palette.Night).Sized(88, 88).Object.With(view.face);
        window.Add<ShapeMask>();
        SceneObject panel = Pieces.Shape("Panel", Shapes.Ticket(Bite.Large), Palette.Surface).Sized(width, Height).Object.High(Height)
            .With(Scenery.SplitDisc(54, Palette.Coral, Palette.Marigold).MiddleAt(0, 0.5f, 76).Object.With(window));

        // The nulls hold places: the fifth text of a guest's Params goes to BtnLink, and the
        // second to fourth are ignored. Removing a null would shift the texts of the buttons after
        // it.
        Add(TYPE.Guest, "i-play", Quiet("BtnLeave", EVENT.Leave), null, null, null, Main("BtnLink", EVENT.Login));
        Add(TYPE.Membership, "i-mail", Quiet("BtnLeave", EVENT.Leave),
            Blue("BtnEmail", EVENT.ChangeEmail), Blue("BtnPassword", EVENT.ChangePassword));

        ButtonCache myGames = Blue("BtnMyGames", EVENT.QuorvaAccountMyGame), leave = Quiet("BtnLeave", EVENT.Leave);
        myGames.gameObject!.Marked(Marks.Dot().MiddleAt(1, 1, -6, -2), static () => Claimable.JoiningGift);
        // This text is set here, so the button is labelled even if Params brings only five texts.
        // A sixth one replaces it, or hides the button if it is empty.
        leave.Text = Say(LocaleCodes.INFO_POP_BTN_REGULAR_LEAVE);
        Add(TYPE.RegularQuorvaAccount, "star", myGames, null, Blue("BtnDetails", EVENT.QuorvaAccountUpdateInfo),
            Blue("BtnSignOut", EVENT.Logout), Quiet("BtnUnlink", EVENT.QuorvaAccountSignout), leave);

        // Paired by position, so the events must stand in the order of SocialPlatform.Others. Zip
        // stops at the shorter list: a platform without an event here would get no layout, and
        // Refresh would throw for its type.
        foreach ((SocialPlatform platform, EVENT unlink) in SocialPlatform.Others.Zip(
            [EVENT.RegularGoogleSignout, EVENT.RegularFacebookSignout, EVENT.RegularAppleSignout]))
        {
            Add(platform.Panel, platform.Name, Quiet("BtnLeave", EVENT.Leave), null, Blue("BtnSignOut", EVENT.Logout), null,
                Blue("BtnUnlink", unlink), Main("BtnJoin", EVENT.QuorvaAccountJoin));
        }

        return panel.Add(view);

        void Add(TYPE type, string icon, params ButtonCache?[] buttons)
        {
            // Starts 32 further right than the second header, to leave room for the icon, and is
            // 32 narrower, so both end 24 before the panel's right edge. With a width of 600 they
            // run from 180 and 148 to 576.
            Label first = Text.Button(color: Palette.Paper, align: TextAlign.Left).AsName()
                .Sized(width - TextStart - 56, 30).At(0, 1, TextStart + 32, -14);
            Label second = Text.Small(color: Palette.PaperQuiet).Sized(width - TextStart - 24, 24).At(0, 1, TextStart, -46);
            // Only real buttons go into the row, so the nulls leave no gaps on the screen.
            SceneObject row = Pieces.Row("Buttons", 8, [.. buttons.OfType<ButtonCache>().Select(static button => button.gameObject!)])
                .Sized(width - TextStart - 24, 40).At(0, 0, TextStart, 20);
            row.Get<Row>()!.Align = new Vector2(1, 0.5f);
            SceneObject root = Pieces.Box($"{type}", Pieces.Icon(icon, Palette.Marigold).At(0, 1, TextStart, -17), first, second, row)
                .Filling();
            panel.With(root);
            view.members[type] = new(root, [first, second], buttons);
        }

        ButtonCache Main(string name, EVENT raised) => Button(ButtonLook.Primary, name, raised);
        ButtonCache Blue(string name, EVENT raised) => Button(ButtonLook.Secondary, name, raised);
        ButtonCache Quiet(string name, EVENT raised) =>
            Button(ButtonLook.Secondary with { Face = Palette.Night, Lip = Color.Clear }, name, raised);
        // The face of the button stays without a text until Refresh supplies one.
        ButtonCache Button(ButtonLook look, string name, EVENT raised) =>
            new(Buttons.Make(look.OnNight, "", ButtonWidth, 40).Named(name).Raising(view, raised));
    }

    public void Refresh(Params p)
    {
        // Each type passed in needs a layout from Make. For any other, this loop would hide them
        // all, and the lookup below would throw.
        foreach ((TYPE type, Member member) in members)
            member.root.Active = type == p.type;

        foreach ((Label header, string text) in members[p.type].headers.Zip(p.headers))
            header.Text = text;
        // Texts beyond the last button are ignored, and buttons beyond the last text keep their
        // former text and visibility. To hide a button, pass an empty string in its place instead
        // of a shorter array.
        foreach ((ButtonCache? button, string text) in members[p.type].buttons.Zip(p.btnText))
        {
            button?.SetActive(text.Length > 0);
            button?.Text = text;
        }

        URLsControl.SetCdnTexture(face, ViewControl.ToProfilePath(UserControl.ProfileCode), autoEnabled: true);
    }
}
