/*
 * Checks numbers built from digit sprites or textures, and gauges that are cut or animated to a
 * value. The constructor adds digit pictures 20 wide and a comma 10 wide to the atlas of KitStage,
 * which must exist by then. Tests of sprite numbers make one with Add, let it start with Step, set
 * Value and read the digits back through Seen or from NumberSprites, where index 0 is the ones
 * digit. The gauge tests drive time themselves, by steps or by passing the time in.
 */
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;
using static Glimmerix.Ui.Kit.UINumber;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Tests.Kit;

public sealed class NumberTests : KitStage
{
    public NumberTests()
    {
        for (int digit = 0; digit < 10; digit++)
            Atlas.sprites.Add(Picture($"n{digit}", new Rect(0, 0, 20, 30)));

        Atlas.sprites.Add(Picture("comma", new Rect(0, 0, 10, 30)));
    }

    /// <summary>
    /// The digits are found by the prefix "n", so the names in the atlas must be n0 to n9.
    /// </summary>
    UINumber Add(int digits, PivotType pivot, string? comma = null)
    {
        UINumber number = KitPieces.Number(Atlas, "n", digits, pivot, comma);
        number.Transform.SetParent(Panel.Transform, keepWorld: false);
        return number;
    }

    /// <summary>What is seen from left to right.</summary>
    static string Seen(UINumber number) => string.Concat(number.Object.GetAllInTree<UISprite>()
        .OrderBy(sprite => sprite.Transform.LocalPosition.X).Select(sprite => sprite.spriteName == "comma" ? "," : sprite.spriteName[1..]));

    /// <summary>
    /// A value too large for its digits is stored as the largest that fits: 12345 in three digits
    /// becomes 999. FillZero pads with zeros, but not beyond the digits there are: 9 on four digits
    /// gives 0007.
    /// </summary>
    [Theory]
    [InlineData(6, 0, 0u, "0", 0u)]
    [InlineData(6, 6, 1234u, "001234", 1234u)]
    [InlineData(3, 0, 12345u, "999", 999u)]
    [InlineData(4, 9, 7u, "0007", 7u)]
    [InlineData(10, 0, uint.MaxValue, "4294967295", uint.MaxValue)]
    public void ANumberShowsItsDigits(int digits, int fillZero, uint value, string expected, uint stored)
    {
        UINumber number = Add(digits, PivotType.Left);
        number.FillZero = fillZero;
        Step();
        number.Value = value;
        Assert.Equal((expected, stored), (Seen(number), number.Value));
        // Switching the object off and on must not bring back digits that the value leaves unused.
        number.Object.Active = false;
        number.Object.Active = true;
        Assert.Equal(expected, Seen(number));
    }

    /// <summary>
    /// The value 123 uses three digits of 20. Left starts at 0, so the ones digit is at 2 * 20 =
    /// 40; Center puts the middle digit at 0 and the ones at 20; Right puts the ones at 0.
    /// </summary>
    [Theory]
    [InlineData(PivotType.Left, 40)]
    [InlineData(PivotType.Center, 20)]
    [InlineData(PivotType.Right, 0)]
    [InlineData(PivotType.Fixed, 40)]
    [InlineData(PivotType.Fixed_LeftAlign, 60)]
    public void DigitsKeepToOneSide(PivotType pivot, double ones)
    {
        UINumber number = Add(5, pivot);
        Step();
        number.Value = 123;
        Assert.Equal(ones, number.NumberSprites[0].transform!.LocalPosition.X);
    }

    /// <summary>
    /// A comma shows when a digit stands before its group, so 123456 has one comma though eight
    /// digits have room for two.
    /// </summary>
    [Theory]
    [InlineData(1234567u, "1,234,567")]
    [InlineData(123456u, "123,456")]
    [InlineData(123u, "123")]
    public void FixedNumbersHaveCommas(uint value, string expected)
    {
        UINumber number = Add(8, PivotType.Fixed, "comma");
        Step();
        number.Value = value;
        Assert.Equal(expected, Seen(number));
    }

    [Fact]
    public void CommasMayComeAfterTheFirstStart()
    {
        UINumber number = Add(8, PivotType.Fixed_LeftAlign);
        Step();
        var comma = new SceneObject("comma");
        number.Commas = [new(comma)];
        // The number has started without commas, so Init must run again to take them in before the
        // value is set.
        number.Init();
        number.Value = 1234;
        Assert.True(comma.Active);
    }

    [Fact]
    public void TheSignStandsBeforeTheFirstDigit()
    {
        UINumber number = Add(4, PivotType.Left);
        var signs = new SceneObject("Signs", number.Transform);
        number.Signs = [.. Enumerable.Range(0, 2).Select(_ => new UICache(AddSprite("comma", parent: signs.Transform).Object))];
        (number.SelectedSign, number.SignPadding) = (1, 3);
        Step();
        number.Value = 25;
        // 25 has two digits, so index 1, the tens, is the first digit seen.
        double first = number.NumberSprites[1].transform!.LocalPosition.X;
        Assert.Equal((false, true), (number.Signs[0].IsActive, number.Signs[1].IsActive));
        // The chosen sign stands 10 units and the padding of 3 to the left of that digit; the
        // other sign stays off.
        Assert.Equal(first - 10 - 3, number.Signs[1].transform!.LocalPosition.X, 0.01);
    }

    [Fact]
    public void DigitsMayBeTextures()
    {
        Texture[] pictures = [.. Enumerable.Range(0, 10).Select(_ => new Texture(2, 2))];
        UINumberTexture number = new SceneObject("Number", Panel.Transform).Add<UINumberTexture>();
        UITexture[] digits = [.. Enumerable.Range(0, 2).Select(i => new SceneObject(i.ToString(), number.Transform).Add<UITexture>())];
        number.SetCache(Util.FastArray<Texture>.Cast(pictures));
        number.Value = 42;
        // The first child shows the ones digit, so 42 gives picture 2 and then picture 4.
        Assert.Equal([pictures[2], pictures[4]], digits.Select(digit => digit.mainTexture));
    }

    [Fact]
    public void AGaugeIsCutAtItsValue()
    {
        // The two frames differ in Y, 100 and 120, so the rectangle tells which one is shown.
        Atlas.sprites.AddRange([Picture("bar-0", new Rect(0, 100, 200, 10)), Picture("bar-1", new Rect(0, 120, 200, 10))]);
        UIDynamicSprite bar = new SceneObject("Bar", Panel.Transform).Add<UIDynamicSprite>(),
            edge = new SceneObject("Edge", Panel.Transform).Add<UIDynamicSprite>();
        bar.atlas = Atlas;
        edge.atlas = Atlas;
        bar.spriteName = "bar-0";
        SceneObject tail = new("Tail", Panel.Transform);
        UIFrameAnimationGauge gauge = Panel.Object.Add(new UIFrameAnimationGauge
        {
            Sprite = bar, Decoration = edge, Tail = new UICache(tail), FramePrefex = "bar-", FrameNames = ["0", "1"], FrameSec = 0.05f,
            DecorationPaddingStart = 4, DecorationPaddingLast = 3,
        });
        Step(2);
        // At full width the decoration is 200 + 4 + 3 = 207 wide, and the tail is hidden.
        Assert.Equal((new Rect(0, 100, 200, 10), 207f, false), (bar.OffsetRect, edge.OffsetRect.Width, tail.Active));
        gauge.Width = 50;
        gauge.Play(0);
        for (int i = 0; i < 4; i++)
        {
            Step();
            // Animate is called after each step so that the gauge gets past its frame time of 0.05
            // to the second frame.
            gauge.Animate();
        }

        // Cut at 50, the decoration takes the start padding but not the last one, 50 + 4 = 54, and
        // the tail appears at the cut.
        Assert.Equal(
            (new Rect(0, 120, 50, 10), 50f, 54f, true, 50d),
            (bar.OffsetRect, bar.Transform.LocalScale.X, edge.OffsetRect.Width, tail.Active, tail.Transform.LocalPosition.X));
        (gauge.Value, gauge.Value) = (1.5f, float.NaN);
        // NaN is stored as 0, and an empty gauge hides its decoration.
        Assert.Equal((0f, false), (gauge.Value, edge.Object.Active));
    }

    [Fact]
    public void AValueRisesAndFallsInItsOwnTime()
    {
        UIGaugeNormalizedAction action = new SceneObject("Action").Add<UIGaugeNormalizedAction>();
        action.Set(0.2f);
        // The second argument is the time at which the action begins; Update_ takes times on the
        // same clock.
        Assert.True(action.Play(0.7f, 10));
        action.Update_(10.5f);
        Assert.Equal(0.3768f, action.Value, 0.0001f);

        // Turning round takes the time of the other direction, from where it is.
        Assert.True(action.Play(0.1768f, 20));
        // The fall is 0.3768 - 0.1768 = 0.2 and takes 0.8 s, so the whole range would take 4 s.
        Assert.Equal((UIGaugeNormalizedAction.ACTION_STATE.Erase, 0.8f), (action.State, MathF.Round(action.ActionSecTimeLength, 3)));
        // At 0.81 s the time is up, so the value is exactly the target and the action is over.
        action.Update_(20.81f);
        Assert.Equal((0.1768f, false), (action.Value, action.IsAction));
        // Play returns false when there is nothing to animate: the target is already reached, or,
        // as below, the time is 0 and the value jumps there.
        Assert.False(action.Play(0.1768f, 30));
        action.ActionSecTimeFullLengthAdd = 0;
        Assert.False(action.Play(1, 30));
        Assert.Equal(1, action.Value);
    }
}
