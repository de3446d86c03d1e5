/*
 * Checks how a panel gathers its widgets into draw calls: which are written, in what order, and
 * with which material. Tests place sprites with the helpers of KitStage, run steps so that the
 * panel rebuilds, and read the mesh corners, four to a sprite, or the visibleFlag of a widget.
 * Others cover culling groups, widgets with nothing to draw from, and the height of a root. Since
 * the panel updates during a step, most changes are followed by Step before they are checked.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;
using Glimmerix.Util;

namespace Glimmerix.Tests.Kit;

public sealed class PanelTests : KitStage
{
    [Fact]
    public void EachMaterialIsOneDrawCallThatComesAndGoesWithItsWidgets()
    {
        AddSprite();
        AddSprite("second", 100);
        UITexture picture = new SceneObject("Picture", Panel.Transform).Add<UITexture>();
        picture.mainTexture = new Texture(4, 4);
        Step(2);
        Assert.Equal(
            ["_UIDrawCall [Atlas]", "_UIDrawCall [Picture]"], Panel.drawCalls.Items.ToArray().Select(call => call.Object.Name).Order());
        // Both atlas sprites share one mesh: a quad is two triangles over four corners, and the
        // second quad's indices are 4 higher.
        Assert.Equal(
            [0, 1, 2, 2, 3, 0, 4, 5, 6, 6, 7, 4], Panel.FindDrawCallByMaterial(Atlas.material!)!.Get<MeshRenderer>()!.Mesh!.Triangles);

        picture.Object.Active = false;
        Step(2);
        Assert.Equal(1, Panel.drawCalls.size);
        // Switching the panel off removes its draw calls at once, without a step; they are root
        // objects, so they would not vanish with the panel's own tree.
        Panel.Object.Active = false;
        Assert.Null(World.FindRoot("_UIDrawCall [Atlas]"));
        Panel.Object.Active = true;
        Step(2);
        Assert.NotNull(World.FindRoot("_UIDrawCall [Atlas]"));
    }

    [Fact]
    public void WidgetsAreDrawnFromFarToNearAndThenByDepth()
    {
        // The X of a sprite serves as its label, which Order reads back from the mesh.
        UISprite near = AddSprite(x: 1), deep = AddSprite(x: 2), plain = AddSprite(x: 3), far = AddSprite(x: 4);
        deep.depth = 5;
        far.Transform.SetLocalPositionZ(50);
        near.Transform.SetLocalPositionZ(-50);
        Step(2);
        // Z counts before depth: 4 is farthest and 1 nearest, whatever their depth. Between them,
        // at equal Z, 3 with depth 0 comes before 2 with depth 5.
        Assert.Equal([4, 3, 2, 1], Order());
        plain.depth = 6;
        Step();
        Assert.Equal([4, 2, 3, 1], Order());

        // Corners 0 and 3 lie on opposite sides, so their mean X is the sprite's centre, rounded
        // to its label.
        int[] Order() => [.. Corners(Panel).Take(16).Chunk(4).Select(quad => (int)MathF.Round((quad[0].X + quad[3].X) / 2))];
    }

    [Fact]
    public void OnlyWhatTouchesTheClipRectangleIsWritten()
    {
        Panel.clipping = UIDrawCall.Clipping.SoftClip;
        Panel.clipRange = new Vector4(0, 0, 200, 100);
        AddSprite(x: 0);
        // The clip rectangle ends at x = 100. At 132 a sprite 64 wide has its left edge at 100 and
        // still touches; at 133 it is out.
        UISprite moving = AddSprite(x: 132);
        Step(2);
        Assert.Equal(0, moving.visibleFlag - 1);
        moving.Transform.SetLocalPositionX(133);
        Step();
        Assert.Equal(0, moving.visibleFlag);

        // The quad that was removed is a single point until the panel draws again.
        Assert.All(Corners(Panel)[4..8], corner => Assert.Equal(default, corner));

        // Without a size the screen clips, whatever its shape.
        Panel.clipRange = default;
        Screen.Set(new Vector2(2272, 1080));
        // At a design height of 640 this screen is 320 * 2272 / 1080 = 673 wide on either side.
        // The sprite's left edge is at 668 here and at 678 for x = 710; the screen 2400 wide
        // reaches 711 and shows it again.
        moving.Transform.SetLocalPositionX(700);
        Step(2);
        Assert.Equal(1, moving.visibleFlag);
        moving.Transform.SetLocalPositionX(710);
        Step();
        Assert.Equal(0, moving.visibleFlag);
        Screen.Set(new Vector2(2400, 1080));
        Step(2);
        Assert.Equal(1, moving.visibleFlag);
    }

    /// <summary>
    /// The clipped form is found by adding the clipping to the shader's name; Unlit/Texture has
    /// none and is used as it is.
    /// </summary>
    [Theory]
    [InlineData("Unlit/Transparent Colored", UIDrawCall.Clipping.HardClip, "Unlit/Transparent Colored (HardClip)")]
    [InlineData("Unlit/Transparent Colored (Packed)", UIDrawCall.Clipping.SoftClip, "Unlit/Transparent Colored (Packed) (SoftClip)")]
    [InlineData("Unlit/Transparent SrcAlpha One", UIDrawCall.Clipping.AlphaClip, "Unlit/Transparent SrcAlpha One (AlphaClip)")]
    [InlineData("Unlit/Additive Colored", UIDrawCall.Clipping.SoftClip, "Unlit/Additive Colored (SoftClip)")]
    [InlineData("Unlit/Texture", UIDrawCall.Clipping.SoftClip, "Unlit/Texture")]
    public void AClippedPanelDrawsWithTheShadersClippedForm(string shader, UIDrawCall.Clipping clipping, string expected)
    {
        Atlas.material!.Shader = Shader.Find(shader)!;
        Panel.clipping = clipping;
        Panel.clipRange = new Vector4(10, 20, 200, 100);
        // The depth pass puts a material before the one that draws, so the widgets' own is at
        // index 1.
        Panel.depthPass = true;
        AddSprite();
        Step(2);
        MeshRenderer renderer = Panel.drawCalls[0].Get<MeshRenderer>()!;
        Panel.drawCalls[0].UpdateMaterials();
        Assert.Equal(["Unlit/Depth Cutout", expected], renderer.Materials.Select(material => material.Shader.Name));
        // The two flags must be opposites: if the shader changes, the panel draws with another
        // material than the atlas's, and if it doesn't, with that same one.
        Assert.NotEqual(shader == expected, renderer.Materials[1] != Atlas.material);
    }

    [Fact]
    public void AFixedPanelKeepsItsSizeAndItsWidgets()
    {
        UISprite shown = AddSprite(), hidden = AddSprite();
        hidden.Object.Active = false;
        Panel.fixedRendering = true;
        Step(2);
        Assert.Equal((8, 2), (Corners(Panel).Length, Panel.widgets.size));
        // A fixed panel keeps the hidden sprite's four corners in the mesh, all at zero, so the
        // size stays at 8 when widgets come and go.
        Assert.All(Corners(Panel)[4..], corner => Assert.Equal(default, corner));

        shown.Object.Active = false;
        hidden.Object.Active = true;
        Step(2);
        Assert.Equal((8, 2), (Corners(Panel).Length, Panel.widgets.size));
        Assert.NotEqual(default, Corners(Panel)[0]);
    }

    [Fact]
    public void MovingAThousandSpritesTakesOneDrawCallAndNoMemory()
    {
        UISprite[] sprites = [.. Enumerable.Range(0, 1000).Select(i => AddSprite(x: i % 100 * 10, y: i / 10))];
        // These rounds come before measuring, so that memory taken while the panel starts and its
        // buffers grow is not counted.
        for (int i = 0; i < 30; i++)
            Move();

        // Ten more moves of the thousand sprites must allocate nothing and still need a single
        // draw call.
        Assert.Equal((0, 1), (Allocations.Of(() =>
        {
            for (int i = 0; i < 10; i++)
                Move();
        }), Panel.drawCalls.size));

        void Move()
        {
            foreach (UISprite sprite in sprites)
                sprite.Transform.LocalPosition += new Vec3(1, 0);

            Step();
        }
    }

    [Fact]
    public void AWidgetFollowsItsParentToAnotherPanelAndLayer()
    {
        UIPanel other = KitPieces.Panel("Other");
        other.Transform.SetParent(Root.Transform, keepWorld: false);
        other.Object.Layer = 3;
        UISprite moving = AddSprite();
        Step(2);
        moving.Transform.SetParent(other.Transform);
        // CheckParent makes the sprite notice its new parent: it leaves the old panel's list,
        // joins the other's and takes over layer 3, with a complaint about the difference.
        moving.CheckParent();
        Step();
        Assert.Equal((0, 1, 3, 3), (Panel.widgets.size, other.widgets.size, moving.Object.Layer, other.drawCalls[0].Object.Layer));
        Assert.Contains("You can't place widgets on a layer different than the UIPanel", Complaints[0]);
    }

    [Fact]
    public void WhatHasNothingToDrawFromSaysSoOnce()
    {
        UISprite empty = new SceneObject("Empty", Panel.Transform).Add<UISprite>();
        new SceneObject("Blank", Panel.Transform).Add<UITexture>();
        // The texture is taken away before the sprite is added, so the sprite has an atlas but no
        // picture.
        Atlas.material!.MainTexture = null;
        AddSprite("first");
        Step(5);
        // A change of colour gives the widget a reason to update again, which must not repeat the
        // complaint.
        empty.color = Color.Black;
        Step();
        Assert.Equal(["Empty (UISprite) has no atlas", "Blank (UITexture) has no texture", "first (UISprite) has no texture"],
            Complaints.Select(complaint => complaint.Split(':')[0]));
        Assert.Equal(0, Panel.drawCalls.size);
    }

    [Fact]
    public void GroupsOutOfViewAreSwitchedOff()
    {
        var group = new SceneObject("Group", Panel.Transform);
        // The left edge is at 590 - 20 = 570, just beyond the screen's edge at 1136 / 2 = 568.
        AddSprite(x: 590, width: 40, parent: group.Transform);
        Panel.AddCullingObject(group, includeInactive: false);
        Step(2);
        Assert.False(group.Active);
        // With a dynamic layout the group's move is taken into account: shifted by -2, its edge is
        // at 568 and touches.
        Panel.rectCulling!.IsDynamicLayout = true;
        group.Transform.SetLocalPositionX(-2);
        Step();
        Assert.True(group.Active);

        (Panel.clipping, Panel.clipRange) = (UIDrawCall.Clipping.HardClip, new Vector4(100, 0, 200, 0));
        Step();
        Assert.False(group.Active);
        // The padding widens the rectangle far enough to reach the group again.
        Panel.rectCulling.Padding = new Vector2(740, 0);
        Step();
        Assert.True(group.Active);
    }

    /// <summary>
    /// An automatic root takes the screen's height, held between 320 and 1080. The others give 800
    /// on a screen of 720, and are held to 1080 on one of 2400.
    /// </summary>
    [Theory]
    [InlineData(true, 2400, 1080)]
    [InlineData(true, 720, 720)]
    [InlineData(true, 100, 320)]
    [InlineData(false, 720, 800)]
    [InlineData(false, 2400, 1080)]
    public void ARootIsAsHighAsItsScreenWithinLimits(bool automatic, int height, int expected)
    {
        Screen.Set(new Vector2(1136, height));
        Assert.Equal(expected, new SceneObject("Root").Add(new UIRoot { automatic = automatic }).activeHeight);
    }
}
