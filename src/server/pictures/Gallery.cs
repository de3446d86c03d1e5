using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Glimmerix.Server;

/// A picture before it is drawn. Its name is what the tables call it by.
sealed record Picture(string Name, int Width, int Height, string Svg);

/// Draws pictures and keeps them in a folder under the hash of their drawing: what has not changed is never drawn again.
sealed class Gallery(string folder)
{
    public MediaFile Hang(Picture picture)
    {
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes($"{picture.Width} {picture.Height} {picture.Svg}"));
        var version = Convert.ToHexStringLower(hash)[..24];
        return new MediaFile(version, new Lazy<string>(() => Draw(picture, Path.Combine(folder, $"{version}.png"))));
    }

    static string Draw(Picture picture, string path)
    {
        if (File.Exists(path)) return path;

        using var svg = new SKSvg();
        var drawing = svg.FromSvg(picture.Svg) ?? throw new ContentException($"{picture.Name} cannot be drawn.");
        using var surface = SKSurface.Create(new SKImageInfo(picture.Width, picture.Height));
        surface.Canvas.Scale(picture.Width / drawing.CullRect.Width, picture.Height / drawing.CullRect.Height);
        surface.Canvas.DrawPicture(drawing);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);

        // Another server may draw the same picture: whoever comes second finds it whole.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = $"{path}.{Guid.NewGuid():N}";
        File.WriteAllBytes(unfinished, png.Span);
        File.Move(unfinished, path, overwrite: true);
        return path;
    }
}
