/*
 * Draws images to a texture with Shoot and judges the result by single pixels or by the share of
 * lit pixels. Put places an image at the lower left corner of the sheet, so sheet coordinates are
 * pixel coordinates as well. Tests change the scene and shoot again, and each picture shows the
 * changes made up to then. The colours are black and white, so the red channel is enough to tell
 * them apart.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>Images as they come out on the screen.</summary>
public sealed class ImagePictureTests : Studio
{
    const int Side = 100;

    /// <summary>All of an image that has the usual size.</summary>
    static readonly Rect whole = new(0, 0, Side, Side);

    Image Put(Sprite? sprite = null, int width = Side, int height = Side)
    {
        var place = SceneObject.WithRect("image", Sheet.Transform);
        // With zero for both anchor and position, the image starts at pixel (0, 0) and its size
        // gives the first pixel outside.
        place.Rect!.Place(Vector2.Zero, Vector2.Zero, new Vector2(width, height));
        Image image = place.Add<Image>();
        image.Sprite = sprite;
        return image;
    }

    /// <summary>Which share of a part of the screen is lit.</summary>
    static float Lit(Texture picture, Rect part)
    {
        int lit = 0;
        // The right and top edges are exclusive: a part from 0 to 100 covers the pixels 0 to 99.
        for (int y = (int)part.Bottom; y < part.Top; y++)
            for (int x = (int)part.Left; x < part.Right; x++)
                lit += picture.GetPixel(x, y).R > 127 ? 1 : 0;

        // The part must have an area, as zero divided by zero gives NaN here. 2500 lit pixels of
        // 100 x 100 give 0.25.
        return lit / (part.Width * part.Height);
    }

    // Two points show the direction: the first must be lit, and the second must not.
    [Theory]
    [InlineData(FillMethod.Straight, 0.3f, 5, 50, 95, 50)]
    [InlineData(FillMethod.Round, 0.25f, 75, 75, 25, 75)]
    [InlineData(FillMethod.Round, 0.6f, 75, 25, 25, 75)]
    public void AFilledImageShowsItsPart(FillMethod method, float amount, int x, int y, int darkX, int darkY)
    {
        Image image = Put();
        image.Kind = ImageKind.Filled;
        image.FillMethod = method;
        image.FillAmount = amount;
        Texture picture = Shoot();
        // The slanted edge of a round filling cuts through pixels, hence the tolerance. The round
        // cases fit a clockwise turn from the top: 0.25 ends at the right, and 0.6 goes 36 degrees
        // past the bottom.
        Assert.Equal(amount, Lit(picture, whole), 0.02);
        Assert.Equal((255, 0), (picture.GetPixel(x, y).R, picture.GetPixel(darkX, darkY).R));
        // An amount of zero must leave not even a thin line, so this check has no tolerance.
        image.FillAmount = 0;
        Assert.Equal(0, Lit(Shoot(), whole));
    }

    /// <summary>A white frame of two pixels around black.</summary>
    static Sprite Frame()
    {
        // Without smoothing, enlarged pixels stay purely black or white and can be counted.
        var texture = new Texture(8, 8) { Smooth = false };
        for (int i = 0; i < 64; i++)
            texture.SetPixel(i % 8, i / 8, i % 8 is < 2 or > 5 || i / 8 is < 2 or > 5 ? Color32.White : new Color32(0, 0, 0));

        // The border has the width of the white frame, so slicing keeps exactly the frame
        // unstretched.
        return new Sprite(texture, new Rect(0, 0, 8, 8), "frame", new Border(2));
    }

    [Fact]
    public void ASlicedFrameKeepsItsWidthUntilThereIsNoRoom()
    {
        Image image = Put(Frame());
        image.Kind = ImageKind.Sliced;
        // Two pixels on each side stay white, which leaves 96 x 96 black ones: 1 - 0.9216 = 0.0784
        // is lit.
        Assert.Equal(1 - 96 * 96 / 10000f, Lit(Shoot(), whole), 4);
        // Both borders of two pixels fill this width completely, so no black is left.
        image.Object.Rect!.SizeDelta = new Vector2(4, 100);
        Assert.Equal(1, Lit(Shoot(), new Rect(0, 0, 4, 100)), 4);
        image.Kind = ImageKind.Simple;
        // Stretched as a whole, the black middle takes half the width and half the height, so
        // about three quarters are lit.
        Assert.InRange(Lit(Shoot(), new Rect(0, 0, 4, 100)), 0.4f, 0.8f);
    }

    [Fact]
    public void AMaskFadesWhatComesNearItsEdges()
    {
        var window = SceneObject.WithRect("window", Sheet.Transform);
        window.Rect!.Place(Vector2.Zero, Vector2.Zero, new Vector2(100, 200));
        RectMask mask = window.Add<RectMask>();
        // Far larger than the window, so any edge that is seen comes from the mask.
        Put(width: 500, height: 500).Transform.SetParent(window.Transform);
        Assert.Equal((255, 0), (Shoot().GetPixel(99, 199).R, Shoot().GetPixel(100, 199).R));
        // Fades over 50 pixels at the lower and upper edges, and leaves the sides sharp.
        mask.Softness = new Vector2(0, 50);
        Texture picture = Shoot();
        Assert.Equal((255, 255), (picture.GetPixel(99, 100).R, picture.GetPixel(50, 148).R));
        // Halfway through the fade about a quarter of the light is left, as 0.5 squared is 0.25
        // and 255 / 4 is about 64. At 195, a tenth of the way in, it is about a hundredth.
        Assert.InRange(picture.GetPixel(50, 175).R, 55, 75);
        Assert.InRange(picture.GetPixel(50, 195).R, 0, 5);
        Assert.Equal(0, picture.GetPixel(50, 201).R);

        // Another mask at the same place fades nothing, though both pictures could be drawn in one go.
        var sharp = SceneObject.WithRect("sharp", Sheet.Transform);
        sharp.Rect!.Place(Vector2.Zero, Vector2.Zero, new Vector2(100, 200));
        sharp.Add<RectMask>();
        // At 40 pixels wide, this picture covers column 25 and leaves column 50 free for the
        // checks that follow.
        Put(width: 40, height: 500).Transform.SetParent(sharp.Transform);
        Assert.Equal(255, Shoot().GetPixel(25, 175).R);

        // A shape in the window cuts nothing off that only fades.
        Image shape = Put(width: 500, height: 500);
        shape.Transform.SetParent(window.Transform);
        shape.Object.Add<ShapeMask>().ShowsShape = false;
        // Child 0 is the large picture from the start. It now lies inside the shape, which is
        // itself inside the fading window.
        window.Transform[0].SetParent(shape.Transform);
        Assert.InRange(Shoot().GetPixel(50, 175).R, 55, 75);

        // A mask in the middle of this one isn't affected by its fading.
        var inner = SceneObject.WithRect("inner", window.Transform);
        inner.Rect!.Place(Vector2.Zero, new Vector2(0, 80), new Vector2(100, 40));
        inner.Add<RectMask>();
        // Child 0 is now the shape with the picture in it, so the picture is under three masks.
        window.Transform[0].SetParent(inner.Transform);
        picture = Shoot();
        // The inner mask reaches from 80 to 120, below the window's upper fade from 150 on, and
        // must cut off sharply.
        Assert.Equal((255, 0), (picture.GetPixel(50, 119).R, picture.GetPixel(50, 121).R));

        // One that is partly out of view fades only at the edge where it leaves this one.
        inner.Rect.SizeDelta = new Vector2(100, 200);
        picture = Shoot();
        // The inner mask now reaches from 80 to 280. Its lower edge is inside the window and stays
        // sharp, while its upper part fades with the window's edge at 200.
        Assert.Equal((0, 255), (picture.GetPixel(50, 79).R, picture.GetPixel(50, 81).R));
        Assert.InRange(picture.GetPixel(50, 175).R, 55, 75);
    }

    [Fact]
    public void PicturesRepeatAndTakeTheirOwnSize()
    {
        Image image = Put(Frame());
        image.Kind = ImageKind.Tiled;
        Texture picture = Shoot();
        // The frame repeats after eight pixels: 80 and 87 fall on its columns 0 and 7, which are
        // white, and 83 on column 3, which is black.
        Assert.Equal((255, 0, 255), (picture.GetPixel(80, 80).R, picture.GetPixel(83, 83).R, picture.GetPixel(87, 87).R));
        image.TakeNativeSize();
        Assert.Equal(new Vector2(8), image.Object.Rect!.Size);
    }

    [Fact]
    public void ARawImageShowsAnyPartOfATextureAndNothingWithoutOne()
    {
        var texture = new Texture(2, 2) { Smooth = false };
        // One of the four pixels is white, the lower right one, so the whole texture lights a
        // quarter of the image.
        texture.SetPixel(1, 0, Color32.White);
        var place = SceneObject.WithRect("raw", Sheet.Transform);
        place.Rect!.Place(Vector2.Zero, Vector2.Zero, new Vector2(Side));
        RawImage image = place.Add<RawImage>();
        Assert.Equal(0, Lit(Shoot(), whole));
        image.Texture = texture;
        Assert.Equal(0.25f, Lit(Shoot(), whole), 2);
        // Selects exactly the white pixel: the right half of the width and the lower half of the
        // height.
        image.Uv = new Rect(0.5f, 0, 0.5f, 0.5f);
        Assert.Equal(1, Lit(Shoot(), whole), 2);
        image.TakeNativeSize();
        // The own size is that of the chosen part: half of two pixels in each direction.
        Assert.Equal(Vector2.One, image.Object.Rect!.Size);
    }
}
