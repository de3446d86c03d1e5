using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Downloads the files that are needed to show a card of a special theme, before its portrait opens.</summary>
public sealed class InstallSpecialTypeCardAssist : InstallAssist
{
    readonly int cardCode;
    readonly CardGrade grade;

    InstallSpecialTypeCardAssist(int cardCode, CardGrade grade) => (this.cardCode, this.grade) = (cardCode, grade);

    /// <param name="callback">Gets whether all files are on the device.</param>
    public static void Open(int cardCode, CardGrade grade, Action<bool>? callback) =>
        new InstallSpecialTypeCardAssist(cardCode, grade).Start(callback);

    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing()
    {
        CardControl.Data? card = CardControl.Find(cardCode);
        List<WWWFile.DownloadPath> files = card?.Theme?.SpecialType?.GetNeedResourceList(grade) ?? [];
        if (card is { IsExistRemoveImageFile: false, RemoveImagePath: { } picture })
            files.Add(picture);
        return files;
    }

    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.Download3DCardResources(files, callback);
}
