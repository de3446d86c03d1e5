/*
 * Turns rewards into goods that a player holds, and into the grants that announce them. Give drops
 * empty rewards and passes the rest one by one to GiveOne, which picks by the kind of goods where
 * they are kept: among the cards, the belongings, the wallet or the post box. Cards and card
 * tickets are first measured against the room that is left, and what doesn't fit is posted whole
 * or refused, as WhenFull says. Something already owned goes through Give once more, as diamonds.
 * Nothing is remembered here between rewards: each is measured against what the earlier ones have
 * stored.
 */
namespace Glimmerix.Server;

/// <summary>What becomes of cards and tickets for which the player has no room.</summary>
enum WhenFull
{
    /// <summary>They wait in the post box, and are left out of the grants.</summary>
    Post,

    /// <summary>The call is refused.</summary>
    Refuse,
}

/// <summary>All goods reach a player through here. The grants that it returns are sent to the client as they are.</summary>
static class Giving
{
    public const string DuplicateTag = "duplicateItemReward";

    /// <summary>Given instead of something that a player can have only once, and already has.</summary>
    public const int DuplicateDiamonds = 20;

    /// <summary>
    /// Holds for each kind of card ticket and each grade by itself, since RoomFor counts by goods
    /// and ticket code.
    /// </summary>
    const int MostTickets = 999;

    // Clients hold a pass's points in 16 bits.
    const int MostPassPoints = short.MaxValue;

    public static List<Grant> Give(this Call call, string tag, params IEnumerable<Reward> rewards) =>
        call.Give(tag, WhenFull.Post, rewards);

    /// <summary>
    /// Unique goods are split into single pieces, so that a quantity of 2 gives the thing once and
    /// diamonds for the second. GiveOne answers null for what went to the post box, and OfType
    /// leaves that out: there can be fewer grants than rewards. Building the list runs it all at
    /// once and in order.
    /// </summary>
    public static List<Grant> Give(this Call call, string tag, WhenFull whenFull, params IEnumerable<Reward> rewards) =>
    [
        .. rewards.Where(static reward => reward.Quantity > 0)
            .SelectMany(static reward =>
                reward.Goods.IsUnique() ? Enumerable.Repeat(reward with { Quantity = 1 }, reward.Quantity) : [reward])
            .Select(reward => GiveOne(call, tag, whenFull, reward)).OfType<Grant>(),
    ];

    /// <summary>Cards that the player has picked, as one grant. Refused without room.</summary>
    public static Grant GiveCards(this Call call, string tag, Goods goods, IReadOnlyList<DrawnCard> cards)
    {
        // Checked before the first card is stored, for all cards together: with room for 3, a pick
        // of 4 gives none.
        if (!call.HasRoomFor(cards.Count))
            throw new Refusal(ResponseCode.InventoryFull);
        // The array makes the cards exist exactly once. A lazy query would give them again each
        // time that Grant.Of went through it.
        OwnedCard[] given = [.. cards.Select(card => Cards.Give(call, call.Player, card.Card, card.Grade, card.Level))];
        foreach (DrawnCard _ in cards)
            call.Report(new Deed(DeedKind.CardGot));
        return Grant.Of(tag, goods, given);
    }

    /// <summary>
    /// All cards share the same slots, and RoomFor looks no further than IsCards, so NormalPack
    /// answers for every kind.
    /// </summary>
    public static bool HasRoomFor(this Call call, int cards) => call.RoomFor(new Reward(Goods.NormalPack)) >= cards;

    /// <summary>How many of these the player can take.</summary>
    public static int RoomFor(this Call call, Reward reward) =>
        reward.Goods.IsCards() ? Math.Max(0, Players.CardSlots(call) - Cards.Count(call.Database, call.Player))
        : reward.Goods.IsCardTicket() ? Math.Max(0, MostTickets - Belongings.Count(call, reward.Goods, TicketCode(reward)))
        : int.MaxValue;

    static Grant? GiveOne(Call call, string tag, WhenFull whenFull, Reward reward)
    {
        (Goods goods, int quantity, int code) = reward;
        switch (goods)
        {
            // These two tests come first because they cover ranges, among them year packs such as
            // 19 that have no name in the enum. With Refuse the room isn't asked for here, as
            // GiveCards does that itself and throws.
            case var _ when goods.IsCards():
                return whenFull == WhenFull.Refuse || call.HasRoomFor(quantity)
                    ? call.GiveCards(tag, goods, Packs.Draw(call, reward))
                    : PostOverflow(call, reward);
            case var _ when goods.IsCardTicket():
                return GiveTickets(call, tag, whenFull, reward);
            // Not a card ticket by IsCardTicket, so it has neither a cap nor a grade: its code is
            // always 0.
            case Goods.JumpUpTicket:
                return AddTickets(call, tag, goods, 0, quantity);
            case Goods.Profile or Goods.Background:
                return GivePicture(call, tag, goods, code);
            case Goods.LiveThemeCard or Goods.LiveThemeSound or Goods.LiveThemeVideo:
                return Belongings.AddOnce(call, goods, code) is { } id
                    ? new Grant(tag, goods, 1, new { code, objectID = id })
                    : GiveDiamondsInstead(call);
            // Both kinds are stored as ArtistPack. Whoever has a pack through one of them gets
            // diamonds for the other, while the grant names the kind that was asked for.
            case Goods.ArtistPack or Goods.ArtistPackPackage:
                return Belongings.AddOnce(call, Goods.ArtistPack, code) is null
                    ? GiveDiamondsInstead(call)
                    : new Grant(tag, goods, 1, new { owner = call.Player, artistPackCode = code, createdAt = call.NowMs });
            case Goods.PassPoints:
                // Adds only up to the cap: with 32760 points held, a reward of 20 stores 7. The
                // grant still names 20.
                Belongings.Add(call, goods, code, Math.Min(quantity, MostPassPoints - Belongings.Count(call, goods, code)));
                return new Grant(tag, goods, quantity, new { starPassID = code });
            case Goods.PointChoice or Goods.EventChoice:
                return GiveChoice(call, tag, reward);
            case Goods.Membership or Goods.RandomBox:
                return new Grant(tag, goods, quantity);
            case Goods.Headphone or Goods.FreeHeadphone:
                // Headphones that have come back with time are added first: they stop once the player has as many as the cap.
                Headphones.Recharge(call);
                goto default;
            default:
                // What is left here belongs in the wallet. A new member of Goods that is kept
                // elsewhere needs a case above, or it is counted as a currency.
                if (!Enum.IsDefined(goods))
                    throw new ContentException($"{goods} are no goods that can be given.");
                Wallet.Add(call.Database, call.Player, goods, quantity);
                return new Grant(tag, goods, quantity);
        }
    }

    /// <summary>
    /// The letter holds the reward undrawn and undivided: with room for 3, a pack of 10 is posted
    /// as 10.
    /// </summary>
    static Grant? PostOverflow(Call call, Reward reward)
    {
        call.Post(Letter.NoRoomFor(reward));
        call.PushOnce("exceedMaxCardInventory");
        return null;
    }

    static Grant? GiveTickets(Call call, string tag, WhenFull whenFull, Reward reward)
    {
        // All or nothing, too: with 995 tickets held there is room for 4, and a reward of 10 is
        // posted or refused whole.
        if (call.RoomFor(reward) >= reward.Quantity)
            return AddTickets(call, tag, reward.Goods, TicketCode(reward), reward.Quantity);
        if (whenFull == WhenFull.Refuse)
            throw new Refusal(ResponseCode.TooManyTickets);
        call.Post(Letter.NoRoomFor(reward));
        return null;
    }

    /// <summary>
    /// A ticket without a grade counts as C. RoomFor and GiveTickets must use the same code, or the
    /// cap would be measured on other tickets than those added.
    /// </summary>
    static int TicketCode(Reward reward) => Belongings.TicketCode(reward.Grade ?? CardGrade.C);

    static Grant AddTickets(Call call, string tag, Goods goods, int code, int count)
    {
        // Checks no cap: GiveTickets has done so before.
        Belongings.Add(call, goods, code, count);
        return new Grant(tag, goods, count, new { category = (int)goods, code, count });
    }

    static Grant GivePicture(Call call, string tag, Goods goods, int code)
    {
        if (goods == Goods.Background && Backgrounds.Add(call, code))
            return new Grant(tag, goods, 1, new { bgCode = code });
        // A profile is new only if IsOwned and AddOnce both find it so. Otherwise it falls through
        // to the diamonds, like a background that wasn't added.
        if (goods == Goods.Profile && !Profiles.IsOwned(call, code) && Belongings.AddOnce(call, goods, code) is { } id)
            return new Grant(tag, goods, 1, new { objectID = id, owner = call.Player, profileCode = code, createdAt = call.NowMs });

        call.Push(goods == Goods.Background ? "duplidateBg" : "duplidateProfile", code);
        return GiveDiamondsInstead(call);
    }

    /// <summary>
    /// Indexing is safe from an empty list: free diamonds have a quantity above 0 and go to the
    /// wallet, which always yields a grant.
    /// </summary>
    static Grant GiveDiamondsInstead(Call call) => call.Give(DuplicateTag, new Reward(Goods.FreeDiamond, DuplicateDiamonds))[0];

    /// <summary>The grant only announces the choice. Each choice is a message, which stays until its card is picked.</summary>
    static Grant GiveChoice(Call call, string tag, Reward reward)
    {
        // Three choices become three letters of quantity 1. This Post writes a new letter each
        // time, whereas the one that takes rewards would merge them.
        for (int choice = 0; choice < reward.Quantity; choice++)
            call.Post(Letter.Of(LetterTexts.ChoiceSubject, LetterTexts.ChoiceBody, LetterKind.Card, reward with { Quantity = 1 }));
        if (reward.Goods == Goods.EventChoice)
            return new Grant(tag, reward.Goods, reward.Quantity) { ItemCode = reward.Code };

        // Without a row, or without themes in it, the client gets an empty list.
        int[] themes = call.Catalogue.Row("PointRewardData", reward.Code)?.Numbers("~themes") ?? [];
        return new Grant(
            tag, reward.Goods, reward.Quantity,
            new { grade = reward.Grade ?? CardGrade.C, themeList = themes.Select(static theme => $"{theme}") });
    }
}
