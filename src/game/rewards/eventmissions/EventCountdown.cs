using System.Globalization;
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>Says how long an event still runs and on which day it ends, or that it has no end.</summary>
public sealed class EventCountdown : Component, IEachFrame
{
    public required Label remainedText, endText;

    DateTime? endTime;
    long shownSeconds;

    public bool IsOver => TimeControl.CurrentTime > endTime;

    public void Show(DateTime? end)
    {
        (endTime, shownSeconds) = (end, -1);
        endText.Text = end == null ? "" : TimeControl.EndTimeFormat(end.Value, false, false);
        remainedText.Text = LocaleControl.GetString(LocaleCodes.MISSION_EVENT_UNLIMITED_TIME);
        EachFrame();
    }

    public void EachFrame()
    {
        if (endTime - TimeControl.CurrentTime is not { } exact || Math.Max(0, (long)exact.TotalSeconds) == shownSeconds)
            return;

        TimeSpan left = TimeSpan.FromSeconds(shownSeconds = Math.Max(0, (long)exact.TotalSeconds));
        remainedText.Text =
            LocaleText.Fill(LocaleCodes.MISSION_EVENT_REMAINED_TIME, left.Days, left.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture));
    }
}
