/*
 * Maps the league's calls to StarRanking, for ranks and rewards, and to StarDays, for the week's
 * songs and the stages. StarRanking.PostRewards is hooked to sign-in, apart from
 * getQuorvaStageReword, which a client calls itself.
 */
namespace Glimmerix.Server;

/// <summary>The league of seven songs, one for each day of the week.</summary>
static class StarLeague
{
    public static readonly CallTable Calls = new("StarLeague")
    {
        OnSignIn = StarRanking.PostRewards,
        SignedIn =
        {
            ["getRank"] = StarRanking.Show,
            ["getQuorvaStageReword"] = StarRanking.TakeReward,
            ["getWeekPlayMusic"] = static call =>
                new { curday = StarDays.DayOf(call.Now), musicList = StarDays.Week(call).Select(static day => day.Show()) },
            ["changeMusic"] = StarDays.ChangeSong,
            ["quorvaStageStart"] = static call => StarDays.Start(call, call.Int(0), call.Int(1)),
            ["quorvaStageComplete"] = StarDays.Complete,
        },
    };
}
