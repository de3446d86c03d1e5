/*
 * Measures how much loading many files through Ext.IO.Storage lengthens the slowest frame. Each
 * round times a run of frames without load, then one in which the reads are queued, and keeps the
 * difference; Run reports the median of the rounds against the limit.
 */
using System.Diagnostics;
using Glimmerix.Engine;
using FileStorage = Ext.IO.Storage;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>What the slowest frame suffers while 2,000 small files are read on workers, against the 4 ms that it may.</summary>
public static class FileBenchmark
{
    const int Files = 2000, Frames = 60, Rounds = 15;
    const double AllowedMilliseconds = 4;

    public static List<Measured> Run()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        for (int i = 0; i < Files; i++)
            File.WriteAllBytes($"{folder}/{i}", new byte[4096]);

        double[] longer = new double[Rounds];
        for (int round = 0; round < Rounds; round++)
        {
            // Measured anew in each round, so that the machine's changing speed affects both sides
            // of the subtraction.
            double alone = SlowestFrame(null);
            int read = 0;
            longer[round] = SlowestFrame(() =>
            {
                for (int i = 0; i < Files; i++)
                    FileStorage.ReadAllBytes($"{folder}/{i}", (_, _) => Interlocked.Increment(ref read), sync: false);
            }) - alone;
            // Reads may outlast the frames; left running, they would burden the next round's
            // baseline or find the folder deleted.
            while (Volatile.Read(ref read) < Files)
                Thread.Sleep(1);
        }

        Directory.Delete(folder, recursive: true);
        return
        [
            Measured.OfLimit("slowest frame, how much longer while 2,000 files load", Timing.Median(longer), AllowedMilliseconds),
        ];
    }

    static double SlowestFrame(Action? load)
    {
        double slowest = 0;
        for (int frame = 0; frame < Frames; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            // Called inside the timed part, so the cost of queueing all reads counts towards the
            // first frame.
            if (frame == 0)
                load?.Invoke();
            Frame.Step(Clock.Real + 1.0 / Frame.PerSecond);
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // Outside the timing: it leaves the workers time between frames without counting as
            // frame time.
            Thread.Sleep(1);
        }

        return slowest;
    }
}
