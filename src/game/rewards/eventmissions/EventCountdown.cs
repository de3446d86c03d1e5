using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>Shows how long an event still runs and on which day it ends, or that it has no end.</summary>
public sealed class EventCountdown : Component, IEachFrame
{
    public required Label remainedText, endText;

    DateTime? endTime;
    ShownSecond shownSecond;

    public bool IsOver => TimeControl.CurrentTime > endTime;

    public void Show(DateTime? end)
    {
        (endTime, shownSecond) = (end, default);
        endText.Text = end == null ? "" : TimeControl.EndTimeFormat(end.Value, notUseTextFormat: false, engTurmEnd: false);
        remainedText.Text = Say(LocaleCodes.MISSION_EVENT_UNLIMITED_TIME);
        EachFrame();
    }

    public void EachFrame()
    {
        if (endTime is { } end && TimeControl.LeftUntil(end) is var left && shownSecond.MovesTo(left))
            remainedText.Text = TimeControl.GetDaysString(LocaleCodes.MISSION_EVENT_REMAINED_TIME, left);
    }
}
