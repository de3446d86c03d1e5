using System.Collections;

namespace Glimmerix.Storage;

/// <summary>Watches a batch of loads: one progress, and one callback when all of them have ended, well or badly.</summary>
public sealed class WWWFileWaiting
{
    public delegate void OnDoneCallback(WWWFileWaiting thiz);

    readonly List<WWWFile.Result> waitList = [];

    public OnDoneCallback? Callback { get; set; }
    public int Count { get; private set; }
    public int DoneCount { get; private set; }
    public bool IsDone => Count == DoneCount;
    public bool IsUpdating { get; private set; }

    /// <summary>Stops the watching for a while; the loads go on.</summary>
    public bool IsPaused { get; set; }

    /// <summary>0 to 1. A load that does not tell its own progress counts once it has ended.</summary>
    public float Progress { get; private set; } = 1;

    public void Add(WWWFile.Result? ret)
    {
        if (ret == null)
        {
            Log.Error("WWWFILEWAIT_ERROR:RET_IS_NULL");
            return;
        }

        waitList.Add(ret);
        Count = IsUpdating ? Count + 1 : waitList.Count;
    }

    public void Start()
    {
        if (IsUpdating)
            return;

        DoneCount = 0;
        Progress = Count == 0 ? 1 : 0;
        IsUpdating = Count > 0;
        if (IsUpdating)
            CoroutineTaskManager.AddTask(Watch());
        else
            Callback?.Invoke(this);
    }

    public void Cancel(bool isValueCancel)
    {
        foreach (WWWFile.Result ret in waitList.ToArray())
            ret.Cancel(isValueCancel);
        Clear();
    }

    public void Clear()
    {
        waitList.Clear();
        IsUpdating = false;
        Count = 0;
        DoneCount = 0;
        Progress = 1;
    }

    IEnumerator Watch()
    {
        while (IsUpdating && !IsDone)
        {
            if (!IsPaused)
                Look();
            yield return After.FrameEnd;
        }

        IsUpdating = false;
        Callback?.Invoke(this);
    }

    void Look()
    {
        DoneCount += waitList.RemoveAll(static ret => ret.Value!.IsDone);
        float underway = 0;
        foreach (WWWFile.Result ret in waitList)
        {
            if (ret.Value!.IsUsingProgress)
                underway += ret.Value.Progress;
        }

        Progress = (underway + DoneCount) / Count;
    }
}
