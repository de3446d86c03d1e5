using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.AssetPathControl;

namespace Glimmerix.CardBooks;

/// <summary>The data for themes whose cards can be shown in 3D: a scenery, and a frame for each grade.</summary>
public static class SpecialTypeDataControl
{
    public sealed class Data(SpecialTypeData row)
    {
        readonly WWWFile.DownloadPath[] frames =
        [
            .. ((string?[])[row.specialGradeC, row.specialGradeB, row.specialGradeA, row.specialGradeS, row.specialGradeR]).Zip(
                "cbasr", (url, grade) => ToImagePath(url, PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_GRADE, $"{row.code}", $"{grade}")),
        ];

        public Color BackgroundColor => OrvelExtension.ToColor32(row.bgColor ?? "000000FF");

        /// <summary>The scenery for desktops, a <see cref="SceneryFile"/>.</summary>
        public WWWFile.DownloadPath AssetBundle { get; } =
            ToBundlePath(row.assetBundleOrvel, PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_SPACE, $"{row.code}");

        public WWWFile.DownloadPath GetGradePath(CardGrade grade) => frames.ElementAtOrDefault((int)grade) ?? frames[0];

        /// <summary>The files for a grade's cards that still have to be downloaded.</summary>
        public List<WWWFile.DownloadPath> GetNeedResourceList(CardGrade grade) =>
        [
            .. new[] { AssetBundle, frames.ElementAtOrDefault((int)grade) }.OfType<WWWFile.DownloadPath>()
                .Where(static file => !WWWFile.DownloadPathExists(file)),
        ];
    }

    static readonly ContentTable<short, SpecialTypeData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
}
