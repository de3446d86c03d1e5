using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>An empty world whose frames a test steps by hand. See <see cref="LoggedExceptions"/> for what is thrown in them.</summary>
public class Stage : IDisposable
{
    double now;

    protected Stage()
    {
        World.Reset();
        Screen.Set(Canvas.DesignSize);
        Log.Written += Note;
    }

    /// <summary>Warnings, errors and exceptions since the test began.</summary>
    protected List<string> Complaints { get; } = [];

    protected void Step(int frames = 1, double length = 1.0 / Frame.PerSecond)
    {
        for (int i = 0; i < frames; i++)
            Frame.Step(now += length);
    }

    /// <summary>Runs frames until another thread has done its part.</summary>
    protected void StepUntil(Func<bool> isSo) => Patiently.Until(isSo, () => Step(), () => string.Join('\n', Complaints));

    void Note(LogLevel level, string message, string? stack)
    {
        if (level != LogLevel.Info)
            Complaints.Add(message);
    }

    public virtual void Dispose()
    {
        Log.Written -= Note;
        World.Reset();
        GC.SuppressFinalize(this);
        LoggedExceptions.End();
    }
}
