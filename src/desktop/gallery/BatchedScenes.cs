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
    static readonly string[] gems = ["gem-mint", "gem-coral", "gem-gold"];

    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("Gallery/KitPanels", Panels);
        Templates.Add("Gallery/KitSprites", Sprites);
        Templates.Add("Gallery/KitQuads", Quads);
        Templates.Add("Gallery/KitNumbers", Numbers);
        Templates.Add("Gallery/KitGauges", Gauges);
        Templates.Add("Gallery/KitControls", Controls);
        Templates.Add("Gallery/KitLists", Lists);
    }

    static SceneObject Stage(string name, UIAtlas atlas, params ReadOnlySpan<SceneObject> children)
    {
        Camera camera = new SceneObject("Camera").Add<Camera>();
        (camera.Clear, camera.ClearColor) = (CameraClear.Color, Palette.Surface);
        KitPieces.EventCamera(camera);
        return KitPieces.Root(name, camera, atlas).Object.With(children);
    }

    static UIAtlas MakeAtlas() => PaintedAtlas.Make("PlayAtlas",
    [
        PlayArt.Gem("gem-mint", PlayArt.Mint), PlayArt.Gem("gem-coral", PlayArt.Coral), PlayArt.Gem("gem-gold", PlayArt.Gold),
        PlayArt.Socket("socket"), PlayArt.Plain("plain"), PlayArt.Glow("glow", 320), PlayArt.Disc("disc"),
        .. ((float[])[100, 180, 400, 600]).Select(static length => PlayArt.Pill(Bar(length), length, 12)),
        PlayArt.LifeGauge("life", 400), .. PlayArt.FeverGauge("fever-", 400),
        .. AtlasDrawing.Digits("score-", 46, Palette.Paper), .. AtlasDrawing.Digits("combo-", 46, Palette.Ink, slanted: true),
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
            for (int row = 0; row < 9; row++)
                for (int column = 0; column < 3; column++)
                    panel.Object.With(KitPieces.Sprite(atlas, gems[(row + column) % 3], -90 + column * 90, -180 + row * 45));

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
            float x = -440 + (int)pivot % 3 * 150, y = 220 - (int)pivot / 3 * 90;
            UISprite gem = KitPieces.Sprite(atlas, "gem-mint", x, y);
            gem.pivot = pivot;
            panel.Object.With(gem, KitPieces.Sprite(atlas, "plain", x, y, new Vector2(6), depth: 1));
        }

        UIPolySprite beam = new SceneObject("Beam").Add<UIPolySprite>();
        (beam.atlas, beam.spriteName, beam.color) = (atlas, "plain", PlayArt.Gold.Face.WithAlpha(0.6f));
        beam.PlacedAt(180, 130).Sized(new Vector2(200, 260)).SetRect();
        (beam.LT, beam.RT) = (new(-20, 130), new(20, 130));

        UIDynamicSprite part = new SceneObject("Part").Add<UIDynamicSprite>();
        (part.atlas, part.spriteName, part.IsAdvanced) = (atlas, "gem-coral", true);
        Rect whole = atlas.GetSprite("gem-coral")!.outer;
        part.OffsetRect = whole with { Width = whole.Width / 2 };
        part.PlacedAt(420, 180).Sized(new Vector2(48, 40));

        UITexture picture = new SceneObject("Picture").Add<UITexture>();
        (picture.shader, picture.mainTexture) = (Shader.Find("Unlit/Transparent Colored"),
            VectorArt.PaintTexture("""<g transform="scale(2)"><use href="#al-saturn"/></g>""", 160, 160, "Album"));
        picture.PlacedAt(400, -80).Sized(new Vector2(160));

        SceneObject turned = KitPieces.Sprite(atlas, "gem-gold", -300, -160, new Vector2(184, 76)).Object;
        turned.Transform.LocalAngle = 20;
        SceneObject light = KitPieces.Sprite(atlas, "glow", -300, -160, depth: -1).Object;
        return Stage("Sprites", atlas, panel.Object.With(beam, part, picture, turned, light));
    }

    static SceneObject Quads()
    {
        UIAtlas atlas = MakeAtlas();
        UIPanel panel = KitPieces.Panel("Panel");
        UIBatchSpriteSorter sorter = new SceneObject("Sorter").Add<UIBatchSpriteSorter>();
        (sorter.Atlas, sorter.RectangleMaxNum, sorter.IsSorting) = (atlas, 400, true);
        UIBatchSprite notes = new SceneObject("Notes").Add<UIBatchSprite>();
        (notes.Atlas, notes.SpriteMaxCount, notes.SpriteNames) = (atlas, 200, [.. gems, "socket"]);
        UIBatchPolySprite lanes = new SceneObject("Lanes").Add<UIBatchPolySprite>();
        lanes.Atlas = atlas;
        lanes.SpriteMaxCount = 20;
        lanes.SpriteNames = ["plain"];
        lanes.QuadCapacity = 8;
        var road = new SceneObject("Road");
        road.Add(new GalleryRoad { Sorter = sorter, Notes = notes, Lanes = lanes });
        return Stage("Quads", atlas, panel.Object.With(sorter), notes, lanes, road);
    }

    static SceneObject Numbers()
    {
        UIAtlas atlas = MakeAtlas();
        UIPanel panel = KitPieces.Panel("Panel");
        for (int i = 0; i < 3; i++)
        {
            UINumber number = KitPieces.Number(atlas, "score-", 7, (UINumber.PivotType)i);
            number.InitValue = 48235;
            panel.Object.With(number.PlacedAt(-330, 200 - i * 90));
        }

        UINumber grouped = KitPieces.Number(atlas, "score-", 7, UINumber.PivotType.Fixed, comma: "score-comma");
        grouped.InitValue = 1482350;
        UINumber filled = KitPieces.Number(atlas, "combo-", 4, UINumber.PivotType.Left);
        (filled.InitValue, filled.FillZero) = (128, 4);
        UINumber signed = KitPieces.Number(atlas, "score-", 4, UINumber.PivotType.Left);
        (signed.InitValue, signed.SelectedSign, signed.SignPadding) = (250, 1, 4);
        UISprite plus = KitPieces.Sprite(atlas, "plus"), minus = KitPieces.Sprite(atlas, "minus");
        plus.pivot = minus.pivot = UIWidget.Pivot.Right;
        signed.Signs = [new UICache(plus.Object), new UICache(minus.Object)];
        signed.Object.With(new SceneObject("Signs").With(plus, minus));

        SceneObject disc = KitPieces.Sprite(atlas, "disc", 330, 60, depth: -1).Object;
        return Stage("Numbers", atlas,
            panel.Object.With(disc, grouped.PlacedAt(300, 200), filled.PlacedAt(330, 60), signed.PlacedAt(330, -90)));
    }

    static SceneObject Gauges()
    {
        UIAtlas atlas = MakeAtlas();
        UIPanel panel = KitPieces.Panel("Panel");
        float[] values = [0, 0.15f, 0.5f, 0.86f, 1];
        for (int i = 0; i < values.Length; i++)
        {
            panel.Object.With(Gauge("Life", ["life"], -500, values[i]), Gauge("Fever", ["fever-0", "fever-3", "fever-6"], 60, values[i]));

            SceneObject Gauge(string name, string[] frames, float x, float value)
            {
                float y = 200 - i * 90;
                UISprite ground = KitPieces.Sprite(atlas, "plain", x - 4, y, new Vector2(408, 22), depth: -1);
                (ground.pivot, ground.color) = (UIWidget.Pivot.Left, Palette.Night);
                UIDynamicSprite bar = new SceneObject("Bar").Add<UIDynamicSprite>();
                (bar.atlas, bar.spriteName, bar.pivot) = (atlas, frames[0], UIWidget.Pivot.Left);
                bar.PlacedAt(x, y).Sized(new Vector2(400, 14));
                UISprite tail = KitPieces.Sprite(atlas, "plain", x, y, new Vector2(3, 22), depth: 1);
                tail.color = Palette.Paper;
                var gauge = new UIFrameAnimationGauge { Sprite = bar, FrameNames = frames, Tail = new UICache(tail.Object), Value = value };
                return new SceneObject(name).With(ground, bar, tail).Add(gauge);
            }
        }

        return Stage("Gauges", atlas, panel);
    }
}

/// <summary>Draws a road with its notes as the play screen does: everything anew in every frame.</summary>
sealed class GalleryRoad : Component, IEachFrame
{
    const int LaneCount = 7;

    public required UIBatchSpriteSorter Sorter { get; init; }
    public required UIBatchSprite Notes { get; init; }
    public required UIBatchPolySprite Lanes { get; init; }

    public void EachFrame()
    {
        Sorter.BeginUpdate();
        Notes.BeginUpdate();
        Lanes.BeginUpdate();
        for (int lane = 0; lane < LaneCount; lane++)
        {
            DrawLane(lane);
            Draw(3, lane, 1, 1);
            for (int note = 0; note < 6; note++)
                Draw(lane == LaneCount / 2 ? 2 : lane % 2, lane, 0.08f + (note * 0.17f + lane * 0.05f) % 0.9f, 2 + note);
        }

        Notes.EndUpdate(Sorter.UpdateRenderingOrder());
        Lanes.EndUpdate(Sorter.UpdateRenderingOrder());
        Sorter.EndUpdate();
    }

    static Vector2 Place(float lane, float depth) => new((lane - (LaneCount - 1) / 2f) * (15 + 89 * depth), 210 - 420 * depth);

    void Draw(int picture, int lane, float depth, int order)
    {
        var quad = (UIBatchSprite.DefaultSpriteCache)Notes.RenderSprite(order);
        float scale = 0.15f + 0.85f * depth;
        quad.UpdatePosition(Place(lane, depth), new Vector2(96, 40) * scale, UIWidget.Pivot.Center);
        quad.UpdateUV(Notes, picture);
        quad.UpdateColor(Color.White);
    }

    void DrawLane(int lane)
    {
        var shape = (UIBatchPolySprite.PolyCache)Lanes.RenderSprite(0);
        Rect uv = Lanes.GetSpriteUV(0);
        shape.uv[0] = uv.Max;
        shape.uv[1] = uv.Max;
        shape.uv[2] = uv.Min;
        shape.uv[3] = uv.Min;
        shape.color = Palette.Night.WithAlpha(lane % 2 == 0 ? 0.9f : 0.7f);
        shape.count = 4;
        for (int quad = 0; quad < shape.count; quad++)
        {
            float far = quad / 4f * 1.2f, near = (quad + 1) / 4f * 1.2f;
            shape.pos[quad * 4] = Place(lane + 0.5f, far);
            shape.pos[quad * 4 + 1] = Place(lane + 0.5f, near);
            shape.pos[quad * 4 + 2] = Place(lane - 0.5f, near);
            shape.pos[quad * 4 + 3] = Place(lane - 0.5f, far);
        }
    }
}
