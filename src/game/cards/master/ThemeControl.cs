using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>The themes that cards belong to: series in which every member of a group has one card.</summary>
public static partial class ThemeControl
{
    public sealed class Data
    {
        readonly ThemeData model;

        /// <summary>Reads a row, and adds the pictures of the theme's name to the content update.</summary>
        internal Data(ThemeData model)
        {
            this.model = model;

            foreach (short badge in WireJson.ReadCodes<short>(model.cardbookMarkCode))
            {
                CardBookMarkList.Add(ExtraResourceControl.FindPath(badge));
                CardBookGoList.Add(CardBookControl.BadgeGoList.Contains(badge));
            }

            AssetControl.AddDownloadPath(SmallNameImagePath);
            AssetControl.AddDownloadPath(LargeNameImagePath);
        }

        public int Code => model.code32;
        public string Name => Say(model.localeName);
        public short Index => model.index;
        public string? AnalyticsData => model.analyticsData;
        public short ThemeTypeCode => model.themeTypeCode;

        /// <summary>Whether its cards are lent to players for practice.</summary>
        public bool RehearsalTheme => model.rehearsalTheme;

        /// <summary>How likely an exchange gives this theme; 0 or null if it never does.</summary>
        public short? ThemePercentage => model.themePercentage;

        public bool IsLimitedTheme => model.limitedType == 1;
        public bool IsSpecialType => model.specialType != null;

        /// <summary>Null if the theme's cards are only pictures.</summary>
        public SpecialTypeDataControl.Data? SpecialType => model.specialType is { } code ? SpecialTypeDataControl.Find(code) : null;

        /// <summary>The theme's badges in the card book, and whether a tap on each one leads to the store.</summary>
        public List<WWWFile.DownloadPath?> CardBookMarkList { get; } = [];
        public List<bool> CardBookGoList { get; } = [];

        public WWWFile.DownloadPath SmallNameImagePath => field ??= NamePicture(model.nameImageSmall, "_s");
        public WWWFile.DownloadPath LargeNameImagePath => field ??= NamePicture(model.nameImageLarge, "_l");
        public WWWFile.DownloadPath ZoomNameImagePath => field ??= NamePicture(model.nameImageZoom, "_z");

        WWWFile.DownloadPath NamePicture(string? url, string suffix) =>
            AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_THEME_NAME, $"{Code}", suffix);
    }

    static readonly ContentTable<int, ThemeData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(int code) => table.Find(code);
}
