namespace Glimmerix.Server;

/// The store. Its shelves are still empty.
static class Store
{
    public static readonly CallTable Calls = new("Store")
    {
        SignedIn =
        {
            ["getPurchaseEvent"] = _ => Array.Empty<object>(),
            ["getBuyCount"] = _ => Array.Empty<object>(),
            ["getConsumableItemCount"] = Tickets,
            ["getStoreCardPackPoint"] = _ => Array.Empty<object>(),
            ["getMembership"] = _ => Array.Empty<object>(),
            ["getMyArtistPack"] = call => Belongings.Of(call, Goods.ArtistPack)
                .Select(pack => new { owner = call.Player, artistPackCode = pack.Code, createdAt = pack.CreatedAt }),
            ["buyLobbyBgItem"] = call => Backgrounds.Buy(call, call.Int(0)),
            ["getMyStoreInfo"] = _ => throw new Refusal(ResponseCode.NoPersonalShop),
        },
    };

    static object Tickets(Call call) => new[] { Goods.CardTicket, Goods.MemberTicket, Goods.GroupTicket, Goods.JumpUpTicket }.SelectMany(
        goods => Belongings.Of(call, goods), (goods, tickets) => new { category = goods, code = tickets.Code, count = tickets.Quantity });
}
