using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Glimmerix.Server;

/// <summary>
/// The versions of pictures and films. One changes with whatever would make its picture look different, so that nothing is kept that was
/// painted by older code or with other fonts, neither here nor by clients.
/// </summary>
static class Versions
{
    static readonly Lazy<string> painting = new(static () => Hash(
        $"{typeof(SKSvg).Module.ModuleVersionId} {typeof(SKCanvas).Module.ModuleVersionId} {Code("Painter")} {Code("Lettering")}"));

    static readonly Lazy<string> filming = new(static () => Hash(Code("Camera")));
    static readonly Lazy<string> fonts = new(static () => Hash(Lettering.Edition()));

    /// <param name="what">Describes everything that the picture shows.</param>
    public static string OfPicture(string what) => Hash($"{what} {painting.Value} {(what.Contains("<text") ? fonts.Value : "")}");

    /// <inheritdoc cref="OfPicture"/>
    public static string OfFilm(string what) => OfPicture($"{what} {filming.Value}");

    /// <summary>
    /// A source file of this folder without blank lines and comments. The project file says which ones are packed into the program for
    /// this.
    /// </summary>
    public static string Code(string file)
    {
        using var source = new StreamReader(typeof(Versions).Assembly.GetManifestResourceStream($"painting/{file}")!);
        string[] lines = source.ReadToEnd().Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return string.Join('\n', lines.Where(static line => !line.StartsWith("//")));
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..24];
}
