namespace Glimmerix.Server;

/// <summary>
/// A guest who has played for over a year, made in a moment: for looking at the game and for testing it.
/// Here it gets what the shared rules own; every service adds its own share in its `Season`.
/// </summary>
static class Seasoned
{
    const string Nickname = "Stella";
    const int SpareCards = 40;

    // The grades of the decks, in the order of the groups. After the last one comes the first again.
    static readonly CardGrade[] deckGrades = [CardGrade.R, CardGrade.S, CardGrade.A, CardGrade.A, CardGrade.B, CardGrade.S, CardGrade.C];

    static readonly Reward[] savings =
    [
        new(Goods.Diamond, 400), new(Goods.FreeDiamond, 2850), new(Goods.RhythmPoint, 20000), new(Goods.FreeRhythmPoint, 364500),
        new(Goods.FreeHeadphone, 38), new(Goods.FreeQuorvaCoin, 120), new(Goods.ThemeChanger, 3), new(Goods.NicknameChanger),
        new(Goods.JumpUpTicket), new(Goods.CardTicket, 2) { Grade = CardGrade.A },
        new(Goods.MemberTicket) { Grade = CardGrade.S }, new(Goods.GroupTicket) { Grade = CardGrade.B },
    ];

    /// <summary>The same things every time; only the name gets a number when it is taken.</summary>
    public static (long Player, string UserId, string Password) Create(Call maker)
    {
        long player = MadeUp.Player(maker, Nickname, TimeSpan.FromDays(400));
        Call call = maker.For(player) with { Random = new Random(7) };
        (string userId, string password) = Identities.CreateGuest(call.Database, player);

        call.Give("", savings);
        GiveCards(call);
        // Every other one, so that some are left to wish for.
        foreach ((Goods goods, string table) in new[] { (Goods.Background, "LobbyBgData"), (Goods.ArtistPack, "ArtistPackData") })
            call.Give("", call.Catalogue.Rows(table).Select(static row => row.Code()).Where(static (_, place) => place % 2 == 0)
                .Except(goods == Goods.Background ? Backgrounds.Of(call) : []).Select(code => new Reward(goods, 1, code)));
        InfoCards.Change(call, InfoEntry.Status, 0, "One more song, then bed");

        foreach (CallTable service in Services.All)
            service.Season?.Invoke(call);
        return (player, userId, password);
    }

    static void GiveCards(Call call)
    {
        OwnedCard[][] decks = MadeUp.Decks(call)
            .Select((themes, place) => MadeUp.Equip(call, themes[0], deckGrades[place % deckGrades.Length]))
            .ToArray();
        OwnedCard leader = decks[0][0];
        MasterCard[] pool = Packs.Pool(call, new Reward(Goods.NormalPack));
        for (int spare = 0; spare < SpareCards; spare++)
        {
            var grade = (CardGrade)(spare % 8 < 5 ? spare % 8 : spare % 2);
            Cards.Give(call, call.Player, call.Random.GetItems(pool, 1)[0].Code, grade, call.Random.Next(1, 6));
        }
        // Twins at the top level are ready for the next grade.
        for (int twin = 0; twin < 2; twin++)
            Cards.Give(call, call.Player, leader.Card, CardGrade.A, 5);
        MadeUp.Register(call);
        foreach (MasterCard material in MasterCard.All(call.Catalogue).Values.Where(static card => card.IsMaterial))
            Cards.Give(call, call.Player, material.Code, CardGrade.C);

        MadeUp.Dress(call, MasterCard.All(call.Catalogue)[leader.Card]);
        InfoCards.Change(call, InfoEntry.LeaderCard, leader.Id);
    }
}
