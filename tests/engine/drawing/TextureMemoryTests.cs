/*
 * Checks where the pixels of a texture live: in memory, in patches waiting for the card, or on the
 * card alone. Show puts a texture on the canvas and Shoot draws it, which is what sends its pixels
 * over. The tests then read pixels back through GetPixel or from the drawn frame. The last test
 * needs no drawing and takes a picture through encoding, bitmap and decoding.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>Pixels that the graphics card has aren't kept a second time, and can still be read and shown.</summary>
public sealed class TextureMemoryTests : Studio
{
    static readonly Color32 red = new(255, 0, 0, 255), blue = new(0, 0, 255, 255);

    [Fact]
    public void WrittenPartsLiveOnTheCardAndCanStillBeRead()
    {
        var texture = new Texture(64, 64);
        Show(texture, new Vector2(64));
        texture.Write(0, 0, [red], 1);
        Shoot();
        // After the frame neither a copy nor a waiting patch is left in memory, so the reads below
        // need the card.
        Assert.Equal((null, 0), (texture.Copy, texture.Patches.Count));

        // Rows are given from the top down while y counts upwards: blue lands at y 8 and red at 7.
        // It is read before any frame, so GetPixel has to lay the waiting patch over what the card
        // holds.
        texture.Write(5, 7, [blue, red], 1);

        Assert.Equal((red, blue, default), (texture.GetPixel(0, 0), texture.GetPixel(5, 8), texture.GetPixel(6, 8)));
        Texture shot = Shoot();
        Assert.Equal((red, blue, red), (shot.GetPixel(0, 0), shot.GetPixel(5, 8), shot.GetPixel(5, 7)));
        Assert.Null(texture.Copy);
    }

    [Fact]
    public void PartsThatAreNeverDrawnDoNotPileUp()
    {
        var texture = new Texture(4, 4);
        for (int i = 0; i < 100; i++)
            texture.Write(1, 1, [i < 99 ? red : blue], 1);

        // A hundred writes without a frame must be merged on the way, in their order, for the last
        // one is blue.
        Assert.InRange(texture.Patches.Count, 0, 16);
        Assert.Equal(blue, texture.GetPixel(1, 1));
    }

    [Fact]
    public void AShelvedPictureIsStillShown()
    {
        var painted = new Texture(1, 1);
        painted.SetPixel(0, 0, red);
        Texture picture = Texture.Decode(painted.ToPng())!;
        Show(picture, new Vector2(8));
        Shoot();

        picture.Shelve();

        Assert.Null(picture.Gpu);
        // This Studio doesn't keep pace, so the very next frame must bring the picture back.
        Assert.Equal(red, Shoot().GetPixel(4, 4));
    }

    [Fact]
    public void AFreedTextureDoesNotReadAnothersPixels()
    {
        Texture gone = new(8, 8), other = new(8, 8);
        other.Pixels.Fill(red);
        Show(gone, new Vector2(8));
        Show(other, new Vector2(8));
        Shoot();
        // Hides the freed texture, so that drawing the next frame doesn't require it on the card
        // again.
        Sheet.GetInTree<RawImage>()!.Enabled = false;

        gone.Gpu!.Free();
        Shoot();

        // Both textures have the same size, and other is red: red here would mean that gone still
        // reads from the card what is no longer its own.
        Assert.Equal(default, gone.GetPixel(0, 0));
    }

    void Show(Texture texture, Vector2 size)
    {
        // Anchors and pivot at zero pin the box to the lower left corner, so texture and frame
        // share their coordinates.
        var box = SceneObject.WithRect("Box", Sheet.Transform);
        (box.Rect!.AnchorMin, box.Rect.AnchorMax, box.Rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        box.Rect.Resize(size);
        box.Add<RawImage>().Texture = texture;
    }

    [Fact]
    public void ACopiedPictureIsTheSameAsABitmap()
    {
        Color32[] pixels = [new(255, 0, 0), new(0, 255, 0), new(0, 0, 255), new(9, 8, 7), new(6, 5, 4), new(3, 2, 1)];
        byte[] bitmap = PictureFile.ToBitmap(PictureFile.Encode(pixels, 3));
        using PixelPatch copy = PictureFile.Decode(bitmap)!;
        Assert.Equal(new PixelArea(0, 0, 3, 2), copy.Area);
        Assert.Equal(pixels, copy.Pixels.ToArray());

        // Simple programs rely on the size that the header gives for the pixels.
        Assert.Equal(24, BitConverter.ToInt32(bitmap, 34));
    }
}
