/*
 * Sets up the scene that the widget tests share and turns design coordinates into touches. The
 * constructor fixes the screen size, then makes the camera, atlas, panel and root; tests add
 * sprites under the panel and read the result from its draw calls. Drag goes through Touch, which
 * reports an event at the place found by Pixel and runs one step.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Tests.Kit;

/// <summary>A panel of the kit before its camera, an atlas of 256 x 256 pixels, and a finger.</summary>
public abstract class KitStage : Stage
{
    protected KitStage()
    {
        Screen.Set(new Vector2(1136, 640));
        PavoPosition.Setup(1136, 640);
        KitPieces.EventCamera(new SceneObject("Camera").Add<Camera>());
        Atlas = new SceneObject("Atlas").Add<UIAtlas>();
        Atlas.material = new Material(Shader.Find("Unlit/Transparent Colored")!, "Atlas") { MainTexture = new Texture(256, 256) };
        Atlas.sprites.AddRange([Picture("first", new Rect(0, 0, 64, 32)), Picture("second", new Rect(64, 0, 32, 32))]);
        Panel = KitPieces.Panel("Panel");
        // The root is made last because it takes the finished panel.
        Root = KitPieces.Root("Root", Panel);
    }

    protected UIRoot Root { get; }
    protected UIPanel Panel { get; }
    protected UIAtlas Atlas { get; }

    protected static UIAtlas.Sprite Picture(string name, Rect outer) => new() { name = name, outer = outer };

    protected UISprite AddSprite(
        string name = "first", float x = 0, float y = 0, float width = 64, float height = 32, Transform? parent = null)
    {
        UISprite sprite = KitPieces.Sprite(Atlas, name, x, y, new Vector2(width, height));
        // Without keepWorld, x and y stay local to the parent, wherever that stands.
        sprite.Transform.SetParent(parent ?? Panel.Transform, keepWorld: false);
        return sprite;
    }

    /// <summary>The corners that a panel's only or given draw call shows.</summary>
    protected static Vector3[] Corners(UIPanel panel, int call = 0) => panel.drawCalls[call].Get<MeshRenderer>()!.Mesh!.Vertices;

    /// <summary>Where a point of the design is on the screen.</summary>
    protected static Vector2 Pixel(float x, float y) =>
        (Vector2)Camera.Live[0].WorldToScreen(new Vec3(x / PavoPosition.ManualHalfH, y / PavoPosition.ManualHalfH));

    protected void Touch(InputKind kind, float x, float y, int finger = 0, bool isMouse = false)
    {
        // The step makes each event a frame of its own, so a move is seen apart from the press
        // before it.
        Input.Report(new InputEvent(kind) { Touch = finger, FromMouse = isMouse, Position = Pixel(x, y) });
        Step();
    }

    protected void Drag(params ReadOnlySpan<(float X, float Y)> way)
    {
        // The way needs at least one point; with just one, no move is sent and the finger lifts
        // where it landed.
        Touch(InputKind.TouchDown, way[0].X, way[0].Y);
        foreach ((float x, float y) in way[1..])
            Touch(InputKind.TouchMove, x, y);

        Touch(InputKind.TouchUp, way[^1].X, way[^1].Y);
    }

    public override void Dispose()
    {
        base.Dispose();
        // The screen size and the UICamera switches are static, so a test that changed them would
        // otherwise affect the next one.
        Screen.Set(new Vector2(1136, 640));
        (UICamera.EnableProcessTouch, UICamera.EnableProcessOthers) = (true, true);
    }
}
