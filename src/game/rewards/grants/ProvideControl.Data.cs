using System.Text.Json.Nodes;
using Glimmerix.Net;

namespace Glimmerix.Rewards;

public static partial class ProvideControl
{
    /// <summary>One granted item. The readers of its context answer none when there is nothing in it.</summary>
    public sealed class Data(RecentProvide account)
    {
        public RecentProvide Account { get; } = account;

        /// <summary>Where the server granted it.</summary>
        public string? Tag => Account.tag;
        public PaymentCategory PaymentCat => Account.item ?? PaymentCategory.NONE;
        public int Quantity => Account.quantity;
        public JsonArray? Context => Account.context;
        public int ProvidableItemCode => Account.providableItemCode;

        public List<Card>? ToCard() => Account.ReadContext<Card>();
        public List<ConsumableItemCount>? ToConsumableItem() => Account.ReadContext<ConsumableItemCount>();
        public List<ProfileContext>? ToProfile() => Account.ReadContext<ProfileContext>();
        public List<LiveThemeCardContext>? ToLiveThemeCard() => Account.ReadContext<LiveThemeCardContext>();
        public List<SoundContext>? ToSound() => Account.ReadContext<SoundContext>();
        public List<VideoContext>? ToVideo() => Account.ReadContext<VideoContext>();
        public List<MyLobbyBgContext>? ToMyLobbyBg() => Account.ReadContext<MyLobbyBgContext>();
        public List<PointRewardSelectContext>? ToPointRewardSelect() => Account.ReadContext<PointRewardSelectContext>();
        public List<ArtistPackContext>? ToAritstPack() => Account.ReadContext<ArtistPackContext>();

        /// <summary>The pass that tier points are for.</summary>
        public short? StarPassID => Context is [JsonObject first, ..] ? WireJson.Read<short?>(first["starPassID"]) : null;

        /// <summary>The player's tickets were loaded after it was given, so they hold it already.</summary>
        public bool IsLoaded { get; set; }

        public override string ToString() => WireJson.Indent(Account);
    }

    public static List<Data>? CreateList(List<RecentProvide>? list) => list?.ConvertAll(static record => new Data(record));

    /// <summary>Only what taking the post has brought: other grants ride on the same reply.</summary>
    public static List<Data>? CreateMeaageList(List<RecentProvide>? list) => CreateList(list?.FindAll(static record =>
        record.tag is { } tag && (tag.Contains(GrantTags.TakeAttachment) || tag.Contains(GrantTags.Duplicate))));
}
