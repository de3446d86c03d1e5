namespace Glimmerix.Ui;

/// <summary>
/// Keeps something on the screen true: asks about it again and again while its object is active, and shows each new answer. So whoever
/// changes something need not tell the screens. The question itself must change nothing, and allocate nothing.
/// </summary>
public sealed class Question<T>(Func<T> ask, Action<T> show) : Component, IEachFrame where T : struct
{
    /// <summary>Seconds. Nobody sees the delay, and dear questions may stay simple.</summary>
    const double Interval = 0.25;

    T? shown;
    double next;

    /// <summary>What comes into view is right from its first picture on.</summary>
    protected override void Enabling() => next = 0;

    public void EachFrame()
    {
        if (Clock.Unscaled < next)
            return;

        next = Clock.Unscaled + Interval;
        T answer = ask();
        if (shown is { } last && EqualityComparer<T>.Default.Equals(last, answer))
            return;

        shown = answer;
        show(answer);
    }
}

public static class Questions
{
    /// <summary>Shows a part of a place exactly while the answer is yes.</summary>
    public static void ShowsWhile(this SceneObject place, SceneObject part, Func<bool> ask)
    {
        part.Active = false;
        place.Add(new Question<bool>(ask, isShown => part.Active = isShown));
    }
}
