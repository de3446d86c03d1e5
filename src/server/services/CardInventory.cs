using Dapper;

namespace Glimmerix.Server;

/// The cards that a player owns.
static class CardInventory
{
    public static readonly CallTable Calls = new("CardInventory")
    {
        SignedIn =
        {
            ["getCardList"] = call => Cards.Of(call.Database, call.Player).Select(card => card.Show()),
            ["equip"] = call => Mark(call, "isEquipped", true, [call.Long(0)]),
            ["multiEquip"] = call => Mark(call, "isEquipped", true, call.List<long>(0)),
            ["unequip"] = call => Mark(call, "isEquipped", false, [call.Long(0)]),
            ["multiUnequip"] = call => Mark(call, "isEquipped", false, call.List<long>(0)),
            ["lock"] = call => Mark(call, "isLocked", call.Flag(1), [call.Long(0)]),
            ["multiLock"] = call => Mark(call, "isLocked", call.Flag(1), call.List<long>(0)),
        },
    };

    static object? Mark(Call call, string mark, bool value, long[] cards)
    {
        call.Database.Execute(
            $"UPDATE cards SET {mark} = @value WHERE player = @Player AND id IN @cards", new { value, call.Player, cards });
        return null;
    }
}
