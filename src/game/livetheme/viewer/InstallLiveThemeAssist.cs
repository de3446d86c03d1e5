using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>Downloads all live-theme sounds and videos that the player owns.</summary>
public sealed class InstallLiveThemeAssist : InstallAssist
{
    /// <param name="callback">Gets whether all of them are downloaded.</param>
    public static void Open(Action<bool>? callback) => new InstallLiveThemeAssist().Start(callback);

    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing() => LiveThemeControl.GetNeedResourceList();

    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.DownloadLiveTheme(files, callback);
}
