using System.Collections;

namespace Glimmerix.Engine;

/// <summary>
/// Work that goes on over many frames. A step ends with <c>yield return</c> and what to wait for: null (the next frame), a
/// <see cref="After"/>, another routine's steps, or anything <see cref="IAwaited"/>.
/// </summary>
public sealed class Routine : IAwaited
{
    readonly Stack<IEnumerator> steps = new();
    IAwaited? awaited;
    After.Kind waitKind;
    double wakeTime;
    bool isRunning;

    internal Routine(Component host, IEnumerator first)
    {
        Host = host;
        steps.Push(first);
    }

    /// <summary>How many routines run, including those that are waiting.</summary>
    public static int LiveCount => Routines.Count;

    internal Component Host { get; }

    public bool IsDone { get; private set; }

    /// <summary>The exception that ended it, if one did.</summary>
    public Exception? Error { get; private set; }

    /// <summary>
    /// Ends it where it stands; its <c>finally</c> blocks run. One that stops itself goes on to its next <c>yield</c> first.
    /// </summary>
    public void Stop()
    {
        IsDone = true;
        if (!isRunning)
            CleanUp();
    }

    void CleanUp()
    {
        while (steps.TryPop(out IEnumerator? step))
            (step as IDisposable)?.Dispose();
    }

    internal bool IsDue(bool frameEnds) => waitKind switch
    {
        After.Kind.FrameEnd => frameEnds,
        _ when frameEnds => false,
        After.Kind.Seconds => Clock.Time >= wakeTime,
        After.Kind.RealSeconds => Clock.Unscaled >= wakeTime,
        _ => awaited is null or { IsDone: true },
    };

    /// <summary>Runs to the next wait.</summary>
    internal void Advance()
    {
        isRunning = true;
        try
        {
            while (!IsDone)
            {
                if (!steps.Peek().MoveNext())
                {
                    (steps.Pop() as IDisposable)?.Dispose();
                    IsDone |= steps.Count == 0;
                }
                else if (steps.Peek().Current is IEnumerator inner)
                {
                    steps.Push(inner);
                }
                else
                {
                    WaitFor(steps.Peek().Current);
                    return;
                }
            }
        }
        catch (Exception exception)
        {
            (Error, IsDone) = (exception, true);
            throw;
        }
        finally
        {
            isRunning = false;
            if (IsDone)
                CleanUp();
        }
    }

    void WaitFor(object? wait)
    {
        awaited = null;
        waitKind = After.Kind.Frame;
        switch (wait)
        {
            case null:
                break;
            case After after:
                waitKind = after.Until;
                wakeTime = after.Length + (after.Until == After.Kind.RealSeconds ? Clock.Unscaled : Clock.Time);
                break;
            case IAwaited other:
                awaited = other;
                break;
            case Task task:
                awaited = new TaskWait(task);
                break;
            default:
                throw new InvalidOperationException($"A routine cannot wait for a {wait.GetType().Name}");
        }
    }

    sealed class TaskWait(Task task) : IAwaited
    {
        public bool IsDone => task.IsCompleted;
    }
}

/// <summary>Times that a routine can wait for.</summary>
public sealed class After
{
    internal enum Kind { Frame, FrameEnd, Seconds, RealSeconds }

    /// <summary>The end of this frame, once everything is drawn.</summary>
    public static readonly After FrameEnd = new(Kind.FrameEnd, 0);

    After(Kind until, double length) => (Until, Length) = (until, length);

    internal Kind Until { get; }
    internal double Length { get; }

    /// <summary>Game time: stands still while the game's clock does.</summary>
    public static After Seconds(double length) => new(Kind.Seconds, length);

    public static After RealSeconds(double length) => new(Kind.RealSeconds, length);
}
