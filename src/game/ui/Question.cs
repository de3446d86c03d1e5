namespace Glimmerix.Ui;

/// <summary>
/// Asks a question regularly while its object is active, and shows each new answer. So code that changes something doesn't have to tell the
/// screens. The question must change nothing and allocate no memory.
/// </summary>
public sealed class Question<T>(Func<T> ask, Action<T> show) : Component, IEachFrame where T : struct
{
    /// <summary>Seconds between two questions. The player doesn't notice the delay, and even slow questions cost little.</summary>
    const double Interval = 0.25;

    T? shown;
    double next;

    /// <summary>Asks again before the object is drawn, so that it never appears with an old answer.</summary>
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
    /// <summary>Shows an object exactly while the answer is yes.</summary>
    public static void ShowsWhile(this SceneObject place, SceneObject part, Func<bool> ask)
    {
        part.Active = false;
        place.Add(new Question<bool>(ask, isShown => part.Active = isShown));
    }
}
