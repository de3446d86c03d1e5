using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The days, hours, minutes and seconds until something ends or opens: a league week, a season.</summary>
public sealed class WeekCountdown : Component, IEachFrame
{
    public required Label remainingTime;

    Func<DateTime>? timeFunc;
    Action? onPassed;
    DateTime end;
    long shown;

    public static WeekCountdown Make()
    {
        Label time = Text.Number(size: 14, align: TextAlign.Left).Named("Time").Filling(34, 0, 6);
        return Pieces.Shape("Countdown", Shapes.Pill, Palette.PaperInset).Sized(140, 32).Object
            .With(Pieces.Icon("i-clock", size: 18).MiddleAt(0, 0.5f, 18), time).Add(new WeekCountdown { remainingTime = time });
    }

    /// <param name="passed">Called once, in the first frame after that time.</param>
    public void Start(Func<DateTime> clock, DateTime until, Action? passed = null)
    {
        timeFunc = clock;
        end = until;
        shown = -1;
        onPassed = passed;
        ShowTimeLeft(clock());
    }

    /// <summary>Stops counting; the label keeps its text.</summary>
    public void Stop() => timeFunc = null;

    public void EachFrame()
    {
        // The clock returns MinValue while it is being set.
        if (timeFunc?.Invoke() is not { } now || now == DateTime.MinValue)
            return;

        ShowTimeLeft(now);
        if (now <= end)
            return;

        Stop();
        onPassed?.Invoke();
    }

    void ShowTimeLeft(DateTime now)
    {
        long seconds = Math.Max(0, (long)(end - now).TotalSeconds);
        if (seconds == shown)
            return;

        shown = seconds;
        remainingTime.Text = TimeControl.GetClockString(TimeSpan.FromSeconds(shown));
    }
}
