/*
 * Checks that a widget loading pictures ends up with the right one when requests overlap, fail or
 * are dropped. Path puts a picture on the simulated server, Holds keeps the loads waiting while
 * more requests are made, and RunUntil lets them finish.
 */
using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Tests.Files;
using Glimmerix.Ui.Kit;
using static Glimmerix.Storage.WWWFile;

namespace Glimmerix.Tests.Kit;

public sealed class PictureLoadTests : FileStage
{
    DownloadPath Path(string name, int width = 0)
    {
        // The width tells the pictures apart later; with 0 nothing is put on the server, so the
        // load fails.
        if (width > 0)
            Remote[name] = new Texture(width, 2).ToPng();

        return new DownloadPath(TYPE.Texture, ServerUrl + name, LocalPath(name + ".png"), "1");
    }

    [Fact]
    public void AWidgetShowsThePictureAskedForLast()
    {
        UITexture widget = new SceneObject("Picture").Add<UITexture>();
        List<string> told = [];
        Holds = _ => true;
        widget.SetTexture(Path("first", 3), isMakePixelPerfect: true, isAutoVisible: true, _ => told.Add("first"));
        widget.SetTexture(Path("second", 5), isMakePixelPerfect: true, isAutoVisible: true, isLoaded => told.Add($"second {isLoaded}"));
        // With isAutoVisible the widget stays disabled until its picture is there.
        Assert.False(widget.Enabled);
        Holds = _ => false;
        // Waiting for the load count to reach 0 gives the replaced request time to finish, so a
        // late callback from it would show up in told.
        RunUntil(() => told.Count > 0 && GetLoadWaitCount() == 0);
        Assert.Equal((5, 5f, true), (widget.mainTexture!.Width, widget.Transform.LocalScale.X, widget.Enabled));
        Assert.Equal(["second True"], told);

        // A picture that can't be loaded is replaced by the one that is in memory for its path.
        Holds = _ => true;
        var spare = new Texture(7, 7);
        widget.SetTexture(new TexturePath(Path("gone"), spare), isMakePixelPerfect: false, isAutoVisible: false,
            isLoaded => told.Add($"gone {isLoaded}"));
        Assert.Null(widget.mainTexture);
        Holds = _ => false;
        RunUntil(() => told.Count > 1);
        Assert.Equal(("gone False", spare), (told[1], widget.mainTexture));

        Holds = _ => true;
        widget.SetTexture(Path("third", 9), isMakePixelPerfect: false, isAutoVisible: true, _ => told.Add("third"));
        widget.ClearTexture();
        Holds = _ => false;
        RunUntil(() => GetLoadWaitCount() == 0);
        // Clearing drops the pending request: its callback is not called, and the widget is
        // enabled again without a picture.
        Assert.Equal((2, null, true), (told.Count, widget.mainTexture, widget.Enabled));
    }
}
