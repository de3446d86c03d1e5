using System.Collections;

namespace Glimmerix.Net;

/// <summary>
/// The one client of the game server. Calls wait in a queue and are sent one at a time; each ends with a reply or a failure,
/// which its <see cref="NetworkHandler"/> hands on. Main thread only.
/// </summary>
public sealed partial class Client
{
    static readonly Lock syncRoot = new();
    static Client? uniqueInstance;

    readonly LinkedList<NetworkHandler> handlerQueue = [];
    readonly HashSet<object> holders = [];
    NetworkHandler? inFlight;
    Routine? transaction;
    CancellationTokenSource stopping = new();

    Client() { }

    public static Client instance
    {
        get
        {
            lock (syncRoot)
                return uniqueInstance ??= new Client();
        }
    }

    /// <summary>Cancelled when all calls are stopped. Code that waits for a call can wait for this, too.</summary>
    public CancellationToken stopped => stopping.Token;

    /// <summary>Whether calls are held back. The one that is already on its way continues.</summary>
    public bool isPaused => holders.Count > 0;

    public void pause(object holder) => holders.Add(holder);
    public void resume(object holder) => holders.Remove(holder);
    public void resumeAll() => holders.Clear();

    /// <summary>Queues a call behind all others. <paramref name="callback"/> gets the call once it has ended.</summary>
    public NetworkHandler request(
        Action<NetworkHandler>? callback, bool ignoreAsset, string clazz, string method, params object?[] paramz) =>
        request(callback, clazzVersion: null, ignoreAsset, clazz, method, paramz);

    public NetworkHandler request(
        Action<NetworkHandler>? callback, string? clazzVersion, bool ignoreAsset, string clazz, string method, params object?[] paramz)
    {
        NetworkHandler handler = new(new(callback, clazzVersion, ignoreAsset, clazz, method, paramz));
        handlerQueue.AddLast(handler);
        startTask();
        return handler;
    }

    /// <summary>Queues a call before all others.</summary>
    public NetworkHandler requestFront(
        Action<NetworkHandler>? callback, bool ignoreAsset, string clazz, string method, params object?[] paramz) =>
        requestFront(callback, clazzVersion: null, ignoreAsset, clazz, method, paramz);

    public NetworkHandler requestFront(
        Action<NetworkHandler>? callback, string? clazzVersion, bool ignoreAsset, string clazz, string method, params object?[] paramz) =>
        EnqueueFront(new(new(callback, clazzVersion, ignoreAsset, clazz, method, paramz)));

    /// <summary>
    /// Sends a failed call again, before all others. If there was no reply, exactly the same bytes are sent, so that the server recognises
    /// the call. Otherwise it is a new call with the same parameters.
    /// </summary>
    public NetworkHandler requestRetry(NetworkHandler handleOld)
    {
        if (handleOld.isRetry)
            return EnqueueFront(handleOld);

        handleOld.cancel();
        return EnqueueFront(new(handleOld.request));
    }

    /// <summary>Cancels every call, the one in flight too. None of their callbacks runs.</summary>
    public void stopAll()
    {
        foreach (NetworkHandler handler in handlerQueue)
            handler.cancel();
        handlerQueue.Clear();
        inFlight?.cancel();
        inFlight = null;
        CoroutineTaskManager.RemoveTask(transaction);
        transaction = null;

        CancellationTokenSource stopped = stopping;
        stopping = new CancellationTokenSource();
        stopped.Cancel();
    }

    /// <summary>Uses the new token that the server has confirmed, also for calls that already wait with the old one.</summary>
    internal void AdoptNextToken()
    {
        string? replaced = accessToken;
        accessToken = accessTokenNext;
        foreach (NetworkHandler waiting in handlerQueue)
            if (waiting.request.HasToken && waiting.request.token == replaced)
                waiting.request.RenewToken();
    }

    NetworkHandler EnqueueFront(NetworkHandler handler)
    {
        handlerQueue.AddFirst(handler);
        startTask();
        return handler;
    }

    void startTask()
    {
        if (transaction is not { IsDone: false })
            transaction = CoroutineTaskManager.AddTask(transactionPoll());
    }

    IEnumerator transactionPoll()
    {
        // The caller may still change the settings of the first call until the frame ends.
        yield return After.FrameEnd;
        while (handlerQueue.First is { } next)
        {
            // The game's own server may be restarting.
            if (isPaused || !ServiceSettings.Ready.IsCompleted)
            {
                yield return After.FrameEnd;
                continue;
            }

            handlerQueue.RemoveFirst();
            inFlight = next.Value;
            if (!inFlight.isCanceled)
                yield return inFlight.isSent ? inFlight.wait(isRetry: true) : inFlight.startRequest();
            inFlight = null;
        }
    }
}
