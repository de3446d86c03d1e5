namespace Glimmerix.Server;

/// <summary>What a player has from the store. The calls that sell are in `Till`.</summary>
static class Store
{
    public static readonly CallTable Calls = new("Store")
    {
        SignedIn =
        {
            ["getConsumableItemCount"] = Tickets,
            ["selectItem"] = CardTickets.Spend,
            ["buyLobbyBgItem"] = static call => Backgrounds.Buy(call, call.Int(0)),
        },
    };

    static object Tickets(Call call) => new[] { Goods.CardTicket, Goods.MemberTicket, Goods.GroupTicket, Goods.JumpUpTicket }.SelectMany(
        goods => Belongings.Of(call, goods), static (goods, tickets) =>
            new { category = goods, code = tickets.Code, count = tickets.Quantity });
}
