using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

public static partial class CardControl
{
    /// <summary>A master card: one member in one theme, or a material, which has no group, member or theme.</summary>
    public sealed partial class Data : IComparable<Data>
    {
        /// <summary>The place of the member's figure on the 3D card.</summary>
        public sealed class ArtistTransform
        {
            public Vector3 position, scale = Vector3.One;
        }

        readonly CardData model;
        readonly ArtistTypeControl.Data? artistType;

        /// <summary>Reads a row, and adds the card's two pictures to the content update.</summary>
        internal Data(CardData model)
        {
            this.model = model;
            if (!IsMaterial)
            {
                Group = GroupControl.Find(GroupCode);
                Artist = ArtistControl.Find(ArtistCode) ?? throw new FormatException($"Card {Code} shows nobody");
                artistType = ArtistTypeControl.Find(Artist.ArtistType) ?? throw new FormatException($"Artist {ArtistCode} has no type");
                Theme = ThemeControl.Find(ThemeCode);
                ThemeType = Theme == null ? null : ThemeTypeControl.Find(Theme.ThemeTypeCode);

                // A special card has a 3D screen instead of a large picture and a video.
                if (Theme is { IsSpecialType: true })
                {
                    model.zoomUpCardImage = "";
                    model.zoomUpCardVideo = "";
                    model.zoomUpCardVideoPreview = "";
                    model.zoomUpCardVideoSound = null;
                }

                // A member who joined late or left takes part in some themes only.
                bool takesPart = Artist.IssueThemeCode.Contains(ThemeCode);
                IsGetCard = artistType.CardAppearType == ArtistCardAppearType.APPEAR
                    || artistType.CardAppearType == ArtistCardAppearType.EXISTING_CONTENT_APPEAR && takesPart;
                IsViewCard = artistType.ViewType == ArtistViewType.EXPOSE
                    || artistType.ViewType == ArtistViewType.EXISTING_CONTENT_EXPOSE && takesPart;
                CountsInCardbook = artistType.CardBookScoreType == ArtistCardBookScoreType.APPLY_ALL
                    || artistType.CardBookScoreType == ArtistCardBookScoreType.EXISTING_CARD_APPLY && takesPart;
            }

            AssetControl.AddDownloadPath(SmallImagePath);
            AssetControl.AddDownloadPath(LargeImagePath);
        }

        public int Code => model.code32;
        public int GroupCode => model.group;
        public int ArtistCode => model.artist;
        public int ThemeCode => model.theme;

        public GroupControl.Data? Group { get; }
        public ArtistControl.Data? Artist { get; }
        public ThemeControl.Data? Theme { get; }
        public ThemeTypeControl.Data? ThemeType { get; }
        public string? GroupName => Group?.Name;
        public int GroupIndex => Group?.Index ?? 0;

        /// <summary>Whether players can see the card before they own it.</summary>
        public bool IsViewCard { get; }

        /// <summary>Whether packs and draws can give it.</summary>
        public bool IsGetCard { get; }

        /// <summary>Whether a ticket can choose it.</summary>
        public bool IsSelectCard => model.isSelect;

        /// <summary>How likely it is drawn, compared with other cards.</summary>
        public double Percentage => model.percentage;

        /// <summary>Whether the card can only be spent on upgrades of others. It then has its own chance of success.</summary>
        public bool IsMaterial => model.material == 1;
        public short? IntensifyPercentage => model.intensifyPercentage;

        public bool IsEquipCard => artistType?.IsEquip ?? false;

        /// <summary>Whether it may be upgraded or exchanged.</summary>
        public bool IsCardUseType => artistType?.CardUseType ?? false;

        internal bool CountsInCardbook { get; }
        internal bool IsOfHiddenArtist => artistType?.ViewType == ArtistViewType.UNEXPOSE;

        // In epoch milliseconds; 0 if there is no such time.
        public long StartAt => model.timeStartAt ?? 0;
        public long EndAt => model.timeEndAt ?? 0;
        public long OpeningTime => model.openingTime ?? 0;

        public bool WithinPeriod => EndAt == 0 || TimeControl.CurrentTimeMs is var now && StartAt < now && now < EndAt;

        public WWWFile.DownloadPath SmallImagePath => field ??= Picture(model.cardImageSmall, "_s");
        public WWWFile.DownloadPath LargeImagePath => field ??= Picture(model.cardImageLarge, "_l");

        /// <summary>The card's picture without its ground.</summary>
        public WWWFile.DownloadPath RemoveImagePath => field ??= Picture(model.cardImageLargeRemove, "_r");
        public bool IsExistRemoveImageFile => WWWFile.DownloadPathExists(RemoveImagePath);

        public ArtistTransform ArtistTrans =>
            (model.cardImageRemovePosition is { Length: > 0 } json ? WireJson.Parse<ArtistTransform>(json) : null) ?? new ArtistTransform();

        public Vector3 CardAristPosition => ArtistTrans.position;
        public Vector3 CardAristScale => ArtistTrans.scale;

        // What is shown when the card fills the screen. Null if the card doesn't have it.
        public WWWFile.DownloadPath? ZoomUpCardImagePath =>
            field ??= model.zoomUpCardImage is { Length: > 0 } url ? Picture(url, "_zui") : null;

        public WWWFile.DownloadPath? ZoomUpCardVideoPreviewPath =>
            field ??= model.zoomUpCardVideoPreview is { Length: > 0 } url ? Picture(url, "_zuvp") : null;

        public WWWFile.DownloadPath? ZoomUpCardVideoPath => field ??= model.zoomUpCardVideo is { Length: > 0 } url
            ? AssetPathControl.ToVideoReversePath(url, AssetPathControl.PATH_FOLDER_VIDEO_CARD, $"{Code}", "_zuv")
            : null;

        public bool ZoomUpImageOn => ZoomUpCardImagePath != null;
        public bool ZoomUpVideoOn => ZoomUpCardVideoPath != null;
        public bool ZoomUpVideoPreviewOn => ZoomUpCardVideoPreviewPath != null;
        public bool ZoomUpCardVideoSound => model.zoomUpCardVideoSound ?? true;

        /// <summary>The grade from which the video can be played, and the locale code of what explains this (-1 for none).</summary>
        public CardGrade ZoomUpCardVideoUnlock => (CardGrade?)model.zoomUpCardVideoUnlock ?? CardGrade.R;
        public int ZoomUpCardVideoDes => model.zoomUpCardVideoDes ?? -1;

        public bool ZoomUpDataIsInstalled => ZoomUpVideoOn
            ? WWWFile.DownloadPathExists(ZoomUpCardVideoPath) && WWWFile.DownloadPathExists(ZoomUpCardVideoPreviewPath)
            : !ZoomUpImageOn || WWWFile.DownloadPathExists(ZoomUpCardImagePath);

        /// <summary>Sorts by member, then by theme.</summary>
        public int CompareTo(Data? other) =>
            other == null ? 1 : ((Artist?.Index ?? 0) - (other.Artist?.Index ?? 0)) * 10000 + ThemeCode - other.ThemeCode;

        WWWFile.DownloadPath Picture(string? url, string suffix) =>
            AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_CARD, $"{Code}", suffix);
    }
}
