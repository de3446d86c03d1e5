/*
 * Checks that routines are run by the manager on an active host object, and refused without one.
 * The world is shared and static, so it is reset before and after.
 */
using System.Collections;
using Glimmerix.Engine;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class CoroutineTaskManagerTests : IDisposable
{
    int steps;

    public CoroutineTaskManagerTests() => World.Reset();
    public void Dispose() => World.Reset();

    IEnumerator Count()
    {
        // Counts on being resumed, not on the first run.
        for (; ; steps++)
            yield return null;
    }

    IEnumerator Fail()
    {
        // Being an iterator, it throws when first advanced, not when called.
        if (steps++ > 0)
            throw new InvalidOperationException("first step");
        yield break;
    }

    [Fact]
    public void RoutinesRunWhileTheHostIsActiveAndUntilTheyAreRemoved()
    {
        LoggedExceptions.Expect("first step");
        Assert.Null(CoroutineTaskManager.AddTask(Count()));

        var host = new SceneObject("Tasks");
        host.Add<CoroutineTaskManager>();
        Routine routine = CoroutineTaskManager.AddTask(Count())!;
        Frame.Step(1);
        Frame.Step(2);
        // Two frames give two counts because AddTask has already run the routine up to its first
        // yield.
        Assert.Equal(2, steps);

        CoroutineTaskManager.RemoveTask(routine);
        CoroutineTaskManager.RemoveTask(routine);
        Frame.Step(3);
        Assert.Equal(2, steps);

        Assert.Null(CoroutineTaskManager.AddTask(Fail()));
        host.Active = false;
        Assert.Null(CoroutineTaskManager.AddTask(Count()));
        // The one step more comes from Fail, which AddTask ran at once.
        Assert.Equal(3, steps);
    }
}
