using System.Collections.Concurrent;

namespace Glimmerix.Server;

/// <summary>What a test may order for one named call.</summary>
enum Mishap
{
    /// <summary>The answer comes late, also that the call has failed.</summary>
    Delay,

    /// <summary>The call is carried out and the connection cut before its answer.</summary>
    Drop,

    /// <summary>The call is carried out, and a page that is no reply comes in its answer's place.</summary>
    Garble,

    /// <summary>The call is not carried out and the request fails.</summary>
    Refuse,

    /// <summary>The call is not carried out and answered with a code of the test's choice.</summary>
    Code,

    /// <summary>The call is not carried out and succeeds with a result of the test's choice.</summary>
    Result,
}

/// <summary>Makes the next <see cref="Times"/> calls of one name go wrong.</summary>
sealed record MishapOrder(string Call, Mishap Mishap, int Milliseconds = 0, int Code = 0, int Times = 1, object? Result = null);

sealed class Misbehaviour
{
    /// <summary>The name in an order for all calls: each call of the game goes wrong that many times.</summary>
    public const string Any = "*";

    readonly ConcurrentDictionary<string, MishapOrder> orders = [];
    int held;

    /// <summary>Hears the name of every call that comes.</summary>
    public event Action<string>? Called;

    /// <summary>Answers that were ordered to come late wait by this clock.</summary>
    public TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>The manifest sends every game that starts to the page about the maintenance.</summary>
    public bool IsInMaintenance { get; set; }

    /// <summary>How long the queue before the sign-in keeps everybody waiting.</summary>
    public TimeSpan LoginWait { get; set; }

    /// <summary>No picture, sound, video or world ranking can be downloaded.</summary>
    public bool RefusesMedia { get; set; }

    /// <summary>For so long no picture, sound or video sends any data, though the connection stays open.</summary>
    public TimeSpan MediaSilence { get; set; }

    /// <summary>How many answers are being held back.</summary>
    public int Held => Volatile.Read(ref held);

    public void Order(MishapOrder order)
    {
        if (order.Call == Any)
            orders.Clear();
        orders[order.Call] = order;
    }

    public void Clear()
    {
        orders.Clear();
        IsInMaintenance = false;
        LoginWait = TimeSpan.Zero;
        RefusesMedia = false;
        MediaSilence = TimeSpan.Zero;
    }

    /// <summary>
    /// Answers a request with the JSON of its work, unless something else was ordered for its name.
    /// `pretend` writes the answer for a code, or for a success with a result.
    /// </summary>
    public async Task Serve(HttpContext context, string name, Func<int?, object?, byte[]> pretend, Func<Task<byte[]>> work)
    {
        MishapOrder? order = Next(name);
        if (order?.Mishap == Mishap.Refuse)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }

        byte[] reply;
        try
        {
            reply = order?.Mishap switch
            {
                Mishap.Code => pretend(order.Code, order.Result),
                Mishap.Result => pretend(null, order.Result),
                _ => await work(),
            };
        }
        finally
        {
            if (order?.Mishap == Mishap.Delay)
                await HoldBack(TimeSpan.FromMilliseconds(order.Milliseconds), context.RequestAborted);
        }
        if (order?.Mishap == Mishap.Garble)
            reply = "<html>"u8.ToArray();
        if (order?.Mishap == Mishap.Drop)
        {
            context.Abort();
            return;
        }
        context.Response.ContentType = "application/json";
        await context.Response.Body.WriteAsync(reply);
    }

    public async Task HoldBack(TimeSpan time, CancellationToken aborted)
    {
        var over = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        using var due = new CancellationTokenSource(time, Clock);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(due.Token, aborted);
        Interlocked.Increment(ref held);
        // This runs while the clock is being moved, so the count is right as soon as that is done.
        end.Token.Register(() =>
        {
            Interlocked.Decrement(ref held);
            over.SetResult();
        });
        await over.Task;
    }

    public MishapOrder? Next(string call)
    {
        Called?.Invoke(call);
        if (orders.TryGetValue(Any, out MishapOrder? any))
            orders.TryAdd(call, any with { Call = call });
        while (orders.TryGetValue(call, out MishapOrder? order) && order.Times > 0)
            if (orders.TryUpdate(call, order with { Times = order.Times - 1 }, order))
                return order;
        return null;
    }
}
