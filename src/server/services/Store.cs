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
            ["getConsumableItemCount"] = _ => Array.Empty<object>(),
            ["getStoreCardPackPoint"] = _ => Array.Empty<object>(),
            ["getMembership"] = _ => Array.Empty<object>(),
            ["getMyArtistPack"] = _ => Array.Empty<object>(),
            ["getMyStoreInfo"] = _ => throw new Refusal(ResponseCode.NoPersonalShop),
        },
    };
}
