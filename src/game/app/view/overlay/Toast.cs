namespace Glimmerix.App;

/// <summary>A line of text that disappears by itself, or when it is touched.</summary>
public sealed partial class Toast : View, IEachFrame, IPointerUp
{
    /// <summary>How much of the ticket lies beyond the edge of the screen.</summary>
    internal const float Hidden = 8;

    const float FadeTime = 0.2f, MostWidth = 840, Margin = 28;

    static Toast? instance;

    bool isActive, isFade, isTouchable;
    float timeStart, timeLength, progress;
    Action? completeCallback;

    public Image? background;
    public Label? label;

    // The usual arguments for Active.
    public static bool Touchable { get; set; } = true;
    public static float ShowTime { get; set; } = 3;

    public static void Active(string text, bool isTouchable, float timeLength, Action? callback = null) =>
        instance?.Begin(text, isTouchable, timeLength, callback);

    /// <summary>The usual toast, by its text's code.</summary>
    public static void Tell(int text) => Active(Say(text), Touchable, ShowTime);

    void Begin(string text, bool touchable, float length, Action? callback)
    {
        Active();
        isActive = true;
        isTouchable = touchable;
        completeCallback = callback;
        if (label.IsAlive())
            label.Text = text;

        FitText();
        SetAlpha(1);
        Run(length, fades: false);
    }

    /// <summary>The ticket is as large as its text.</summary>
    void FitText()
    {
        if (!label.IsAlive())
            return;

        float width = Math.Min(label.WantedWidth, MostWidth), height = label.HeightAt(width);
        label.Object.Rect!.Resize(width, height);
        background.Live()?.Object.Rect!.Resize(width + 2 * Margin, height + Hidden + 2);
    }

    void Run(float length, bool fades)
    {
        timeStart = (float)Clock.Unscaled;
        timeLength = length;
        isFade = fades;
        progress = 0;
    }

    public void Fade() => Run(FadeTime, fades: true);

    public void Complete()
    {
        Inactive();
        (isActive, progress) = (false, 1);
        Action? callback = completeCallback;
        completeCallback = null;
        callback?.Invoke();
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (isTouchable && !isFade)
            Fade();
    }

    protected override void WakeUp() => instance = this;

    protected override void Destroying()
    {
        if (instance == this)
            instance = null;
    }

    public void EachFrame()
    {
        if (!isActive)
            return;

        FitText();
        progress = timeLength > 0 ? Math.Clamp(((float)Clock.Unscaled - timeStart) / timeLength, 0, 1) : 1;
        if (isFade)
            SetAlpha(1 - progress);
        if (progress < 1)
            return;

        if (isFade)
            Complete();
        else
            Fade();
    }

    void SetAlpha(float alpha)
    {
        if (background.IsAlive())
            background.Color = background.Color.WithAlpha(alpha);
        if (label.IsAlive())
            label.Color = label.Color.WithAlpha(alpha);
    }
}
