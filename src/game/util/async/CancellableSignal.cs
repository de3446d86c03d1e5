namespace Glimmerix.Util;

/// <summary>Tells a long operation to stop. The operation asks at each step; without a signal it runs to its end.</summary>
public sealed partial class CancellableSignal
{
    public delegate bool BooleanFunction();

    readonly BooleanFunction? func;
    readonly string comment;
    bool forceCancel;

    /// <param name="func">Says whether the work has become pointless.</param>
    /// <param name="comment">Names the signal in logs.</param>
    public CancellableSignal(BooleanFunction? func = null, string? comment = null)
    {
        this.func = func;
        this.comment = comment ?? "";
    }

    public static bool IsCanceled(CancellableSignal? signal) => signal != null && (signal.forceCancel || signal.func?.Invoke() == true);

    public static void Cancel(CancellableSignal? signal)
    {
        if (signal != null)
            signal.forceCancel = true;
    }

    public override string ToString() => comment;
}
