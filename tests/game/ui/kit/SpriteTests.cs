/*
 * Checks how the kit's widgets turn atlas pictures, textures and colours into texture parts,
 * sizes, corners, materials and draw calls. The tests set properties on widgets standing on the
 * stage inherited from KitStage, then either read a result at once or let frames pass with Step
 * where a name, a colour or a draw call has to settle. Atlas and Panel are shared within a test,
 * so a change to a picture or to the atlas also reaches sprites that were added earlier.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;
using static Glimmerix.Ui.Kit.UIWidget;

namespace Glimmerix.Tests.Kit;

public sealed class SpriteTests : KitStage
{
    /// <summary>
    /// Takes four edges, whereas the Rect constructor used elsewhere takes a corner and a size;
    /// mixing the two up gives a wrong rectangle without any error.
    /// </summary>
    static Rect Edges(float left, float bottom, float right, float top) => Rect.FromEdges(left, bottom, right, top);

    /// <summary>
    /// Compares the two corners by distance, because UVs come from float arithmetic and may miss
    /// the expected fraction by a rounding error. Position and size are both covered, since both
    /// corners must lie within 0.00001.
    /// </summary>
    static void Near(Rect expected, Rect actual)
    {
        Assert.True(
            Vector2.Distance(expected.Min, actual.Min) < 1e-5f && Vector2.Distance(expected.Max, actual.Max) < 1e-5f,
            $"{expected} is not {actual}");
    }

    [Fact]
    public void ASpriteShowsItsPartOfTheTexture()
    {
        UISprite sprite = AddSprite();
        // Pictures are measured in pixels from the top, UVs from the bottom. A picture of 64 by 32
        // pixels in the upper left of a 256 pixel texture thus spans x from 0 to 64/256 = 0.25 and
        // y from 1 - 32/256 = 0.875 to 1.
        Near(Edges(0, 0.875f, 0.25f, 1), sprite.outerUV);
        // The offset is added to x, y, width and height, so 0, 0, 64, 32 becomes 1, 1, 62, 30: one
        // pixel less on every side, with edges at 1 and 63 across, 1 and 31 down.
        sprite.OuterOffset = new Rect(1, 1, -2, -2);
        sprite.UpdateUVs(force: true);
        Near(Edges(1 / 256f, 1 - 31 / 256f, 63 / 256f, 1 - 1 / 256f), sprite.outerUV);

        UIAtlas other = new SceneObject("Other").Add<UIAtlas>();
        other.mReplacement = Atlas;
        // With TexCoords the outer rectangle already holds fractions and is no longer divided by
        // the texture size. The sprite below gets both picture and material through the
        // replacement, as its own atlas has neither set here.
        Atlas.mCoordinates = UIAtlas.Coordinates.TexCoords;
        Atlas.sprites[0].outer = new Rect(0.5f, 0, 0.5f, 1);
        UISprite replaced = AddSprite();
        replaced.atlas = other;
        Near(new Rect(0.5f, 0, 0.5f, 1), replaced.outerUV);
        Assert.Same(Atlas.material, replaced.material);
    }

    [Fact]
    public void AnUnknownNameBecomesThatOfTheFirstPicture()
    {
        UISprite sprite = AddSprite("second");
        Step(2);
        sprite.spriteName = "nowhere";
        Step();
        Assert.Equal(("first", Atlas.sprites[0]), (sprite.spriteName, sprite.sprite));
        Assert.Null(Atlas.GetSprite(""));
        // The list must match exactly, so the search for "nowhere", which ended in the first
        // picture, has added no complaint besides this one.
        Assert.Equal(["Expected a valid name, found nothing"], Complaints);
        // Without a picture the widget also loses its name and, a frame later, its place in the
        // panel's list.
        sprite.sprite = null;
        Step();
        Assert.Equal(("", 0), (sprite.spriteName, Panel.widgets.size));
    }

    /// <summary>
    /// Margins are fractions of the visible picture, so the whole is 1 + 0.1 + 0.3 = 1.4 wide and 1
    /// + 0.2 + 0.1 = 1.3 high. The centre gives x = 0.1 - 0.7 = -0.6 and y = 0.65 - 0.2 = 0.45; the
    /// lower right gives 0.1 - 1.4 = -1.3 and 1.3 - 0.2 = 1.1.
    /// </summary>
    [Theory]
    [InlineData(Pivot.Center, -0.6f, 0.45f)]
    [InlineData(Pivot.TopLeft, 0.1f, -0.2f)]
    [InlineData(Pivot.BottomRight, -1.3f, 1.1f)]
    public void ThePivotCountsMarginsThatWereCutOff(Pivot pivot, float x, float y)
    {
        UIAtlas.Sprite picture = Atlas.sprites[0];
        picture.paddingLeft = 0.1f;
        picture.paddingRight = 0.3f;
        picture.paddingTop = 0.2f;
        picture.paddingBottom = 0.1f;
        UISprite sprite = AddSprite();
        sprite.pivot = pivot;
        Assert.True(Vector2.Distance(new Vector2(x, y), sprite.pivotOffset) < 1e-5f, sprite.pivotOffset.ToString());
    }

    [Fact]
    public void APixelPerfectWidgetLiesOnWholeUnits()
    {
        UITexture odd = new SceneObject("Odd").Add<UITexture>();
        (odd.mainTexture, odd.uvRect) = (new Texture(14, 4), new Rect(0, 0, 0.5f, 1));
        // Half of a 14 pixel texture is 7 wide. An odd width needs its centre on a half unit for
        // its edges to be whole, hence 10.5; the even height of 4 needs a whole one, hence 20.
        odd.Transform.LocalPosition = new Vec3(10.2, 20.5, 0.4);
        odd.MakePixelPerfect();
        Assert.Equal((new Vec3(10.5, 20), new Vector3(7, 4, 1)), (odd.Transform.LocalPosition, odd.Transform.LocalScale));

        UISprite sprite = AddSprite("second", 0.7f, 0.7f, 5, 5);
        // The size comes from the picture and the atlas, not from the 5 by 5 asked for: 32 pixels
        // times a pixel size of 2 make 64.
        Atlas.mPixelSize = 2;
        sprite.MakePixelPerfect();
        Assert.Equal((new Vec3(1, 1), new Vector3(64, 64, 1)), (sprite.Transform.LocalPosition, sprite.Transform.LocalScale));
    }

    [Fact]
    public void ADynamicSpriteKeepsItsPartOnlyWhenItIsAdvanced()
    {
        UIDynamicSprite sprite = new SceneObject("Part", Panel.Transform).Add<UIDynamicSprite>();
        (sprite.atlas, sprite.spriteName) = (Atlas, "first");
        sprite.OffsetRect = new Rect(64, 32, 128, 64);
        // The height is flipped on the way: y = 1 - (32 + 64) / 256 = 0.625. Setting UV below runs
        // the same sum backwards, y = (1 - 0.625 - 0.25) * 256 = 32.
        Near(new Rect(0.25f, 0.625f, 0.5f, 0.25f), sprite.UV);
        sprite.UV = new Rect(0.125f, 0.625f, 0.25f, 0.25f);
        Assert.Equal(new Rect(32, 32, 64, 64), sprite.OffsetRect);
        // Padding moves edges and leaves OffsetRect alone: left 32 - 2 = 30, right 96 + 2 = 98, so
        // the width is 68.
        sprite.Padding = Edges(-2, 0, 2, 0);
        Assert.Equal(new Rect(30, 32, 68, 64), sprite.RenderingRect);

        Step(2);
        // Unless IsAdvanced is set, the passing frames put the picture's own rectangle back over
        // whatever was assigned. Once it is set, the part survives even a change of name, until
        // ResetUV_All drops it together with the padding.
        Assert.Equal(Atlas.sprites[0].outer, sprite.OffsetRect);
        (sprite.IsAdvanced, sprite.OffsetRect) = (true, new Rect(1, 2, 3, 4));
        sprite.spriteName = "second";
        Step(2);
        Assert.Equal(new Rect(1, 2, 3, 4), sprite.OffsetRect);
        sprite.ResetUV_All();
        Assert.Equal((Atlas.sprites[1].outer, default(Rect)), (sprite.OffsetRect, sprite.Padding));
    }

    [Fact]
    public void APolygonHasFreeCorners()
    {
        UIPolySprite beam = new SceneObject("Beam", Panel.Transform).Add<UIPolySprite>();
        (beam.atlas, beam.spriteName) = (Atlas, "first");
        beam.PlacedAt(300, 40).Sized(new Vector2(200, 100)).SetRect();
        Assert.Equal(new Vector2(400, 90), beam.CurRightTopPos);
        // RT is measured from the middle of the widget: 300 + 120 = 420 and 40 + 50 = 90. The
        // other three corners stay those of the 200 by 100 rectangle.
        beam.RT = new Vector2(120, 50);
        beam.UpdatePoly();
        Step(2);

        // From the upper right corner clockwise, around the panel's middle.
        Vector2[] corners = [.. Corners(Panel)[..4].Select(corner => new Vector2(MathF.Round(corner.X), MathF.Round(corner.Y)))];
        Assert.Equal([new(420, 90), new(400, -10), new(200, -10), new(200, 90)], corners);
        Assert.Equal(new Vector2(0, 1), Panel.drawCalls[0].Get<MeshRenderer>()!.Mesh!.Uvs![3]);

        // Each edge of the picture is moved by itself.
        (beam.OuterOffset, beam.Padding) = (new Rect(1, 1, -2, -2), Edges(0, 1, 0, 0));
        beam.UpdatePoly();
        Step();
        Vector2[] shown = [.. Panel.drawCalls[0].Get<MeshRenderer>()!.Mesh!.Uvs![..4].Select(uv => new Vector2(uv.X, 1 - uv.Y) * 256)];
        Assert.Equal([new(63, 2), new(63, 31), new(1, 31), new(1, 2)], shown);
    }

    [Fact]
    public void TexturesThatAreShownTwiceShareOneMaterial()
    {
        Texture shown = new(4, 4), other = new(4, 4);
        UITexture[] pictures = [.. Enumerable.Range(0, 3).Select(_ => new SceneObject("Picture", Panel.Transform).Add<UITexture>())];
        foreach (UITexture picture in pictures)
            (picture.isBatchRendering, picture.mainTexture) = (true, shown);

        Step(2);
        Assert.Equal(1, Panel.drawCalls.size);
        // Another texture takes the first picture out of the shared material, while the remaining
        // two still make one draw call; without batching the third then gets a material of its
        // own.
        pictures[0].mainTexture = other;
        Step(2);
        Assert.Equal((2, false), (Panel.drawCalls.size, pictures[0].material == pictures[1].material));
        pictures[2].isBatchRendering = false;
        Step(2);
        Assert.Equal((3, true), (Panel.drawCalls.size, pictures[2].hasDynamicMaterial));

        var given = new Material(Shader.Find("UI/Default")!);
        pictures[2].material = given;
        // The shader is written into the material that was handed in, so the caller's object
        // changes too.
        pictures[2].shader = Shader.Find("UI/Gray");
        pictures[1].material = null;
        Assert.Equal((given, "UI/Gray", null), (pictures[2].material, given.Shader.Name, pictures[1].mainTexture));
    }

    [Fact]
    public void AColourComponentDrivesWidgetsAndFollowsThem()
    {
        UISprite main = AddSprite(), follower = AddSprite();
        UISpriteColor driver =
            main.Object.Add(new UISpriteColor { AdditionalWidgets = [follower], ForceAlpha = 0.5f, Color = new Color(1, 0, 0, 0.8f) });
        Step(2);
        // ForceAlpha multiplies the driver's own alpha: 0.8 * 0.5 = 0.4.
        Assert.Equal([new(1, 0, 0, 0.4f), new(1, 0, 0, 0.4f)], new[] { main.color, follower.color });
        // A colour set directly on the main widget wins over the driver, which takes it up and
        // passes it on to the follower.
        main.color = new Color(0, 1, 0);
        Step();
        Assert.Equal((new Color(0, 1, 0), new Color(0, 1, 0)), (driver.Color, follower.color));

        // The driver has to be off, or it would go on writing colours to the two widgets whose
        // alpha is set here.
        driver.Enabled = false;
        (main.alpha, follower.alpha) = (1, 0.2f);
        UISpriteColorGroup group = Panel.Object.Add(new UISpriteColorGroup { AlphaHideAnim = true });
        Step(2);
        group.Color = Color.White.WithAlpha(0.3f);
        Step();
        // The group's alpha acts as a ceiling: 1 falls to 0.3, while 0.2 stays. Multiplying would
        // have given 0.06.
        Assert.Equal((0.3f, 0.2f), (main.alpha, follower.alpha));
    }

    [Fact]
    public void FramesFollowEachOtherByName()
    {
        // Added out of order on purpose: by name, index 1 is "run-02", by position it would be
        // "run-01". The fraction of 1.7 is cut off, as rounding would show "run-03".
        Atlas.sprites.AddRange([Picture("run-02", default), Picture("run-01", default), Picture("run-03", default)]);
        UISprite sprite = AddSprite();
        UISpriteFrame frames = sprite.Object.Add(new UISpriteFrame { FramePrefix = "run-", Current = 1.7f });
        Step(2);
        Assert.Equal("run-02", sprite.spriteName);
        // Past the end the last frame is not held, which would be "run-03"; 7 modulo 3 is 1 again.
        frames.Current = 7;
        Step();
        Assert.Equal("run-02", sprite.spriteName);
    }

    [Fact]
    public void ASetKeepsTheSpriteOfEachKeyThatComesAgain()
    {
        UISpriteSet set = new SceneObject("Set").Add(
            new UISpriteSet { Atlas = Atlas, Panel = Panel, SpriteMaxCount = 2, SpriteNames = ["first", "second"] });
        Step();
        Draw(1, 2, 3);
        UISprite two = set.RenderSprite(2, default, 1, 1, 0, 0);
        Draw(2, 3);
        // The count is read before the call beside it, so it covers the two keys of the last pass.
        // Key 2 must give the very same object, now with the new place, size, picture and depth.
        Assert.Equal((2, true), (set.SpriteRenderCount, two == set.RenderSprite(2, new Vector2(5, 6), 7, 8, 1, 9)));
        Assert.Equal(
            (new Vec3(5, 6, 1), new Vector3(7, 8, 1), "second", 9),
            (two.Transform.LocalPosition, two.Transform.LocalScale, two.spriteName, two.depth));

        // A picture lasts 0.1 s; what is left over counts for the next one.
        List<string> seen = [];
        // At 10 pictures a second the six calls stand at 0.04, 0.08, 0.12, 0.16, 0.20 and 0.24 s.
        // The change comes after 0.1 s is passed, so 0.20 still shows the second picture.
        for (int i = 0; i < 6; i++)
        {
            Step(length: 0.04);
            seen.Add(set.RenderSpriteAutoAnim(3, default, 1, 1, 10, 0).spriteName);
        }

        Assert.Equal(["first", "first", "second", "second", "second", "first"], seen);

        void Draw(params ReadOnlySpan<int> keys)
        {
            set.BeginUpdate();
            foreach (int key in keys)
                set.RenderSprite(key, default, 1, 1, 0, 0);

            set.EndUpdate();
        }
    }
}
