using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;
using Topten.RichTextKit;

namespace Glimmerix.Engine;

/// <summary>
/// A text that was divided into lines. It never changes, and works without a graphics card. Positions are measured from the upper left
/// corner of the text's box. Since y grows upwards, they are negative.
/// </summary>
public sealed partial class TextLayout
{
    const int FirstWideSign = 0x2e80, LongestCaption = 10;

    static readonly TextLayoutCache known = new();

    readonly TextStyle style;
    readonly List<TaggedText> runs;
    readonly bool keepsWords;
    readonly string family;
    readonly TextBlock block;
    readonly float top, inset;

    TextLayout(string text, TextStyle style, float width, float height)
    {
        (Text, Width, Height) = (text, width, height);
        this.style = style;
        runs = style.Tags && text.Contains('<') ? TextTags.Read(text)
            : [new TaggedText(text, Bold: false, Slanted: false, Size: null, Color: null)];

        // An invisible character gives an empty text a place for the caret, and makes a line break at the end begin a new line.
        if (text.Length == 0 || text[^1] == '\n')
            runs.Add(new TaggedText("\u200b", Bold: false, Slanted: false, Size: null, Color: null));

        IsRightToLeft = Fonts.RunsRightToLeft(text);
        keepsWords = style.Wrap && !float.IsInfinity(width) && Fonts.Language == "ko";
        FontRole role = Fonts.RoleFor(text, style.Font);
        family = Fonts.Family(role);
        FontSize = style.Size;
        block = Build(Color.White, isCut: false);
        float smallest = (style.MinSize > 0 ? style.MinSize : style.Size) * Fonts.Squeeze(role);
        (float Size, TextBlock Block)? split = null;
        while (FontSize > smallest && (!Fits() || SplitsAWord))
        {
            if (split is null && Fits())
                split = (FontSize, block);

            // A single line shows at once how much smaller it has to be. With several lines, the size is lowered step by step.
            float step = style.Wrap ? 0.95f : Math.Min(0.98f, width / block.MeasuredWidth);
            FontSize = Math.Max(FontSize * step, smallest);
            block = Build(Color.White, isCut: false);
        }

        // If even the smallest letters split a word, the larger size from before is better.
        if (split is { } larger && SplitsAWord)
            (FontSize, block) = larger;

        if (style.Ellipsis && IsTooLong())
        {
            block = Build(Color.White, isCut: true);
        }
        else if (style.Align == TextAlign.Center && !keepsWords && LineBeforeLoneWord() is { } full)
        {
            // A single word on the last line looks lost. A narrower box sends it another word, but must not cause one more line.
            inset = (width - full.Width * 0.8f) / 2;
            TextBlock even = Build(Color.White, isCut: false);
            (block, inset) = even.LineCount == block.LineCount ? (even, inset) : (block, 0);
        }

        HasColors = runs.Any(run => run.Color is not null) || block.FontRuns.Any(run => run.Typeface.FamilyName.Contains("Emoji"));
        Size = new Vector2(block.MeasuredWidth, block.MeasuredHeight);
        top = float.IsInfinity(height) ? 0 : style.VerticalAlign switch
        {
            VerticalAlign.Top => 0,
            VerticalAlign.Middle => (height - Size.Y) / 2,
            _ => height - Size.Y,
        };
    }

    public string Text { get; }

    /// <summary>The size of the box.</summary>
    public float Width { get; }
    public float Height { get; }

    /// <summary>The size that the lines really take.</summary>
    public Vector2 Size { get; }

    /// <summary>The size of letters without a size tag, after shrinking.</summary>
    public float FontSize { get; }

    public bool IsRightToLeft { get; }

    public int LineCount => block.LineCount;

    /// <summary>Whether the text was cut.</summary>
    public bool IsCut => block.Truncated;

    /// <summary>Whether some characters are shown as boxes, since no font has them.</summary>
    public bool LacksLetters => block.Lines.SelectMany(static line => line.Runs)
        .Any(static run => run.RunKind != FontRunKind.TrailingWhitespace && run.Glyphs.AsSpan().Contains((ushort)0));

    /// <summary>Whether a line ends within a word. In Chinese and Japanese that is allowed, except in a short caption.</summary>
    public bool SplitsAWord
    {
        get
        {
            for (int i = 1; i < block.LineCount; i++)
                if (block.Lines[i].Start is > 0 and int start && start < block.Length
                    && IsInWord(block.CodePoints[start - 1]) && IsInWord(block.CodePoints[start]))
                    return true;

            return false;

            bool IsInWord(int sign) => (sign < FirstWideSign || block.Length <= LongestCaption)
                && CharUnicodeInfo.GetUnicodeCategory(sign) <= UnicodeCategory.NonSpacingMark;
        }
    }

    /// <summary>Whether some of it has colours of its own: by tags, or because it is an emoji.</summary>
    internal bool HasColors { get; }

    internal PaintedText? Painted { get; set; }

    /// <summary>The rectangle around everything that is painted, also where strokes reach beyond their line.</summary>
    internal Rect Ink
    {
        get
        {
            float left = float.PositiveInfinity, right = float.NegativeInfinity;
            foreach (TextLine line in block.Lines)
                foreach (FontRun run in line.Runs)
                    (left, right) = (Math.Min(left, run.XCoord), Math.Max(right, run.XCoord + run.Width));

            if (left >= right)
                return default;

            SKRect over = block.MeasuredOverhang;
            return Rect.FromEdges(inset + left - over.Left, -(top + Size.Y + over.Bottom), inset + right + over.Right, over.Top - top);
        }
    }

    /// <summary>
    /// Fits a text into a box, or lays it out freely. The result is kept and shared, as long as somebody asks for it from time to time.
    /// </summary>
    public static TextLayout Of(
        string text, TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity)
    {
        var key = new TextLayoutKey(text, style, width, height, Fonts.Language);
        if (!known.TryGet(key, out TextLayout? layout))
            known.Add(key, layout = new TextLayout(text, style, width, height));

        return layout;
    }

    /// <summary>The size that a text would take, on one line or wrapped at this width. An empty text takes none.</summary>
    public static Vector2 Measure(string text, TextStyle style, float width = float.PositiveInfinity)
    {
        if (text.Length == 0)
            return Vector2.Zero;

        TextStyle free = style.MinSize == 0 && !style.Ellipsis ? style : style with { MinSize = 0, Ellipsis = false };
        return Of(text, free, width).Size;
    }

    /// <summary>The place of the caret before the character with this index, as a rectangle without width.</summary>
    public Rect Caret(int index)
    {
        var position = new CaretPosition(block.CharacterToCodePointIndex(Math.Clamp(index, 0, Text.Length)));
        CaretInfo caret = block.GetCaretInfo(position);
        TextLine line = block.Lines[caret.LineIndex];
        return new Rect(inset + caret.CaretXCoord, -(top + line.YCoord + line.Height), 0, line.Height);
    }

    /// <summary>The index of the character before which a caret stands nearest to a place.</summary>
    public int HitTest(Vector2 place)
    {
        HitTestResult hit = block.HitTest(place.X - inset, -place.Y - top);
        return block.CodePointToCharacterIndex(Math.Max(0, hit.ClosestCodePointIndex));
    }

    /// <summary>The outlines of the letters as an SVG path. In it y grows downwards, from 0 at the base of the first line.</summary>
    public string Outline()
    {
        var outline = new StringBuilder();
        foreach (FontRun run in block.Lines.SelectMany(static line => line.Runs))
        {
            using var font = new SKFont(run.Typeface, run.Style.FontSize) { Hinting = SKFontHinting.None, Subpixel = true };
            for (int i = 0; i < run.Glyphs.Length; i++)
            {
                using SKPath? letter = font.GetGlyphPath(run.Glyphs[i]);
                letter?.Offset(run.GlyphPositions[i].X, run.GlyphPositions[i].Y - block.Lines[0].BaseLine);
                outline.Append(letter?.ToSvgPathData());
            }
        }

        return outline.ToString();
    }

    /// <summary>Paints the text with its box's upper left corner at (0, 0). The colour is for letters without a colour tag.</summary>
    internal void Paint(SKCanvas canvas, Color color)
    {
        TextBlock colored = color == Color.White ? block : Build(color, IsCut);
        colored.Paint(canvas, new SKPoint(inset, top));
    }

    bool Fits() =>
        block.MeasuredWidth <= Width + 0.01f && block.MeasuredHeight <= Height + 0.01f
        && (style.MaxLines == 0 || block.LineCount <= style.MaxLines);

    /// <summary>Finds the line with several words after which only a short rest is left, which looks lost.</summary>
    TextLine? LineBeforeLoneWord()
    {
        for (int i = 1; i < block.LineCount; i++)
        {
            (TextLine full, TextLine rest) = (block.Lines[i - 1], block.Lines[i]);
            if (rest.Width >= full.Width * 0.3f || full.Width < Width * 0.6f)
                continue;

            Span<int> letters = block.CodePoints.SubSlice(full.Start, full.Length).AsSpan();
            if (letters[^1] == ' ' && letters.Count(' ') >= 4)
                return full;
        }

        return null;
    }

    // A single line counts as fitting even if the box is too low, or it would be left out.
    bool IsTooLong() =>
        block.MeasuredWidth > Width + 0.01f || block.LineCount > 1 && block.MeasuredHeight > Height + 0.01f
        || style.MaxLines > 0 && block.LineCount > style.MaxLines;

    TextBlock Build(Color color, bool isCut)
    {
        var built = new TextBlock
        {
            BaseDirection = IsRightToLeft ? TextDirection.RTL : TextDirection.LTR,
            Alignment = style.Align switch
            {
                TextAlign.Left => TextAlignment.Left,
                TextAlign.Center => TextAlignment.Center,
                _ => TextAlignment.Right,
            },
            EllipsisEnabled = isCut,
        };

        if (!float.IsInfinity(Width))
        {
            built.RenderWidth = Width;
            built.MaxWidth = style.Wrap || isCut ? Math.Max(1, Width - 2 * inset) : null;
        }

        if (isCut)
        {
            built.MaxHeight = float.IsInfinity(Height) || !style.Wrap ? null : Math.Max(Height, FontSize * 2);
            built.MaxLines = !style.Wrap ? 1 : style.MaxLines == 0 ? null : style.MaxLines;
        }

        List<TaggedText> shown = runs;
        if (keepsWords)
        {
            var unbroken = new TextBlock();
            Add(unbroken, runs, color);
            shown = WordBreaks.Add(runs, unbroken, Width);
        }

        Add(built, shown, color);

        // The layout isn't mirrored: Arabic lines stay at the left of their box, aligned with each other at the right.
        if (IsRightToLeft && style.Align == TextAlign.Left && built.LineCount > 1)
        {
            float widest = isCut ? Width : built.MeasuredWidth + 0.005f;
            built.RenderWidth = widest;
            built.MaxWidth = built.MaxWidth is null ? null : widest;
            built.Alignment = TextAlignment.Right;
        }

        return built;
    }

    void Add(TextBlock target, List<TaggedText> texts, Color color)
    {
        foreach (TaggedText text in texts)
        {
            if (!IsRightToLeft)
            {
                Add(target, text, text.Text, color);
                continue;
            }

            foreach (string line in LineBreak().Split(text.Text))
                Add(target, text, line, color, isForeign: line.Any(char.IsAsciiLetterOrDigit) && !Fonts.RunsRightToLeft(line));
        }
    }

    /// <param name="isForeign">English or a number among Arabic lines. It keeps its own order: a "!" stays at its end.</param>
    void Add(TextBlock target, TaggedText text, string part, Color color, bool isForeign = false)
    {
        Color shown = text.Color ?? color;
        foreach ((string letters, string font) in Fonts.Split(part, family))
        {
            target.AddText(letters, new Style
            {
                FontFamily = font,
                FontSize = text.Size is { } size ? size * FontSize / style.Size : FontSize,
                FontWeight = text.Bold ? Math.Max(700, style.Weight) : style.Weight,
                FontItalic = style.Slanted || text.Slanted,
                LineHeight = style.LineSpacing * Fonts.LineScale(font),
                TextColor = (SKColor)new SKColorF(shown.R, shown.G, shown.B, shown.A),
                TextDirection = isForeign ? TextDirection.LTR : TextDirection.Auto,
            });
        }
    }

    /// <summary>Also returns the line breaks as parts, since within a part of English they would be taken for letters.</summary>
    [GeneratedRegex("(\n)")]
    private static partial Regex LineBreak();
}
