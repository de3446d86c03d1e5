using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>
/// The busy overlay: a turning circle, and the emblems of the groups in turn. It has two switches for two independent callers, and
/// disappears when both are off. While it is on, nothing can be touched, even before it becomes visible.
/// </summary>
public sealed partial class LoadingIndicator : View, IEachFrame, ILateFrame
{
    public enum RENDER { Wait, FadeIn, Render }

    const int SCREEN_LOCK = BroadcastKey.LockLoadingIndicator;
    const float AlphaMax_Circle = 1, AlphaMax_Shadow = 0.392f;

    /// <summary>The overlay becomes visible after this time. During short waits, it would only blink.</summary>
    const float SeenAfter = 0.3f, SeenWithin = 0.2f;

    /// <summary>After this many seconds, a text explains what the player is waiting for.</summary>
    const float ExplainedAfter = 4;

    static LoadingIndicator? instance;

    LateHide hide;
    double startTime, shownTime;
    float rotate;
    int message;
    bool isUp;

    public Image? loading;
    public CanvasGroup? circleCanvasGroup, shadowCanvasGroup;
    public required CanvasGroup sight, wordsCanvasGroup;
    public required Label words;

    /// <summary>Degrees a frame.</summary>
    public float rotateSpeed = 10;

    /// <summary>Seconds until a smooth overlay begins to appear, and how long that takes.</summary>
    public float waitTime = 0.5f, fadeInTime = 0.5f;

    /// <summary>How opaque the overlay is when it begins to appear.</summary>
    public float fadeStartAplha;

    public static bool IsOne { get; private set; }
    public static bool IsTwo { get; private set; }
    public static bool IsActive => instance is { isUp: true };

    public RENDER RenderState { get; set; }

    /// <summary>Shows the overlay at once.</summary>
    public static new void Active() => instance?.Raise(isOne: true, isSmooth: false);

    /// <summary>Shows the overlay only if it stays on for a while.</summary>
    public static void ActiveWithSmooth() => instance?.Raise(isOne: true, isSmooth: true);
    public static void ActiveTwo() => instance?.Raise(isOne: false, isSmooth: true);

    /// <summary>How often <see cref="Complete"/> was called, whether the overlay was on or not.</summary>
    public static int Completions { get; private set; }

    public static void Complete()
    {
        Completions++;
        instance?.Lower(isOne: true);
    }

    /// <summary>
    /// Shows the overlay until a call is answered. The call gets the callback that this returns, in place of its own. Only a lambda that
    /// takes a code can do without the types of its parameters.
    /// </summary>
    public static Action<int> Until(Action<int> done) => Until<int>(done);

    /// <inheritdoc cref="Until(Action{int})"/>
    public static Action<T> Until<T>(Action<T> done)
    {
        Active();
        return answer =>
        {
            Complete();
            done(answer);
        };
    }

    /// <inheritdoc cref="Until(Action{int})"/>
    public static Action<T1, T2> Until<T1, T2>(Action<T1, T2> done)
    {
        Active();
        return (first, second) =>
        {
            Complete();
            done(first, second);
        };
    }

    /// <inheritdoc cref="Until(Action{int})"/>
    public static Action Until(Action done)
    {
        Active();
        return () =>
        {
            Complete();
            done();
        };
    }

    /// <summary>Shows the overlay until a call is answered, and waits for the answer.</summary>
    public static Task<T> While<T>(Action<Action<T>> call) => Callback.Of<T>(done => call(Until(done)));

    /// <inheritdoc cref="While{T}"/>
    public static Task<(T1, T2)> While<T1, T2>(Action<Action<T1, T2>> call) =>
        Callback.Of<(T1, T2)>(done => call(Until((T1 first, T2 second) => done((first, second)))));

    /// <summary>Takes the overlay down for a question to the player. The returned action puts it back, if it was on.</summary>
    public static Action Lift()
    {
        Action restore = IsOne ? Active : static () => { };
        Complete();
        return restore;
    }

    public static void CompleteTwo() => instance?.Lower(isOne: false);

    void Raise(bool isOne, bool isSmooth)
    {
        hide.Cancel();
        if (isOne ? IsOne : IsTwo)
            return;

        Switch(isOne, true);
        if (!isUp)
            FireShowIndicator(isSmooth);
    }

    void Lower(bool isOne)
    {
        if (!(isOne ? IsOne : IsTwo))
            return;

        Switch(isOne, false);
        hide.Begin();
    }

    static void Switch(bool isOne, bool on)
    {
        if (isOne)
            IsOne = on;
        else
            IsTwo = on;
    }

    void FireShowIndicator(bool isSmooth)
    {
        rotate = 0;
        Turn();
        if (isSmooth)
            Begin(waitTime > 0 ? RENDER.Wait : fadeInTime > 0 ? RENDER.FadeIn : RENDER.Render);
        else
            Begin(RENDER.Render);

        Show();
        if (!Setting.IsLowQuality)
            PlayEmblem();
        if (loading.IsAlive())
            loading.Object.Active = true;

        BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, true);
    }

    void Begin(RENDER state)
    {
        (RenderState, startTime) = (state, Clock.Time);
        if (state == RENDER.Wait)
            HideAlpha();
        else
            SetAlpha(state == RENDER.Render ? 1 : 0);
    }

    public void SetAlpha(float a)
    {
        a = Math.Clamp(a, 0, 1);
        SetAlpha(
            float.Lerp(fadeStartAplha * AlphaMax_Circle, AlphaMax_Circle, a),
            float.Lerp(fadeStartAplha * AlphaMax_Shadow, AlphaMax_Shadow, a),
            a);
    }

    public void HideAlpha() => SetAlpha(0, 0, 0);

    void SetAlpha(float circle, float shadow, float emblem)
    {
        if (circleCanvasGroup.IsAlive())
            circleCanvasGroup.Alpha = circle;
        if (shadowCanvasGroup.IsAlive())
            shadowCanvasGroup.Alpha = shadow;

        foreach (EmblemUnit unit in emblems)
            if (unit.c.IsAlive())
                unit.c.Alpha = emblem;
    }

    public override void Show()
    {
        if (sight.Alpha == 0)
            (shownTime, message) = (Clock.Time, 0);

        Object.Active = isUp = sight.BlocksTouches = true;
    }

    /// <summary>Ends the overlay at once. It fades out afterwards.</summary>
    public override void Hide() => isUp = sight.BlocksTouches = false;

    protected override void WakeUp() => instance = this;

    protected override void Destroying()
    {
        if (instance == this)
        {
            instance = null;
            IsOne = false;
            IsTwo = false;
        }
    }

    public void EachFrame()
    {
        rotate += rotateSpeed;
        if (rotate > 360)
            rotate -= 360;

        Turn();
        if (!Setting.IsLowQuality)
            ChangeEmblem();
    }

    void Turn()
    {
        if (loading.IsAlive())
            loading.Transform.LocalAngle = rotate;
    }

    static float Faded(float alpha, bool isSeen) => Math.Clamp(alpha + (isSeen ? 1 : -1) * Clock.Delta / SeenWithin, 0, 1);

    public void LateFrame()
    {
        if (hide.IsDue && !IsOne && !IsTwo)
        {
            Hide();
            BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, false);
        }

        sight.Alpha = Faded(sight.Alpha, isUp && Clock.Time - shownTime >= SeenAfter);
        wordsCanvasGroup.Alpha = Faded(
            wordsCanvasGroup.Alpha, Clock.Time - shownTime >= ExplainedAfter && Popup.Focused is not { IsAwaitedByBusy: true });
        if (!isUp)
        {
            if (sight.Alpha > 0)
                return;

            StopEmblem();
            Object.Active = false;
            return;
        }

        int current = ServiceSettings.IsServerHeld ? LocaleCodes.SERVER_HELD_MSG : LocaleCodes.NET_WAITING_MSG;
        if (message != current)
            words.Text = Say(message = current);

        float passed = (float)(Clock.Time - startTime);
        if (RenderState == RENDER.Wait && passed >= waitTime)
            Begin(fadeInTime > 0 ? RENDER.FadeIn : RENDER.Render);
        else if (RenderState == RENDER.FadeIn && passed >= fadeInTime)
            Begin(RENDER.Render);
        else if (RenderState == RENDER.FadeIn)
            SetAlpha(passed / fadeInTime);
    }
}
