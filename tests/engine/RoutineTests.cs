/*
 * Checks how a component's routines start, wait, fail and clean up. Iterators write a word into
 * story at each point they reach, while the test steps frames by hand and compares the list in
 * between. The test framework makes a new instance for each test, so story and host start afresh.
 */
using System.Collections;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class RoutineTests : Stage
{
    readonly List<string> story = [];
    readonly Host host;

    public RoutineTests() => host = new SceneObject("host").Add<Host>();

    sealed class Host : Component;

    sealed class Flag : IAwaited
    {
        public bool IsDone { get; set; }
    }

    [Fact]
    public void RoutinesWaitForFramesTimesAndEachOther()
    {
        var flag = new Flag();
        IEnumerator Inner()
        {
            story.Add("inner");
            yield return After.Seconds(0.05);
            story.Add("slept");
        }

        IEnumerator Steps()
        {
            try
            {
                story.Add("first");
                yield return null;
                yield return Inner();
                yield return flag;
                story.Add("flagged");
                yield return After.FrameEnd;
                story.Add("frame end");
                yield return null;
            }
            finally
            {
                story.Add("cleaned");
            }
        }

        // A routine runs to its first yield as soon as it is started, so "first" is there before
        // any frame.
        Routine routine = host.StartRoutine(Steps());
        Assert.Equal(["first"], story);
        Step();
        Assert.Equal(["first", "inner"], story);
        // The sleep of 0.05 seconds must outlast two more frames, but not four. After it the
        // routine waits for flag.
        Step(2);
        Assert.DoesNotContain("slept", story);
        Step(2);
        Assert.Contains("slept", story);
        // Once the flag is set, one step writes both words, because the end of a frame comes
        // within that same frame.
        flag.IsDone = true;
        Step();
        Assert.Equal(["flagged", "frame end"], story[^2..]);
        Assert.False(routine.IsDone);
        // The routine is still waiting at its last yield. Destroying its host has to run the
        // finally block and mark it as done.
        host.Object.DestroyNow();
        Assert.Equal("cleaned", story[^1]);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void AFailingStepEndsItsRoutineAlone()
    {
        LoggedExceptions.Expect("InvalidOperationException: no");
        IEnumerator Fails()
        {
            yield return null;
            throw new InvalidOperationException("no");
        }

        IEnumerator Goes()
        {
            while (true)
            {
                story.Add("on");
                yield return null;
            }
        }

        Log.ToConsole = false;
        Routine fails = host.StartRoutine(Fails());
        host.StartRoutine(Goes());
        Step(2);
        Log.ToConsole = true;
        Assert.IsType<InvalidOperationException>(fails.Error);
        // Goes writes once when it starts and once in each of two steps, 1 + 2 = 3, although Fails
        // throws in the first of them.
        Assert.Equal(3, story.Count);
        Assert.Single(Complaints);
    }

    [Fact]
    public void ARoutineThatStopsItselfCleansUpOnceWhenItsStepEnds()
    {
        IEnumerator Steps()
        {
            yield return null;
            try
            {
                // The iterator is in the middle of its own step here, so it goes on to the next
                // yield; only then does its finally block run, once.
                host.StopRoutines();
                story.Add("goes on to its next wait");
                yield return null;
                story.Add("never");
            }
            finally
            {
                story.Add("cleaned");
            }
        }

        Routine routine = host.StartRoutine(Steps());
        Step(3);
        Assert.Equal(["goes on to its next wait", "cleaned"], story);
        Assert.True(routine.IsDone);
    }
}
