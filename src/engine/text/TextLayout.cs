using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Topten.RichTextKit;

namespace Glimmerix.Engine;

/// <summary>
/// A text put into lines. It never changes, and it needs no graphics card.
/// Places are counted from the upper left corner of the box it was fitted into, with y growing upwards, so they lie below 0.
/// </summary>
public sealed class TextLayout
{
    readonly TextBlock block;
    readonly float top;

    /// <param name="width">The box to fit into; infinite where there is none.</param>
    public TextLayout(string text, TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity)
    {
        (Text, Style, Width, Height) = (text, style, width, height);
        List<TaggedText> runs = style.Tags && text.Contains('<') ? TextTags.Read(text) : [new TaggedText(text, false, false, null, null)];
        HasColors = runs.Any(run => run.Color is not null);
        float scale = 1;
        block = Build(runs, scale);
        while (style.MinSize > 0 && style.Size * scale > style.MinSize && !Fits())
        {
            // One line tells at once how much too wide it is; for more lines only trying helps.
            float step = style.Wrap ? 0.95f : Math.Min(0.98f, width / block.MeasuredWidth);
            scale = Math.Max(scale * step, style.MinSize / style.Size);
            block = Build(runs, scale);
        }

        if (style.Ellipsis && !Fits())
            Cut();

        FontSize = style.Size * scale;
        Size = new Vector2(block.MeasuredWidth, block.MeasuredHeight);
        top = float.IsInfinity(height) ? 0 : style.VerticalAlign switch
        {
            VerticalAlign.Top => 0,
            VerticalAlign.Middle => (height - Size.Y) / 2,
            _ => height - Size.Y,
        };
    }

    public string Text { get; }
    public TextStyle Style { get; }

    /// <summary>The box it was fitted into.</summary>
    public float Width { get; }
    public float Height { get; }

    /// <summary>What the lines take up.</summary>
    public Vector2 Size { get; }

    /// <summary>The size of untagged letters, after shrinking.</summary>
    public float FontSize { get; }

    public int LineCount => block.LineCount;

    /// <summary>Whether something was left out.</summary>
    public bool IsCut => block.Truncated;

    /// <summary>Whether tags set colours of their own.</summary>
    internal bool HasColors { get; }

    /// <summary>The size a text wants: on one line, or broken at a width when its style wraps.</summary>
    public static Vector2 Measure(string text, TextStyle style, float width = float.PositiveInfinity) =>
        new TextLayout(text, style with { MinSize = 0, Ellipsis = false }, width).Size;

    /// <summary>How far each character moves the pen.</summary>
    public static float Advance(int character, TextStyle style) =>
        Measure(char.ConvertFromUtf32(character), style with { Tags = false, Wrap = false }).X;

    /// <summary>Where the caret stands before the character with this index, as a rectangle without width.</summary>
    public Rect Caret(int index)
    {
        CaretInfo caret = block.GetCaretInfo(new CaretPosition(block.CharacterToCodePointIndex(Math.Clamp(index, 0, Text.Length))));
        SKRect r = caret.CaretRectangle;
        return new Rect(caret.CaretXCoord, -(top + r.Bottom), 0, r.Height);
    }

    /// <summary>The index of the character whose caret stands nearest to a place.</summary>
    public int HitTest(Vector2 place)
    {
        HitTestResult hit = block.HitTest(place.X, -place.Y - top);
        return block.CodePointToCharacterIndex(Math.Max(0, hit.ClosestCodePointIndex));
    }

    internal void Paint(SKCanvas canvas, SKPoint at) => block.Paint(canvas, new SKPoint(at.X, at.Y + top));

    bool Fits() =>
        block.MeasuredWidth <= Width + 0.01f && block.MeasuredHeight <= Height + 0.01f
        && (Style.MaxLines == 0 || block.LineCount <= Style.MaxLines);

    void Cut()
    {
        block.EllipsisEnabled = true;
        block.MaxWidth = float.IsInfinity(Width) ? null : Width;
        block.MaxHeight = float.IsInfinity(Height) ? null : Height;
        block.MaxLines = Style.Wrap ? Style.MaxLines == 0 ? null : Style.MaxLines : 1;
    }

    TextBlock Build(List<TaggedText> runs, float scale)
    {
        bool rightToLeft = Fonts.RightToLeft;
        var block = new TextBlock
        {
            BaseDirection = rightToLeft ? TextDirection.RTL : TextDirection.LTR,
            Alignment = Style.Align switch
            {
                TextAlign.Center => TextAlignment.Center,
                TextAlign.Left => TextAlignment.Left,
                TextAlign.Right => TextAlignment.Right,
                TextAlign.Start => rightToLeft ? TextAlignment.Right : TextAlignment.Left,
                _ => rightToLeft ? TextAlignment.Left : TextAlignment.Right,
            },
            EllipsisEnabled = false,
        };

        if (!float.IsInfinity(Width))
        {
            if (Style.Wrap)
                block.MaxWidth = Math.Max(1, Width);
            else
                block.RenderWidth = Width;
        }

        foreach (TaggedText run in runs)
        {
            Color color = run.Color ?? Color.White;
            block.AddText(run.Text, new Style
            {
                FontFamily = Fonts.Family(Style.Font),
                FontSize = (run.Size ?? Style.Size) * scale,
                FontWeight = run.Bold ? Math.Max(700, Style.Weight) : Style.Weight,
                FontItalic = Style.Slanted || run.Slanted,
                LineHeight = Style.LineSpacing,
                TextColor = (SKColor)new SKColorF(color.R, color.G, color.B, color.A),
            });
        }

        return block;
    }
}
