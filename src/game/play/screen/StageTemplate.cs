/*
 * Builds the panel with the road and everything around it: glow, crowd, lines, rails, gauges and
 * the front edge of the stage. Build calls one helper for each part; they place their sprites with
 * Track's perspective and store those that change during play in the renderer, whose Lanes must
 * already be set. The Depth constants keep the layers of the different helpers in order. The
 * lights arrive finished and are only linked here, one entry for each fever level.
 */
using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static Glimmerix.Ui.Kit.KitPieces;

namespace Glimmerix.Play;

/// <summary>The parts under the notes: a road through the crowd, with the light of the stage at its far end.</summary>
static class StageTemplate
{
    public static class Depth
    {
        /// <summary>
        /// A higher number is drawn in front. The crowd takes two depths for each of its three
        /// rows, 10 to 15, so it stays behind the road.
        /// </summary>
        public const int Glow = 0, Crowd = 10, Road = 20, Strips = 21, Lines = 22, Presses = 23;
        /// <summary>
        /// The parts on the rails use offsets up to Rails + 6 = 46, which keeps them behind Front.
        /// </summary>
        public const int Line = 30, Sockets = 33, Shades = 38, Rails = 40, Front = 50;
    }

    const int BeatsInSight = 12;

    /// <summary>The distance from the middle to the edge, in a window that is almost four times as wide as high.</summary>
    const float Reach = 1240;

    /// <summary>
    /// Multiplying an x by these mirrors it. In arrays made from them, index 0 is the left side and
    /// index 1 the right.
    /// </summary>
    static readonly int[] sides = [-1, 1];

    /// <summary>The colours of a press, by fever level.</summary>
    static readonly string[] pressColors = ["AEB8EC", "FFF3D0", "7FF0DC", "8FD0FF", "FF9FB0", "FFD36B"];

    /// <summary>
    /// The lights are indexed by fever level, and there may be no more of them than there are press
    /// colours, or Level reads past the end of that array.
    /// </summary>
    public static UIPanel Build(IngameRenderer renderer, UIAtlas atlas, LightsTemplate.Level[] lights)
    {
        // One line more than there are lanes, since n lanes side by side have n + 1 edges.
        renderer.Dividers = [.. Enumerable.Range(0, IngameView.TRACK_MAX_NUM + 1).Select(_ => Line(atlas, 0.45f))];
        // These start with no opacity as well as switched off, so showing one takes both an alpha
        // and an active object.
        renderer.BeatLines = [.. Enumerable.Range(0, BeatsInSight).Select(_ => Line(atlas, 0))];
        return RoadPieces.BusyPanel("Stage", PlayLayers.Stage,
        [
            renderer.StageGlow = Sprite(atlas, "glow", Track.Disc.X, Track.Disc.Y, new Vector2(640), Depth.Glow),
            Crowd(renderer, atlas),
            RoadPieces.Poly(atlas, "road", Depth.Road).Between(-Track.Edge, Track.Edge, Track.Nearest, Track.Farthest),
            .. renderer.Dividers, .. renderer.BeatLines, .. renderer.Lanes.Select(static lane => lane.Ground),
            JudgementLine(renderer, atlas), Rails(renderer, atlas), Fever(renderer, atlas, lights), Front(atlas),
        ]);
    }

    static UISprite Line(UIAtlas atlas, float alpha)
    {
        // The line has no place or length yet, so it is switched off until it is given them.
        UISprite line = Sprite(atlas, "line", depth: Depth.Lines).Tinted(Color.Parse("8C9BEA").WithAlpha(alpha));
        line.Object.Active = false;
        return line;
    }

    /// <summary>The front of the stage, at which the road ends. It is only visible in an upright window.</summary>
    static SceneObject Front(UIAtlas atlas)
    {
        // The node's origin is the near end of the road. The box is centred 600 below it, so its
        // upper edge meets the road exactly, and the bright strip lies half above and half below
        // that edge.
        const float Height = 1200;
        float top = Track.At(0, Track.Nearest).Y;
        return Node("Front", 0, top,
            Sprite(atlas, "plain", 0, -Height / 2, new Vector2(2 * Reach, Height), Depth.Front).Tinted(Color.Parse("0C1034")),
            Sprite(atlas, "plain", 0, 0, new Vector2(2 * Reach, 8), Depth.Front + 1).Tinted(Palette.Marigold));
    }

    /// <summary>Three rows of people on each side of the road. The nearer they are, the darker.</summary>
    static SceneObject Crowd(IngameRenderer renderer, UIAtlas atlas)
    {
        (float Top, float Scale, string Color)[] rows = [(-112, 0.55f, "1B2570"), (-152, 0.75f, "141A52"), (-212, 1.05f, "0C1034")];
        var sticks = new List<(Transform, float)>();
        renderer.CrowdRows = new Transform[rows.Length];
        for (int i = 0; i < rows.Length; i++)
        {
            float top = rows[i].Top, scale = rows[i].Scale;
            var color = Color.Parse(rows[i].Color);
            Vector2 size = new Vector2(StageArt.CrowdWidth, StageArt.CrowdHeight) * scale;
            // The row begins where the road ends at the height of the row's upper edge. Further
            // down the road is wider and covers the innermost people, since it has a higher depth.
            float edge = Track.Edge * Track.NearnessAt(top);
            // Sticks take the even depth and people the odd one above it. In the middle row that
            // is 12 and 13, so its sticks are behind its own people but in front of the row at 11.
            int depth = Depth.Crowd + 2 * i;
            SceneObject row = Node($"Row{i}", 0, 0);
            foreach (int side in sides)
            {
                // Pictures are laid side by side outwards from the road. The last may stick out
                // past Reach, so no gap is left at the edge.
                for (float x = edge; x < Reach; x += size.X)
                    row.With(Sprite(atlas, "crowd", side * (x + size.X / 2), top - size.Y / 2, size, depth + 1).Tinted(color));
                // The start differs by side, so that the two halves aren't mirror images: in the
                // first row it is 62 from the edge on the left and 34 on the right. In the middle
                // row both are 48.
                for (float x = edge + 48 + 14 * side * (i - 1); x < Reach; x += 44 + 34 * scale)
                {
                    // Counts through all rows and sides. The remainders below turn it into variety
                    // that is the same on every run.
                    int number = sticks.Count;
                    UISprite stick = Sprite(atlas, $"stick-{number % 3}", 0, 41, depth: depth);
                    // The stick sits 41 above the arm's origin, so turning the arm swings it from
                    // below. The height varies by 0 to 11 before scaling: 0, 7, 2, 9 for the first
                    // four.
                    SceneObject arm = Node("Arm", side * x, top - (42 + number * 7 % 12) * scale, stick);
                    arm.Transform.LocalScale = new Vector3(scale, scale, 1);
                    // The number stored with each arm runs from -6 to 6. The first four sticks get
                    // -6, -1, 4 and -4.
                    sticks.Add((arm.Transform, number * 5 % 13 - 6));
                    row.With(arm);
                }

                // Only the nearest row needs something beneath it. The block is 600 high and its
                // centre is 290 below the people, so it overlaps their lower edge by 10 and leaves
                // no seam.
                if (i == rows.Length - 1)
                    row.With(Sprite(atlas, "plain", side * (edge + Reach) / 2, top - size.Y - 290,
                        new Vector2(Reach - edge, 600), depth + 1).Tinted(color));
            }

            renderer.CrowdRows[i] = row.Transform;
        }

        renderer.Sticks = [.. sticks];
        // The children are taken from CrowdRows, so the loop must have filled the whole array
        // before this.
        return Node("Crowd", 0, 0, [.. renderer.CrowdRows.Select(static row => row.Object)]);
    }

    static SceneObject JudgementLine(IngameRenderer renderer, UIAtlas atlas)
    {
        // Starts hidden, with its looping clip already assigned. It has the same depth as the soft
        // band below but is wider, 32 to each side of the line instead of 22.
        renderer.TargetBarAnimObj = Band("soft", 32, Depth.Line).Tinted(Palette.Marigold).Object.Playing(PlayClips.HeldLine).Hidden();
        renderer.CardBottomGold = Node("Gold", 0, Track.Line,
            [.. sides.Select(side => Sprite(atlas, "sparkle", side * Track.Edge, 0, depth: Depth.Rails + 5).Tinted(Palette.Paper).Object)])
                .Cached();
        return Node("Line", 0, 0,
            renderer.BottomBarEff = Band("soft", 22, Depth.Line), renderer.TargetBarAnimObj.gameObject!,
            renderer.BottomBar = Band("plain", 5, Depth.Line + 1), Band("plain", 2, Depth.Line + 2).Tinted(Palette.Paper),
            renderer.CardBottomGold.gameObject!);

        // The reach is half the band's height on the screen. The lower edge is the nearer one, so
        // it is converted to the near end, and the band's sides then follow the perspective of the
        // road.
        UIPolySprite Band(string picture, float reach, int depth) => RoadPieces.Poly(atlas, picture, depth)
            .Between(-Track.Rail, Track.Rail, Track.NearnessAt(Track.Line - reach), Track.NearnessAt(Track.Line + reach));
    }

    static SceneObject Rails(IngameRenderer renderer, UIAtlas atlas)
    {
        // Each of these arrays holds the left sprite first, then the right.
        renderer.TrackGlows = OnBothSides("soft", Track.Edge, 54, Depth.Lines, 0.2f);
        renderer.Sides = OnBothSides("bed", Track.Rail, 40, Depth.Rails, 1);
        renderer.SideEffs = OnBothSides("line", Track.Edge - 3, 4, Depth.Rails + 1, 1);
        // The rail lights and the side balls are created without a position, unlike the strips,
        // which are laid along the rails here.
        renderer.RailLights = [.. sides.Select(_ => Sprite(atlas, "light", depth: Depth.Rails + 6).Tinted(Palette.Paper))];
        return Node("Rails", 0, 0,
        [
            .. renderer.TrackGlows, .. renderer.Sides, .. renderer.SideEffs, .. renderer.RailLights,
            renderer.SideBallLeft = Sprite(atlas, GradeColors.SideBallSprNames[0], depth: Depth.Rails + 5),
            renderer.SideBallRight = Sprite(atlas, GradeColors.SideBallSprNames[0], depth: Depth.Rails + 5),
        ]);

        // Along sets pivot, angle and length from the two ends of the road, so a strip follows the
        // slanted edge. Its thickness stays the same over the whole length.
        UISprite[] OnBothSides(string picture, float x, float thickness, int depth, float alpha) =>
        [
            .. sides.Select(side => Sprite(atlas, picture, depth: depth).Along(side * x, Track.Nearest, Track.Farthest, thickness)
                .Tinted(Color.White.WithAlpha(alpha))),
        ];
    }

    static SceneObject Fever(IngameRenderer renderer, UIAtlas atlas, LightsTemplate.Level[] lights)
    {
        SceneObject marks = Node("Marks", 0, 0);
        // Level also adds its mark to the shared node, and the list is built at once, so all marks
        // are in place before the node is used below.
        renderer.FeverFxs = [.. lights.Select((light, level) => Level(atlas, level, light, marks))];
        // Has the picture, rail and foot of the life gauge of level 0, but lies one depth behind
        // it and is given a fall time of 3 seconds.
        renderer.LifeGaugeEraseBack = new RailGauge(atlas, ["life"], -Track.Rail, StageArt.GaugeFoot, Depth.Rails + 2, fallSec: 3);
        renderer.LifeGaugeEraseBack.Bar.color = Palette.Error;
        renderer.GaugeLabels = [marks.Cached()];
        renderer.GaugeSiren = Node("Siren", 0, 0,
            Sprite(atlas, "soft", depth: Depth.Rails - 1).Along(-Track.Rail, Track.Nearest, Track.Farthest, 120).Tinted(Palette.Badge),
            Sprite(atlas, "light", -HudTemplate.Badge.X, HudTemplate.Badge.Y, new Vector2(300, 220), Depth.Rails - 1).Tinted(Palette.Badge))
            .Fading().Playing(PlayClips.Siren).Hidden();
        return Node("Fever", 0, 0,
            [marks, renderer.GaugeSiren.gameObject!, renderer.LifeGaugeEraseBack.Bar,
                .. renderer.FeverFxs.Select(static level => level.Gauge.Bar)]);
    }

    static FeverFx Level(UIAtlas atlas, int level, LightsTemplate.Level lights, SceneObject marks)
    {
        // Levels 0 and 1 both have heat 0; level 5 has heat 4. Level 0 belongs to the life gauge,
        // so the fever proper is counted from level 1.
        int heat = Math.Max(0, level - 1);
        // The higher the heat, the further along the rail the gauge begins. Without the cast, the
        // integer division would drop the fraction.
        float foot = float.Lerp(StageArt.GaugeFoot, StageArt.GaugeHead, (float)heat / StageArt.FeverStretches);
        UISprite? mark = null;
        // Levels 0 and 1 begin at the foot of the rail and get no mark, so Mark stays null for
        // them.
        if (heat > 0)
        {
            Vector2 place = Track.At(Track.Rail, foot);
            marks.With(mark = Sprite(atlas, $"level-{heat}", place.X + 24, place.Y, depth: Depth.Rails + 4));
        }

        // Level 0 is the life gauge on the left rail, with a single picture; the others are on the
        // right rail with a row of frames. From level 1 to level 5, BgAlpha falls from 0.28 to
        // 0.08, while Glow rises from 0.4 to 1 and TextAnimSpeed from 0 to 3.
        return new FeverFx
        {
            Gauge = level == 0
                ? new RailGauge(atlas, ["life"], -Track.Rail, foot, Depth.Rails + 3)
                : new RailGauge(atlas, [.. Enumerable.Range(0, StageArt.FeverFrames).Select(frame => $"fever-{heat}-{frame}")],
                    Track.Rail, foot, Depth.Rails + 3),
            PressBeamColor = Color.Parse(pressColors[level]),
            BgAlpha = level == 0 ? 0.5f : 0.28f - 0.05f * heat,
            Glow = level == 0 ? 0.25f : 0.4f + 0.15f * heat,
            ColorBgs = lights.Beams,
            Particle = lights.Particle,
            Mark = mark,
            TextSpriteName = $"title-{level}",
            TextAnimSpeed = heat * 0.75f,
            NoteIndex = NoteArt.ShineIndex(heat),
        };
    }
}
