/*
 * Checks how reported touch events become the touches of a frame. Report queues an event, Step
 * starts the next frame and takes events in, and Seen writes the touches in their order as id,
 * phase and x. Reports made between two steps thus belong to the same frame.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class InputTests : Stage
{
    static void Report(InputKind kind, int id, float x) =>
        Input.Report(new InputEvent(kind) { Touch = id, Position = new Vector2(x, 0) });

    static string Seen()
    {
        string seen = "";
        foreach (Touch touch in Input.Touches)
            seen += $"{touch.Id}:{touch.Phase}@{touch.Position.X} ";
        return seen.TrimEnd();
    }

    [Fact]
    public void ATapWithinOneFrameIsStillSeenAndDelaysNoOtherFinger()
    {
        Report(InputKind.TouchDown, 1, 5);
        Report(InputKind.TouchUp, 1, 5);
        // Finger 1 shows one phase per frame, so its three events take three frames, while finger
        // 2 begins at once. Its second touch is a new one and therefore comes after finger 2.
        Report(InputKind.TouchDown, 1, 6);
        Report(InputKind.TouchDown, 2, 7);
        Step();
        Assert.Equal("1:Began@5 2:Began@7", Seen());
        Step();
        Assert.Equal("1:Ended@5 2:Stationary@7", Seen());
        Report(InputKind.TouchMove, 2, 8);
        Step();
        Assert.Equal("2:Moved@8 1:Began@6", Seen());
    }

    [Fact]
    public void WithoutMultitouchOnlyTheFirstFingerCounts()
    {
        Input.Multitouch = false;
        Report(InputKind.TouchDown, 1, 0);
        Report(InputKind.TouchDown, 2, 0);
        Step();
        Assert.Equal("1:Began@0", Seen());
    }
}
