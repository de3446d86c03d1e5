using System.Diagnostics;

namespace Glimmerix.Tests;

/// <summary>Waits for what another thread or program does. Its limit only ends a test that hangs: no busy machine gets near it.</summary>
static class Patiently
{
    static readonly TimeSpan limit = TimeSpan.FromMinutes(2);

    /// <param name="meanwhile">Is done again and again, such as a frame.</param>
    /// <param name="why">What may explain a wait in vain.</param>
    public static void Until(Func<bool> isSo, Action? meanwhile = null, Func<string>? why = null)
    {
        for (long start = Stopwatch.GetTimestamp(); !isSo(); Thread.Sleep(1))
        {
            if (Stopwatch.GetElapsedTime(start) > limit)
                Assert.Fail($"Waited in vain. {why?.Invoke()}");
            meanwhile?.Invoke();
        }
    }
}
