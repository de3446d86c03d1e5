using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>The entries of the guide, and the groups in which its menu shows them.</summary>
public static class GuideControl
{
    /// <summary>A page: the address of its picture, and the code of its text.</summary>
    public sealed class Contents
    {
        public string? image { get; set; }
        public long description { get; set; }
    }

    public sealed class Data
    {
        readonly HelpData data;
        readonly List<Contents> contentsListKR, contentsListUS;
        List<WWWFile.DownloadPath>? contentsImagesPathKR, contentsImagesPathUS;

        public Data(HelpData row)
        {
            (data, contentsListKR, contentsListUS) = (row, Parse(row.contentsKR), Parse(row.contentsUS));
            ContentsImagePath.ForEach(AssetControl.AddDownloadPath);
        }

        public short Code => data.code;
        public short Group => data.group;
        public short Index => data.index;
        public string GroupName => Say((int)data.groupName);
        public string TabTitle => Say((int)data.tabTitle);
        public string ContentTitle => Say((int)data.contentTitle);

        /// <summary>The Korean pages, or the English ones for all other languages. Their numbers may differ.</summary>
        public List<Contents> ContentsList => IsKorean ? contentsListKR : contentsListUS;

        public List<WWWFile.DownloadPath> ContentsImagePath =>
            IsKorean ? contentsImagesPathKR ??= Paths("kr") : contentsImagesPathUS ??= Paths("us");

        static bool IsKorean => LocaleControl.LanguageBuiltInType == Language.koKR;

        static List<Contents> Parse(string? pages) => string.IsNullOrEmpty(pages) ? [] : WireJson.Parse<List<Contents>>(pages) ?? [];

        List<WWWFile.DownloadPath> Paths(string language) => [.. ContentsList.Select((page, j) =>
            AssetPathControl.ToImagePath(page.image, AssetPathControl.PATH_FOLDER_IMAGE_GUIDE, $"{Code}", $"_{j}_{language}"))];
    }

    static readonly ContentTable<short, HelpData, Data> table =
        new(static row => row.code == (short)GuideType.LiveTheme && !LiveThemeControl.IsLiveThemeOpen ? null : new Data(row));

    public static Dictionary<short, Data> Map => table.Map;

    /// <summary>The groups, in the order of their first rows.</summary>
    public static List<short> MenuList { get; private set; } = [];

    /// <summary>The entries of the group that was asked for last.</summary>
    public static List<Data> DisplayList { get; private set; } = [];

    public static void Open()
    {
        table.Open();
        MenuList = [.. table.All.Select(static entry => entry.Group).Distinct()];
    }

    public static void Close() => table.Close();
    public static Data? Find(short code) => Map.GetValueOrDefault(code);

    public static void UpdateDisplayList(short group)
    {
        if (table.IsOpened)
            DisplayList = [.. table.All.Where(entry => entry.Group == group).OrderBy(static entry => entry.Index)];
    }
}
