using System.Globalization;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

public static partial class NewsControl
{
    /// <summary>One banner.</summary>
    public sealed class Data
    {
        readonly News model;

        public Data(News news)
        {
            (model, DisplayTerm) = (news, news.ToTerm(0, 0));
            ImagePath = AssetPathControl.ToImagePath(news.image, AssetPathControl.PATH_FOLDER_IMAGE_NEWS, $"{news.ObjectID}");
        }

        public long ObjectID => model.ObjectID;
        public short Index => model.index;
        public NEWS_TYPE BannerLocate => (NEWS_TYPE)model.bannerLocate;
        public BANNER_AREA_TYPE BannerPosition => (BANNER_AREA_TYPE)model.bannerPosition;

        /// <summary>Whether it is for all languages except Korean.</summary>
        public bool TargetLanguage => model.targetLanguage != Language.koKR;

        public Term DisplayTerm { get; }
        public bool IsDisplayed(DateTime now) => DisplayTerm.Contains(now);
        public WWWFile.DownloadPath ImagePath { get; private set; }

        public string Uri => model.uri ?? "";

        /// <summary>The link to use instead of <see cref="Uri"/>, if there is one.</summary>
        public string? ExtraUri { get; internal set; }

        /// <summary>Whether the link opens outside the game.</summary>
        public bool External => model.external > 0;

        // Which dates and badges the popup shows beside the banner.
        public bool StartAtuse => model.startAtuse;
        public bool EndAtuse => model.endAtuse;
        public bool NewIconUse => model.newIconUse;
        public bool PopularIconUse => model.popularIconUse && !model.newIconUse;
        public bool DeadlineIconUse => model.deadlineIconUse;

        /// <summary>Only an empty text means no colour. If the colour is missing, it counts as set and is transparent.</summary>
        public bool UseTextColor => model.textColor != "";
        public Color32 TextColor => OrvelExtension.ToColor32(
            uint.TryParse(model.textColor?.Replace("0x", ""), NumberStyles.HexNumber, null, out uint colour) ? colour : 0);

        public bool IsOpenPopupBannerURI => Uri.Equals("gx://popupbanner", StringComparison.OrdinalIgnoreCase);
        public bool IsMusicBanner => BannerLocate == NEWS_TYPE.LOBBY && !UseTextColor;
        public bool IsBannerPopup => BannerLocate == NEWS_TYPE.LOBBY && IsOpenPopupBannerURI;

        internal void UseImage(string url, string folder, int variant) =>
            ImagePath = AssetPathControl.ToImagePath(url, folder, $"{ObjectID}", $"_{variant}");
    }
}
