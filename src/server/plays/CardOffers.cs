using Dapper;

namespace Glimmerix.Server;

/// <summary>A card that the player may take, or have drawn again. Every draw has a new id.</summary>
sealed record CardOffer
{
    public long Id { get; init; }
    public int Song { get; init; }
    public int Card { get; init; }
    public CardGrade Grade { get; init; }
    public int DrawsLeft { get; init; }

    public Reward Reward => new(Goods.SpecialCard, 1, Card) { Grade = Grade };

    /// <summary>The offer with the names that clients expect.</summary>
    public object Show() => new { CardID = Card, Level = 1, Grade };
}

/// <summary>The first clear of a song brings a card of its group, as good as those of a premium pack.</summary>
static class CardOffers
{
    public static CardOffer Make(Call call, int song) => Draw(call, song, call.Catalogue.Config("CARD_REFRESH_MAX_COUNT"));

    /// <summary>Draws another card after the player has watched an advert.</summary>
    public static object DrawAgain(Call call, int song)
    {
        if (Of(call) is not { DrawsLeft: > 0 } old || old.Song != song)
            throw new Refusal(ResponseCode.NoAdvertDue);

        call.Report(new Deed(DeedKind.AdWatched));
        CardOffer offer = Draw(call, song, old.DrawsLeft - 1, but: old.Card);
        return new { FirstClearReward = offer.Show(), GotchaCardObjectID = offer.Id, RemainRefreshCount = offer.DrawsLeft };
    }

    /// <summary>Gives the offered card. Only the latest draw can be claimed, and only once.</summary>
    public static List<Grant> Claim(Call call, long id) => Of(call)?.Id == id ? call.Give("gotchaCard", Take(call)!.Reward) : [];

    /// <summary>Posts an offered card that the player hasn't taken, for example because they have closed the game.</summary>
    public static void PostUnclaimed(Call call)
    {
        if (Take(call) is { } offer)
            call.Post(Letter.Of(LetterTexts.FirstClearSubject, LetterTexts.FirstClearBody, LetterKind.Card, offer.Reward));
    }

    static CardOffer? Of(Call call) =>
        call.Database.QuerySingleOrDefault<CardOffer>("SELECT * FROM cardOffers WHERE player = @Player", new { call.Player });

    static CardOffer? Take(Call call) =>
        call.Database.QuerySingleOrDefault<CardOffer>("DELETE FROM cardOffers WHERE player = @Player RETURNING *", new { call.Player });

    /// <param name="but">A card that isn't drawn.</param>
    static CardOffer Draw(Call call, int song, int drawsLeft, int but = 0)
    {
        var pack = new Reward(Goods.PremiumPack);
        MasterCard[] all = Array.FindAll(Packs.Pool(call, pack), card => card.Code != but);
        MasterCard[] ofGroup = Array.FindAll(all, card => card.Group == call.Catalogue.Row("MusicData", song)?.Number("group"));
        int card = Packs.Pick(call.Random, ofGroup is [] ? all : ofGroup, static card => card.Weight).Code;
        return call.Database.QuerySingle<CardOffer>(
            """
            INSERT OR REPLACE INTO cardOffers (player, song, card, grade, drawsLeft) VALUES (@Player, @song, @card, @Grade, @drawsLeft)
            RETURNING *
            """,
            new { call.Player, song, card, Packs.Draw(call, pack)[0].Grade, drawsLeft });
    }
}
