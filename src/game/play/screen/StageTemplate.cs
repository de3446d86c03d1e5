using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static Glimmerix.Ui.Kit.KitPieces;

namespace Glimmerix.Play;

/// <summary>What lies under the notes: a catwalk through the crowd, with the stage's light at its far end.</summary>
static class StageTemplate
{
    public static class Depth
    {
        public const int Sky = 0, Beams = 1, Glow = 2, Particles = 3, Crowd = 10, Road = 20, Strips = 21, Lines = 22, Presses = 23;
        public const int Line = 30, Rails = 40, Sockets = 50;
    }

    const int BeatsInSight = 12, MostParticles = 64;

    static readonly int[] sides = [-1, 1];

    /// <summary>By fever level: the colours of a press and of the beams, how many pairs of beams hang above, and how many particles fly.</summary>
    static readonly (string Press, string Beams, int Pairs, int Particles)[] levels =
    [
        ("AEB8EC", "FFF3D0", 0, 0), ("FFF3D0", "FFF3D0", 0, 0), ("7FF0DC", "7FF0DC", 1, 16), ("8FD0FF", "8FB8FF", 2, 28),
        ("FF9FB0", "FF7FA6", 2, 44), ("FFD36B", "FFCB45", 3, MostParticles),
    ];

    public static UIPanel Build(IngameRenderer renderer, UIAtlas atlas)
    {
        renderer.Sky = Sprite(atlas, "sky", depth: Depth.Sky);
        renderer.Dividers = [.. Enumerable.Range(0, IngameView.TRACK_MAX_NUM + 1).Select(_ => Line(atlas, 0.45f))];
        renderer.BeatLines = [.. Enumerable.Range(0, BeatsInSight).Select(_ => Line(atlas, 0))];
        UIPanel panel = RoadPieces.BusyPanel("Stage", PlayLayers.Stage,
        [
            renderer.Sky,
            .. sides.SelectMany(side => (SceneObject[])[Beam(atlas, Track.Disc, side * 67, 9, 0.09f), Beam(atlas, Track.Disc, side * 43, 5, 0.08f)]),
            renderer.StageGlow = Sprite(atlas, "glow", Track.Disc.X, Track.Disc.Y, new Vector2(640), Depth.Glow),
            renderer.ParticleBatchSorter = new SceneObject("Particles").Add(new UIBatchSpriteSorter
            {
                Atlas = atlas, RectangleMaxNum = levels.Sum(static level => level.Particles), depth = Depth.Particles,
            }),
            Crowd(renderer, atlas),
            RoadPieces.Poly(atlas, "road", Depth.Road).Between(-Track.Edge, Track.Edge, Track.Nearest, Track.Farthest),
            .. renderer.Dividers, .. renderer.BeatLines, .. renderer.Lanes.Select(static lane => lane.Ground),
            JudgementLine(renderer, atlas), Rails(renderer, atlas), Fever(renderer, atlas),
        ]);
        panel.Object.Add(new IngameBackground { background = [renderer.Sky.Transform], screentype = IngameBackground.ScreenType.GameOver });
        return panel;
    }

    static UISprite Line(UIAtlas atlas, float alpha)
    {
        UISprite line = Sprite(atlas, "line", depth: Depth.Lines).Tinted(Color.Parse("8C9BEA").WithAlpha(alpha));
        line.Object.Active = false;
        return line;
    }

    /// <param name="angle">Counter-clockwise from straight down.</param>
    /// <param name="spread">Degrees from its one edge to the other.</param>
    static UIPolySprite Beam(UIAtlas atlas, Vector2 source, float angle, float spread, float alpha)
    {
        const float Length = 900;
        float half = Length * float.TanPi(spread / 360);

        // The gradient is brightest at its bottom, which is the beam's source.
        UIPolySprite beam = RoadPieces.Poly(atlas, "fade", Depth.Beams).Cornered(new(-half, -Length), new(half, -Length), new(-4, 0), new(4, 0));
        beam.Transform.LocalAngle = angle;
        return beam.PlacedAt(source.X, source.Y).Tinted(Color.Parse("FFF3D0").WithAlpha(2 * alpha));
    }

    /// <summary>Three rows on either side of the road, each nearer and darker than the last, and wide enough for any window.</summary>
    static SceneObject Crowd(IngameRenderer renderer, UIAtlas atlas)
    {
        const float Reach = 1100;
        (float Top, float Scale, string Color)[] rows = [(-112, 0.55f, "1B2570"), (-152, 0.75f, "141A52"), (-212, 1.05f, "0C1034")];
        var sticks = new List<(Transform, float)>();
        renderer.CrowdRows = new Transform[rows.Length];
        for (int i = 0; i < rows.Length; i++)
        {
            (float top, float scale, Color color) = (rows[i].Top, rows[i].Scale, Color.Parse(rows[i].Color));
            Vector2 size = new Vector2(StageArt.CrowdWidth, StageArt.CrowdHeight) * scale;
            float edge = Track.Edge * Track.NearnessAt(top);
            int depth = Depth.Crowd + 2 * i;
            SceneObject row = Node($"Row{i}", 0, 0);
            foreach (int side in sides)
            {
                for (float x = edge; x < Reach; x += size.X)
                    row.With(Sprite(atlas, "crowd", side * (x + size.X / 2), top - size.Y / 2, size, depth + 1).Tinted(color));
                for (float x = edge + 48 + 14 * side * (i - 1); x < Reach; x += 44 + 34 * scale)
                {
                    int number = sticks.Count;
                    UISprite stick = Sprite(atlas, $"stick-{number % 3}", 0, 41, depth: depth);
                    SceneObject arm = Node("Arm", side * x, top - (42 + number * 7 % 12) * scale, stick);
                    arm.Transform.LocalScale = new Vector3(scale, scale, 1);
                    sticks.Add((arm.Transform, number * 5 % 13 - 6));
                    row.With(arm);
                }

                if (i == rows.Length - 1)
                    row.With(Sprite(atlas, "plain", side * (edge + Reach) / 2, top - size.Y - 290, new Vector2(Reach - edge, 600), depth + 1).Tinted(color));
            }

            renderer.CrowdRows[i] = row.Transform;
        }

        renderer.Sticks = [.. sticks];
        return Node("Crowd", 0, 0, [.. renderer.CrowdRows.Select(static row => row.Object)]);
    }

    static SceneObject JudgementLine(IngameRenderer renderer, UIAtlas atlas)
    {
        const float Width = 2 * Track.Edge;
        renderer.TargetBarAnimObj = Sprite(atlas, "soft", 0, 0, new Vector2(Width, 64), Depth.Line).Tinted(Palette.Marigold).Object
            .Playing(PlayClips.HeldLine).Hidden();
        renderer.CardBottomGold = Node("Gold", 0, 0,
            [.. sides.Select(side => Sprite(atlas, "sparkle", side * (Track.Edge - 6), 0, depth: Depth.Sockets + 4).Tinted(Palette.Paper).Object)]).Cached();
        return Node("Line", 0, Track.Line,
            renderer.BottomBarEff = Sprite(atlas, "soft", 0, 0, new Vector2(Width, 44), Depth.Line), renderer.TargetBarAnimObj.gameObject!,
            renderer.BottomBar = Sprite(atlas, "plain", 0, 0, new Vector2(Width + 6, 10), Depth.Line + 1),
            Sprite(atlas, "plain", 0, 0, new Vector2(Width + 6, 4), Depth.Line + 2).Tinted(Palette.Paper),
            renderer.CardBottomGold.gameObject!);
    }

    static SceneObject Rails(IngameRenderer renderer, UIAtlas atlas)
    {
        renderer.TrackGlows = OnBothSides("soft", Track.Edge, 54, Depth.Lines, 0.2f);
        renderer.Sides = OnBothSides("bed", Track.Rail, 40, Depth.Rails, 1);
        renderer.SideEffs = OnBothSides("line", Track.Edge - 3, 4, Depth.Rails + 1, 1);
        renderer.RailLights = [.. sides.Select(_ => Sprite(atlas, "light", depth: Depth.Rails + 6).Tinted(Palette.Paper))];
        return Node("Rails", 0, 0,
        [
            .. renderer.TrackGlows, .. renderer.Sides, .. renderer.SideEffs, .. renderer.RailLights,
            renderer.SideBallLeft = Sprite(atlas, GradeColors.SideBallSprNames[0], depth: Depth.Rails + 5),
            renderer.SideBallRight = Sprite(atlas, GradeColors.SideBallSprNames[0], depth: Depth.Rails + 5),
        ]);

        UISprite[] OnBothSides(string picture, float x, float thickness, int depth, float alpha) =>
        [
            .. sides.Select(side => Sprite(atlas, picture, depth: depth).Along(side * x, Track.Nearest, Track.Farthest, thickness)
                .Tinted(Color.White.WithAlpha(alpha))),
        ];
    }

    static SceneObject Fever(IngameRenderer renderer, UIAtlas atlas)
    {
        // Spotlights hang from the screen's upper edge, however high that is.
        SceneObject anchor = new("Top"), lights = Node("Lights", 0, 0), hanging = Node("Hanging", 0, -Canvas.DesignSize.Y / 2, lights), marks = Node("Marks", 0, 0);
        anchor.Add(new GXSAnchor { anchorPosition = GXSAnchor.AnchorPoint.Top });
        lights.Add(new FeverImagePosition { Anchor = anchor.Transform, Parent = hanging.Transform });

        renderer.FeverFxs = [.. levels.Select((_, level) => Level(atlas, level, lights, marks))];
        renderer.LifeGaugeEraseBack = new RailGauge(atlas, ["life"], -Track.Rail, StageArt.GaugeFoot, Depth.Rails + 2, fallSec: 3);
        renderer.LifeGaugeEraseBack.Bar.color = Palette.Error;
        renderer.GaugeLabels = [marks.Cached()];
        renderer.GaugeSiren = Node("Siren", 0, 0,
            Sprite(atlas, "soft", depth: Depth.Rails - 1).Along(-Track.Rail, Track.Nearest, Track.Farthest, 120).Tinted(Palette.Badge),
            Sprite(atlas, "light", -HudTemplate.Badge.X, HudTemplate.Badge.Y, new Vector2(300, 220), Depth.Rails - 1).Tinted(Palette.Badge))
            .Fading().Playing(PlayClips.Siren).Hidden();
        return Node("Fever", 0, 0,
            [anchor, hanging, marks, renderer.GaugeSiren.gameObject!, renderer.LifeGaugeEraseBack.Bar, .. renderer.FeverFxs.Select(static level => level.Gauge.Bar)]);
    }

    static FeverFx Level(UIAtlas atlas, int level, SceneObject lights, SceneObject marks)
    {
        (string press, string beams, int pairs, int particles) = levels[level];
        int heat = Math.Max(0, level - 1);
        float foot = float.Lerp(StageArt.GaugeFoot, StageArt.GaugeHead, (float)heat / StageArt.FeverStretches);
        UISprite? mark = null;
        if (heat > 0)
        {
            Vector2 place = Track.At(Track.Rail, foot);
            marks.With(mark = Sprite(atlas, $"level-{heat}", place.X + 22, place.Y, depth: Depth.Rails + 4));
        }

        (UIWidget Beam, float Angle)[] spots =
        [
            .. Enumerable.Range(0, pairs).SelectMany(pair => sides.Select(side =>
            {
                float angle = side * (pair == 0 ? 16 : pair == 1 ? -9 : 32);
                var source = new Vector2(side * (pair == 0 ? 290 : pair == 1 ? 530 : 170), Canvas.DesignSize.Y + 40);
                return ((UIWidget)Beam(atlas, source, angle, 13, 0).Tinted(Color.Parse(beams)), angle);
            })),
        ];
        lights.With([.. spots.Select(static spot => spot.Beam.Object)]);

        return new FeverFx
        {
            Gauge = level == 0
                ? new RailGauge(atlas, ["life"], -Track.Rail, foot, Depth.Rails + 3)
                : new RailGauge(atlas, [.. Enumerable.Range(0, StageArt.FeverFrames).Select(frame => $"fever-{heat}-{frame}")], Track.Rail, foot, Depth.Rails + 3),
            PressBeamColor = Color.Parse(press),
            BgAlpha = level == 0 ? 0.5f : 0.28f - 0.05f * heat,
            Glow = level == 0 ? 0.25f : 0.4f + 0.15f * heat,
            ColorBgs = spots,
            BeamAlpha = 0.36f,
            Particle = particles == 0 ? null : Field(atlas, lights, particles, Color.Parse(beams), heat),
            Mark = mark,
            TextSpriteName = $"title-{level}",
            TextAnimSpeed = heat * 0.75f,
            NoteIndex = NoteArt.ShineIndex(heat),
        };
    }

    /// <summary>Streaks and sparks that fly over the crowd to the stage.</summary>
    static Perspective2dParticle Field(UIAtlas atlas, SceneObject holder, int count, Color color, int heat) => new()
    {
        Perspective2dSetting = new Perspective2dSphereSettings(Track.Disc, new(178, 222), new(318, 2)),
        PolySprite = holder.Add(new UIBatchPolySprite { Atlas = atlas, SpriteMaxCount = count, QuadCapacity = 1, SpriteNames = ["streak", "sparkle"] }),
        Particles = [new(Streak(0, new(70, 6), new(150, 9), color)), new(Streak(1, new(16, 12), new(26, 20), color))],
        CountMax = count, GenerateRandomScale = 1.3f, Density = 0.8f,
        DistanceMin = 640, DistanceMax = 900, Z_AxisMin = 1400, TimeSecMin = 2.2f - 0.3f * heat, TimeSecMax = 3.2f - 0.4f * heat,
        AccelMin = 0.7f, AccelMax = 0.9f, Time01CutOut = 0.85f,
    };

    static Perspective2dParticle.PolyInfo Streak(int sprite, Vector2 small, Vector2 large, Color color) => new([sprite], small, large, color, Palette.Paper)
    {
        ColorInTime01 = 0.1f, ColorIn = color.WithAlpha(0), ColorOutTime01 = 0.6f, ColorOut = color.WithAlpha(-0.6f),
    };
}
