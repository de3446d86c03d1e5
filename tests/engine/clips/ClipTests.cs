/*
 * Checks how ClipPlayer runs clips: start, end, wrapping, events, finding targets by name, and
 * easing curves. Most tests use a ball under the player's object and a clip from Roll, then
 * advance time with Step and read the ball's x. After Play, the first Step of a player at rest
 * stays on the first frame, so n steps move the clip on by n - 1 frames.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class ClipTests : Stage
{
    const float Frame = 1f / 60;

    readonly ClipPlayer player;
    readonly RectTransform ball;

    public ClipTests()
    {
        var stage = SceneObject.WithRect("stage");
        ball = SceneObject.WithRect("ball", stage.Transform).Rect!;
        player = stage.Add<ClipPlayer>();
    }

    float X => ball.AnchoredPosition.X;

    /// <summary>
    /// The ball goes from x = 10 to 110 in ten frames, so x is 10 plus 10 for each frame played.
    /// </summary>
    ClipState Roll(string name = "roll", ClipWrap wrap = ClipWrap.Once)
    {
        player.Add(new Clip(name, 10 * Frame, wrap).Move("ball", (0, new Vector2(10, 0)), (10 * Frame, new Vector2(110, 0))));
        return player[name]!;
    }

    [Fact]
    public void AOnceClipAppliesItsLastFrameAndHasEnded()
    {
        Roll();
        Assert.True(player.Play());
        // Play poses the first frame at once, before any step.
        Assert.Equal(10, X, 3);
        Step();
        Assert.Equal(10, X, 3);
        Step(5);
        Assert.Equal(60, X, 2);

        // It plays already, so this changes nothing.
        player.Play();
        Step();
        Assert.Equal(70, X, 2);
        Step(4);
        // Eleven steps since the first Play are ten frames of movement: the last pose is applied
        // and the clip ends in that same step.
        Assert.Equal(110, X, 2);
        Assert.False(player.IsPlaying);
        player.Play();
        Step();
        Assert.Equal(10, X, 2);
    }

    [Fact]
    public void RewindingPosesNothingAndStoppingKeepsThePose()
    {
        ClipState roll = Roll();
        player.Play();
        Step(6);
        player.Rewind();
        Assert.Equal(0, roll.Time);
        // Rewind only sets the time; the ball stays where it was until Sample or a step poses it.
        Assert.Equal(60, X, 2);
        player.Sample();
        Assert.Equal(10, X, 2);

        // The player was still running, so here all three steps count: 10 + 3 * 10 = 40.
        Step(3);
        player.Stop();
        Step();
        Assert.Equal(40, X, 2);

        roll.NormalizedTime = 0.5f;
        player.Sample();
        Assert.Equal(60, X, 2);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void HeldAndLoopingClipsPlayOn()
    {
        ClipState hold = Roll("hold", ClipWrap.Hold), loop = Roll("loop", ClipWrap.Loop), swing = Roll("swing", ClipWrap.PingPong);
        player.Play("hold");
        Step(20);
        Assert.Equal(110, X, 2);
        Assert.True(player.IsPlaying);
        Assert.True(hold.NormalizedTime >= 1);

        player.Play("loop");
        Step(15);
        // Fourteen frames into a loop of ten is frame 4, so x is 10 + 40.
        Assert.Equal(50, X, 1);
        Assert.False(hold.IsPlaying);
        Assert.True(loop.NormalizedTime > 1);

        player.Play("swing");
        Step(15);
        // Fourteen frames are four on the way back from the end: 110 - 40 = 70.
        Assert.Equal(70, X, 1);
        Assert.True(swing.IsPlaying);
        Assert.False(player.Play("nothing"));
    }

    [Fact]
    public void EventsCallWhatLiesOnTheWayOnceARound()
    {
        List<string> heard = [];
        player.Add(new Clip("c", 0.1f, ClipWrap.Loop)
            .At(0, _ => heard.Add("start")).At(0.05f, _ => heard.Add("half")).At(0.1f, _ => heard.Add("end")));
        player.Play();
        // The round takes six frames. Eight steps play seven of them, enough to pass the end and
        // the next start.
        Step(8);
        Assert.Equal(["start", "half", "end", "start"], heard);

        // A slow frame skips no event.
        heard.Clear();
        // One step goes from about 0.117 to 0.217 seconds and so crosses 0.15 and 0.2, the latter
        // being both end and start.
        Step(1, length: 0.1);
        Assert.Equal(["half", "end", "start"], heard);
    }

    [Fact]
    public void AClipWritesAnyFieldAndFindsChildrenThatWereBuiltAnew()
    {
        var written = new List<(bool, Rect, Color)>();
        SceneObject target = ball.Object;
        player.Add(new Clip("all", 1, ClipWrap.Hold)
            .Show("ball", (0, true), (0.5f, false))
            .Write<SceneObject, Rect>("", (_, rect) => written.Add((target.Active, rect, default)), (0, default), (1, new Rect(0, 0, 2, 4)))
            .Turn("ball", (0, 0f, Easing.Hold), (1, 90f)));
        player.Play();
        // Thirty frames of movement reach the middle of the clip: the rectangle is half grown,
        // Show has switched to false, and the held angle has not left its first key.
        Step(31, length: 1 / 60.0);
        Assert.Equal(new Rect(0, 0, 1, 2), written[^1].Item2);
        Assert.False(target.Active);
        Assert.Equal(0, ball.LocalAngle);

        ball.Object.DestroyNow();
        // The new child has only its name in common with the old one; that it gets hidden shows
        // that the clip looked it up again.
        var again = SceneObject.WithRect("ball", player.Transform);
        Step();
        Assert.False(again.Active);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void EasingsLeaveAndArriveAsTheyShould()
    {
        foreach (Easing easing in new[] { Easing.Linear, Easing.In, Easing.Out, Easing.InOut, Easing.Overshoot })
            Assert.Equal((0, 1), (easing.At(0), easing.At(1)));

        Assert.Equal(0.3f, Easing.Linear.At(0.3f), 3);
        Assert.True(Easing.Out.At(0.3f) > 0.7f);
        // The curve passes its goal by about 6 percent before it settles at 1.
        Assert.Equal(1.06f, Enumerable.Range(0, 100).Max(i => Easing.Overshoot.At(i / 100f)), 2);
    }
}
