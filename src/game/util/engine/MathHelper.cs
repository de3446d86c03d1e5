namespace Glimmerix.Util;

public static class MathHelper
{
    /// <summary>
    /// The value of a progress display that moves evenly from <paramref name="nextProgressPrev"/> to <paramref name="nextProgressTarget"/>.
    /// It takes <paramref name="manualTime"/> seconds to a target of 1, and less to a smaller one.
    /// </summary>
    public static float CalculateATS(float startTime, float manualTime, float nextProgressTarget, float nextProgressPrev)
    {
        float left = 1 - ((float)Clock.Time - startTime) / manualTime / nextProgressTarget;

        // If the time or the target is 0, this may not be a number. The display is then at its target.
        left = left > 0 ? Math.Min(left, 1) : 0;
        return nextProgressTarget + (nextProgressPrev - nextProgressTarget) * left;
    }
}
