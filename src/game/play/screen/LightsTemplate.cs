using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static Glimmerix.Ui.Kit.KitPieces;

namespace Glimmerix.Play;

/// <summary>The lights in the sky: the stage's rays. A fever adds spotlights and sparks, more with every level.</summary>
static class LightsTemplate
{
    /// <summary>A fever level's spotlights with the angles that they rest at, and its sparks.</summary>
    public sealed record Level((UIWidget Beam, float Angle)[] Beams, Perspective2dParticle? Particle);

    static readonly int[] sides = [-1, 1];

    /// <summary>The right spotlight of each pair. The left one is its mirror image.</summary>
    static readonly (float X, float Angle)[] spots = [(300, 14), (540, -12), (190, 34)];

    /// <summary>For each fever level, the colours of its pairs of spotlights and the number of sparks.</summary>
    static readonly (string[] Colors, int Sparks)[] levels =
    [
        ([], 0), ([], 0), (["3FE0B0"], 16), (["4F9BFF", "3FE0B0"], 28), (["FF4F7B", "FF7A4F"], 44), (["FFB43D", "FF4F7B", "3FE0B0"], 64),
    ];

    public static UIPanel Build(IngameRenderer renderer, UIAtlas atlas, out Level[] lights)
    {
        // Spotlights hang from the screen's upper edge, however high that is.
        SceneObject anchor = new("Top"), rig = Node("Rig", 0, 0), floor = Node("Floor", 0, -Canvas.DesignSize.Y / 2, rig);
        anchor.Add(new GXSAnchor { anchorPosition = GXSAnchor.AnchorPoint.Top });
        rig.Add(new FeverImagePosition { Anchor = anchor.Transform, Parent = floor.Transform });
        lights = [.. levels.Select(level =>
            new Level(Spotlights(atlas, rig, level.Colors), level.Sparks == 0 ? null : Sparks(atlas, rig, level.Colors, level.Sparks)))];

        renderer.ParticleBatchSorter = new SceneObject("Particles").Add(new UIBatchSpriteSorter
        {
            Atlas = atlas, RectangleMaxNum = levels.Sum(static level => level.Sparks),
        });
        Color ray = Color.Parse("FFE0B0").WithAlpha(0.16f);
        return RoadPieces.BusyPanel("Lights", PlayLayers.Lights,
        [
            anchor, floor, renderer.ParticleBatchSorter,
            .. sides.SelectMany(
                side => (SceneObject[])[Beam(atlas, Track.Disc, side * 72, 11, ray), Beam(atlas, Track.Disc, side * 54, 8, ray)]),
        ]);
    }

    static (UIWidget, float)[] Spotlights(UIAtlas atlas, SceneObject rig, string[] colors) =>
    [
        .. colors.SelectMany((color, pair) => sides.Select(side =>
        {
            float angle = side * spots[pair].Angle;
            UIWidget beam = Beam(atlas, new Vector2(side * spots[pair].X, Canvas.DesignSize.Y + 48), angle, 17, Color.Parse(color));
            rig.With(beam);
            return (beam, angle);
        })),
    ];

    /// <summary>A beam of light. It is a triangle, since most of a rectangle would be transparent and drawn for nothing.</summary>
    /// <param name="angle">Counter-clockwise from straight down.</param>
    /// <param name="spread">The angle between its two edges, in degrees.</param>
    static UIPolySprite Beam(UIAtlas atlas, Vector2 source, float angle, float spread, Color color)
    {
        const float Length = 760;
        float half = Length * float.TanPi(spread / 360);
        UIPolySprite beam = RoadPieces.Poly(atlas, "beam", 0);
        beam.LBUV = beam.RBUV = (beam.LBUV + beam.RBUV) / 2;
        beam.Transform.LocalAngle = angle;
        return beam.Cornered(new(-half, -Length), new(half, -Length), default, default).PlacedAt(source.X, source.Y).Tinted(color);
    }

    /// <summary>Sparks that fly over the crowd to the stage.</summary>
    static Perspective2dParticle Sparks(UIAtlas atlas, SceneObject holder, string[] colors, int count) => new()
    {
        Perspective2dSetting = new Perspective2dSphereSettings(Track.Disc, new(178, 222), new(318, 2)),
        PolySprite = holder.Add(
            new UIBatchPolySprite { Atlas = atlas, SpriteMaxCount = count, QuadCapacity = 1, SpriteNames = ["streak", "spark"] }),
        Particles =
        [
            .. colors.Select(Color.Parse).SelectMany(static color => (Perspective2dParticle.ParticleInfo[])
                [new(Streak(0, new(90, 6), new(190, 9), color)), new(Streak(1, new(24, 14), new(40, 22), color))]),
        ],
        CountMax = count, GenerateRandomScale = 1.2f, Density = 0.8f,
        DistanceMin = 640, DistanceMax = 900, Z_AxisMin = 1400, TimeSecMin = 2.2f - count / 56f, TimeSecMax = 3.2f - count / 40f,
        AccelMin = 0.7f, AccelMax = 0.9f, Time01CutOut = 0.85f,
    };

    /// <summary>A kind of streak that has faded out by the time it disappears.</summary>
    static Perspective2dParticle.PolyInfo Streak(int sprite, Vector2 small, Vector2 large, Color color) =>
        new([sprite], small, large, color, Color.Lerp(color, Palette.Paper, 0.7f))
        {
            ColorInTime01 = 0.1f, ColorIn = color.WithAlpha(0), ColorOutTime01 = 0.6f, ColorOut = color.WithAlpha(-0.4f),
        };
}
