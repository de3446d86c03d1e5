/*
 * Tests downloads that report back to their users: pictures put on an image by URLsControl, and
 * groups of loads counted by WWWFileWaiting. The tests place content in Remote and use Holds to
 * keep requests unanswered, so the state in mid-flight can be examined. RunUntil then steps frames
 * until callbacks or counters reach the wanted state, because results arrive only while frames
 * run.
 */
using Glimmerix.Engine;
using Glimmerix.Storage;
using static Glimmerix.Storage.WWWFile;

namespace Glimmerix.Tests.Files;

public sealed class ManagedLoadTests : FileStage
{
    DownloadPath Picture(string name, int width)
    {
        Remote[name] = new Texture(width, 2).ToPng();
        return new DownloadPath(TYPE.Texture, ServerUrl + name);
    }

    [Fact]
    public void AnImageShowsThePictureAskedForLast()
    {
        RawImage image = SceneObject.WithRect("Image").Add<RawImage>();
        List<string> told = [];
        // Both requests must be pending together; otherwise the first picture could be finished
        // before the second is asked for.
        Holds = _ => true;
        URLsControl.SetCdnTexture(image, Picture("first", 3), emptyTexture: null, (isShown, _) => told.Add("first"), autoEnabled: true);
        URLsControl.SetCdnTexture(
            image, Picture("second", 5), emptyTexture: null, (isShown, _) => told.Add("second"), autoSize: true, autoEnabled: true);
        Assert.False(image.Enabled);
        Holds = _ => false;
        RunUntil(() => told.Count > 0 && GetLoadWaitCount() == 0);

        // The second picture is 5 wide, so width 5 in both places shows that it won and that
        // autoSize resized the rectangle.
        Assert.Equal((5, 5f, true), (image.Texture!.Width, image.Object.Rect!.Size.X, image.Enabled));
        Assert.Equal(["second"], told);
    }

    [Fact]
    public void WithoutAPictureTheImageKeepsWhatItHasOrShowsTheGivenOne()
    {
        RawImage image = SceneObject.WithRect("Image").Add<RawImage>();
        var old = new Texture(1, 1);
        image.Texture = old;
        List<(bool, Texture?)> told = [];
        Show("gone", emptyTexture: null);
        RunUntil(() => told.Count == 1);
        Assert.Same(old, image.Texture);

        Show("gone too", Texture.White);
        RunUntil(() => told.Count == 2);
        Assert.Equal([(false, null), (true, Texture.White)], told);

        image.Remove();
        Assert.Null(URLsControl.SetCdnTexture(image, path: null));

        void Show(string name, Texture? emptyTexture) => URLsControl.SetCdnTexture(
            image, new DownloadPath(TYPE.Texture, ServerUrl + name), emptyTexture, (isShown, texture) => told.Add((isShown, texture)));
    }

    [Fact]
    public void ABatchTellsItsJointProgressAndItsEndOnce()
    {
        int ends = 0;
        var batch = new WWWFileWaiting { Callback = _ => ends++ };
        batch.Start();
        // A batch with no loads ends as soon as it starts, with full progress.
        Assert.Equal((1, 1f), (ends, batch.Progress));

        Put("a", "a");
        Holds = path => path == "slow";
        // Four loads are added. "a" succeeds and "gone" gets a 404, which also counts as done, so
        // progress is 2 / 4 = 0.5.
        foreach (string name in (string[])["a", "gone", "slow", "slow"])
            batch.Add(LoadFrom_Location(TYPE.Bytes, [Net(name)], OPTION_PROGRESS, ORDER.Default, null));
        batch.Start();
        RunUntil(() => batch.DoneCount == 2);
        Assert.Equal(0.5f, batch.Progress);
        Assert.Equal(1, ends);

        batch.IsPaused = true;
        Holds = _ => false;
        RunUntil(() => GetLoadWaitCount() == 0);
        // The loads are over, but a paused batch doesn't take notice until it is resumed.
        Assert.False(batch.IsDone);
        batch.IsPaused = false;
        RunUntil(() => ends == 2);
        Assert.Equal((1f, false), (batch.Progress, batch.IsUpdating));
    }
}
