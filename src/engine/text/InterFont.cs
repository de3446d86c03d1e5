using SkiaSharp;
using Svg.Skia;
using Svg.Skia.TypefaceProviders;

namespace Glimmerix.Engine;

/// <summary>The main font. It comes with the program, so letters look the same on every machine.</summary>
sealed class InterFont : ITypefaceProvider
{
    public const string Name = "Inter";

    static readonly SKTypeface[] faces = [.. from file in Directory.GetFiles(AppPaths.Packaged + "/fonts", "*.otf")
        orderby Path.GetFileName(file) select SKTypeface.FromFile(file)];

    /// <summary>Other files of it have another one: the part "head" of each holds its version, and a sum over all of it.</summary>
    public static string Edition { get; } = string.Concat(faces.Select(static face => Convert.ToHexString(face.GetTableData(0x68656164))));

    /// <summary>The face that comes nearest.</summary>
    public static SKTypeface Face(int weight, bool slanted) =>
        faces.MinBy(face => Math.Abs(face.FontWeight - weight) + (face.IsItalic == slanted ? 0 : 1000))!;

    /// <summary>Reads drawings, whose texts name it as any other font.</summary>
    public static SKSvg DrawingReader()
    {
        var reader = new SKSvg();
        reader.Settings.TypefaceProviders!.Insert(0, new InterFont());
        return reader;
    }

    /// <param name="families">Joined by commas, the one wanted most first.</param>
    public SKTypeface? FromFamilyName(string families, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
        families.Split(',')[0].Trim(' ', '"', '\'') == Name ? Face((int)weight, slant != SKFontStyleSlant.Upright) : null;
}
