/*
 * Checks three static helpers of the engine by what they return: the scale a window gets in a
 * given free area, the names of number pad keys, and the breaking of long messages into lines.
 */
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class WindowTests : Studio
{
    [Theory]
    [InlineData(1.5f, 1400, 728)]
    [InlineData(1.25f, 1366, 708)]
    [InlineData(1, 1024, 728)]
    public void ANewWindowLeavesRoomForItsTitleBarAndGrowsNoMoreThanAsked(float scale, int freeWidth, int freeHeight)
    {
        float fitted = GameWindow.Fit(scale, 1136, 640, freeWidth, freeHeight);

        Assert.InRange(1136 * fitted, freeWidth / 2, freeWidth);
        // Half of the height left over must hold the title bar: at scale 1.5 with 728 free, 640 *
        // fitted may be at most 728 - 2 * 46.5 = 635.
        Assert.InRange((freeHeight - 640 * fitted) / 2, 31 * scale, freeHeight / 2);
        Assert.Equal(scale, GameWindow.Fit(scale, 1136, 640, 3840, 2100));
        Assert.Equal(0.5f, GameWindow.Fit(scale, 1136, 640, 0, 0));
    }

    [Fact]
    public void TheNumberPadMovesWithoutNumLock()
    {
        const int Pad3 = 91, Pad4 = 92, Pad7 = 95, PadPoint = 99;
        string[] names = [.. new[] { Pad3, Pad4, Pad7, PadPoint }.Select(static key => Input.NameOf((KeyPosition)key))];
        Assert.Equal(["PageDown", "Left", "Home", "Delete"], names);
    }

    [Fact]
    public void AMessageHasNoLineThatIsWiderThanAScreen()
    {
        // The words make 279 characters and must wrap; the path's 91 contain no space and must
        // stay whole.
        string words = string.Join(' ', Enumerable.Repeat("remedy", 40)), path = "/" + new string('p', 90);
        string[] lines = GameWindow.Broken($"Short\n\n{words}\n\n{path}").Split('\n');
        Assert.Equal(["Short", "", "", path], [.. lines[..2], .. lines[^2..]]);
        Assert.Equal(words, string.Join(' ', lines[2..^2]));
        Assert.All(lines[2..^2], static line => Assert.InRange(line.Length, 1, 80));
    }
}
