/*
 * Measures the time of a frame step with a panel of 1,000 sprites, once after all of them were
 * moved and once after none was. Run builds the atlas, the panel and the root in an emptied World,
 * then times both kinds of frame in turns and takes the medians. The World is static, so it is
 * reset again at the end.
 */
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>A frame in which a thousand sprites of one panel move, without drawing it. One millisecond is the limit.</summary>
public static class KitBenchmark
{
    const int Count = 1000, Rounds = 500;
    const double Limit = 1;

    public static List<Measured> Run()
    {
        World.Reset();
        UIAtlas atlas = new SceneObject("Atlas").Add<UIAtlas>();
        atlas.material = new Material(Shader.Find("Unlit/Transparent Colored")!) { MainTexture = new Texture(256, 256) };
        atlas.sprites.Add(new UIAtlas.Sprite { name = "note", outer = new Rect(0, 0, 96, 40) });
        UIPanel panel = KitPieces.Panel("Panel");
        UISprite[] sprites = [.. Enumerable.Range(0, Count).Select(_ => KitPieces.Sprite(atlas, "note"))];
        foreach (UISprite sprite in sprites)
            sprite.Transform.SetParent(panel.Transform, keepWorld: false);

        KitPieces.Root("Root", panel);
        double now = 0;
        double[] moving = new double[Rounds], still = new double[Rounds];
        // The 500 rounds below zero are for warming up: they all write to slot 0, which round 0
        // then overwrites, so no warm-up time reaches the median.
        for (int i = -Rounds; i < Rounds; i++)
        {
            moving[Math.Max(i, 0)] = Timing.Time(() =>
            {
                // From one round to the next every sprite gets another x, so none can count as
                // resting.
                for (int j = 0; j < Count; j++)
                    sprites[j].Transform.LocalPosition = new Vec3((i + j) % 1000, j % 640);

                Frame.Step(now += 1.0 / Frame.PerSecond);
            });
            still[Math.Max(i, 0)] = Timing.Time(() => Frame.Step(now += 1.0 / Frame.PerSecond));
        }

        World.Reset();
        (double movingTime, double stillTime) = (Timing.Median(moving), Timing.Median(still));
        return
        [
            Measured.OfLimit("1,000 moving sprites", movingTime, Limit),
            Measured.OfLimit("1,000 resting sprites", stillTime, Limit),
        ];
    }
}
