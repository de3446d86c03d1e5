using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Play;

/// <summary>Builds popups over a play, in the look of all others. Their words are painted, since the kit has no labels.</summary>
public static class KitPopups
{
    public const float HeaderHeight = 66, ButtonHeight = 64;
    public const string KoreanSuffix = "-ko";
    const float Lip = 5, ShadowDepth = 8;

    /// <summary>The smallest size to which words shrink, and the distance between lines. Both are factors of the letters' size.</summary>
    const float SmallestPart = 0.7f, LineDistance = 1.55f;

    /// <summary>The screen becomes darker, and the contents move up.</summary>
    static readonly Clip opens = new Clip("Open", 0.24f)
        .Alpha("Blind", (0, 0, Easing.Out), (0.16f, Palette.Blind.A))
        .Slide("Contents", (0, new Vector2(0, -24), Easing.Overshoot), (0.24f, Vector2.Zero));

    /// <summary>A white spot, which every atlas of a <see cref="Popup"/> needs.</summary>
    public static AtlasDrawing Plain => PlayArt.Plain("plain");

    /// <summary>Words as SVG, centred at a height. If there are more lines, they follow below.</summary>
    /// <param name="room">The width to which the words shrink. If they are still too long, they are cut, and a warning is logged.</param>
    /// <param name="rim">The colour of an edge around the letters.</param>
    public static string Line(string text, float x, float y, float size, Color color, int weight = 800,
        TextAlign align = TextAlign.Center, float room = 1000, string? rim = null)
    {
        string[] lines = text.Split('\n');
        TextStyle style = Style(size, weight, align);
        style = style with { Size = lines.Min(line => TextLayout.Of(line, style, room).FontSize) };
        TextLayout[] layouts = Array.ConvertAll(lines, line => TextLayout.Of(line, style, room));
        if (layouts.Any(static layout => layout.IsCut))
            DebugX.LogWarning($"These words are too long for their picture: {text}");

        // As in a label, several lines of left-aligned Arabic text are aligned with each other at the right.
        float widest = layouts.Max(static layout => layout.Size.X);
        return string.Concat(layouts.Select((layout, i) => Letters(layout,
            align == TextAlign.Center ? x - room / 2 : layout.IsRightToLeft ? x + widest - layout.Size.X : x,
            y + i * size * LineDistance, color, rim)));
    }

    /// <summary>The name of a song or a player, from the left. A long one is smaller, and then cut.</summary>
    public static string NameLine(string name, float room) =>
        Letters(TextLayout.Of(name, Style(17, 700, TextAlign.Left), room - 2), 1, 12, Palette.Paper, rim: null);

    /// <summary>
    /// Gives painted words a second name, by which some screens look for them in Korean. The picture is the same, since words are always
    /// painted in the player's language.
    /// </summary>
    public static AtlasDrawing InKoreanToo(this AtlasDrawing words) => words with { OtherName = words.Name + KoreanSuffix };

    /// <summary>A popup's background: a blue header with a title, and paper below it.</summary>
    /// <param name="body">SVG on the paper. Its coordinates begin at the paper's upper left corner.</param>
    public static AtlasDrawing Frame(string name, float width, float bodyHeight, string title, string body = "")
    {
        string header = Shapes.TicketPath((int)Bite.Large, width, HeaderHeight),
            paper = Shapes.TicketPath((int)Bite.Large, width, bodyHeight);
        return new AtlasDrawing(name, Invariant($"""
            <path d="{paper}" fill="#0C1034" opacity=".45" transform="translate(0 {HeaderHeight + ShadowDepth})"/>
            <path d="{header}" fill="{VectorArt.Hex(Palette.Blue)}"/>{Gleam(30, 9)}
            {Line(title, width / 2, HeaderHeight / 2, 26, Palette.Paper, room: width - 64)}
            <g transform="translate(0 {HeaderHeight})"><path d="{paper}" fill="{VectorArt.Hex(Palette.Paper)}"/>
            <path d="M24 0H{width - 20}" stroke="#1A1B3F" stroke-width="3" stroke-linecap="round" stroke-dasharray="0 9" opacity=".35"/>
            {body}</g>
            """), new Rect(0, -ShadowDepth, width, HeaderHeight + bodyHeight + 2 * ShadowDepth));
    }

    /// <summary>The picture of a button with a text, and with an icon if there is one.</summary>
    public static AtlasDrawing Ticket(string name, ButtonLook look, string text, float width = 236, string? icon = null)
    {
        string shape = Shapes.TicketPath((int)Bite.Medium, width, ButtonHeight), ink = VectorArt.Hex(look.Text);
        float inset = icon is null ? 0 : 24;
        string sign =
            icon is null ? "" : Invariant($"""<use href="#{icon}" x="22" y="{ButtonHeight / 2 - 12}" fill="{ink}" color="{ink}"/>""");
        return new AtlasDrawing(name, Invariant($"""
            <path d="{shape}" fill="{VectorArt.Hex(look.Lip)}" transform="translate(0 {Lip})"/>
            <path d="{shape}" fill="{VectorArt.Hex(look.Face)}"/>
            {Gleam(20, 9)}{sign}{Line(text, (width + inset) / 2, ButtonHeight / 2, 20, look.Text, room: width - 40 - 2 * inset)}
            """), new Rect(0, -Lip, width, ButtonHeight + 2 * Lip));
    }

    /// <summary>Shows a picture as a button. The object gets the picture's name.</summary>
    public static UISprite Button(UIAtlas atlas, string picture, float x, float y, Action click, int depth = 3)
    {
        UISprite button = KitPieces.Sprite(atlas, picture, x, y, depth: depth).Touchable();
        button.Object.Add(new UIButton { pressed = new Color(0.82f, 0.82f, 0.86f), duration = 0.08f });
        button.Object.Add(new UIButtonMessage { onClick = _ => click() });
        return button;
    }

    /// <summary>Makes a button the one that Enter presses.</summary>
    public static UISprite AsMain(this UISprite button)
    {
        button.Object.Get<UIButton>()!.isMain = true;
        return button;
    }

    /// <summary>
    /// Presses the button that the keyboard has chosen. If there is none, it presses the main button that a finger could reach. If there
    /// are several main buttons, nothing happens.
    /// </summary>
    public static void PressMain()
    {
        UIButton[] reached = [.. World.FindAll<UIButton>().Where(IsReached)];
        UIButton[] meant = Array.FindAll(reached, static button => button == PopupKeys.Chosen);
        if (meant.Length == 0)
            meant = Array.FindAll(reached, static button => button.isMain);
        if (meant is [var only])
            UICamera.Notify<IKitClick, bool>(only.Object, true, static (taker, _) => taker.OnClick());
    }

    public static bool IsReached(UIButton button) => button.buttonCollider is { } box && UICamera.Reaches(box);

    /// <summary>Makes a popup, hidden at first. Whenever it is shown, the screen becomes darker and the contents move up.</summary>
    public static UICache Popup(string name, UIAtlas atlas, params ReadOnlySpan<SceneObject> contents)
    {
        var keys = PopupKeys.Make(atlas);
        SceneObject whole = KitPieces.Node("Contents", 0, 0, contents).With(keys.Ring);
        UICache popup = KitPieces.Node(name, 0, 0, Blind(atlas), whole).Playing(opens);
        popup.animation!.PlaysAutomatically = true;
        popup.gameObject!.Add(keys);
        popup.SetActive(false);
        return popup;
    }

    /// <summary>Makes the whole screen darker, whatever its shape.</summary>
    public static UISprite Blind(UIAtlas atlas) =>
        KitPieces.Sprite(atlas, "plain", size: new Vector2(6000, 6000), depth: -10).Tinted(Palette.Blind).Named("Blind");

    static TextStyle Style(float size, int weight, TextAlign align) => new()
    {
        Font = FontRole.Latin, Size = size, MinSize = size * SmallestPart, Weight = weight, Align = align, Ellipsis = true, Tags = false,
    };

    // The letters are outlines, since SVG text doesn't know the language's font and can't fit itself into a width.
    static string Letters(TextLayout layout, float left, float y, Color color, string? rim)
    {
        string path = Invariant($"""<path d="{layout.Outline()}" transform="translate({left} {y + layout.FontSize * 0.36f})" """);
        return (rim is null ? "" : $"""{path}fill="{rim}" stroke="{rim}" stroke-width="8" stroke-linejoin="round"/>""")
            + $"""{path}fill="{VectorArt.Hex(color)}"/>""";
    }

    static string Gleam(float x, float y) =>
        Invariant($"""<path d="M{x} {y}h30m10 0h3" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round" opacity=".65"/>""");
}
