/*
 * Checks what textures, mipmaps, materials and atlases keep and give back, and the pace of a
 * window without graphics. The tests build their own objects and read results from memory, so no
 * frame is drawn. Texture.LiveCount is shared by the whole process, which is why it is compared
 * with its value at the start. The atlas tests depend on the order of Add, Hold, Release and
 * Forget, as room is made while adding.
 */
using System.Diagnostics;
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>Textures, meshes and the shared pages of small pictures need no window.</summary>
public sealed class ResourceTests
{
    [Fact]
    public void TexturesAreCountedUntilUnloaded()
    {
        int before = Texture.LiveCount;
        var texture = new Texture(4, 4);
        byte[] encoded = texture.ToPng();
        // A failed decoding leaves no live texture behind: the count below has risen by one, for
        // texture alone.
        Assert.Null(Texture.Decode("no picture"u8));
        Assert.Equal(before + 1, Texture.LiveCount);

        texture.Unload();
        // The second Unload must not lower the count again.
        texture.Unload();
        Assert.Equal(before, Texture.LiveCount);
        Assert.True(texture.Load(encoded));
        Assert.Equal((4, before + 1), (texture.Width, Texture.LiveCount));
        // A failed Load keeps the earlier picture, so the width is still 4.
        Assert.False(texture.Load("no picture"u8));
        Assert.Equal(4, texture.Width);
        texture.Unload();
    }

    [Fact]
    public void PixelsKeepTheirColorUnderTransparency()
    {
        var texture = new Texture(2, 1);
        var color = new Color32(200, 100, 50, 128);
        texture.SetPixel(1, 0, color);

        Color32 read = texture.GetPixel(1, 0);

        // Pixels are stored multiplied by their alpha: 200 * 128 / 255 is 100. Reading divides
        // again, and 100 * 255 / 128 is 199, hence the range of one around 200.
        Assert.Equal(new Color32(100, 50, 25, 128), texture.Pixels[1]);
        Assert.InRange(read.R, 199, 201);
        Assert.Equal(default, texture.GetPixel(0, 0));
        texture.Unload();
    }

    /// <summary>
    /// The sizes include odd sides, where two pixels don't fit exactly under one, and sides of a
    /// single pixel.
    /// </summary>
    [Theory]
    [InlineData(8, 4), InlineData(21, 7), InlineData(3, 3), InlineData(1, 6), InlineData(5, 1)]
    public void AMipmapCoversTheWholePicture(int width, int height)
    {
        // Two ramps: each pixel tells where its middle lies.
        Color32[] picture = [.. Enumerable.Range(0, width * height)
            .Select(i => new Color32(At(i % width, width), At(i / width, height), 7))];
        (int across, int down) = Mipmaps.NextSize(width, height);

        // Source and target are the same array: the smaller picture overwrites the front, and what
        // lies behind it is left over and not checked.
        Mipmaps.MakeNext(picture, width, picture);

        Assert.All(picture[..(across * down)], (pixel, i) =>
        {
            Assert.InRange(pixel.R - At(i % across, across), -1, 1);
            Assert.InRange(pixel.G - At(i / across, down), -1, 1);
            Assert.Equal((7, 255), (pixel.B, pixel.A));
        });

        // Of 8 pixels the first two give 16 and 48. Their mean, 32, is what the first of 4 gives,
        // so a right mipmap is again such a ramp.
        static byte At(int place, int length) => (byte)Math.Round((place + 0.5) * 255 / length);
    }

    [Fact]
    public void AMaterialsCopyChangesAlone()
    {
        var original = new Material(Shader.Find("Unlit/Additive Colored")!, "Light") { MainTextureScale = new Vector2(2) };
        original.SetFloat("_Power", 1);
        // The copy takes another shader and another power, yet must keep the name and scale and
        // leave the original's power at 1.
        var copy = new Material(original) { Shader = Shader.Find("Unlit/Additive Colored (SoftClip)")! };
        copy.SetFloat("_Power", 2);

        Assert.Equal((1, 2), (original.GetVector("_Power").X, copy.GetVector("_Power").X));
        Assert.Equal(("Light", new Vector2(2)), (copy.Name, copy.MainTextureScale));
        Assert.Null(Shader.Find("Unlit/Nothing"));
    }

    [Fact]
    public void AWindowWithoutGraphicsStillKeepsThePace()
    {
        using var window = new GameWindow("Unseen", kind: WindowKind.NoGraphics);
        window.ReadInput();
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < 6; i++)
        {
            Assert.Equal(0, window.ReadInput().Length);
            window.Present();
        }

        Assert.Null(window.Renderer);
        // Six frames in more than 0.08 seconds means over 13 milliseconds each, so Present or
        // ReadInput has to wait even with no Renderer.
        Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds > 0.08);
    }

    [Fact]
    public void AtlasPicturesNeverOverlapAndMakeRoomWhenNobodyShowsThem()
    {
        var atlas = new Atlas();
        var random = new Random(1);
        var held = new List<AtlasPiece>();
        for (int i = 0; i < 3000; i++)
        {
            (int width, int height) = (random.Next(20, 400), random.Next(10, 80));
            AtlasPiece piece = atlas.Add(new Color32[width * height], width);
            atlas.Hold(piece);
            held.Add(piece);
            if (held.Count <= 60)
                continue;

            // From here on 60 pieces stay held and a random one is let go each round. 3000 pieces
            // fit on one page only if the room of released ones is used again.
            int gone = random.Next(held.Count);
            atlas.Release(held[gone]);
            held.RemoveAt(gone);
        }

        Assert.Equal(1, atlas.PageCount);
        Assert.DoesNotContain(held, piece => piece.IsGone);
        for (int i = 0; i < held.Count; i++)
            for (int j = 0; j < i; j++)
                Assert.True(held[i].Area.Meet(held[j].Area).IsEmpty);

        // Pictures in use are never removed: further pages open, with room for 24 of these each.
        for (int i = 0; i < 110; i++)
            atlas.Hold(atlas.Add(new Color32[300 * 100], 300));

        // 110 pictures at 24 a page need five further pages, 4 * 24 being 96. With the first page
        // that makes six, as long as that one takes fewer than 14 of them.
        Assert.Equal(6, atlas.PageCount);
        Assert.DoesNotContain(held, piece => piece.IsGone);
    }

    [Fact]
    public void ALargeDrawingTakesNoPageAndGivesItsMemoryBack()
    {
        var atlas = new Atlas();
        AtlasPiece backdrop = atlas.Add(new PixelPatch(new PixelArea(0, 0, 1136, 640)));
        atlas.Hold(backdrop);
        Assert.Equal(0, atlas.PageCount);

        // Adding is the moment when unused memory is given back. This first Add must spare the
        // held backdrop; the one after Forget must unload it, though it was never released.
        atlas.Add(new Color32[9], 3);
        Assert.False(backdrop.Texture.IsUnloaded);

        atlas.Forget(backdrop);
        atlas.Add(new Color32[9], 3);
        Assert.True(backdrop.Texture.IsUnloaded);
    }
}
