/*
 * Tests the components that fit, recolour or resize what is drawn, and the helpers that cut a
 * texture out of a sprite and unload textures by name. A test builds scene objects by hand,
 * assigns the fields the component works on, calls it and reads back transforms, colours or
 * pixels. Faults that the components report rather than throw are read from Complaints, which
 * comes with Stage.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class DisplayComponentTests : Stage
{
    sealed class Script : Component
    {
        public Color Soft { get; set; }
        public Color32 Hard { get; set; }
        public int Number { get; set; }
    }

    [Fact]
    public void ASpriteFillsItsRectangle()
    {
        // Built inactive because the resizer works when the object becomes active; by then its
        // fields must be set.
        SceneObject made = new("sprite") { Active = false };
        var area = SceneObject.WithRect("area");
        area.Rect!.SizeDelta = new Vector2(400, 100);
        SpriteResizer resizer = made.Add<SpriteResizer>();
        resizer.cachedTransform = made.Transform;
        resizer.rectTransform = area.Rect;
        resizer.spriteRenderer = made.Add<SpriteRenderer>();
        resizer.spriteRenderer.Sprite = new Sprite(new Texture(200, 100), new Rect(0, 0, 200, 100), pixelsPerUnit: 100);
        resizer.optionalCollider = made.Add<BoxCollider>();
        made.Active = true;
        // The sprite is 200/100 by 100/100 = 2 by 1 units, so filling 400 by 100 takes scales of
        // 200 and 100. The collider keeps the unscaled 2 by 1.
        Assert.Equal((new Vector3(200, 100, 1), new Vector3(2, 1, 1)), (made.Transform.LocalScale, resizer.optionalCollider.Size));

        resizer.Type = SpriteResizer.TYPE.Expand;
        Screen.Set(new Vector2(800, 100));
        resizer.UpdateResize();
        // The 4:1 rectangle is widened to the screen's 8:1, which doubles x from 200 to 400 and
        // leaves y alone.
        Assert.Equal(new Vector3(400, 100, 1), made.Transform.LocalScale);
        Screen.Set(ScreenHelper.BaseSize);
    }

    [Fact]
    public void AKeyRecoloursAllThatBearIt()
    {
        var made = SceneObject.WithRect("made");
        Image image = made.Add<Image>();
        Script script = made.Add<Script>();
        UITexture widget = made.Add<UITexture>();
        made.Transform.SetLocalPositionZ(5);
        ChangeColorComponent changer = made.Add<ChangeColorComponent>();
        ChangeColorComponent.Item Of(string property) =>
            new() { key = "a", type = ChangeColorComponent.TYPE.Script, script = script, propertyName = property };
        changer.items =
        [
            new() { key = "a", graphic = image }, new() { key = "a" }, Of("Soft"), Of("Hard"), Of("Number"), Of("None"),
            new() { key = "b" },
        ];
        changer.pavoItems = [new() { key = "a", widget = widget }, new() { key = "a" }];

        var red = new Color32(255, 0, 0);
        changer.SetColor("a", red);
        Assert.Equal([red, red, red, red], new Color32[] { image.Color, script.Soft, script.Hard, widget.color });
        Assert.Equal(0, made.Transform.LocalPosition.Z);
        // Number is passed over silently as it holds no colour, index 5 is reported because Script
        // has no property None, and the item under key b is not looked at.
        Assert.Equal(
            ["Graphic is null : made, index : 1", "Script is null : made, index : 5", "Widget is null : made, index : 1"], Complaints);
    }

    [Fact]
    public void AGraphicTakesItsPicturesSizeUnlessToldNotTo()
    {
        var made = SceneObject.WithRect("made");
        ChangeFileComponent changer = made.Add<ChangeFileComponent>();
        RawImage image = made.Add<RawImage>();
        changer.graphic = image;
        image.Texture = new Texture(30, 20);
        changer.isNotSetNativeSize = true;
        changer.SetNativeSize();
        Assert.Equal(new Vector2(100, 100), made.Rect!.Size);
        changer.isNotSetNativeSize = false;
        changer.SetNativeSize();
        Assert.Equal(new Vector2(30, 20), made.Rect.Size);
    }

    [Fact]
    public void ASpriteBecomesATextureAndTexturesGoByName()
    {
        var sheet = new Texture(4, 3, "sheet");
        for (int i = 0; i < 12; i++)
            sheet.Pixels[i] = new Color32((byte)i, 0, 0);
        var sprite = new Sprite(sheet, new Rect(1, 1, 1, 1), "part");

        Texture part = sprite.ToTexture2D(Rect.FromEdges(0, -1, 1, 0));
        // The edges widen the sprite's 1 by 1 area at (1, 1) to x 1..2 and y 0..1; red is y * 4 +
        // x, hence 1, 2, 5, 6.
        Assert.Equal([1, 2, 5, 6], part.Pixels.ToArray().Select(pixel => (int)pixel.R));
        Assert.Same(sheet, sprite.ToTexture2D(Rect.FromEdges(-1, 0, 2, 0)));
        // Here x would run from 3 to 5 in a sheet 4 wide.
        Assert.StartsWith(
            "part, W:2, H:1, R:", Assert.Throws<ArgumentException>(() => sprite.ToTexture2D(Rect.FromEdges(2, 0, 3, 0))).Message);

        new SceneObject("sprite").Add<SpriteRenderer>().Sprite = sprite;
        OrvelExtension.TexturesForcedUnloading(["sheet"]);
        Assert.Equal((true, false), (sheet.IsUnloaded, part.IsUnloaded));
    }
}
