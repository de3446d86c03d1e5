/*
 * Connects the pass calls to Passes, for tiers and purchases, and to Quests, for the missions that
 * earn points. Calls wrapped in InSeason are refused while no pass is running; the others go
 * straight to Passes.
 */
namespace Glimmerix.Server;

/// <summary>The season passes. Their rules are in Passes.</summary>
static class StarPass
{
    /// <summary>
    /// Arguments are not handed on in the client's order: getTierReward passes its third one first,
    /// and buyTier swaps its two.
    /// </summary>
    public static readonly CallTable Calls = new("StarPass")
    {
        SignedIn =
        {
            ["getPassStatus"] = InSeason(static call =>
            {
                // Gives the points of finished missions whose time is over. A running game gets them only here.
                call.Give("", Quests.TakeUnclaimed(call, static mission => mission.Pass != 0));
                // Read after the points are given, so that the statuses include them.
                return Passes.Running(call).Select(pass => Passes.Show(call, pass.Code())).ToList();
            }),
            ["getMissionList"] = InSeason(static call => Quests.Show(call, MissionCategory.PassDaily, MissionCategory.PassWeekly)),
            ["getMissionReward"] = InSeason(static call => new { reward = Quests.Claim(call, call.Long(0)) }),
            ["getTierReward"] = static call => new { reward = Passes.Take(call, call.Int(2), (call.Int(0), call.Flag(1))) },
            ["getTierRewardAll"] = static call => new { reward = Passes.Take(call, call.Int(0)) },
            ["buyTier"] = static call => new { starPassStatus = Passes.BuyTier(call, call.Int(1), call.Int(0)) },
            ["buyPremiumPassBegin"] = static call => Passes.BeginPremium(call, call.Int(0)),
            ["buyPremiumPassCheck"] = static call => new { starPassStatus = Passes.GivePremium(call) },
        },
        Season = Passes.Season,
    };

    /// <summary>
    /// The check runs at each call, before the answer does, so a refused getPassStatus or
    /// getMissionReward has claimed nothing.
    /// </summary>
    static Answer InSeason(Answer answer) => call => Passes.Running(call).Any() ? answer(call) : throw new Refusal(ResponseCode.NoSeason);
}
