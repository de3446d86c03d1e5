namespace Glimmerix.Ui.Kit;

/// <summary>The real time between two frames, in whole milliseconds. The rest is added to the next frame.</summary>
sealed class FrameClock
{
    double last = double.NaN, waiting;

    /// <summary>Forgets the time since the last frame.</summary>
    public void Restart() => (last, waiting) = (Clock.Real, 0);

    public float Next()
    {
        if (double.IsNaN(last))
            Restart();

        waiting += Math.Max(0, Clock.Real - last);
        last = Clock.Real;
        double passed = Math.Round(waiting, 3);
        waiting -= passed;
        return (float)passed;
    }
}
