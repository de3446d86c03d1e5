/*
 * Times frames of live play, once in a song at the last fever and once in a battle. Each case
 * brings its own game to the point of interest and hands it to Measure, which plays on with a
 * KeyPlayer and draws to an offscreen window. Measure takes two times from one start: until
 * drawing begins, and until the frame is presented. Afterwards each case checks that the state it
 * meant to measure still holds, as play goes on meanwhile.
 */
using System.Diagnostics;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Play;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>The densest listed chart at the highest fever, and a battle: played by keys, and drawn in the design's size.</summary>
public static class PlayBenchmark
{
    const int DensestSong = 1101, MostDrawCalls = 12, Frames = 2000;

    public static List<Measured> Run() => [.. InFever(), .. InBattle()];

    static List<Measured> InFever()
    {
        using var game = GameRun.Seasoned();
        game.StartAnySong(DensestSong, Difficult.HARD);
        game.PlaySong(until: static () => IngameView.CurrentFeverState == IngameView.FEVER.FeverFinal);
        List<Measured> measured = Measure(game, "play");
        Assert.Equal(IngameView.FEVER.FeverFinal, IngameView.CurrentFeverState);
        return measured;
    }

    static List<Measured> InBattle()
    {
        using var game = GameRun.Seasoned();
        game.SearchBattle();
        game.PlayFor(20);
        List<Measured> measured = Measure(game, "battle");
        Assert.True(Battle.PVPGameServer.IsActive && game.Track.State == IngameView.STATE.Running);
        return measured;
    }

    static List<Measured> Measure(GameRun game, string name)
    {
        long drawingBegins = 0;
        void Mark() => drawingBegins = Stopwatch.GetTimestamp();
        // Handlers run in the order they were added, so Mark notes the time before any that joins
        // Frame.Draw later, such as while the renderer below is made.
        Frame.Draw += Mark;
        using var window = new GameWindow("Benchmark", kind: WindowKind.Offscreen);
        using var drawing = new WorldRenderer(window.Renderer!);
        List<double> own = [];
        List<double> drawn = [];
        int drawCalls = 0;
        for (var hands = new KeyPlayer(game.Track); drawn.Count < Frame.PerSecond + Frames;)
        {
            hands.BeforeFrame();
            TestTime.PassFrame();
            long start = Stopwatch.GetTimestamp();
            Frame.Step(TestTime.Seconds);
            window.Present();
            drawn.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            own.Add(Stopwatch.GetElapsedTime(start, drawingBegins).TotalMilliseconds);
            drawCalls = Math.Max(drawCalls, window.Renderer!.DrawCalls);
            // Waiting for the sockets comes after both times are taken, so it counts in neither.
            game.AwaitSockets();
        }

        // The event is static and would otherwise keep calling this Mark during the next
        // measurement.
        Frame.Draw -= Mark;
        Assert.InRange(drawCalls, 1, MostDrawCalls);

        // The first frames bring the pictures to the graphics card.
        double[] frames = [.. drawn.Skip(Frame.PerSecond).Order()];
        // The sorted array holds 2,000 frames, so the last figure reads index 1997. Two frames may
        // therefore be slower than its limit.
        return
        [
            Measured.OfLimit($"{name}: a frame without drawing", Timing.Median([.. own]), 1),
            Measured.OfLimit($"{name}: a frame drawn, in at most {drawCalls} calls", Timing.Median(frames), 16.7),
            Measured.OfLimit($"{name}: 999 of 1,000 frames drawn", frames[Frames * 999 / 1000 - 1], 16.7),
        ];
    }
}
