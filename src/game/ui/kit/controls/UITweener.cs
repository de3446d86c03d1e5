namespace Glimmerix.Ui.Kit;

/// <summary>Counts from 0 to 1 within some seconds. Its subclasses decide what changes with that.</summary>
public abstract partial class UITweener : Component, IEachFrame
{
    public enum Method { Linear, EaseIn, EaseOut, EaseInOut, BounceIn, BounceOut }
    public enum Style { Once, Loop, PingPong }

    public Action<UITweener>? onFinished;
    public Method method;
    public Style style;

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool ignoreTimeScale = true;

    /// <summary>Seconds before it starts, and until it ends.</summary>
    public float delay, duration = 1;

    public bool steeperCurves;

    /// <summary>An object that gets the message <see cref="callWhenFinished"/> at the end.</summary>
    public SceneObject? eventReceiver;
    public string callWhenFinished = "";

    const float AtOnce = 1000;

    double startTime;
    float factor;
    bool isBackwards;

    double Now => ignoreTimeScale ? Clock.Unscaled : Clock.Time;

    protected abstract void OnUpdate(float factor, bool isFinished);

    protected override void Enabling() => startTime = Now + delay;

    public void EachFrame()
    {
        if (Now < startTime)
            return;

        float step = (ignoreTimeScale ? Clock.UnscaledDelta : Clock.Delta) * (duration > 0 ? 1 / duration : AtOnce);
        factor += isBackwards ? -step : step;
        switch (style)
        {
            case Style.Loop when factor > 1:
                factor -= MathF.Floor(factor);
                break;
            case Style.PingPong when factor > 1:
                (factor, isBackwards) = (1 - (factor - MathF.Floor(factor)), true);
                break;
            case Style.PingPong when factor < 0:
                (factor, isBackwards) = (-factor - MathF.Floor(-factor), false);
                break;
            case Style.Once when factor is < 0 or > 1:
                Finish();
                return;
        }

        Sample(factor, isFinished: false);
    }

    void Finish()
    {
        factor = Math.Clamp(factor, 0, 1);

        // One of the callbacks may start it again, so it is disabled before.
        Enabled = false;
        Sample(factor, isFinished: true);
        onFinished?.Invoke(this);
        if (callWhenFinished.Length > 0)
            eventReceiver.Live()?.Send(callWhenFinished, this);
    }

    /// <summary>Starts again, once and without callbacks. If there is no duration, it is at its end immediately.</summary>
    protected void Restart(float duration)
    {
        this.duration = duration;
        factor = 0;
        isBackwards = false;
        style = Style.Once;
        onFinished = null;
        eventReceiver = null;
        callWhenFinished = "";
        startTime = Now + delay;
        Enabled = duration > 0;
    }

    /// <summary>Applies the state after this part of the time, from 0 to 1.</summary>
    public void Sample(float factor, bool isFinished)
    {
        float part = Math.Clamp(factor, 0, 1);
        OnUpdate(method switch
        {
            Method.EaseIn when steeperCurves => EaseIn(part) * EaseIn(part),
            Method.EaseIn => EaseIn(part),
            Method.EaseOut when steeperCurves => 1 - (1 - EaseOut(part)) * (1 - EaseOut(part)),
            Method.EaseOut => EaseOut(part),
            Method.EaseInOut => EaseInOut(part),
            Method.BounceIn => Bounce(part),
            Method.BounceOut => 1 - Bounce(1 - part),
            _ => part,
        }, isFinished);
    }

    static float EaseIn(float part) => 1 - MathF.Sin(MathF.PI / 2 * (1 - part));
    static float EaseOut(float part) => MathF.Sin(MathF.PI / 2 * part);

    float EaseInOut(float part)
    {
        part -= MathF.Sin(part * MathF.Tau) / MathF.Tau;
        if (!steeperCurves)
            return part;

        float way = part * 2 - 1, rest = 1 - Math.Abs(way);
        return Math.Sign(way) * (1 - rest * rest) / 2 + 0.5f;
    }

    static float Bounce(float part) => part switch
    {
        < 0.363636f => 7.5685f * part * part,
        < 0.727272f => 7.5625f * (part -= 0.545454f) * part + 0.75f,
        < 0.90909f => 7.5625f * (part -= 0.818181f) * part + 0.9375f,
        _ => 7.5625f * (part -= 0.954545f) * part + 0.984375f,
    };
}
