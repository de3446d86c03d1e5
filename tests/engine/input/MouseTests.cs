/*
 * Feeds a press and release at the origin at time zero to IsEcho, then checks a second press that
 * differs in time or place.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public class MouseTests
{
    [Theory]
    [InlineData(13, 0, true)]
    [InlineData(13, 1, false)]
    [InlineData(70, 0, false)]
    public void OnlyAPressAtOnceAndOnTheSameSpotIsAnEchoOfTheLastClick(ulong milliseconds, float moved, bool isEcho)
    {
        var fingers = new Fingers();
        Assert.False(fingers.IsEcho(isPress: true, Vector2.Zero, 0) || fingers.IsEcho(isPress: false, Vector2.Zero, 0));
        // The factor turns milliseconds into nanoseconds.
        Assert.Equal(isEcho, fingers.IsEcho(isPress: true, new Vector2(moved, 0), milliseconds * 1_000_000));
    }
}
