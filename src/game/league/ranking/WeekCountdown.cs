using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The days, hours, minutes and seconds until a league week ends.</summary>
public sealed class WeekCountdown : Component, IEachFrame
{
    public required Label remainingTime;

    Func<DateTime>? timeFunc;
    DateTime end;
    long shown;

    public static WeekCountdown Make()
    {
        Label time = Text.Number(size: 14, align: TextAlign.Left).Named("Time").Filling(34, 0, 6);
        return Pieces.Shape("Countdown", Shapes.Pill, Palette.PaperInset).Sized(140, 32).Object
            .With(Pieces.Icon("i-clock", size: 18).MiddleAt(0, 0.5f, 18), time).Add(new WeekCountdown { remainingTime = time });
    }

    public void Start(Func<DateTime> clock, DateTime leagueEndTime)
    {
        (timeFunc, end, shown) = (clock, leagueEndTime, -1);
        EachFrame();
    }

    public void EachFrame()
    {
        long seconds = timeFunc == null ? shown : Math.Max(0, (long)(end - timeFunc()).TotalSeconds);
        if (seconds == shown)
            return;

        shown = seconds;
        TimeSpan left = TimeSpan.FromSeconds(shown);
        remainingTime.Text = $"{left.Days:D2}:{left.Hours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";
    }
}
