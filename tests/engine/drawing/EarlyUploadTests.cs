/*
 * Checks that pictures go to the graphics card ahead of use, a share per frame. The first test
 * queues an upload for pictures that nothing on the canvas shows; the second shows a shelved
 * picture and waits for its return. Time passes only through Step, StepUntil and Shoot.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class EarlyUploadTests() : Studio(keepsPace: true)
{
    [Fact]
    public void ManyPicturesReachTheCardOverSeveralFramesThoughNothingShowsThem()
    {
        Texture[] pictures = [.. Enumerable.Range(0, 100).Select(static _ => new Texture(512, 512) { IsPicture = true })];
        EarlyUpload[] uploads = [.. pictures.Select(static picture => EarlyUpload.Of(picture)!)];
        // Unloaded while its upload still waits: the upload must finish all the same, and this
        // picture alone must end without a Gpu.
        pictures[^2].Unload();

        Step();
        Step();
        Assert.True(uploads[0].IsDone);
        Assert.False(uploads[^1].IsDone);

        // This gives 199 more frames for 100 uploads, about two for each.
        for (int frame = 1; frame < 2 * uploads.Length; frame++)
            Step();

        Assert.All(uploads, static upload => Assert.True(upload.IsDone));
        Assert.All(pictures, static picture => Assert.Equal(picture.IsUnloaded, picture.Gpu is null));
        Array.ForEach(pictures, static picture => picture.Unload());
    }

    [Fact]
    public void AShelvedPictureHoldsNoFrameUpAndComesAfterAll()
    {
        var red = new Color32(255, 0, 0, 255);
        var painted = new Texture(1, 1);
        painted.SetPixel(0, 0, red);
        Texture picture = Texture.Decode(painted.ToPng())!;
        picture.Shelve();
        var place = SceneObject.WithRect("Picture", Sheet.Transform);
        place.Rect!.Resize(new Vector2(8));
        place.Add<RawImage>().Texture = picture;
        (int x, int y) = ((int)Screen.Width / 2, (int)Screen.Height / 2);

        // The first frame is drawn without the picture instead of waiting for it.
        Assert.NotEqual(red, Shoot().GetPixel(x, y));

        StepUntil(() => !picture.IsShelved);
        Assert.Equal(red, Shoot().GetPixel(x, y));
    }
}
