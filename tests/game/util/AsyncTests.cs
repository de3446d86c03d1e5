/*
 * Checks the helpers for work that takes time: a signal that can be cancelled, a callback that can
 * be awaited and the handler base class, tried through Job. What a job reports goes into one list,
 * progress and result alike, so their order is tested too.
 */
using Glimmerix.Util;

namespace Glimmerix.Tests;

public class AsyncTests
{
    [Fact]
    public void ASignalStaysCancelledForItsOwnReason()
    {
        bool isPointless = false;
        var signal = new CancellableSignal(() => isPointless);
        Assert.False(CancellableSignal.IsCanceled(signal));
        CancellableSignal.Cancel(signal);
        Assert.True(CancellableSignal.IsCanceled(signal));
        CancellableSignal.Reset(signal);
        Assert.False(CancellableSignal.IsCanceled(signal));
        isPointless = true;
        // Reset clears just the flag set by Cancel; the condition given at construction is asked
        // anew and still holds.
        CancellableSignal.Reset(signal);
        Assert.True(CancellableSignal.IsCanceled(signal));

        CancellableSignal.Cancel(null);
        Assert.False(CancellableSignal.IsCanceled(null));
    }

    [Fact]
    public void AFlowGoesOnWithinTheCallbackThatItWaitsFor()
    {
        Action<int>? answer = null;
        // Runs up to the await before returning, which is what fills in answer. The call after it
        // resumes the flow on the spot, so the report is there without waiting.
        Flow();
        answer!(7);
        Assert.Equal(["7"], reports);

        async void Flow() => reports.Add($"{await Callback.Of<int>(done => answer = done)}");
    }

    sealed class Job : AbstractAsyncHandler
    {
        protected override Output OnCreateOutput() => new();
        protected override void OnStart() => SetProgress(0.5f);

        public void Work()
        {
            // Below the 0.5 from OnStart, so it is ignored, and the first Update reports 0.50.
            SetProgress(0.3f);
            Update();
            // Maps the sub progress onto the stretch from 0.5 to 0.8: half of it is 0.5 + 0.3 *
            // 0.5 = 0.65. The second Update has nothing new and reports nothing.
            SetSubProgressRange(0.8f);
            SetSubProgress(0.5f);
            Update();
            Update();
        }

        public void Finish() => Done();

        public void Stop()
        {
            if (CancellableSignal.IsCanceled(In?.signal))
                OnCancelDone();
        }
    }

    readonly List<string> reports = [];

    Job Started()
    {
        var job = new Job();
        job.Start(
            new AbstractAsyncHandler.Input { signal = new CancellableSignal() },
            isDone => reports.Add(isDone.ToString()),
            progress => reports.Add(progress.ToString("0.00", System.Globalization.CultureInfo.InvariantCulture)));
        return job;
    }

    [Fact]
    public void AJobReportsProgressThenOneResult()
    {
        Job job = Started();
        job.Work();
        Assert.Equal(0.5f, job.GetSubProgress(), 0.001f);
        job.Finish();
        // Comes too late to change anything: the job is done, and a result is given once.
        job.Cancel();
        Assert.Equal(["0.50", "0.65", "1.00", "True"], reports);
        Assert.False(job.IsCanceled);
        FastArrayTests.Raises<InvalidOperationException>("ABS_ASYNC_HANDLER_DUPLICATED_DONE_EXCEPT:Job", job.Finish);
        FastArrayTests.Raises<InvalidOperationException>("ABS_ASYNC_HANDLER_DUPLICATED_START_EXCEPT:Job", () => job.Start(new()));
    }

    [Fact]
    public void ACancelledJobSaysSoWhenItHasStopped()
    {
        Job job = Started();
        job.Stop();
        Assert.False(job.IsDone);
        job.Cancel();
        job.Stop();
        // Cancelling alone does not end the job; it does so when Stop notices the signal. The 0.5
        // from OnStart is missing, as no Update has passed it on.
        Assert.Equal(["False"], reports);
        Assert.True(job.IsDestroyed);
    }
}
