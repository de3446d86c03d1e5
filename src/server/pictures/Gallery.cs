using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using SkiaSharp;
using Svg.Skia;

namespace Glimmerix.Server;

/// A picture before it is drawn. Its name is what the tables call it by.
sealed record Picture(string Name, int Width, int Height, string Svg);

/// Draws every picture that the tables name, and keeps it in a folder under the hash of its drawing:
/// what has not changed is never drawn again.
static class Gallery
{
    public static void Hang(IEnumerable<Picture> pictures, string folder, Media media)
    {
        Directory.CreateDirectory(folder);
        var drawn = pictures.AsParallel().AsOrdered().Select(picture => (picture.Name, Path: Draw(picture, folder)));
        foreach (var (name, path) in drawn) media.Add($"{name}.png", path);
    }

    static string Draw(Picture picture, string folder)
    {
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes($"{picture.Width} {picture.Height} {picture.Svg}"));
        var path = Path.Combine(folder, $"{Convert.ToHexStringLower(hash)[..24]}.png");
        if (File.Exists(path)) return path;

        using var svg = new SKSvg();
        var drawing = svg.FromSvg(picture.Svg) ?? throw new ContentException($"{picture.Name} cannot be drawn.");
        using var surface = SKSurface.Create(new SKImageInfo(picture.Width, picture.Height));
        surface.Canvas.Scale(picture.Width / drawing.CullRect.Width, picture.Height / drawing.CullRect.Height);
        surface.Canvas.DrawPicture(drawing);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);

        // Another server may draw the same picture: whoever comes second finds it whole.
        var unfinished = $"{path}.{Guid.NewGuid():N}";
        File.WriteAllBytes(unfinished, png.Span);
        File.Move(unfinished, path, overwrite: true);
        return path;
    }
}
