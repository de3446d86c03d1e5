using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Coupons and the offerwalls' offers: each pays a player once, by post.</summary>
static class Gifts
{
    public const string Coupons = "Coupons", Offers = "Offers";

    public static object? Redeem(Call call, string word)
    {
        JsonObject coupon = call.Catalogue.Rows(Coupons).FirstOrDefault(row => row.Text("word") == word)
            ?? throw new Refusal(ResponseCode.NoSuchCoupon);
        if (!coupon.RunsAt(call.Now))
            throw new Refusal(ResponseCode.CouponExpired);
        if (!Take(call, Coupons, coupon.Code()))
            throw new Refusal(ResponseCode.CouponUsed);

        call.Post(Letter.Of(LetterTexts.CouponSubject, LetterTexts.CouponBody, LetterKind.Event), coupon.Rewards("goods"));
        return null;
    }

    /// <summary>The offers of a wall, whose name begins with that of its offers, and ends in "_child" for a child.</summary>
    public static IEnumerable<JsonObject> OffersOf(Call call, string wall) => call.Catalogue.Rows(Offers)
        .Where(offer => wall.StartsWith(offer.Text("wall") + "_") && !(offer.Flag("forGrownUps") && wall.EndsWith("_child")));

    public static void Answer(Call call, JsonObject offer, string answer)
    {
        if (!offer.Text("answers").Split('|').Contains(answer.Trim().ToLowerInvariant()) || !Take(call, Offers, offer.Code()))
            return;

        var prize = new Reward(Goods.FreeDiamond, offer.Number("diamonds"));
        call.Post(Letter.Of(LetterTexts.OfferSubject, LetterTexts.OfferBody, LetterKind.Event, prize));
    }

    public static bool IsTaken(Call call, string kind, int code = 0) => call.Database.ExecuteScalar<bool>(
        "SELECT COUNT(*) FROM giftsTaken WHERE player = @Player AND kind = @kind AND code = @code", new { call.Player, kind, code });

    /// <summary>Records that the player has taken a gift. Returns false if they had taken it before.</summary>
    public static bool Take(Call call, string kind, int code = 0) => call.Database.Execute(
        "INSERT OR IGNORE INTO giftsTaken VALUES (@Player, @kind, @code)", new { call.Player, kind, code }) > 0;
}
