using ShimSkiaSharp.Editing;
using SkiaSharp;
using Svg.Skia;

namespace Glimmerix.Server;

/// <summary>
/// Turns drawings into pixels, for pictures and films. A change to the code of this file or of Lettering makes all of them anew, so code
/// that decides how a drawing looks belongs into one of the two.
/// </summary>
sealed class Painter(ILogger log)
{
    int warnings;

    public SKSurface Paint(string name, string drawing, SKImageInfo size)
    {
        using SKSvg svg = Read(drawing);
        SKPicture picture = svg.Picture ?? throw new ContentException($"{name} cannot be drawn.");
        // One line is enough: where a language's font is missing, all of its pictures lack their letters.
        if (Unreadable(svg) is [var words, ..] && Interlocked.Increment(ref warnings) == 1)
            log.LogWarning("No installed font has the letters of \"{Words}\" in {Name}, and other pictures may lack some too", words, name);
        var surface = SKSurface.Create(size);
        surface.Canvas.Scale(size.Width / picture.CullRect.Width, size.Height / picture.CullRect.Height);
        surface.Canvas.DrawPicture(picture);
        return surface;
    }

    /// <summary>The words of a drawing that would be painted with boxes in place of letters.</summary>
    public static IReadOnlyCollection<string> Unreadable(string drawing)
    {
        using SKSvg svg = Read(drawing);
        return Unreadable(svg);
    }

    static SKSvg Read(string drawing)
    {
        var svg = new SKSvg();
        // There must be only one provider: with several, the library measures a letter in one font and paints it in another.
        svg.Settings.TypefaceProviders = [new Lettering()];
        svg.FromSvg(drawing);
        return svg;
    }

    static string[] Unreadable(SKSvg svg) =>
    [
        .. from text in svg.Model!.FindCommands<ShimSkiaSharp.DrawTextCanvasCommand>()
           let font = svg.SkiaModel.ToSKFont(text.Paint!)
           where !font.ContainsGlyphs(text.Text)
           select text.Text,
        .. from run in svg.Model!.FindCommands<ShimSkiaSharp.DrawTextBlobCanvasCommand>()
           where run.TextBlob?.Glyphs?.Contains((ushort)0) == true
           select $"{run.TextBlob?.Text}",
    ];
}
