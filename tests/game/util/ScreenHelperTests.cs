/*
 * The screen's size decides its named ratio, which side has room beyond 16:9, and how many units
 * are visible; the tests set Screen and compare the results. The second test follows the static
 * state of _2DSystem as systems come and go. Both rely on Dispose to put the shared screen size
 * back.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Util;
using static Glimmerix.Util.ScreenHelper;

namespace Glimmerix.Tests;

public sealed class ScreenHelperTests : Stage
{
    public override void Dispose()
    {
        Screen.Set(BaseSize);
        base.Dispose();
    }

    /// <summary>
    /// The short side keeps its 1136 or 640 units and the other grows: 2340 / 1080 * 640 gives
    /// 1387. Extending scales the grown side by the same factor, 1387 / 1136 * 100 = 122.095, and
    /// derives the other at 16:9, 68.679.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, ScreenType.ratio_16v9, SizeType.Invalid, 1136, 640, 100, 50)]
    [InlineData(2340, 1080, ScreenType.ratio_19_5v9, SizeType.Horizontal, 1387, 640, 122.095f, 68.679f)]
    [InlineData(2048, 1536, ScreenType.ratio_4v3, SizeType.Vertical, 1136, 852, 118.333f, 66.563f)]
    [InlineData(2400, 1000, ScreenType.Unkwoun, SizeType.Horizontal, 1536, 640, 135.211f, 76.056f)]
    public void TellsTheScreensShape(
        int width, int height, ScreenType type, SizeType free, float unitsX, float unitsY, float extendedX, float extendedY)
    {
        Screen.Set(new Vector2(width, height));
        Assert.Equal((type, free), (GetScreenRatio(), GetSizeType()));
        Assert.Equal(type is not (ScreenType.ratio_16v9 or ScreenType.Unkwoun), IsEnableResolution());
        Assert.Equal(new Vector2(unitsX, unitsY), GetCurrentScreenSize());

        ConvertExtendSize(new Vector2(100, 50), out Vector2 extended, SizeType.Invalid);
        Assert.Equal(0, Vector2.Distance(new Vector2(extendedX, extendedY), extended), 0.01f);
        // Naming the side that is free on this screen leaves the size as it was.
        ConvertExtendSize(new Vector2(100, 50), out extended, free);
        Assert.Equal(new Vector2(100, 50), extended);
    }

    [Fact]
    public void TheCameraShowsTheManualWidth()
    {
        Assert.Null(_2DSystem.Camera);
        _2DSystem Make()
        {
            // The object stays inactive until its camera is set, so that activation finds the
            // system complete.
            var made = new SceneObject("2D") { Active = false };
            _2DSystem system = made.Add<_2DSystem>();
            system.camera = made.Add<Camera>();
            made.Active = true;
            return system;
        }

        Screen.Set(new Vector2(2000, 1000));
        _2DSystem first = Make();
        // Half the visible height: 1136 units across 2000 pixels make 568 units for 1000 pixels,
        // and half of that is 284.
        Assert.Equal(284, _2DSystem.Camera!.OrthographicSize);
        _2DSystem.AutoResize = true;
        Screen.Set(new Vector2(1000, 1000));
        Step();
        Assert.Equal(568, _2DSystem.Camera!.OrthographicSize);

        _2DSystem second = Make();
        // A height of 0 keeps the 640 units, while the width of 1000 on a square screen gives 1000
        // / 2 = 500.
        _2DSystem.Resize(1000, 0);
        Assert.Equal(
            (second.camera, 1000, 640, 500f),
            (_2DSystem.Camera, _2DSystem.ManialWidth, _2DSystem.ManialHeight, second.camera!.OrthographicSize));
        // Destroying the older system must not take the camera from the newer one.
        first.Object.DestroyNow();
        Assert.Same(second.camera, _2DSystem.Camera);
        second.Object.DestroyNow();
        Assert.Equal((null, false), (_2DSystem.Camera, _2DSystem.Active));
    }
}
