using System.Diagnostics;
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>
/// The viewer with a spinning card, its aura and its loop, drawn in a window of the design's size. The main thread is timed until
/// the frame's shapes are ready and the first of them goes to the graphics card.
/// </summary>
public static class LiveThemeBenchmark
{
    const int Frames = 600;

    public static List<Measured> Run()
    {
        using var game = GameRun.Seasoned();
        game.OpenLiveBook();
        game.OpenLiveCard(1);
        game.ViewLiveCard();

        using var window = new GameWindow("Benchmark", kind: WindowKind.Offscreen);
        using var drawing = new WorldRenderer(window.Renderer!);
        long drawingBegins = 0;
        GameRun.LiveCanvas.Card.Transform.Find("Edge")!.Get<MeshRenderer>()!.BeforeDraw += () => drawingBegins = Stopwatch.GetTimestamp();
        List<double> frames = [];
        for (int i = 0; i < Frames; i++)
        {
            game.Finger(i == 0 ? InputKind.TouchDown : InputKind.TouchMove, new Vector2(568 + 150 * MathF.Sin(i / 20f), 320));
            TestTime.PassFrame();
            long start = Stopwatch.GetTimestamp();
            Frame.Step(TestTime.Seconds);
            frames.Add(Stopwatch.GetElapsedTime(start, drawingBegins).TotalMilliseconds);
            window.Present();
        }

        Assert.InRange(LiveThemes.LiveThemeCanvasControl.Instance.CurrentMediaPlayer.Position, 5, 11);
        Assert.True(frames.Min() > 0, "The card was drawn in every frame.");
        double[] settled = [.. frames.Skip(Frame.PerSecond).Order()];
        return
        [
            Measured.OfLimit("live card: a frame without OpenGL", Timing.Median(settled), 4),
            Measured.OfLimit("live card: 95 of 100 frames", settled[settled.Length * 95 / 100], 4),
        ];
    }
}
