/*
 * Gives drawing tests a renderer, a camera and a canvas over one offscreen window. The window is
 * static and shared by all derived tests, so a Studio attaches it when built and detaches it in
 * Dispose, and two must not be alive at once. Tests put graphics under Sheet, then call Step or
 * Shoot. Patch and Words are minimal graphics that fill their vertices straight from their
 * properties.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>A stage whose frames are drawn, unseen, with a camera and a canvas whose units are pixels.</summary>
public abstract class Studio : Stage
{
    /// <summary>
    /// Opened once and left detached, so that each Studio can attach and detach it in pairs.
    /// </summary>
    static readonly GameWindow window = Open();

    readonly WorldRenderer drawing;

    protected Studio(bool keepsPace = false)
    {
        // Comes first, since the renderer made below draws to this window.
        window.Attach();
        Screen.Set(new Vector2(window.Width, window.Height));
        drawing = new WorldRenderer(Renderer) { KeepsPace = keepsPace };
        Camera = new SceneObject("Camera").Add<Camera>();
        Sheet = SceneObject.WithRect("Canvas");
        Sheet.Add<Canvas>().Camera = Camera;
    }

    protected static Renderer Renderer => window.Renderer!;
    protected Camera Camera { get; }
    protected SceneObject Sheet { get; }

    /// <summary>Draws a frame and returns it.</summary>
    protected Texture Shoot()
    {
        Step();
        // Read after Step, so it holds the frame just drawn.
        return Renderer.Capture();
    }

    static GameWindow Open()
    {
        var opened = new GameWindow("Tests", kind: WindowKind.Offscreen);
        opened.Detach();
        return opened;
    }

    public override void Dispose()
    {
        // The reverse of building: the scene goes first, and the window is detached last, while
        // nothing needs it any more.
        base.Dispose();
        drawing.Dispose();
        window.Detach();
    }
}

/// <summary>A plain picture on a canvas.</summary>
sealed class Patch : Graphic
{
    public Sprite? Sprite { get; set; }

    protected internal override Texture? Source => Sprite?.Texture;
    /// <summary>
    /// Without a sprite the quad is still added, with the whole unit square as its texture area.
    /// </summary>
    protected internal override void Fill(VertexList vertices) =>
        vertices.AddQuad(Object.Rect!.Bounds, Sprite?.Uv ?? Rect.Unit, Color32.White);
}

/// <summary>A text on a canvas.</summary>
sealed class Words : Graphic
{
    public string Text { get; set; } = "";
    public TextStyle Style { get; set; } = new();

    protected internal override void Fill(VertexList vertices)
    {
        Rect box = Object.Rect!.Bounds;
        TextPainter.Fill(vertices, TextLayout.Of(Text, Style, box.Width, box.Height), new Vector2(box.Left, box.Top), Color);
    }
}
