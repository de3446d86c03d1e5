/*
 * Lists a player's live-theme goods and keeps what they are used for in liveThemeUses, by player,
 * use and place. The place is the member for an equipped card, the group for a background and 0
 * for the leading theme, so each has room for one code. PutCard and SetLeader check that the
 * player owns a fitting card, and then Put writes or empties the place.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The live-theme cards, sounds and videos that a player owns, and what they are used for.</summary>
static class LiveThemeBook
{
    /// <summary>
    /// A member has one equipped card, a group one background, and a player one leading theme. A new one replaces the old one, since
    /// clients don't remove that first.
    /// </summary>
    enum Use { Equipped, Background, Leader }

    const string CardTable = "LiveThemeCardData";

    /// <summary>
    /// Each of the first two uses brings its own way to find the place: the card row names the
    /// member itself, but the group only by way of its theme.
    /// </summary>
    public static readonly CallTable Calls = new("LiveThemeBook")
    {
        SignedIn =
        {
            ["getList"] = GetList,
            ["equipCard"] = static call => PutCard(call, Use.Equipped, static card => card.Number("artistID")),
            ["equipBackground"] = static call => PutCard(
                call, Use.Background, card => call.Catalogue.Row("LiveThemeData", card.Number("liveThemeID"))!.Number("groupID")),
            ["setLeader"] = SetLeader,
        },
        // One theme whole and some of the others, so that some are left to wish for.
        Season = static call => call.Give("",
        [
            .. Each(Goods.LiveThemeCard, 1, 3, 4, 11, 12, 13, 14, 15, 21, 23, 24, 31, 33, 41), .. Each(Goods.LiveThemeSound, 1, 3, 11, 12),
            .. Each(Goods.LiveThemeVideo, 1, 11, 13),
        ]),
    };

    static object GetList(Call call)
    {
        int[] Owned(Goods goods) => [.. Belongings.Of(call, goods).Select(static item => item.Code)];
        (int[] sounds, int[] videos) = (Owned(Goods.LiveThemeSound), Owned(Goods.LiveThemeVideo));
        // A card shows its sound or video only if the player owns that as well. Otherwise, or if
        // the catalogue has no such row, it is null.
        int? Carried(Belonging card, string column, int[] owned) =>
            call.Catalogue.Row(CardTable, card.Code)?.Number(column) is { } code && owned.Contains(code) ? code : null;

        // A lookup gives an empty sequence for a use without rows, so the answer needs no check
        // for missing keys.
        ILookup<Use, int> used = call.Database.Query<(int Use, int Code)>(
            "SELECT use, code FROM liveThemeUses WHERE player = @Player", new { call.Player })
            .ToLookup(static one => (Use)one.Use, static one => one.Code);
        // The cast to int? makes a missing leader null and not 0. SingleOrDefault throws if there
        // are two, which the fixed place 0 in SetLeader prevents.
        return new
        {
            liveThemeCards = Belongings.Of(call, Goods.LiveThemeCard).Select(card => new
            {
                objectID = card.Id,
                liveThemeCard = card.Code,
                isEquip = used[Use.Equipped].Contains(card.Code),
                isBackground = used[Use.Background].Contains(card.Code),
                liveThemeSound = Carried(card, "liveThemeSoundID", sounds),
                liveThemeGif = Carried(card, "liveThemeGifID", videos),
            }),
            liveThemeSounds = sounds,
            liveThemeGifs = videos,
            liveThemeLeader = used[Use.Leader].Cast<int?>().SingleOrDefault(),
        };
    }

    static object? PutCard(Call call, Use use, Func<JsonObject, int> placeOf)
    {
        // Argument 0 is the id of the owned item, not the card's code. FirstOrDefault gives a
        // tuple with a null row when nothing matches, so one test covers both a card not owned and
        // one without a catalogue row.
        JsonObject card = OwnedCards(call).FirstOrDefault(owned => owned.Id == call.Long(0)).Row
            ?? throw new Refusal(ResponseCode.CannotBeEquipped);
        // With the flag off, the card only tells which place to empty, whichever card is in it.
        return Put(call, use, placeOf(card), call.Flag(1) ? card.Code() : null);
    }

    /// <summary>
    /// Owning any one card of the theme is enough, and it is asked for when the leader is removed
    /// too. The code stored is the theme's id, not a card's.
    /// </summary>
    static object? SetLeader(Call call) => OwnedCards(call).Any(owned => owned.Row?.Number("liveThemeID") == call.Long(0))
        ? Put(call, Use.Leader, 0, call.Flag(1) ? call.Int(0) : null)
        : throw new Refusal(ResponseCode.CannotBeEquipped);

    /// <param name="code">Null empties the place.</param>
    static object? Put(Call call, Use use, int place, int? code)
    {
        // OR REPLACE swaps the old row out only where a unique key is violated, so this depends on
        // one over player, use and place.
        call.Database.Execute(
            code is null
                ? "DELETE FROM liveThemeUses WHERE player = @Player AND use = @use AND place = @place"
                : "INSERT OR REPLACE INTO liveThemeUses (player, use, place, code) VALUES (@Player, @use, @place, @code)",
            new { call.Player, use, place, code });
        return null;
    }

    /// <summary>
    /// The row is null for an owned card that the catalogue doesn't have, so callers have to allow
    /// for that.
    /// </summary>
    static IEnumerable<(long Id, JsonObject? Row)> OwnedCards(Call call) =>
        Belongings.Of(call, Goods.LiveThemeCard).Select(card => (card.Id, call.Catalogue.Row(CardTable, card.Code)));

    /// <summary>
    /// Makes a separate reward of one piece for each code: codes 1, 11 and 13 make three.
    /// </summary>
    static IEnumerable<Reward> Each(Goods goods, params int[] codes) => codes.Select(code => new Reward(goods, 1, code));
}
