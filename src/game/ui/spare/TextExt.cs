using System.Text;

namespace Glimmerix.Ui;

/// <summary>A text that is shortened with ".." if it is wider than its rectangle. Its first tags for colour and size are kept.</summary>
public class TextExt : Label
{
    const string STR_LIMIT_WIDTH_CHAR = "..";

    static readonly StringBuilder shortened = new(1024);

    /// <summary>Whether the text is shortened if it is too wide.</summary>
    public bool showLimit;

    string editText = "";

    /// <summary>The tags of size and colour that were taken off, in their order.</summary>
    readonly string[] addText = ["", ""];

    /// <summary>The text that is drawn. The full text is kept, and is used for measuring.</summary>
    public override string Text
    {
        get => showLimit && editText.Length > 0 ? editText : base.Text;
        set
        {
            // The same text isn't broken into lines again, so the shortened one has to be kept.
            if (base.Text == value)
                return;

            editText = "";
            base.Text = value;
        }
    }

    protected override void BreakLines()
    {
        if (!showLimit)
            return;

        editText = "";
        float width = Object.Rect.GetWidth();
        if (width < WantedWidth)
            editText = Shorten(width);
    }

    string Shorten(float width)
    {
        float sum = 2 * Fonts.Advance('.', Style);
        shortened.Clear();
        foreach (Rune letter in GetLines(Style.Tags).EnumerateRunes())
        {
            sum += Fonts.Advance(letter.Value, Style);
            if (sum > width)
                break;

            shortened.Append(letter.ToString());
        }

        return AddTextSetting(shortened.Append(STR_LIMIT_WIDTH_CHAR)).ToString();
    }

    /// <summary>Returns the visible letters, and stores the first tag of each kind.</summary>
    public string GetLines(bool withoutTag)
    {
        string text = base.Text;
        if (!withoutTag)
            return text;

        foreach (string tag in (ReadOnlySpan<string>)["<b>", "</b>", "<i>", "</i>", "</size>", "</color>"])
            text = text.Replace(tag, "");

        int size = text.IndexOf("<size=", StringComparison.Ordinal), color = text.IndexOf("<color=", StringComparison.Ordinal);
        bool isSizeFirst = size >= 0 && (color < 0 || size < color);
        addText[0] = CutTag(ref text, isSizeFirst ? "<size=" : "<color=");
        addText[1] = CutTag(ref text, isSizeFirst ? "<color=" : "<size=");
        return text;
    }

    static string CutTag(ref string text, string start)
    {
        int from = text.IndexOf(start, StringComparison.Ordinal), to = from < 0 ? -1 : text.IndexOf('>', from);
        if (to < 0)
            return "";

        string tag = text[from..(to + 1)];
        text = text.Remove(from, tag.Length);
        return tag;
    }

    /// <summary>Puts the tags that were taken off around a text, the first one outermost.</summary>
    public StringBuilder AddTextSetting(StringBuilder builder)
    {
        for (int i = addText.Length - 1; i >= 0; i--)
            if (addText[i].Length > 0)
                builder.Insert(0, addText[i]).Append(addText[i].StartsWith("<color=", StringComparison.Ordinal) ? "</color>" : "</size>");

        return builder;
    }
}
