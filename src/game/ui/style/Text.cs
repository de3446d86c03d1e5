namespace Glimmerix.Ui;

/// <summary>
/// The game's text styles. English should fill at most 65% of the space. Longer languages use a second line, and then shrink to 80%. The
/// default colour is Ink, for light backgrounds.
/// </summary>
public static class Text
{
    const float SmallestPart = 0.8f;

    /// <summary>For small remarks. Size 12.</summary>
    public static Label Caption(string text = "", Color? color = null, TextAlign align = TextAlign.Left) =>
        Make("Caption", text, 12, 700, color ?? Palette.InkQuiet, align);

    /// <summary>For names of fields and small buttons. Size 14.</summary>
    public static Label Small(string text = "", Color? color = null, TextAlign align = TextAlign.Left) =>
        Make("Small", text, 14, 700, color, align);

    /// <summary>For messages. Size 17, with up to <paramref name="lines"/> lines.</summary>
    public static Label Body(string text = "", int lines = 2, Color? color = null, TextAlign align = TextAlign.Center)
    {
        Label label = Make("Body", text, 17, 500, color, align, lines);
        label.Style = label.Style with { LineSpacing = 1.25f };
        return label;
    }

    /// <summary>For titles of rows. Size 17.</summary>
    public static Label Row(string text = "", Color? color = null, TextAlign align = TextAlign.Left) =>
        Make("Title", text, 17, 800, color, align);

    /// <summary>For buttons, menus and small headers. Size 20.</summary>
    public static Label Button(string text = "", Color? color = null, TextAlign align = TextAlign.Center) =>
        Make("Text", text, 20, 800, color, align);

    /// <summary>For titles of screens and popups. Size 26.</summary>
    public static Label Header(string text = "", Color? color = null, TextAlign align = TextAlign.Center) =>
        Make("Header", text, 26, 800, color, align);

    /// <summary>For amounts, in one line. The digits are Latin in every language.</summary>
    public static Label Number(string text = "", float size = 17, Color? color = null, TextAlign align = TextAlign.Right) =>
        Make("Number", text, size, size > 40 ? 900 : 800, color, align, lines: 1, FontRole.Latin);

    /// <summary>Sets the style for names and texts of players: one line, without tags, and shortened if it is too long.</summary>
    public static Label AsName(this Label label)
    {
        label.Style = label.Style with { Wrap = false, MaxLines = 1, Ellipsis = true, Tags = false };
        return label;
    }

    static Label Make(string name, string text, float size, int weight, Color? color, TextAlign align, int lines = 2,
        FontRole font = FontRole.Text)
    {
        Label label = SceneObject.WithRect(name).Add<Label>();
        label.Style = new TextStyle
        {
            Font = font,
            Size = size,
            Weight = weight,
            Color = color ?? Palette.Ink,
            Align = align,
            Wrap = lines > 1,
            MaxLines = lines,
            MinSize = size * SmallestPart,
        };
        label.Text = text;
        return label;
    }
}
