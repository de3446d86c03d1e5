using Dapper;

namespace Glimmerix.Server;

/// <summary>Finds the cards that a call names. Clients offer only cards that fit, so naming another one is a client's error.</summary>
static class Hand
{
    /// <summary>The player's own cards with these ids, in the same order. No id may come twice.</summary>
    public static OwnedCard[] Own(this Call call, params long[] ids)
    {
        var found = call.Database.Query<OwnedCard>("SELECT * FROM cards WHERE player = @Player AND id IN @ids", new { call.Player, ids })
            .ToDictionary(static card => card.Id);
        return found.Count == ids.Length
            ? [.. ids.Select(id => found[id])]
            : throw call.Unfit("a card that is foreign, gone or named twice");
    }

    /// <summary>The player's own cards with these ids, which must be free to be sold or spent.</summary>
    public static OwnedCard[] Spare(this Call call, params long[] ids)
    {
        OwnedCard[] cards = call.Own(ids);
        long? leader = InfoCards.LeaderCard(call);
        return cards.Any(card => card.IsEquipped || card.IsLocked || card.Id == leader)
            ? throw call.Unfit("a card that is equipped, locked or the leader")
            : cards;
    }

    /// <summary>The player's own card with this id, which must be one that can be upgraded or exchanged.</summary>
    public static OwnedCard Workable(this Call call, long id) =>
        call.Own(id) is [var card] && call.Master(card).CanBeWorkedOn ? card : throw call.Unfit("a card that cannot be worked on");

    public static MasterCard Master(this Call call, OwnedCard card) => MasterCard.All(call.Catalogue)[card.Card];

    /// <summary>Deletes cards that were sold or spent.</summary>
    public static void Remove(this Call call, IEnumerable<OwnedCard> cards)
    {
        call.Database.Execute("DELETE FROM cards WHERE id IN @ids", new { ids = cards.Select(static card => card.Id) });
        FirstSteps.StayDone(call);
    }

    /// <summary>Stores what has changed about a card.</summary>
    public static OwnedCard Keep(this Call call, OwnedCard card)
    {
        call.Database.Execute(
            "UPDATE cards SET card = @Card, grade = @Grade, level = @Level, energy = @Energy, score = @Score WHERE id = @Id", card);
        return card;
    }

    public static BadCallException Unfit(this Call call, string what) => new($"{call.Name} names {what}.");
}
