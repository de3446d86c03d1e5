using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// Small scenes that show the pieces screens are made of: <c>./play gallery NAME</c> opens one, pictures and tests use them too.
/// A scene is a template under "Gallery/".
/// </summary>
static class GalleryScene
{
    public const string Folder = "Gallery/";

    public static IEnumerable<string> Names =>
        Templates.Paths.Where(path => path.StartsWith(Folder, StringComparison.Ordinal)).Select(path => path[Folder.Length..]).Order();

    /// <summary>Scenes of the batched kit begin with this, and bring their own camera.</summary>
    const string Kit = "Kit";

    /// <summary>Puts a scene before a camera of its own.</summary>
    public static SceneObject Open(string name)
    {
        Canvas? sheet = name.StartsWith(Kit, StringComparison.Ordinal) ? null : MakeSheet();
        return Templates.Make(Folder + name, sheet?.Transform)
            ?? throw new ArgumentException($"There is no gallery scene \"{name}\". There are: {string.Join(", ", Names)}");
    }

    public static Canvas MakeSheet()
    {
        Camera camera = new SceneObject("GalleryCamera").Add<Camera>();
        camera.Clear = CameraClear.Color;
        camera.ClearColor = Ui.Palette.Surface;
        camera.OrthographicSize = Canvas.DesignSize.Y / 2;
        Canvas canvas = SceneObject.WithRect("GalleryCanvas").Add<Canvas>();
        canvas.Camera = camera;
        return canvas;
    }

    /// <summary>Puts a piece's middle at a point counted from the upper left corner, as a drawing has it.</summary>
    public static SceneObject On(this SceneObject piece, float x, float y)
    {
        RectTransform rect = piece.Rect!;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
        rect.Pivot = new Vector2(0.5f);
        rect.AnchoredPosition = new Vector2(x, -y);
        return piece;
    }

    public static SceneObject On(this Component piece, float x, float y) => piece.Object.On(x, y);
}
