using System.Security.Cryptography;
using System.Text;
using ShimSkiaSharp.Editing;
using SkiaSharp;
using Svg.Skia;

namespace Glimmerix.Server;

/// <summary>Turns drawings into pixels, for pictures and films.</summary>
sealed class Painter(ILogger log)
{
    /// <summary>The libraries and the code that decide how every drawing looks, in a picture and in a film.</summary>
    static readonly Lazy<string> hand = new(static () => Hash(
        $"{typeof(SKSvg).Module.ModuleVersionId} {typeof(SKCanvas).Module.ModuleVersionId} {Code("Painter")} {Code("Lettering")}"));

    static readonly Lazy<string> fonts = new(static () => Hash(Lettering.Edition()));

    int warnings;

    /// <summary>
    /// The version of what is painted after this description. It changes with whatever would make it look different: so nothing is kept
    /// that was painted by older code or with other fonts, neither here nor by clients.
    /// </summary>
    public static string VersionOf(string what) => Hash($"{what} {hand.Value} {(what.Contains("<text") ? fonts.Value : "")}");

    /// <summary>
    /// A source file of this folder without the lines that are comments or blank. The project file names those that are packed with the
    /// program for this.
    /// </summary>
    public static string Code(string file)
    {
        using var source = new StreamReader(typeof(Painter).Assembly.GetManifestResourceStream($"painting/{file}")!);
        string[] lines = source.ReadToEnd().Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return string.Join('\n', lines.Where(static line => !line.StartsWith("//")));
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..24];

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
        // Alone: with another source of fonts the library measures a letter in one, and paints it in the next.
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
