using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Raises a card by spending others on it: a level by chance, or at the top level a grade with its twin.</summary>
static class Upgrades
{
    const int Success = 0, Failure = 1;

    /// <summary>Each card spent is one try for one level. Cards that are left at the top level stay, and cost nothing.</summary>
    public static object RaiseLevel(Call call)
    {
        OwnedCard before = call.Workable(call.Long(0));
        OwnedCard[] spare = call.Spare(call.List<long>(1));
        Func<double, double> chanceOf = UpgradeEvents.Chances(call, call.Fraction(2));
        Func<int, int> priceOf = UpgradeEvents.Prices(call, call.Fraction(3));
        if (spare.Length < 1 || spare.Length > call.Catalogue.Config("MAX_MATERIAL_CARD"))
            throw call.Unfit("too few or too many cards");
        if (IsAtTop(call, before) || spare.Any(spent => spent.Id == before.Id))
            throw call.Unfit("a card that cannot rise by these");

        OwnedCard card = before;
        var rolls = new List<int>();
        int total = 0;
        foreach (OwnedCard spent in spare.TakeWhile(_ => !IsAtTop(call, card)))
        {
            // Chance and price go by the level that the card had at the start, as the client has shown them.
            (double rate, int price) = UpgradeTable.Find(call.Catalogue, before, spent);
            MasterCard master = call.Master(spent);
            total += master.IsMaterial ? 0 : priceOf(price);
            bool isLucky = call.Random.NextDouble() * 100 < (master.IsMaterial ? master.Row.Number("intensifyPercentage") : chanceOf(rate));
            rolls.Add(isLucky ? Success : Failure);
            if (isLucky)
                card = Grown(call, card with { Level = card.Level + 1 });
        }

        if (IsAtTop(call, card))
            SendTwin(call, card);
        return Settle(call, card, spare[..rolls.Count], total, rolls);
    }

    public static object RaiseGrade(Call call)
    {
        OwnedCard card = call.Workable(call.Long(0));
        OwnedCard twin = call.Spare(call.Long(1))[0];
        Func<int, int> priceOf = UpgradeEvents.Prices(call, call.Fraction(2));
        if (card.Grade == (int)CardGrade.R || !IsAtTop(call, card) || twin.Id == card.Id
            || (call.Master(twin).Artist, twin.Grade, twin.Level) != (call.Master(card).Artist, card.Grade, card.Level))
            throw call.Unfit("cards that are no twins at the top level");

        int price = priceOf(UpgradeTable.Find(call.Catalogue, card, twin).Price);
        return Settle(call, Grown(call, card with { Grade = card.Grade + 1, Level = 1 }), [twin], price, [Success]);
    }

    static bool IsAtTop(Call call, OwnedCard card) =>
        card.Level >= call.Catalogue.Config(card.Grade == (int)CardGrade.R ? "MAX_R_CARD_LEVEL" : "MAX_CARD_LEVEL");

    /// <summary>Draws the stats from the range of the card's new grade and level. They never fall, and rise if the range allows.</summary>
    static OwnedCard Grown(Call call, OwnedCard card)
    {
        JsonObject range = call.Catalogue.Row("CardBalanceData", UpgradeTable.StepOf(card))!;
        return card with { Score = Drawn(card.Score, "Score"), Energy = Drawn(card.Energy, "Energy") };

        int Drawn(int had, string stat) => range.Number($"max{stat}") is var most && had < most
            ? call.Random.Next(Math.Max(had + 1, range.Number($"min{stat}")), most + 1)
            : had;
    }

    static object Settle(Call call, OwnedCard card, OwnedCard[] spent, int price, List<int> rolls)
    {
        call.Take(Currency.RhythmPoint, price);
        call.Remove(spent);
        call.Report(new Deed(DeedKind.CardUpgraded, spent.Length) { Group = call.Master(card).Group });
        return new { intensifyResult = rolls, card = call.Keep(card).Show() };
    }

    /// <summary>The first time a card reaches the top level of a grade, the player is sent its twin and a theme changer.</summary>
    static void SendTwin(Call call, OwnedCard card)
    {
        if (card.Grade == (int)CardGrade.R
            || call.Database.Execute("INSERT OR IGNORE INTO twinsSent VALUES (@Player, @Grade)", new { call.Player, card.Grade }) == 0)
            return;

        var twin = new Reward(Goods.SpecialCard, 1, card.Card) { Grade = (CardGrade)card.Grade, Level = card.Level };
        call.Post(Letter.Of(LetterTexts.TwinSubject, LetterTexts.TwinBody, LetterKind.Card, twin));
        call.Post(Letter.Of(LetterTexts.ChangerSubject, LetterTexts.ChangerBody, LetterKind.Gift, new Reward(Goods.ThemeChanger)));
    }
}
