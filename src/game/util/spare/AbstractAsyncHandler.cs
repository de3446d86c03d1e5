namespace Glimmerix.Util;

/// <summary>A job in stages, with one result and a progress that never goes back.</summary>
public abstract class AbstractAsyncHandler
{
    public class Input
    {
        public CancellableSignal? signal;
    }

    public class Output;

    Action<bool>? resultCallback;
    Action<float>? updateProgressCallback;
    float progress;
    bool isModifyProgress;
    float subProgressMin, subProgressMax;

    public bool IsStarted { get; private set; }
    public bool IsDone { get; private set; }
    public bool IsCanceled { get; private set; }
    public bool IsDestroyed { get; private set; }
    public Input? In { get; private set; }
    public Output? Out { get; private set; }

    protected abstract Output OnCreateOutput();
    protected abstract void OnStart();
    protected virtual void OnDestroy() { }

    public void Start(Input input, Action<bool>? resultCallback = null, Action<float>? updateProgressCallback = null)
    {
        if (IsStarted)
            throw new InvalidOperationException($"ABS_ASYNC_HANDLER_DUPLICATED_START_EXCEPT:{GetType().Name}");

        IsStarted = true;
        this.resultCallback = resultCallback;
        this.updateProgressCallback = updateProgressCallback;
        In = input;
        Out = OnCreateOutput();
        OnStart();
    }

    /// <summary>The job calls this when it has finished.</summary>
    protected void Done()
    {
        if (IsDone)
            throw new InvalidOperationException($"ABS_ASYNC_HANDLER_DUPLICATED_DONE_EXCEPT:{GetType().Name}");

        IsDone = true;
        SetProgress(1);
        Update();
        resultCallback?.Invoke(true);
        Clear();
    }

    /// <summary>Asks the job to stop; it answers with <see cref="OnCancelDone"/>.</summary>
    public void Cancel()
    {
        if (IsDone)
            return;

        IsCanceled = true;
        CancellableSignal.Cancel(In?.signal);
    }

    /// <summary>The job calls this when it has stopped after a cancellation.</summary>
    protected void OnCancelDone()
    {
        IsDone = true;
        resultCallback?.Invoke(false);
        Destroy();
    }

    public void Destroy()
    {
        if (!IsDone || IsDestroyed)
            return;

        IsDestroyed = true;
        OnDestroy();
        Clear();
    }

    void Clear()
    {
        In = null;
        resultCallback = null;
        updateProgressCallback = null;
    }

    /// <summary>Reports a changed progress. To be called once a frame.</summary>
    public void Update()
    {
        if (!isModifyProgress)
            return;

        isModifyProgress = false;
        updateProgressCallback?.Invoke(progress);
    }

    protected void SetProgress(float value)
    {
        float next = Clamp01(Math.Max(value, progress));
        if (next == progress)
            return;

        progress = next;
        isModifyProgress = true;
    }

    /// <summary>The stage that begins here ends at <paramref name="next"/>.</summary>
    protected void SetSubProgressRange(float next)
    {
        subProgressMin = progress;
        subProgressMax = Clamp01(Math.Max(next, progress));
    }

    /// <summary>From 0 to 1 within the stage.</summary>
    protected void SetSubProgress(float value) => SetProgress(Lerp(subProgressMin, subProgressMax, value));

    public float GetSubProgress() =>
        subProgressMax > subProgressMin && progress > subProgressMin ? (progress - subProgressMin) / (subProgressMax - subProgressMin) : 0;

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);
    public static float Lerp(float from, float to, float t) => from + (to - from) * t;
}
