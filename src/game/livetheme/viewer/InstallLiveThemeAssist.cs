using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>Brings all sounds and videos that the player owns, of whichever theme.</summary>
public sealed class InstallLiveThemeAssist : InstallAssist
{
    /// <param name="callback">Hears whether all of them are on the device.</param>
    public static void Open(Action<bool>? callback) => new InstallLiveThemeAssist().Start(callback);

    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing() => LiveThemeControl.GetNeedResourceList();

    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.DownloadLiveTheme(files, callback);
}
