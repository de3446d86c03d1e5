using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.AssetPathControl;

namespace Glimmerix.Music;

public static partial class ArtistControl
{
    /// <summary>A member.</summary>
    public sealed partial class Data : IComparable<Data>
    {
        internal const short OrdinaryType = 1;

        public readonly ArtistData model;
        DateTime anniversaryBirthdayDate;

        /// <param name="addDownloadPath">Whether the member's pictures are downloaded by all players.</param>
        public Data(ArtistData row, bool addDownloadPath)
        {
            model = row;
            if (Storage<int, GroupData>.IsOpened && Storage<int, GroupData>.Find(row.group) is { } group)
                GroupName = Say(group.localeName);

            if (addDownloadPath)
            {
                AssetControl.AddDownloadPath(ArtistNameImagePath);
                AssetControl.AddDownloadPath(ProfileImagePath);
                AssetControl.AddDownloadPath(SmallEmptyImagePath);
                AssetControl.AddDownloadPath(LargeEmptyImagePath);
            }

            IssueThemeCode = ArtistType > OrdinaryType ? WireJson.ReadCodes<int>(row.issueThemeCode) : [];
        }

        public int Code => model.code32;

        /// <summary>The member's place in the group.</summary>
        public short Index => model.index;
        public string Name => Say(model.localeName);

        /// <summary>The name that is used in all languages.</summary>
        public string ArtistName => model.artistName ?? "";
        public int GroupCode => model.group;
        public string? GroupName { get; }
        public PositionType? Position => model.position;
        public string Debut => Say(model.debut);
        public string DebutAlbum => Say(model.debutAlbum);
        public string AnalyticsData => model.analyticsData ?? "";
        public short ArtistType => model.artistType ?? OrdinaryType;

        /// <summary>Whether the member is hidden. If the type has no row in its table, the member is visible.</summary>
        public bool IsUnExpose => ArtistTypeControl.Find(ArtistType)?.ViewType == ArtistViewType.UNEXPOSE;

        /// <summary>The card themes in which a member of a special type appears.</summary>
        public List<int> IssueThemeCode { get; }

        public WWWFile.DownloadPath ArtistNameImagePath => field ??= Picture(model.nameImage, PATH_FOLDER_IMAGE_ARTIST_NAME);
        public WWWFile.DownloadPath ArtistNameImageZoomPath => field ??= Picture(model.nameImageZoom, PATH_FOLDER_IMAGE_ARTIST_NAME, "_z");
        public WWWFile.DownloadPath ProfileImagePath => field ??= Picture(model.profileImage, PATH_FOLDER_IMAGE_ARTIST_PROFILE);

        /// <summary>The picture for a member of whom the player has no card.</summary>
        public WWWFile.DownloadPath SmallEmptyImagePath => field ??= Picture(model.emptyImageSmall, PATH_FOLDER_IMAGE_ARTIST_EMPTY, "_s");
        public WWWFile.DownloadPath LargeEmptyImagePath => field ??= Picture(model.emptyImageLarge, PATH_FOLDER_IMAGE_ARTIST_EMPTY, "_l");

        /// <summary>Month and day, without the year: 03-12.</summary>
        public string Birthday => Say(model.birthday) is var text && text.Contains('-') ? text["1999-".Length..] : text;

        public DateTime BonusBirthday => model.bonusBirthday is { } ms ? TimeExtension.MsToDateTime(ms) : DateTime.MinValue;
        public bool BonusBirthdayUse => model.bonusBirthdayUse;

        /// <summary>The days around the birthday that <see cref="BirthdayAnniversaryDate"/> found last.</summary>
        public string AnniversaryPeriod => Anniversary.Period(anniversaryBirthdayDate, GameControl.BirthdayBonusDays);

        /// <summary>The birthday whose bonus is running; the earliest date when there is none.</summary>
        public DateTime BirthdayAnniversaryDate(DateTime now, DateTime birthDayDate) =>
            anniversaryBirthdayDate = Anniversary.Around(now, birthDayDate, GameControl.BirthdayBonusDays);

        public int CompareTo(Data? other) => other is null ? 1 : Index - other.Index;

        WWWFile.DownloadPath Picture(string? url, string folder, string? suffix = null) => ToImagePath(url, folder, $"{Code}", suffix);
    }
}
