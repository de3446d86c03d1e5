using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The profile pictures that players can choose. Each shows a member.</summary>
public static partial class ProfileControl
{
    public sealed class Data : IComparable<Data>
    {
        const int PicturesAnArtist = 100;

        public Data(ProfileData row)
        {
            model = row;
            artistData = ArtistControl.Find(row.artistCode);
            Index = row.index + (artistData?.Index ?? 0) * PicturesAnArtist;
            ProfileImagePath = AssetPathControl.ToImagePath(row.profileImage, AssetPathControl.PATH_FOLDER_IMAGE_PROFILE, $"{Code}");
            AssetControl.AddDownloadPath(ProfileImagePath);
        }

        public ProfileData model { get; }
        public ArtistControl.Data? artistData { get; }
        public int Index { get; set; }
        public WWWFile.DownloadPath ProfileImagePath { get; }

        public int Code => model.code32;
        public int GroupCode => model.groupCode;
        public int ArtistCode => model.artistCode;
        public string Name => model.name is { } name ? Say(name) : "";
        public string? AnalyticsData => model.analyticsData;

        /// <summary>If above 0, the kind of card packs with which the player can win the picture.</summary>
        public int EventType => model.eventType;

        /// <summary>The code of the popup that tells how to get the picture.</summary>
        public string? EventCode => model.eventCode;

        /// <summary>1 if it is new.</summary>
        public short ProfileType => model.profileType;

        /// <summary>1 if it has to be bought.</summary>
        public short SaleItem => model.saleItem;
        public short PaymentType => model.paymentType ?? 0;
        public int Price => model.price;

        public long StartAt => model.timeStartAt ?? 0;
        public long EndAt => model.timeEndAt ?? 0;
        public bool WithinPeriod => EndAt == 0 || StartAt < TimeControl.CurrentTimeMs && TimeControl.CurrentTimeMs < EndAt;

        internal bool IsHidden => artistData?.IsUnExpose == true;

        public int CompareTo(Data? other) => other is null ? 1 : Index - other.Index;
    }

    static readonly ContentTable<int, ProfileData, Data> table = new(static row => new Data(row));

    /// <summary>The code of the picture that replaces those of hidden members.</summary>
    public static int FixedReplaceProfileCode { get; set; } = 1001;

    public static Dictionary<int, Data> Map => table.Map;

    /// <summary>The first picture that can be used.</summary>
    public static Data? FirstData => table.All.FirstOrDefault(static picture =>
        picture.GroupCode != InventoryControl.NotAvailableGroupCode && !picture.IsHidden);

    /// <summary>The code of each group's first picture.</summary>
    public static Dictionary<int, int> groupMap { get; } = [];

    public static void Open()
    {
        table.Open();
        groupMap.Clear();
        foreach (Data picture in table.All)
            groupMap.TryAdd(picture.GroupCode, picture.Code);
    }

    public static Data? Find(int code) =>
        table.Find(code) is not { } picture ? null : picture.IsHidden ? table.Find(FixedReplaceProfileCode) ?? picture : picture;
}
