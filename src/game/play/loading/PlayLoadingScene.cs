using System.Collections;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Session;

namespace Glimmerix.Play;

/// <summary>
/// The base of the scenes that prepare a play. They run a list of steps that fill <see cref="Datas"/>, a little in each frame. The progress
/// bar mostly follows a time of four seconds, and only partly the steps.
/// </summary>
public abstract partial class PlayLoadingScene : Scene
{
    /// <summary>One step, and the value that the progress bar has after it. The step yields its own progress once a frame.</summary>
    public sealed record LoadingData(float progressEnd, IEnumerable<float> func);

    protected const float FinalProgress = 0.95f;
    const float NominalSec = 4, LeastFinalSec = 0.2f;
    const int MostPlayCount = 99_999_999;

    float progressBegin, progressNext, progressSubTask, startTime;
    bool isStopped;

    /// <summary>The same object is used for all plays.</summary>
    public static IngameLoadingDatas Datas { get; } = new();

    public float Progress => progressBegin + progressSubTask * (progressNext - progressBegin);

    static float Now => (float)Clock.Time;

    /// <summary>Called after all steps.</summary>
    protected abstract void OnLoaded();

    /// <summary>Called if a step has thrown. The exception is logged, and no further step runs.</summary>
    protected abstract void OnLoadingFailed(Exception? why = null);

    /// <summary>
    /// Runs the steps while this is the current scene. They pause while server calls are held back, behind the popup of an error.
    /// </summary>
    protected void Loading(params LoadingData[] steps)
    {
        GameControl.PlayCount = Math.Min(MostPlayCount, GameControl.PlayCount + 1);
        Datas.Clear();
        progressBegin = 0;
        progressNext = 0;
        progressSubTask = 0;
        startTime = Now;
        CoroutineTaskManager.AddTask(
            OnLoading(new CancellableSignal(() => SceneControl.SceneInstance != this || !IsOpened || isStopped), steps));
    }

    /// <summary>Ends the loading. No further step runs.</summary>
    protected void StopLoading() => isStopped = true;

    IEnumerator OnLoading(CancellableSignal signal, LoadingData[] steps)
    {
        using IEnumerator<float> frames = Frames(steps).GetEnumerator();
        while (!CancellableSignal.IsCanceled(signal) && (Client.instance.isPaused || Advance(frames)))
            yield return null;
    }

    bool Advance(IEnumerator<float> frames)
    {
        try
        {
            if (frames.MoveNext())
            {
                progressSubTask = Math.Clamp(frames.Current, 0, 1);
                return true;
            }
        }
        catch (Exception exception)
        {
            DebugX.LogError(exception.Message);
            Datas.Clear();
            OnLoadingFailed(exception);
            return false;
        }

        OnLoaded();
        return false;
    }

    IEnumerable<float> Frames(LoadingData[] steps)
    {
        float target = steps[0].progressEnd;
        foreach (LoadingData step in steps)
        {
            SetupProgress(
                target = MathHelper.CalculateATS(startTime, NominalSec, step.progressEnd, step == steps[^1] ? FinalProgress : target));
            foreach (float part in step.func)
                yield return part;
        }

        SetupProgress(1);
        yield return 1;
    }

    void SetupProgress(float next) => (progressBegin, progressNext, progressSubTask) = (Progress, next, 0);

    /// <summary>Waits until the screen was visible long enough to be read.</summary>
    protected IEnumerable<float> OnLoading_N_FinalCleanup()
    {
        float start = Now, remaining = Math.Max(LeastFinalSec, NominalSec - (start - startTime));
        while (Now - start < remaining)
            yield return (Now - start) / remaining;
        yield return 1;
    }

    /// <summary>Makes a step that takes one frame.</summary>
    protected static IEnumerable<float> Once(Action work)
    {
        work();
        yield return 1;
    }
}
