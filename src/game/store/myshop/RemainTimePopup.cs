/*
 * Shows a notice whose label counts down to an end time. OnBuild reads the parameters and decides
 * whether there is a countdown at all; StartClock then runs Count as a coroutine, which rewrites
 * the label every half second until the end has passed. Hide and OnClose stop that coroutine, and
 * Show starts it again while timeActive still holds.
 */
using System.Collections;
using Glimmerix.App;

namespace Glimmerix.Stores;

/// <summary>A notice with the time that is left until something ends.</summary>
public sealed class RemainTimePopup : Popup<RemainTimePopup.Param>
{
    const float Period = 0.5f;

    public sealed class Param : Params
    {
        public string remainTimeTitle = "";

        /// <summary>A format for hours, minutes and seconds, in that order.</summary>
        public string timeFormat = "";

        /// <summary>The end. The earliest possible date means that there is none.</summary>
        public DateTime EndTime;
    }

    public SceneObject? timeObj;
    public Label? remainTimeTitle, remainTime;

    DateTime endTime;
    string timeFormat = "";
    bool timeActive;
    Routine? clock, layout;

    protected override void OnBuild()
    {
        base.OnBuild();
        endTime = Shown.EndTime;
        timeActive = endTime != default && TimeControl.CurrentTime < endTime;
        timeObj.Live()?.Active = timeActive;
        timeFormat = Shown.timeFormat.Length > 0 ? Shown.timeFormat : "{0:00}:{1:00}:{2:00}";
        remainTimeTitle.Live()?.Text = Shown.remainTimeTitle;
        StartClock();
        layout = CoroutineTaskManager.AddTask(ContentsResize());
    }

    public override void Show()
    {
        base.Show();
        StartClock();
    }

    public override void Hide()
    {
        StopClock();
        base.Hide();
    }

    protected override void OnClose()
    {
        CoroutineTaskManager.RemoveTask(layout);
        StopClock();
        base.OnClose();
    }

    void StartClock()
    {
        // OnBuild and Show both come here, so a routine that is still running is kept and no
        // second one is added. A clock that is null or done is replaced.
        if (timeActive && clock is not { IsDone: false })
            clock = CoroutineTaskManager.AddTask(Count());
    }

    void StopClock()
    {
        CoroutineTaskManager.RemoveTask(clock);
        clock = null;
    }

    IEnumerator Count()
    {
        while (timeActive)
        {
            TimeSpan left = endTime - TimeControl.CurrentTime;
            timeActive = left >= TimeSpan.Zero;
            // TotalHours keeps the days in the first number: with 1 day, 2 hours and 5 minutes
            // left the default format gives 26:05:00, where Hours would give 2.
            if (timeActive)
                remainTime.Live()?.Text = LocaleText.Fill(timeFormat, (int)left.TotalHours, left.Minutes, left.Seconds);

            yield return After.Seconds(Period);
        }
    }

    IEnumerator ContentsResize()
    {
        yield return After.FrameEnd;
        if (scroller.IsAlive())
            scroller.VerticalPosition = 1;
    }
}
