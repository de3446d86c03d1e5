using SkiaSharp;
using Svg.Skia;
using Svg.Skia.TypefaceProviders;

namespace Glimmerix.Server;

/// <summary>The main font of all drawings. It comes with the server, so they look the same on every machine.</summary>
sealed class Lettering : ITypefaceProvider
{
    const string Name = "Inter";

    static readonly SKTypeface[] faces = [..
        from file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "fonts"), "*.otf")
        orderby Path.GetFileName(file) select SKTypeface.FromFile(file)];

    public static SKSvg DrawingReader()
    {
        var reader = new SKSvg();
        reader.Settings.TypefaceProviders!.Insert(0, new Lettering());
        return reader;
    }

    /// <param name="families">Joined by commas, the one wanted most first.</param>
    public SKTypeface? FromFamilyName(string families, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
        families.Split(',')[0].Trim() == Name
            ? faces.MinBy(face => Math.Abs(face.FontWeight - (int)weight) + (face.FontSlant == slant ? 0 : 1000))
            : null;
}
