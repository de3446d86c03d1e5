/*
 * Small helpers are checked by plain values: points, timed progress, XML lookup and a sorted
 * multimap. Only the progress test needs the clock that Step moves on.
 */
using System.Xml;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class SmallTypesTests : Stage
{
    [Fact]
    public void PointsAddAndCutOff()
    {
        Assert.Equal("{x:1, y:7}", (new Point2(2, 3) + new Point2(-1, 4)).ToString());
        // The fraction is dropped towards zero, so -1.9 becomes -1 and not -2.
        Assert.Equal(new Point2(1, -1), Point2f.ToPoint2(new Point2f(1.9f, -1.9f)));
        Assert.Equal("{x:0.5, y:-1}", (new Point2f(1.5f, 0) - Point2.One).ToString());
    }

    /// <summary>
    /// Thirty frames are half the way from 0.2 to 0.5, hence 0.35, and past sixty the value stays
    /// at the target. A target of 0, below the starting 0.2, is reached at once.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f, 0.2f)]
    [InlineData(30, 0.5f, 0.35f)]
    [InlineData(60, 0.5f, 0.5f)]
    [InlineData(90, 0.5f, 0.5f)]
    [InlineData(0, 0, 0)]
    public void ProgressMovesEvenlyToItsTarget(int frames, float target, float expected)
    {
        Step();
        float start = (float)Glimmerix.Engine.Clock.Time;
        Step(frames);
        Assert.Equal(expected, MathHelper.CalculateATS(start, 2, target, 0.2f), 0.001f);
    }

    [Fact]
    public void FindsXmlByLocalName()
    {
        var xml = new XmlDocument();
        xml.LoadXml("<r xmlns:n='u' n:id='1'><n:a/><b/><a/></r>");
        // The prefix is ignored but letter case counts, and a search without a match gives null
        // instead of an empty list.
        Assert.Equal("n:a", XmlUtils.GetNode(xml.DocumentElement!.ChildNodes, "a")!.Name);
        Assert.Equal(2, XmlUtils.GetNodes(xml.DocumentElement.ChildNodes, "a")!.Count);
        Assert.Null(XmlUtils.GetNodes(xml.DocumentElement.ChildNodes, "A"));
        Assert.Equal("1", XmlUtils.GetAttribute(xml.DocumentElement.Attributes, "id")!.Value);
    }

    [Fact]
    public void AMultimapKeepsKeysInOrderAndValuesAsAdded()
    {
        var map = new MultiSortedDictionary<int, string> { { 2, "c" }, { 1, "a" }, { 2, "b" } };
        Assert.Equal(["a", "c", "b"], map.Values);
        Assert.Equal([1, 2, 2], map.Select(pair => pair.Key));
        Assert.True(map.ContainsValue("b"));
        Assert.Empty(map[3]);
        // The tuple is evaluated from left to right, so Count sees three values before Remove
        // drops both under key 2.
        Assert.Equal((3, true), (map.Count, map.Remove(2)));
        Assert.Equal(["a"], map.Values);
    }
}
