using System.Numerics;
using System.Security;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Play;

/// <summary>
/// What lies over a play, in the look of all other popups. The kit has no texts: words are painted into the pictures, in Korean or else
/// in English.
/// </summary>
public static class KitPopups
{
    public const float HeaderHeight = 66, ButtonHeight = 64;
    const float Lip = 5, ShadowDepth = 8;

    /// <summary>The screen dims, and the tickets rise.</summary>
    static readonly Clip opens = new Clip("Open", 0.24f)
        .Alpha("Blind", (0, 0, Easing.Out), (0.16f, Palette.Blind.A))
        .Slide("Contents", (0, new Vector2(0, -24), Easing.Overshoot), (0.24f, Vector2.Zero));

    /// <summary>Every atlas of a <see cref="Popup"/> needs it.</summary>
    public static AtlasDrawing Plain => PlayArt.Plain("plain");

    public static string Say(string english, string korean) =>
        LocaleControl.LanguageBuiltInType == Language.koKR ? korean : english;

    /// <summary>One line of SVG text around a height.</summary>
    /// <param name="anchor">"start", "middle" or "end".</param>
    public static string Line(string text, float x, float y, float size, Color color, int weight = 800, string anchor = "middle") =>
        Invariant($"""
        <text x="{x}" y="{y + size * 0.36f}" text-anchor="{anchor}" font-family="Inter" font-size="{size}" font-weight="{weight}"
        fill="{VectorArt.Hex(color)}">{SecurityElement.Escape(text)}</text>
        """);

    /// <summary>A blue header with a title, and paper below it.</summary>
    /// <param name="body">Markup on the paper, counted from the paper's upper left corner.</param>
    public static AtlasDrawing Frame(string name, float width, float bodyHeight, string title, string body = "")
    {
        string header = Shapes.TicketPath((int)Bite.Large, width, HeaderHeight),
            paper = Shapes.TicketPath((int)Bite.Large, width, bodyHeight);
        return new AtlasDrawing(name, Invariant($"""
            <path d="{paper}" fill="#0C1034" opacity=".45" transform="translate(0 {HeaderHeight + ShadowDepth})"/>
            <path d="{header}" fill="{VectorArt.Hex(Palette.Blue)}"/>{Gleam(30, 9)}
            {Line(title, width / 2, HeaderHeight / 2, 26, Palette.Paper)}
            <g transform="translate(0 {HeaderHeight})"><path d="{paper}" fill="{VectorArt.Hex(Palette.Paper)}"/>
            <path d="M24 0H{width - 20}" stroke="#1A1B3F" stroke-width="3" stroke-linecap="round" stroke-dasharray="0 9" opacity=".35"/>
            {body}</g>
            """), new Rect(0, -ShadowDepth, width, HeaderHeight + bodyHeight + 2 * ShadowDepth));
    }

    /// <summary>A button with its text, and with an icon before that if one is named.</summary>
    public static AtlasDrawing Ticket(string name, ButtonLook look, string text, float width = 236, string? icon = null)
    {
        string shape = Shapes.TicketPath((int)Bite.Medium, width, ButtonHeight), ink = VectorArt.Hex(look.Text);
        string sign =
            icon is null ? "" : Invariant($"""<use href="#{icon}" x="22" y="{ButtonHeight / 2 - 12}" fill="{ink}" color="{ink}"/>""");
        return new AtlasDrawing(name, Invariant($"""
            <path d="{shape}" fill="{VectorArt.Hex(look.Lip)}" transform="translate(0 {Lip})"/>
            <path d="{shape}" fill="{VectorArt.Hex(look.Face)}"/>
            {Gleam(20, 9)}{sign}{Line(text, width / 2 + (icon is null ? 0 : 12), ButtonHeight / 2, 20, look.Text)}
            """), new Rect(0, -Lip, width, ButtonHeight + 2 * Lip));
    }

    /// <summary>Shows a picture that can be pressed. Its object has the picture's name.</summary>
    public static UISprite Button(UIAtlas atlas, string picture, float x, float y, Action click, int depth = 3)
    {
        UISprite button = KitPieces.Sprite(atlas, picture, x, y, depth: depth).Touchable();
        button.Object.Add(new UIButton { pressed = new Color(0.82f, 0.82f, 0.86f), duration = 0.08f });
        button.Object.Add(new UIButtonMessage { onClick = _ => click() });
        return button;
    }

    /// <summary>Hidden at first. Whenever it is shown, the screen dims and its contents rise.</summary>
    public static UICache Popup(string name, UIAtlas atlas, params ReadOnlySpan<SceneObject> contents)
    {
        UICache popup = KitPieces.Node(name, 0, 0, Blind(atlas), KitPieces.Node("Contents", 0, 0, contents)).Playing(opens);
        popup.animation!.PlaysAutomatically = true;
        popup.SetActive(false);
        return popup;
    }

    /// <summary>Night over the whole screen, whatever its shape.</summary>
    public static UISprite Blind(UIAtlas atlas) =>
        KitPieces.Sprite(atlas, "plain", size: new Vector2(6000, 6000), depth: -10).Tinted(Palette.Blind).Named("Blind");

    static string Gleam(float x, float y) =>
        Invariant($"""<path d="M{x} {y}h30m10 0h3" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round" opacity=".65"/>""");
}
