using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class EarlyUploadTests : Studio
{
    [Fact]
    public void ManyPicturesReachTheCardOverSeveralFramesThoughNothingShowsThem()
    {
        Texture[] pictures = [.. Enumerable.Range(0, 100).Select(static _ => new Texture(512, 512) { IsPicture = true })];
        EarlyUpload[] uploads = [.. pictures.Select(static picture => EarlyUpload.Of(picture)!)];
        pictures[^2].Unload();

        Step();
        Step();
        Assert.True(uploads[0].IsDone);
        Assert.False(uploads[^1].IsDone);

        for (int frame = 1; frame < 2 * uploads.Length; frame++)
            Step();

        Assert.All(uploads, static upload => Assert.True(upload.IsDone));
        Assert.All(pictures, static picture => Assert.Equal(picture.IsUnloaded, picture.Gpu is null));
        Array.ForEach(pictures, static picture => picture.Unload());
    }
}
