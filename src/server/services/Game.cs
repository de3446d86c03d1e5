/*
 * Ties the calls about stages, practice, challenges, card offers and records to the classes that
 * hold their rules, and hooks some of those into the sign-in. It keeps no state and decides
 * nothing itself.
 */
namespace Glimmerix.Server;

/// <summary>Plays and the steps of a new player. Their rules are in the folder plays.</summary>
static class Game
{
    /// <summary>
    /// The cast in OnSignIn gives the first method a delegate type, without which + can't join
    /// them. The three run in the order written, and one that throws keeps the later ones from
    /// running. Note that stageStart reads argument 3 and skips argument 2.
    /// </summary>
    public static readonly CallTable Calls = new("Game")
    {
        SignedIn =
        {
            ["tutorialStepComplete"] = static call => FirstSteps.Complete(call, call.Int(0)),
            ["getStageStatus"] = Stages.Status,
            ["stageStart"] = call => Stages.Start(call, call.Int(0), call.Int(1), isPaidByAdvert: call.Flag(3)),
            ["stageComplete"] = Stages.Complete,
            ["rehearsalStageStart"] = static call => Stages.StartPractice(call, call.Int(0), call.Int(1)),
            ["rehearsalStageComplete"] = Stages.CompletePractice,
            ["provideRewardAgain"] = static call => Stages.PayAgain(call, call.Long(0)),
            ["giveUpChallenge"] = Challenges.GiveUp,
            ["refreshFirstClearCard"] = static call => CardOffers.DrawAgain(call, call.Int(0)),
            ["getGotchaCard"] = static call => CardOffers.Claim(call, call.Long(0)),
            ["getUserInfo"] = static call => LeagueWeekly.ShowPlayer(call, call.Long(0)),
            ["getMyRecords"] = static call => MonthlyRecords.Show(call, call.Int(0), call.Text(1)),
            ["getMyWorldRecords"] = static call => WorldRankings.ShowOwn(call, call.Int(0), call.Int(1)),
        },
        OnSignIn = (Action<Call>)CardOffers.PostUnclaimed + MonthlyRecords.PostRewards + Plays.KeepAdvert,
        Season = SeasonedPlays.Enter,
    };
}
