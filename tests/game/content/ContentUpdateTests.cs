using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Tests.Content;

/// <summary>The update of the data tables, against the real game server.</summary>
public class ContentUpdateTests : ContentStage
{
    [Fact]
    public void The_first_update_brings_every_table_and_the_second_nothing()
    {
        Assert.Equal(STATE.Done, Update());
        Assert.Equal([STATE.Network, STATE.OpenStorage, STATE.OpenContents, STATE.Done], States);
        Assert.Equal(1, Progress);
        Assert.True(Storage<int, CardData>.Count > 100);
        Assert.NotNull(ExtraResourceControl.Find(ExtraResourceCodes.ICON_START));
        Assert.True(DownloadedSize > 0);

        DateTime[] written = [.. Tables().Select(File.GetLastWriteTimeUtc)];
        int version = Client.assetVersion;
        Assert.Equal(STATE.Done, Update());
        Assert.Equal(written, Tables().Select(File.GetLastWriteTimeUtc));
        Assert.Equal(version, Client.assetVersion);
        Assert.True(Storage<int, CardData>.Count > 100);
    }

    static string[] Tables() => [.. DataTable.All.Select(static table => table.FilePath).Where(File.Exists)];
}
