/*
 * Shows a player's cards and changes them by equipping, locking, selling or swapping themes, while
 * levels and grades are left to Upgrades. Calls for one card wrap its id in an array and share the
 * handler of the calls for several. Equipping and locking both end in Mark, which writes one flag
 * for a set of cards.
 */
using Dapper;

namespace Glimmerix.Server;

/// <summary>The cards that a player owns.</summary>
static class CardInventory
{
    /// <summary>
    /// A sale of 100 cards passes, and one of 101 is refused whole.
    /// </summary>
    const int MostSoldAtOnce = 100;

    public static readonly CallTable Calls = new("CardInventory")
    {
        SignedIn =
        {
            ["getCardList"] = static call => Cards.Of(call.Database, call.Player).Select(static card => card.Show()),
            ["equip"] = static call => Equip(call, [call.Long(0)]),
            ["multiEquip"] = static call => Equip(call, call.List<long>(0)),
            ["unequip"] = static call => Mark(call, "isEquipped", false, [call.Long(0)]),
            ["multiUnequip"] = static call => Mark(call, "isEquipped", false, call.List<long>(0)),
            ["lock"] = static call => Mark(call, "isLocked", call.Flag(1), [call.Long(0)]),
            ["multiLock"] = static call => Mark(call, "isLocked", call.Flag(1), call.List<long>(0)),
            ["sell"] = static call => Sell(call, [call.Long(0)]),
            ["sells"] = static call => Sell(call, call.List<long>(0)),
            ["intensify"] = Upgrades.RaiseLevel,
            ["upgrade"] = Upgrades.RaiseGrade,
            ["changeTheme"] = ChangeTheme,
        },
    };

    /// <summary>Each card replaces the one that its member has equipped. Of two for one member the later one counts.</summary>
    static object? Equip(Call call, long[] ids)
    {
        // All cards are checked before any is marked, so a single card that can't be equipped
        // refuses the whole call.
        OwnedCard[] cards = call.Own(ids);
        if (!cards.All(card => call.Master(card).CanBeEquipped))
            throw new Refusal(ResponseCode.CannotBeEquipped);

        // Used with TryGetValue below, so that an equipped card without an entry in the catalogue
        // is passed over and doesn't fail the call.
        IReadOnlyDictionary<int, MasterCard> masters = MasterCard.All(call.Catalogue);
        var worn = cards.GroupBy(card => call.Master(card).Artist)
            .ToDictionary(static member => member.Key, static member => member.Last().Id);
        // Cards of members who aren't in this call stay equipped.
        IEnumerable<OwnedCard> replaced = Cards.Of(call.Database, call.Player)
            .Where(card => card.IsEquipped && masters.TryGetValue(card.Card, out MasterCard? master) && worn.ContainsKey(master.Artist));
        // Unmarking has to come first. A card that is equipped already and chosen again is in both
        // sets, and in the other order it would end up unequipped.
        Mark(call, "isEquipped", false, [.. replaced.Select(static card => card.Id)]);
        return Mark(call, "isEquipped", true, [.. worn.Values]);
    }

    /// <summary>
    /// A column name can't be an SQL parameter, so it is written into the text. It must stay a
    /// literal from this class, as isEquipped and isLocked are. Ids that aren't the player's match
    /// no row and are ignored without an error.
    /// </summary>
    static object? Mark(Call call, string mark, bool value, long[] cards)
    {
        call.Database.Execute(
            $"UPDATE cards SET {mark} = @value WHERE player = @Player AND id IN @cards", new { value, call.Player, cards });
        return null;
    }

    static object? Sell(Call call, long[] ids)
    {
        if (ids.Length is 0 or > MostSoldAtOnce)
            throw call.Unfit("too few or too many cards");

        OwnedCard[] cards = call.Spare(ids);
        // The cards in memory outlive their removal, so the price can still be worked out from
        // them. It is one sum by grade: prices of 50 and 80 make one reward of 130. Each grade
        // needs a row in CardSellData, or the call fails.
        call.Remove(cards);
        call.Give(
            "", new Reward(Goods.FreeRhythmPoint, cards.Sum(card => call.Catalogue.Row("CardSellData", card.Grade)!.Number("price"))));
        return null;
    }

    /// <summary>Changes the card to another theme of its member. Grade, level and stats stay.</summary>
    static object? ChangeTheme(Call call)
    {
        OwnedCard card = call.Workable(call.Long(0));
        if (card.IsLocked)
            throw call.Unfit("a locked card");
        if (!call.TryTake(Goods.ThemeChanger))
            throw new Refusal(ResponseCode.NoThemeChanger);

        MasterCard old = call.Master(card);
        // The card's own theme is left out, so a change can't end where it began. The opening time
        // is tested with a negated comparison because comparing with null is false in C#: a null
        // time passes this way, but would fail a test with >=.
        MasterCard[] others =
        [
            .. MasterCard.All(call.Catalogue).Values.Where(other => other.Artist == old.Artist && other.Theme != old.Theme
                && other.CanBeGot && other.Row.RunsAt(call.Now) && !(call.Now < other.Row.Time("openingTime")) && Weight(other) > 0),
        ];
        if (others is [])
            throw new Refusal(ResponseCode.NoOtherTheme);
        // The copy differs only in its card code, so it is still the same owned card to call.Keep.
        return new { card = call.Keep(card with { Card = Packs.Pick(call.Random, others, Weight).Code }).Show() };

        // A theme without a row in ThemeData weighs 0, which drops its cards from the choice
        // above.
        double Weight(MasterCard other) => call.Catalogue.Row("ThemeData", other.Theme)?.Number("themePercentage") ?? 0;
    }
}
