/*
 * Checks parts that views are built on: the tree of tagged views, rotating tips, named tasks of
 * which one lives, and the bars around the design area. Named gives each view its object's name as
 * text, so the order of a walk can be compared as a string.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Util;

namespace Glimmerix.Tests.App;

public sealed class ViewTests : GameStage
{
    sealed class Named : View
    {
        public override string ToString() => Object.Name;
    }

    static Named Make(string name, View? parent = null, string tag = "")
    {
        Named view = new SceneObject(name).Add<Named>();
        parent?.AddView(tag, view);
        return view;
    }

    [Fact]
    public void WalksGoDownTagByTagAndPassOverWhatIsGone()
    {
        Named root = Make("root"), a = Make("a", root, "x"), b = Make("b", root, "y"), gone = Make("gone", root, "x");
        Make("a1", a, "y");
        Make("b1", b, "x");
        // The destroyed view stays in its parent's map, but walks skip it, and UpdateRemovedViews
        // later counts it once and then no more.
        gone.Object.DestroyNow();
        Assert.Equal("a b", string.Join(' ', root.Views(withHierarchy: false)));
        Assert.Equal("a a1 b b1", string.Join(' ', root.Views(withHierarchy: true)));
        // Matches on the root's own level come first, then those further down: b before a1,
        // although a itself was added before b.
        Assert.Equal("b a1", string.Join(' ', root.ViewsByTag("y", withHierarchy: true)));
        Assert.Equal((1, 0), (root.UpdateRemovedViews(withHierarchy: true), root.UpdateRemovedViews(withHierarchy: true)));
        root.RemoveViews("x");
        root.RemoveView("y", b);
        // With its last tag emptied the map itself is gone, not just empty.
        Assert.Null(root.ViewMap);
    }

    [Fact]
    public void TipsComeAfterAWhileAndTakeTurnsUntilStopped()
    {
        TipView tips = new SceneObject("Tips").Add<TipView>();
        tips.message = SceneObject.WithRect("Text").Add<Label>();
        int number = 0;
        // The first text is fetched at once, though the view stays hidden until the delay is over.
        // The counter goes up with each fetch, so the text tells how many there were.
        tips.Setup(1, 2, () => $"tip {++number}");
        Assert.Equal((false, "tip 1"), (tips.IsActivate, tips.message.Text));
        Step(70);
        Assert.True(tips.IsActivate);
        Step(120);
        Assert.Equal("tip 3", tips.message.Text);
        tips.Stop();
        Step(300);
        Assert.Equal((false, "tip 3"), (tips.IsActivate, tips.message.Text));
    }

    [Fact]
    public void OnlyTheNewestTaskOfANameLives()
    {
        // A new signal cancels the earlier one of the same name and leaves other names alone.
        CancellableSignal first = SingleTaskHelper.GenerateSignal("load"),
            second = SingleTaskHelper.GenerateSignal("load"), other = SingleTaskHelper.GenerateSignal("save");
        Assert.Equal((true, false), (CancellableSignal.IsCanceled(first), CancellableSignal.IsCanceled(second)));
        Assert.True(SingleTaskHelper.Cancel("load"));
        Assert.Equal((true, false), (CancellableSignal.IsCanceled(second), CancellableSignal.IsCanceled(other)));
    }

    /// <summary>
    /// At 1280 wide, 144 units are free beside the 1136 of the design, 72 on each side, and the bar
    /// is 76 thick. At 853 high, 106.5 are free above and the bar has 110. With nothing free it
    /// keeps 10.
    /// </summary>
    [Theory]
    [InlineData(1136, 640, false, 10)]
    [InlineData(1280, 640, true, 76)]
    [InlineData(1136, 853, false, 110)]
    public void BarsCoverWhatTheDesignLeavesFree(float width, float height, bool areBeside, int thickness)
    {
        // The screen size is set before the bezel is made, so it can fit its bars from the start.
        Screen.Set(new(width, height));
        Bezel bezel = Templates.Make(static () =>
        {
            var view = SceneObject.WithRect("Bezel");
            return view.Add(new Bezel
            {
                screenSize = new Rect(-568, -320, 1136, 640), useLeft = true, useTop = true,
                left = SceneObject.WithRect("Left", view.Transform).Add<Image>(),
                top = SceneObject.WithRect("Top", view.Transform).Add<Image>(),
            });
        }).Get<Bezel>()!;
        Assert.Equal((areBeside, !areBeside, thickness), (bezel.left!.Object.Active, bezel.top!.Object.Active, bezel.bezelMinSize));
        Rect bar = (areBeside ? bezel.left : bezel.top).Object.Rect!.Bounds;
        Assert.Equal(thickness, areBeside ? bar.Width : bar.Height);
    }
}
