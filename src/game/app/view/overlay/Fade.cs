namespace Glimmerix.App;

/// <summary>One colour over the whole screen, which comes and goes gradually.</summary>
public sealed class Fade : View, IEachFrame, ILateFrame
{
    public delegate void OnDoneCallback();

    /// <summary>FadeIn uncovers the screen, FadeOut covers it.</summary>
    public enum STATE { None, FadeIn, FadeOut }

    /// <summary>The camera shows the colour up to this depth.</summary>
    public const float Nearest = 20_000;

    const int SCREEN_LOCK = BroadcastKey.LockFade;

    /// <summary>
    /// How long the colour takes to disappear after <see cref="Close"/>. The slow first frames of a scene count for no more than
    /// LongestFrame.
    /// </summary>
    const float ClearTime = 0.3f, LongestFrame = 0.03f;

    static Fade? instance;
    static bool isActive_;

    LateHide hide;

    public Graphic? fill;

    public static STATE State { get; set; }
    public static float TimeStart { get; set; }
    public static float TimeLength { get; set; }
    public static OnDoneCallback? Callback { get; set; }

    public static bool IsActive
    {
        get => isActive_;
        set
        {
            isActive_ = value;
            BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, value);
        }
    }

    public static bool IsRunning => State != STATE.None;

    /// <summary>Uncovers the screen.</summary>
    /// <param name="depth">The depth among all that lies in front of the screen; a lower value is nearer.</param>
    public static void In(Color color, float timeLength, OnDoneCallback? callback = null, float depth = 0) =>
        instance?.Begin(STATE.FadeIn, color, timeLength, callback, depth);

    /// <summary>Covers the screen. It stays covered until <see cref="In"/> or <see cref="Close"/>.</summary>
    public static void Out(Color color, float timeLength, OnDoneCallback? callback = null, float depth = 0) =>
        instance?.Begin(STATE.FadeOut, color, timeLength, callback, depth);

    /// <summary>Ends the fade. The screen can be touched at once, while the colour disappears gradually.</summary>
    public static void Close()
    {
        if (instance == null)
            return;

        instance.fill.Live()?.Touchable = false;
        instance.hide.Begin();
        IsActive = false;
        Stop();
        Callback = null;
    }

    public static void Complete()
    {
        Stop();
        OnDoneCallback? callback = Callback;
        Callback = null;
        Guarded.Call(() => callback?.Invoke());
    }

    public static void Stop() => State = STATE.None;

    /// <summary>Forgets the overlay.</summary>
    public static void Purge() => instance = null;

    void Begin(STATE state, Color color, float timeLength, OnDoneCallback? callback, float depth)
    {
        Active();
        hide.Cancel();
        if (fill.IsAlive())
        {
            fill.Touchable = true;
            fill.Color = color.WithAlpha(state == STATE.FadeIn ? 1 : 0);
            fill.Transform.LocalPosition = fill.Transform.LocalPosition with { Z = depth };
        }

        TimeStart = (float)Clock.Unscaled;
        TimeLength = timeLength;
        Callback = callback;
        State = state;
        IsActive = true;
        EachFrame();
    }

    protected override void WakeUp() => instance = this;

    protected override void Destroying()
    {
        if (instance != this)
            return;

        instance = null;
        isActive_ = false;
        State = STATE.None;
        Callback = null;
    }

    public void EachFrame()
    {
        if (!IsActive || State == STATE.None)
            return;

        float progress = TimeLength > 0 ? Math.Clamp(((float)Clock.Unscaled - TimeStart) / TimeLength, 0, 1) : 1;
        bool comesIn = State == STATE.FadeIn;
        if (fill.IsAlive())
            fill.Color = fill.Color.WithAlpha(comesIn ? 1 - progress : progress);
        if (progress < 1)
            return;

        Complete();

        // The callback may have begun another fade.
        if (comesIn && !IsRunning)
            Close();
    }

    public void LateFrame()
    {
        if (IsActive)
            return;

        if (fill.Live() is { Color.A: > 0 } cover)
            cover.Color = cover.Color.WithAlpha(Math.Max(0, cover.Color.A - Math.Min(Clock.UnscaledDelta, LongestFrame) / ClearTime));
        else if (hide.IsDue)
            Inactive();
    }
}
