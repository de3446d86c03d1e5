namespace Glimmerix.Util;

public static class MathHelper
{
    /// <summary>
    /// Where a progress display stands that goes evenly from <paramref name="nextProgressPrev"/> to
    /// <paramref name="nextProgressTarget"/> and would need <paramref name="manualTime"/> seconds for the whole way from 0 to 1.
    /// </summary>
    public static float CalculateATS(float startTime, float manualTime, float nextProgressTarget, float nextProgressPrev)
    {
        float left = 1 - ((float)Clock.Time - startTime) / manualTime / nextProgressTarget;

        // Without a way or a time there is nothing left, not even a number.
        left = left > 0 ? Math.Min(left, 1) : 0;
        return nextProgressTarget + (nextProgressPrev - nextProgressTarget) * left;
    }
}
