namespace Glimmerix.Tests.Benchmarks;

/// <summary>
/// A busy frame through the engine's objects against the same quads handed to the graphics card by hand, and a still one.
/// </summary>
public static class DrawingBenchmark
{
    const int Rounds = 300;
    const double StillMilliseconds = 1;

    public static List<Measured> Run()
    {
        using var busy = new BusyScene();
        using var byHand = new BusyByHand();
        (double ours, double theirs) = (0, 0);
        double[] ourTimes = new double[Rounds], handTimes = new double[Rounds];
        for (int i = -Rounds; i < Rounds; i++)
        {
            (ours, theirs) = (Timing.Time(busy.Draw), Timing.Time(byHand.Draw));
            if (i >= 0)
                (ourTimes[i], handTimes[i]) = (ours, theirs);
        }

        (ours, theirs) = (Timing.Median(ourTimes), Timing.Median(handTimes));
        busy.Still();
        for (int i = -Rounds; i < Rounds; i++)
            ourTimes[Math.Max(i, 0)] = Timing.Time(busy.Step);

        double still = Timing.Median(ourTimes);
        return
        [
            Measured.AgainstPeer("600 quads, 40 labels, 6 numbers", ours, "drawing them by hand", theirs),
            Measured.OfLimit("still scene of 2,000 objects", still, StillMilliseconds),
        ];
    }
}
