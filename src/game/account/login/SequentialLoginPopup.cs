/*
 * Runs a countdown as a coroutine, which OnBuild starts for the Params being shown. On each frame
 * it compares endTime with the clock from the Params, then rewrites the label or calls WaitEnd,
 * which tells the listener and closes the popup. The remaining time is measured anew instead of
 * being summed up, so slow frames don't lengthen the wait.
 */
using System.Collections;
using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>Counts down to the player's turn, and closes by itself.</summary>
public sealed class SequentialLoginPopup : Popup<SequentialLoginPopup.Params>
{
    public delegate void OnWaitEndEventListener();

    public new sealed class Params : Popup.Params
    {
        public string? waitTitleText, remainingTimeText;

        /// <summary>Texts with a place for the number.</summary>
        public string minutesSTR = "{0}", secondsSTR = "{0}";
        public required Func<DateTime> getCurrentTimeFunc;
        public DateTime endTime;
        public OnWaitEndEventListener? onWaitEndEventListener;
    }

    public Label waitTitle = null!, remainingTime = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        waitTitle.Text = Shown.waitTitleText ?? "";
        remainingTime.Text = Shown.remainingTimeText ?? "";
        CoroutineTaskManager.AddTask(RemainingTimeTask(Shown));
    }

    IEnumerator RemainingTimeTask(Params p)
    {
        // No remaining time gives -1, so the first frame writes the text even if only 0.4 seconds
        // are left, which count as 0.
        int shown = -1;
        // Stops once the popup is closed or shows other Params, since those get a task of their
        // own.
        while (IsOpened && Shown == p)
        {
            yield return After.FrameEnd;
            TimeSpan remaining = p.endTime - p.getCurrentTimeFunc();
            int seconds = (int)remaining.TotalSeconds;
            if (remaining <= TimeSpan.Zero)
                WaitEnd(p);
            else if (seconds != shown)
                UpdateRemainingTime(remaining, p.minutesSTR, p.secondsSTR);

            shown = seconds;
        }
    }

    /// <summary>
    /// Fractions are dropped: 90 seconds fill minText with 1, and 59.9 seconds fill secText with
    /// 59.
    /// </summary>
    void UpdateRemainingTime(TimeSpan remaining, string minText, string secText) =>
        remainingTime.Text = remaining.TotalMinutes >= 1
            ? LocaleText.Fill(minText, remaining.Minutes)
            : LocaleText.Fill(secText, remaining.Seconds);

    // In the background the wait doesn't end, since the game has given up its place in the queue.
    void WaitEnd(Params p)
    {
        // The loop calls this again on the next frame, so the popup closes once the pause is over.
        if (SystemControl.IsPaused)
            return;

        p.onWaitEndEventListener?.Invoke();
        Close();
    }
}
