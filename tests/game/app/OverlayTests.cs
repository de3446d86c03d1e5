/*
 * Drives the layers that lie over the whole game (busy indicator, waits, fade and toast) through
 * their static calls and steps frames to see when they show, lock and let go. Where locks matter,
 * Wiretap must come before the first call, because Locks holds only what is published after it.
 * Frame counts are picked to fall clearly before, within or after a transition.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Util;

namespace Glimmerix.Tests.App;

public sealed class OverlayTests : GameStage
{
    [Fact]
    public void TheBusyOverlayStaysWhileEitherSwitchIsOnAndReportsOnce()
    {
        Wiretap(BroadcastKey.LockLoadingIndicator);
        // Completing what was never switched on must leave no trace: neither an unlock in Locks
        // nor a debt that swallows the next Active.
        LoadingIndicator.Complete();
        LoadingIndicator.Active();
        LoadingIndicator.ActiveTwo();
        LoadingIndicator.Complete();
        Step(5);

        // A short wait isn't shown.
        CanvasGroup sight = Game.GetInTree<LoadingIndicator>(includeInactive: true)!.sight;
        Assert.Equal((true, 0f), (LoadingIndicator.IsActive, sight.Alpha));
        Step(40);
        Assert.Equal(1, sight.Alpha);

        // Now both switches are off, but only for one frame. The indicator comes back on before
        // that is reported, so Locks still holds a single entry.
        LoadingIndicator.CompleteTwo();
        Step();
        LoadingIndicator.Active();
        Step(5);
        Assert.True(LoadingIndicator.IsActive);
        Assert.Equal([(BroadcastKey.LockLoadingIndicator, true)], Locks);

        LoadingIndicator.Complete();
        Step(2);
        Assert.False(LoadingIndicator.IsActive);
        Assert.Equal([(BroadcastKey.LockLoadingIndicator, true), (BroadcastKey.LockLoadingIndicator, false)], Locks);
    }

    /// <summary>
    /// Sampled after 29, 45 and 65 frames: still hidden, about half faded in, fully visible.
    /// </summary>
    [Fact]
    public void ASmoothOverlayShowsOnlyAfterAWhile()
    {
        CanvasGroup circle = Game.GetInTree<LoadingIndicator>(includeInactive: true)!.circleCanvasGroup!;
        LoadingIndicator.ActiveTwo();
        LoadingIndicator.Active();
        Step(29);
        Assert.Equal(0, circle.Alpha);
        Step(16);
        Assert.InRange(circle.Alpha, 0.4, 0.6);
        Step(20);
        Assert.Equal(1, circle.Alpha);
    }

    [Fact]
    public void WaitsLockTheScreenTogetherAndLetGoOfItWhateverTheirCallbacksDo()
    {
        // Announces the exception that the first wait throws below.
        LoggedExceptions.Expect("callback");
        Wiretap(BroadcastKey.LockWait);
        float[] progress = new float[2];
        Wait.Data other = null!;
        Wait.ActiveWithProgress(0.1f, isUsingLock: true, wait =>
        {
            progress[0] = wait.Progress;
            if (wait.Progress == 1)
                throw new InvalidOperationException("callback");
        });
        other = Wait.Active(10, isUsingLock: true, wait => progress[1]++)!;
        // A wait of no length ends the ten-second one from inside its own callback, so a wait is
        // removed while others are being handled.
        Wait.Active(0, isUsingLock: false, _ => Assert.True(Wait.Complete(other)));
        Assert.True(Wait.IsActive);

        Step();
        Assert.Equal(1, progress[1]);
        Assert.False(Wait.Stop(other));
        Step(3);
        Assert.InRange(progress[0], 0.1f, 0.9f);
        // One of the two locking waits has ended, but the other still holds the lock, so no unlock
        // may be published yet.
        Assert.Single(Locks);

        Step(6);
        Assert.Equal(1, progress[0]);
        Assert.False(Wait.IsActive);
        // The unlock comes although the last callback threw, and the exception is logged once.
        Assert.Equal([(BroadcastKey.LockWait, true), (BroadcastKey.LockWait, false)], Locks);
        Assert.Contains("callback", Assert.Single(Complaints));
    }

    [Fact]
    public void AFadeCoversTheScreenUntilTheNextOneUncoversIt()
    {
        Wiretap(BroadcastKey.LockFade);
        var fill = (Image)Game.GetInTree<Fade>(includeInactive: true)!.fill!;
        int done = 0;
        Fade.Out(Color.Black, 0.1f, () => done++);
        Step(3);
        Assert.InRange(fill.Color.A, 0.4, 0.6);
        Step(10);
        Assert.Equal((1, 1f, true), (done, fill.Color.A, Fade.IsActive));

        // Closing counts as over at once and lets touches through, while the colour is still
        // fading.
        Fade.Close();
        Step(3);
        Assert.Equal((false, false), (Fade.IsActive, fill.Touchable));
        Assert.InRange(fill.Color.A, 0.5f, 0.99f);
        Fade.Out(Color.Black, 0);

        // With no duration the end is reached within the call, callback included, so this is
        // checked before any step.
        Fade.In(Color.Black, 0, () => done++);
        Assert.Equal((2, 0f, false), (done, fill.Color.A, Fade.IsActive));
        Step(2);
        Assert.False(fill.Object.IsActiveInTree);
        Assert.False(Locks[^1].IsLocked);
    }

    [Fact]
    public void AToastGoesAfterItsTimeOrWhenItIsTouched()
    {
        int done = 0;
        Toast toast = Game.GetInTree<Toast>(includeInactive: true)!;
        // The second toast replaces this one, whose callback must not run: the 100 would show in
        // the count.
        Toast.Active("first", isTouchable: false, 1, () => done += 100);
        Toast.Active("second", isTouchable: false, 0.5f, () => done++);
        toast.OnPointerUp(null!);
        Step(30);
        Assert.Equal((0, true), (done, Toast.IsActive));
        Step(20);
        Assert.Equal((1, false), (done, Toast.IsActive));

        // Lasts 100 seconds, so only the touch can end it within these few frames.
        Toast.Active("third", isTouchable: true, 100, () => done++);
        Step();
        toast.OnPointerUp(null!);
        Step(15);
        Assert.Equal((2, false), (done, toast.Object.Active));
    }
}
