/*
 * Registers the batched scenes and builds three of them, for clipping, sprites and numbers,
 * together with the atlas and the stage that the touch scenes use too. A builder calls MakeAtlas,
 * hangs widgets in panels and gets its root from Stage. Widgets ask for sprites by name, so a name
 * used in a builder must be one that MakeAtlas draws. The scene names begin with Kit, which tells
 * GalleryScene.Open to make no canvas and camera, as Stage brings a camera.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Engine;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Desktop;

/// <summary>Scenes that show the widgets of the play screen. They have a camera of their own.</summary>
static partial class BatchedScenes
{
    /// <summary>
    /// Indexed with a remainder of 3, here and in the lists, so the length and those remainders
    /// have to change together.
    /// </summary>
    static readonly string[] gems = ["gem-mint", "gem-coral", "gem-gold"];

    /// <summary>
    /// The runtime calls this before other code of the assembly is used, so the names are known by
    /// the time the gallery lists them. Only the methods are handed over here; a scene is built
    /// when its template is made.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("Gallery/KitPanels", Panels);
        Templates.Add("Gallery/KitSprites", Sprites);
        Templates.Add("Gallery/KitNumbers", Numbers);
        Templates.Add("Gallery/KitControls", Controls);
        Templates.Add("Gallery/KitLists", Lists);
    }

    /// <summary>
    /// The children may be left out: Panels and Lists call this first and add their panels to the
    /// root it returns.
    /// </summary>
    static SceneObject Stage(string name, UIAtlas atlas, params ReadOnlySpan<SceneObject> children)
    {
        Camera camera = new SceneObject("Camera").Add<Camera>();
        (camera.Clear, camera.ClearColor) = (CameraClear.Color, Palette.Surface);
        KitPieces.EventCamera(camera);
        return KitPieces.Root(name, camera, atlas).Object.With(children);
    }

    /// <summary>
    /// The prefixes "score-" and "combo-" are what the numbers are given to find their digits. The
    /// bars get their names from Bar, as in ScrollBar, so both sides agree. Box and mark are drawn
    /// on fields of the same size, which puts the tick inside the box when both stand at one point.
    /// </summary>
    static UIAtlas MakeAtlas() => PaintedAtlas.Make("PlayAtlas",
    [
        PlayArt.Gem("gem-mint", PlayArt.Mint), PlayArt.Gem("gem-coral", PlayArt.Coral), PlayArt.Gem("gem-gold", PlayArt.Gold),
        PlayArt.Socket("socket"), PlayArt.Plain("plain"), PlayArt.Glow("glow", 320),
        .. ((float[])[100, 180, 400, 600]).Select(static length => PlayArt.Pill(Bar(length), length, 12)),
        .. AtlasDrawing.Digits("score-", 46, Palette.Paper), .. AtlasDrawing.Digits("combo-", 46, Palette.Paper, slanted: true),
        AtlasDrawing.Word("plus", "+", 46, 34, 46, Palette.FocusOnNight), AtlasDrawing.Word("minus", "−", 46, 34, 46, Palette.Marigold),
        new AtlasDrawing("pause", """
            <circle cx="24" cy="24" r="24" fill="#0C1034" opacity=".62"/>
            <use href="#i-pause" color="#FFF8EE" transform="translate(12 12)"/>
            """, 48, 48),
        new AtlasDrawing("box", """
            <rect x="2" y="2" width="40" height="40" rx="10" fill="#0C1034" stroke="#FFF8EE" stroke-width="3"/>
            """, 44, 44),
        new AtlasDrawing("mark", """
            <path d="M10 22L19 31L34 13" fill="none" stroke="#7FF0DC" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>
            """, 44, 44),
        new AtlasDrawing("track", """<rect width="120" height="48" rx="24" fill="#0C1034"/>""", 120, 48),
        new AtlasDrawing("knob", """
            <circle cx="20" cy="20" r="20" fill="#FFC53D"/>
            <path d="M9 16A12 12 0 0 1 16 9" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round"/>
            """, 40, 40),
    ]);

    /// <summary>
    /// Written without regard to the user's language, since a fraction would get a comma in some of
    /// them and the name would no longer match. A length of 100 gives "bar-100".
    /// </summary>
    static string Bar(float length) => FormattableString.Invariant($"bar-{length}");

    static SceneObject Panels()
    {
        UIAtlas atlas = MakeAtlas();
        SceneObject scene = Stage("Panels", atlas);
        UIDrawCall.Clipping[] forms = Enum.GetValues<UIDrawCall.Clipping>();
        for (int i = 0; i < forms.Length; i++)
        {
            UIPanel panel = KitPieces.Panel(forms[i].ToString());
            (panel.clipping, panel.clipRange) = (forms[i], new Vector4(0, 0, 200, 300));
            // The rows run from -180 to 180 and the columns from -90 to 90, while the clip area is
            // 200 by 300. The outer gems thus cross or pass its edge, which is where the forms of
            // clipping differ. The colours move on by one in each row: mint, coral, gold, then
            // coral, gold, mint.
            for (int row = 0; row < 9; row++)
                for (int column = 0; column < 3; column++)
                    panel.Object.With(KitPieces.Sprite(atlas, gems[(row + column) % 3], -90 + column * 90, -180 + row * 45));

            // Four panels would stand at -405, -135, 135 and 405, even about the middle.
            scene.With(panel.PlacedAt(-405 + i * 270, 0));
        }

        return scene;
    }

    static SceneObject Sprites()
    {
        UIAtlas atlas = MakeAtlas();
        UIPanel panel = KitPieces.Panel("Panel");

        // One widget for each pivot, placed on a spot that marks the point.
        foreach (UIWidget.Pivot pivot in Enum.GetValues<UIWidget.Pivot>())
        {
            // The pivot's number becomes a cell in three columns. Number 4 gives column 1 and row
            // 1, so x = -440 + 150 = -290 and y = 220 - 90 = 130.
            float x = -440 + (int)pivot % 3 * 150, y = 220 - (int)pivot / 3 * 90;
            UISprite gem = KitPieces.Sprite(atlas, "gem-mint", x, y);
            gem.pivot = pivot;
            panel.Object.With(gem, KitPieces.Sprite(atlas, "plain", x, y, new Vector2(6), depth: 1));
        }

        UIPolySprite beam = new SceneObject("Beam").Add<UIPolySprite>();
        beam.atlas = atlas;
        beam.spriteName = "plain";
        beam.color = PlayArt.Gold.Face.WithAlpha(0.6f);
        // At a height of 260 the upper edge is at 130. Below, the two upper corners are drawn in
        // to 20 on either side of the middle, so a beam 200 wide at the foot is 40 wide at the
        // top. They are set after SetRect, so that it cannot overwrite them.
        beam.PlacedAt(180, 130).Sized(new Vector2(200, 260)).SetRect();
        (beam.LT, beam.RT) = (new(-20, 130), new(20, 130));

        UIDynamicSprite part = new SceneObject("Part").Add<UIDynamicSprite>();
        part.atlas = atlas;
        part.spriteName = "gem-coral";
        part.IsAdvanced = true;
        Rect whole = atlas.GetSprite("gem-coral")!.outer;
        // Only the width changes, so the left half of the gem is what remains.
        part.OffsetRect = whole with { Width = whole.Width / 2 };
        part.PlacedAt(420, 180).Sized(new Vector2(48, 40));

        // The one widget here that takes nothing from the atlas: it has a shader and a painted
        // texture of its own.
        UITexture picture = new SceneObject("Picture").Add<UITexture>();
        (picture.shader, picture.mainTexture) = (Shader.Find("Unlit/Transparent Colored"),
            VectorArt.PaintTexture("""<g transform="scale(2)"><use href="#al-saturn"/></g>""", 160, 160, "Album"));
        picture.PlacedAt(400, -80).Sized(new Vector2(160));

        SceneObject turned = KitPieces.Sprite(atlas, "gem-gold", -300, -160, new Vector2(184, 76)).Object;
        turned.Transform.LocalAngle = 20;
        // Stands at the same point as the turned gem, with a lower depth, so that it shines from
        // behind.
        SceneObject light = KitPieces.Sprite(atlas, "glow", -300, -160, depth: -1).Object;
        return Stage("Sprites", atlas, panel.Object.With(beam, part, picture, turned, light));
    }

    static SceneObject Numbers()
    {
        UIAtlas atlas = MakeAtlas();
        UIPanel panel = KitPieces.Panel("Panel");
        // Takes the first three pivot types by their number. 48235 has five digits for seven
        // places, so the spare room shows where each type puts the digits.
        for (int i = 0; i < 3; i++)
        {
            UINumber number = KitPieces.Number(atlas, "score-", 7, (UINumber.PivotType)i);
            number.InitValue = 48235;
            panel.Object.With(number.PlacedAt(-330, 200 - i * 90));
        }

        // Seven digits for seven places, so this one is full.
        UINumber grouped = KitPieces.Number(atlas, "score-", 7, UINumber.PivotType.Fixed, comma: "score-comma");
        grouped.InitValue = 1482350;
        // 128 leaves one of the four places free, which is where filling with zeros can be seen.
        UINumber filled = KitPieces.Number(atlas, "combo-", 4, UINumber.PivotType.Left);
        (filled.InitValue, filled.FillZero) = (128, 4);
        UINumber signed = KitPieces.Number(atlas, "score-", 4, UINumber.PivotType.Left);
        signed.InitValue = 250;
        signed.SelectedSign = 1;
        signed.SignPadding = 4;
        UISprite plus = KitPieces.Sprite(atlas, "plus"), minus = KitPieces.Sprite(atlas, "minus");
        // The signs hang by their right edge and the number by its left, so a sign's width grows
        // away from the digits.
        plus.pivot = minus.pivot = UIWidget.Pivot.Right;
        signed.Signs = [new UICache(plus.Object), new UICache(minus.Object)];
        // The signs are children of the number, so placing the number moves them along.
        signed.Object.With(new SceneObject("Signs").With(plus, minus));

        return Stage("Numbers", atlas, panel.Object.With(grouped.PlacedAt(300, 200), filled.PlacedAt(330, 60), signed.PlacedAt(330, -90)));
    }
}
