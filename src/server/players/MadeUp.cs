using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Creates players that the server makes up: the rivals and the seasoned account.</summary>
static class MadeUp
{
    const int LastFirstStep = 1;

    /// <summary>Creates a player who joined so long ago and has done the first steps. A name that is taken gets a number.</summary>
    public static long Player(Call call, string nickname, TimeSpan age)
    {
        string name = nickname;
        for (int number = 2; Players.IsTaken(call, name, 0); number++)
            name = $"{nickname}{number}";
        long player = call.Database.ExecuteScalar<long>(
            """
            INSERT INTO players (language, tutorialStep, createdAt, lastLogin, lastHeadphoneCharge)
            VALUES (1, @LastFirstStep, @createdAt, @NowMs, @NowMs) RETURNING id
            """,
            new { LastFirstStep, createdAt = (call.Now - age).ToUnixTimeMilliseconds(), call.NowMs });
        Players.Rename(call, player, name);
        return player;
    }

    /// <summary>Makes the player a fan of this card's member, with their picture and the background of their group.</summary>
    public static void Dress(Call call, MasterCard card)
    {
        IEnumerable<JsonObject> pictures = call.Catalogue.Rows("ProfileData").Where(row => Profiles.IsOwned(call, row.Code()));
        Profiles.Wear(call, pictures.OrderByDescending(row => row.Number("artistCode") == card.Artist).First().Code());
        int background = call.Catalogue.Rows("LobbyBgData").OrderByDescending(row => row.Number("groupID") == card.Group).First().Code();
        Backgrounds.Add(call, background);
        Backgrounds.ShowOnly(call, background);
        InfoCards.Change(call, InfoEntry.LeaderBackground, background);
    }

    /// <summary>For each group, its ordinary themes, each with a card of every member who has one. Fuller ones first.</summary>
    public static IEnumerable<MasterCard[][]> Decks(Call call) => Packs.Pool(call, new Reward(Goods.NormalPack))
        .Where(static card => card.CanBeEquipped)
        .GroupBy(static card => card.Group)
        .Select(static group => group.GroupBy(static card => card.Theme)
            .Select(static theme => theme.DistinctBy(static card => card.Artist).ToArray())
            .OrderByDescending(static theme => theme.Length)
            .ToArray());

    /// <summary>Gives the cards of one theme and equips them. Every third one is a grade lower, as with real players.</summary>
    public static OwnedCard[] Equip(Call call, MasterCard[] deck, CardGrade grade)
    {
        OwnedCard[] cards =
        [
            .. deck.Select((card, place) => Cards.Give(
                call, call.Player, card.Code, grade > CardGrade.C && place % 3 == 2 ? grade - 1 : grade, call.Random.Next(1, 6))),
        ];
        call.Database.Execute("UPDATE cards SET isEquipped = 1 WHERE id = @Id", cards.Select(static card => new { card.Id }));
        return cards;
    }

    /// <summary>Enters all that the player holds into the card book.</summary>
    public static void Register(Call call) => call.Database.Execute(
        """
        INSERT OR REPLACE INTO cardBook (player, card, grade, createdAt)
        SELECT player, card, MAX(grade), @NowMs FROM cards WHERE player = @Player GROUP BY card
        """,
        new { call.NowMs, call.Player });
}
