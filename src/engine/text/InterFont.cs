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

    /// <summary>Tells one version of the font files from another. The table "head" of each file has its version and a checksum.</summary>
    public static string Edition { get; } = string.Concat(faces.Select(static face => Convert.ToHexString(face.GetTableData(0x68656164))));

    /// <summary>The face with the nearest weight and the same slant.</summary>
    public static SKTypeface Face(int weight, bool slanted) =>
        faces.MinBy(face => Math.Abs(face.FontWeight - weight) + (face.IsItalic == slanted ? 0 : 1000))!;

    /// <summary>Makes a reader for drawings whose texts use this font.</summary>
    public static SKSvg DrawingReader()
    {
        var reader = new SKSvg();
        reader.Settings.TypefaceProviders!.Insert(0, new InterFont());
        return reader;
    }

    /// <param name="families">Names joined by commas, in order of preference.</param>
    public SKTypeface? FromFamilyName(string families, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
        families.Split(',')[0].Trim(' ', '"', '\'') == Name ? Face((int)weight, slant != SKFontStyleSlant.Upright) : null;
}
