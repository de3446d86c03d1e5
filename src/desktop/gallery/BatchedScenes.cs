using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Engine;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Desktop;

/// <summary>The widgets that the play screen is drawn with. Their scenes bring a camera of their own.</summary>
static class BatchedScenes
{
    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("Gallery/KitPanels", Panels);
    }

    static SceneObject Stage(string name, UIAtlas atlas, params ReadOnlySpan<SceneObject> children)
    {
        Camera camera = new SceneObject("Camera").Add<Camera>();
        (camera.Clear, camera.ClearColor) = (CameraClear.Color, Palette.Surface);
        KitPieces.EventCamera(camera);
        return KitPieces.Root(name, camera, atlas).Object.With(children);
    }

    static readonly Color mint = Color.Parse("5CE6D0"), coral = Color.Parse("FF6F73"), gold = Color.Parse("FFCB45");

    static UIAtlas MakeAtlas() => PaintedAtlas.Make("PlayAtlas",
    [
        Gem("gem-mint", mint, Color.Parse("1B8F80")), Gem("gem-coral", coral, Color.Parse("B32A45")), Gem("gem-gold", gold, Color.Parse("C47600")),
        .. AtlasDrawing.Digits("score-", 46, Palette.Paper),
    ]);

    static AtlasDrawing Gem(string name, Color face, Color side) => AtlasDrawing.Symbol(name, "gem", new Rect(-48, -15, 96, 40), face, side);

    static SceneObject Panels()
    {
        UIAtlas atlas = MakeAtlas();
        SceneObject scene = Stage("Panels", atlas);
        UIDrawCall.Clipping[] forms = Enum.GetValues<UIDrawCall.Clipping>();
        for (int i = 0; i < forms.Length; i++)
        {
            UIPanel panel = KitPieces.Panel(forms[i].ToString());
            panel.clipping = forms[i];
            panel.clipRange = new Vector4(0, 0, 200, 300);
            panel.PlacedAt(-426 + i * 284, 0);
            string[] gems = ["gem-mint", "gem-coral", "gem-gold"];
            for (int row = 0; row < 9; row++)
                for (int column = 0; column < 3; column++)
                    panel.Object.With(KitPieces.Sprite(atlas, gems[(row + column) % 3], -90 + column * 90, -180 + row * 45));

            scene.With(panel);
        }

        return scene;
    }
}
