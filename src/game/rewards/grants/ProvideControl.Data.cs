using System.Text.Json.Nodes;
using Glimmerix.Net;

namespace Glimmerix.Rewards;

public static partial class ProvideControl
{
    /// <summary>One granted item. The methods that read its context return null if that is empty.</summary>
    public sealed class Data(RecentProvide account)
    {
        public RecentProvide Account { get; } = account;

        /// <summary>The server's name for the reason of the grant.</summary>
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

        /// <summary>Whether the player's tickets were loaded after this grant, so that they already contain it.</summary>
        public bool IsLoaded { get; set; }

        public override string ToString() => WireJson.Indent(Account);
    }

    public static List<Data>? CreateList(List<RecentProvide>? list) => list?.ConvertAll(static record => new Data(record));

    /// <summary>Creates the list for attachments of messages. The same reply can also contain other grants, which are left out.</summary>
    public static List<Data>? CreateMeaageList(List<RecentProvide>? list) => CreateList(list?.FindAll(static record =>
        record.tag is { } tag && (tag.Contains(GrantTags.TakeAttachment) || tag.Contains(GrantTags.Duplicate))));
}
