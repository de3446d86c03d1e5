/*
 * Checks when components wake, start, run, stop and end, and that neither exceptions nor mass
 * destruction upset this. Witness writes a line for each callback into a static story, which Told
 * returns and empties, so each check sees only what is new. Pair builds a parent and a child with
 * a Witness each and serves as the template for the tests of making, copying and loading. Step
 * runs frames; what is told before it happened within the call itself.
 */
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class LifeTests : Stage
{
    static readonly List<string> story = [];

    public LifeTests() => story.Clear();

    sealed class Witness : Component, IEachFrame, ILateFrame
    {
        /// <summary>
        /// Told on waking, so the story shows whether the field was set before WakeUp ran.
        /// </summary>
        public string? Field;

        protected internal override void WakeUp() => Tell("wakes with " + (Field ?? "nothing"));
        protected internal override void Enabling() => Tell("on");
        protected internal override void FirstFrame() => Tell("starts");
        protected internal override void Disabling() => Tell("off");
        protected internal override void Destroying() => Tell("ends");
        public void EachFrame() => Tell("runs");
        public void LateFrame() => Tell("late");

        void Tell(string what) => story.Add($"{Object.Name} {what}");
    }

    static string Told()
    {
        string told = string.Join(", ", story);
        story.Clear();
        return told;
    }

    static SceneObject Pair()
    {
        var parent = new SceneObject("a");
        parent.Add<Witness>();
        var child = new SceneObject("b", parent.Transform);
        child.Add<Witness>().Field = "b's field";
        // Set last, after the child is complete. Had the parent woken while the template was still
        // being built, it would tell of nothing here.
        parent.Get<Witness>()!.Field = "a's field";
        return parent;
    }

    [Fact]
    public void ATemplateWakesWholeAndParentsFirst()
    {
        SceneObject made = Templates.Make(Pair);
        Assert.Equal("a wakes with a's field, a on, b wakes with b's field, b on", Told());

        Step();
        // Each phase goes through all objects before the next one begins.
        Assert.Equal("a starts, b starts, a runs, b runs, a late, b late", Told());

        made.Active = false;
        Step();
        Assert.Equal("a off, b off", Told());

        made.Active = true;
        made.Destroy();
        Assert.Equal("a on, b on", Told());
        Step();
        // Destroy only marks the object: both still run a whole frame, then all are switched off,
        // and the child ends before its parent. They do not start a second time.
        Assert.Equal("a runs, b runs, a late, b late, a off, b off, b ends, a ends", Told());
        Assert.False(made.IsAlive());
        Assert.Equal(0, World.Count);
    }

    [Fact]
    public void WhatIsInactiveSleepsUntilItIsFirstActiveInTheTree()
    {
        var parent = new SceneObject("p") { Active = false };
        var child = new SceneObject("c", parent.Transform);
        child.Add<Witness>();
        Step();
        Assert.Equal("", Told());
        // Active is the object's own switch; IsActiveInTree also asks its parents.
        Assert.True(child.Active);
        Assert.False(child.IsActiveInTree);

        parent.Active = true;
        Assert.Equal("c wakes with nothing, c on", Told());
    }

    [Fact]
    public void AComponentStopsWhenItAloneIsSwitchedOff()
    {
        Witness witness = new SceneObject("x").Add<Witness>();
        Step();
        Told();
        witness.Enabled = false;
        Step();
        witness.Enabled = true;
        Step();
        Assert.Equal("x off, x on, x runs, x late", Told());
    }

    [Fact]
    public void CopiesRunTheTemplateAgain()
    {
        SceneObject first = Templates.Make(Pair);
        SceneObject copy = first.Copy(first.Transform);
        Assert.NotSame(first.Get<Witness>(), copy.Get<Witness>());
        Assert.Equal("a's field", copy.Get<Witness>()!.Field);
        Assert.Same(first.Transform, copy.Transform.Parent);
        // A copy is made by running the template once more, so an object that came from none
        // cannot be copied.
        Assert.Throws<InvalidOperationException>(() => new SceneObject("by hand").Copy());
    }

    /// <summary>
    /// Destroys things from within its own callbacks, to test that destruction can be entered again
    /// while it is under way.
    /// </summary>
    sealed class Hasty : Component
    {
        public bool EndsWhenHidden;

        protected internal override void Disabling()
        {
            story.Add(Object.Name + " off");
            if (EndsWhenHidden)
                Object.DestroyNow();
        }

        protected internal override void Destroying()
        {
            story.Add(Object.Name);
            // The children of the parent include this object itself, which is already being
            // destroyed.
            foreach (Transform sibling in Transform.Parent!)
                sibling.Object.DestroyNow();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThingsThatDestroyEachOtherEndOnce(bool whenHidden)
    {
        var parent = new SceneObject("parent");
        foreach (string name in new[] { "a", "b", "c" })
            new SceneObject(name, parent.Transform).Add<Hasty>().EndsWhenHidden = whenHidden;

        parent.DestroyNow();
        // Sorted, because the order may differ between the two cases. What matters is that each
        // object is switched off once and ends once.
        Assert.Equal(["a", "a off", "b", "b off", "c", "c off"], story.Order());
        Assert.Equal(0, World.Count);
        Assert.Empty(Complaints);
    }

    sealed class Fails : Component, IEachFrame
    {
        public int Runs;
        protected internal override void WakeUp() => throw new InvalidOperationException("wake");
        public void EachFrame()
        {
            // Counted before the throw, so that the failed runs count too.
            Runs++;
            throw new InvalidOperationException("frame");
        }
    }

    [Fact]
    public void AnExceptionEndsOnlyItsCallback()
    {
        LoggedExceptions.Expect("wake", "frame");
        Log.ToConsole = false;
        Fails fails = new SceneObject("x").Add<Fails>();
        Witness beside = fails.Object.Add<Witness>();
        Step(2);
        Log.ToConsole = true;
        Assert.Equal(2, fails.Runs);
        Assert.True(beside.IsLive);
        // One from waking and one from each of the two frames: a component whose WakeUp failed
        // still gets its frames, and its neighbour lives on.
        Assert.Equal(3, Complaints.Count);
    }

    sealed class Spawner : Component, IEachFrame
    {
        public void EachFrame()
        {
            new SceneObject("late comer").Add<Witness>();
            // Ends the spawner with this frame, so that only one late comer is made.
            Object.Destroy();
        }
    }

    [Fact]
    public void WhatIsMadeDuringUpdatesStartsWithTheNextFrame()
    {
        new SceneObject("s").Add<Spawner>();
        Step();
        // The late comer wakes at once, but even LateFrame of the same frame passes it by.
        Assert.Equal("late comer wakes with nothing, late comer on", Told());
        Step();
        Assert.Equal("late comer starts, late comer runs, late comer late", Told());
    }

    [Fact]
    public void ASceneReplacesAllButWhatPersists()
    {
        Templates.Add("Scenes/Test", Pair);
        var kept = new SceneObject("Game");
        kept.Persist();
        var old = new SceneObject("old");
        SceneLoad load = Scenes.LoadAsync("Test");
        // The load waits for the next frame, which then removes the old objects and also starts
        // the new ones.
        Assert.True(old.IsAlive());
        Step();
        Assert.True(load.IsDone);
        Assert.False(old.IsAlive());
        Assert.True(kept.IsAlive());
        Assert.Contains("b starts", Told());
        Assert.NotNull(World.FindRoot("a"));
    }

    [Fact]
    public void AHundredThousandObjectsLeaveNothingBehind()
    {
        // A function of its own, so that no local of the test holds on to the root when memory is
        // measured.
        void Fill()
        {
            var root = new SceneObject("root");
            for (int i = 0; i < 100_000; i++)
                new SceneObject("leaf", root.Transform).Add<Witness>();

            story.Clear();
            root.DestroyNow();
            story.Clear();
            // Clearing keeps the list's large array, which would otherwise be counted as left
            // behind.
            story.TrimExcess();
            Step();
        }

        // The first round lets lasting buffers grow, so only what the second adds is measured. The
        // limit comes to less than one byte for each object.
        Fill();
        long before = GC.GetTotalMemory(forceFullCollection: true);
        Fill();
        long left = GC.GetTotalMemory(forceFullCollection: true) - before;
        Assert.True(left < 100_000, $"{left} bytes are left");
    }
}
