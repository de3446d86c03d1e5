/*
 * Turns the ticket in LoginControl.SequentialLoginData into one call of the callback given to
 * Open. Start picks one of three ways: go on at once, wait behind a loading indicator, or show the
 * SequentialLoginPopup. Each of them ends in Complete with true. Close drops the callback, so a
 * wait that is still running then ends without telling anyone.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>Waits until the login queue lets the player in. If the wait is long, a popup counts it down.</summary>
public sealed class SequentialLoginAssist
{
    Action<bool>? completeCallback;

    public static SequentialLoginAssist? Instance { get; private set; }

    public static void Open(Action<bool> callback) =>
        CoroutineTaskManager.AddTask((Instance ??= new SequentialLoginAssist()).Start(callback));

    public static void Close()
    {
        Instance?.completeCallback = null;
        // With the instance gone, the next Open makes a new one, whose callback a wait left over
        // from the old one can't reach.
        Instance = null;
    }

    IEnumerator Start(Action<bool> callback)
    {
        completeCallback = callback;
        yield return null;
        if (LoginControl.SequentialLoginData is not { } ticket)
            Complete(true);
        else if (ticket.WaitSeconds >= LoginControl.sequentialLoginPopupSkipTime)
            OpenWaitingPopup(ticket);
        else
            OnlyWaitingIndicator(ticket);
    }

    void Complete(bool result)
    {
        Action<bool>? callback = completeCallback;
        // Emptied before the call, so that a second end of the same wait does nothing, and a
        // callback that calls Open again doesn't get its new callback wiped.
        completeCallback = null;
        callback?.Invoke(result);
    }

    void OnlyWaitingIndicator(SequentialLogin ticket)
    {
        Action done = LoadingIndicator.Until(() => Complete(true));
        Wait.Active((float)ticket.WaitSeconds, isUsingLock: true, _ => done());
    }

    // If the player leaves the window meanwhile, the game gives up its place in the queue.
    void OpenWaitingPopup(SequentialLogin ticket)
    {
        LocalePopupControl.Data? texts = LocalePopupControl.Find(PopupCodes.SEQUENTIAL_LOGIN_WAIT_POPUP);
        // The end time and the popup's current time come from the same clock, so the countdown
        // starts at about the ticket's wait. ForcedRestart is set for the countdown, and the
        // listener resets it at the end.
        ViewControl.OpenPopup<SequentialLoginPopup>(
            new SequentialLoginPopup.Params
            {
                title = texts?.Title,
                message = texts?.GetMessage(0),
                useBtnX = false,
                backBtnLock = true,
                waitTitleText = Say(LocaleCodes.SEQUENTIAL_REMAINING_TIME_TITLE),
                minutesSTR = Say(LocaleCodes.SEQUENTIAL_REMAINING_MINUTE_TEXT),
                secondsSTR = Say(LocaleCodes.SEQUENTIAL_REMAINING_SECOND_TEXT),
                getCurrentTimeFunc = static () => TimeControl.CurrentTime,
                endTime = TimeControl.CurrentTime.AddMilliseconds(ticket.WaitMilliseconds),
                onWaitEndEventListener = static () => SystemControl.ForcedRestart = false,
            },
            (_, _) => Complete(true),
            static _ => SystemControl.ForcedRestart = true);
    }
}
