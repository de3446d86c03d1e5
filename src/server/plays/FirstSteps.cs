using Dapper;

namespace Glimmerix.Server;

/// <summary>The steps of a new player: the first entry, and the choice of a group, which brings the first cards.</summary>
static class FirstSteps
{
    const int NotBegun = -1;
    const int FirstEntry = 0;
    const int ProfileChosen = 1;

    /// <summary>After this step nobody can start over. Clients don't know it, and are told the step before.</summary>
    const int Final = 2;

    const int StarterCards = 30;

    public static bool AreDone(Call call) => Players.Get(call.Database, call.Player).TutorialStep >= ProfileChosen;

    /// <summary>The step that clients are told.</summary>
    public static int Shown(Player player) => Math.Min(player.TutorialStep, ProfileChosen);

    /// <summary>Called when a card is sold or spent. Starting over would then turn the first cards into points again and again.</summary>
    public static void StayDone(Call call) => call.Database.Execute(
        "UPDATE players SET tutorialStep = @Final WHERE id = @Player AND tutorialStep = @ProfileChosen",
        new { Final, ProfileChosen, call.Player });

    public static Grant[] Complete(Call call, int step)
    {
        Player player = Players.Get(call.Database, call.Player);
        switch (step)
        {
            case FirstEntry when player.TutorialStep < FirstEntry:
                SetStep(call, FirstEntry);
                return [];
            case ProfileChosen when player.TutorialStep < ProfileChosen:
                SetStep(call, ProfileChosen);

                // These cards count for no mission: five missions would be done before the player has done anything.
                OwnedCard[] cards = Array.ConvertAll(
                    DrawStarterCards(call, player.ProfileImage), card => Cards.Give(call, call.Player, card.Card, card.Grade, card.Level));
                return [Grant.Of("tutorialNormalCardPack30", Goods.NormalPack, cards)];
            case ProfileChosen:
                StartOver(call);
                return [];
            default:
                return [];
        }
    }

    /// <summary>
    /// A whole deck of good cards for the chosen group, plain ones for the groups that the song list and the cards' screen open on,
    /// and a handful of all others.
    /// </summary>
    static DrawnCard[] DrawStarterCards(Call call, int? profile)
    {
        MasterCard[] cards = Packs.Pool(call, new Reward(Goods.NormalPack));
        int? group = call.Catalogue.Row("ProfileData", profile ?? -1)?.Number("groupCode");
        int ofFirstSong = call.Catalogue.Rows("MusicData").MinBy(static song => song.Number("index"))!.Number("group");
        int?[] seenFirst = [ofFirstSong, call.Catalogue.Rows("GroupData").First().Code()];
        DrawnCard[] decks = [.. Deck(group, CardGrade.B), .. seenFirst.Except([group]).SelectMany(other => Deck(other, CardGrade.C))];
        return [.. decks, .. Enumerable.Range(0, StarterCards - decks.Length).Select(_ => Any(cards, CardGrade.C))];

        IEnumerable<DrawnCard> Deck(int? of, CardGrade grade) =>
            cards.Where(card => card.Group == of).GroupBy(static card => card.Artist).Select(own => Any([.. own], grade));

        DrawnCard Any(MasterCard[] choice, CardGrade grade) => new(call.Random.GetItems(choice, 1)[0].Code, grade);
    }

    /// <summary>
    /// A player who reports the last step again wants to start over with another name. After the first play there is too much to lose.
    /// </summary>
    static void StartOver(Call call)
    {
        if (Plays.Latest(call) is not null || Players.Get(call.Database, call.Player).TutorialStep == Final)
            throw new Refusal(ResponseCode.TooLateToStartOver);

        SetStep(call, NotBegun);
        call.Database.Execute("DELETE FROM cards WHERE player = @Player", new { call.Player });
        call.Database.Execute("DELETE FROM cardBook WHERE player = @Player", new { call.Player });
        call.Database.Execute("UPDATE players SET profileImage = NULL WHERE id = @Player", new { call.Player });
        call.Give("", new Reward(Goods.NicknameChanger));
        call.Report(new Deed(DeedKind.StartedOver));
    }

    static void SetStep(Call call, int step) =>
        call.Database.Execute("UPDATE players SET tutorialStep = @step WHERE id = @Player", new { step, call.Player });
}
