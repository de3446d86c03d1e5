namespace Glimmerix.Ui;

/// <summary>
/// The game's text styles. English fills at most 65% of its space; longer languages wrap to a second line, then shrink to 80%.
/// Without a colour a text is ink, to stand on paper.
/// </summary>
public static class Text
{
    const float SmallestPart = 0.8f;

    /// <summary>Small remarks: 12.</summary>
    public static Label Caption(string text = "", Color? color = null, TextAlign align = TextAlign.Left) =>
        Make("Caption", text, 12, 700, color ?? Palette.InkQuiet, align);

    /// <summary>Names of fields and small buttons: 14.</summary>
    public static Label Small(string text = "", Color? color = null, TextAlign align = TextAlign.Left) =>
        Make("Small", text, 14, 700, color, align);

    /// <summary>Messages: 17, with as many lines as asked for.</summary>
    public static Label Body(string text = "", int lines = 2, Color? color = null, TextAlign align = TextAlign.Center)
    {
        Label label = Make("Body", text, 17, 500, color, align, lines);
        label.Style = label.Style with { LineSpacing = 1.25f };
        return label;
    }

    /// <summary>Titles of rows: 17.</summary>
    public static Label Row(string text = "", Color? color = null, TextAlign align = TextAlign.Left) =>
        Make("Title", text, 17, 800, color, align);

    /// <summary>Buttons, menus and small headers: 20.</summary>
    public static Label Button(string text = "", Color? color = null, TextAlign align = TextAlign.Center) =>
        Make("Text", text, 20, 800, color, align);

    /// <summary>Titles of screens and popups: 26.</summary>
    public static Label Header(string text = "", Color? color = null, TextAlign align = TextAlign.Center) =>
        Make("Header", text, 26, 800, color, align);

    /// <summary>Amounts, in one line. They keep Latin digits in every language.</summary>
    public static Label Number(string text = "", float size = 17, Color? color = null, TextAlign align = TextAlign.Right) =>
        Make("Number", text, size, size > 40 ? 900 : 800, color, align, lines: 1, FontRole.Latin);

    /// <summary>For what players have typed, and other names: one line without tags, cut where it is too long.</summary>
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
