using Dapper;

namespace Glimmerix.Server;

/// Plays and the steps of a new player.
static class Game
{
    const int StepsNotBegun = -1;
    const int FirstEntry = 0;
    const int ProfileChosen = 1;
    const int StarterCards = 30;

    public static readonly CallTable Calls = new("Game")
    {
        SignedIn =
        {
            ["getStageStatus"] = call => new { musicList = Array.Empty<object>(), yearMonth = call.Today.Year * 100 + call.Today.Month },
            ["tutorialStepComplete"] = CompleteStep,
        },
    };

    static object? CompleteStep(Call call)
    {
        var player = Players.Get(call.Database, call.Player);
        switch (call.Int(0))
        {
            case FirstEntry when player.TutorialStep < FirstEntry:
                SetStep(call, FirstEntry);
                return Array.Empty<object>();
            case ProfileChosen when player.TutorialStep < ProfileChosen:
                SetStep(call, ProfileChosen);
                return new[] { Grant.Of("tutorialNormalCardPack30", Goods.NormalPack, DrawStarterCards(call, player.ProfileImage)) };
            case ProfileChosen:
                StartOver(call);
                return Array.Empty<object>();
            default:
                return Array.Empty<object>();
        }
    }

    /// One good card of each member of the chosen group, so that the first deck is complete, and a handful of all others.
    static OwnedCard[] DrawStarterCards(Call call, int? profile)
    {
        var cards = call.Catalogue.Rows("CardData").Where(card => (double)card["percentage"]! >= 1 && !card.ContainsKey("timeEndAt"));
        var group = call.Catalogue.Rows("ProfileData").FirstOrDefault(row => row.Number("code32") == profile)?.Number("groupCode");
        var deck = cards.Where(card => card.Number("group") == group).GroupBy(card => card.Number("artist")).Select(Any).ToArray();
        var others = Enumerable.Range(0, StarterCards - deck.Length).Select(_ => Any(cards));
        return
        [
            .. deck.Select(card => Cards.Give(call, call.Player, card.Number("code32"), CardGrade.B)),
            .. others.Select(card => Cards.Give(call, call.Player, card.Number("code32"), CardGrade.C)),
        ];
    }

    static T Any<T>(IEnumerable<T> choice) => Random.Shared.GetItems(choice.ToArray(), 1)[0];

    /// A guest who reports the last step again wants to begin anew, under another name.
    static void StartOver(Call call)
    {
        SetStep(call, StepsNotBegun);
        call.Database.Execute("DELETE FROM cards WHERE player = @Player", new { call.Player });
        call.Database.Execute("DELETE FROM cardBook WHERE player = @Player", new { call.Player });
        call.Database.Execute("UPDATE players SET profileImage = NULL WHERE id = @Player", new { call.Player });
        call.Give("", new Reward(Goods.NicknameChanger));
        call.Report(new Deed(DeedKind.StartedOver));
    }

    static void SetStep(Call call, int step) =>
        call.Database.Execute("UPDATE players SET tutorialStep = @step WHERE id = @Player", new { step, call.Player });
}
