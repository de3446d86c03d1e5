namespace Glimmerix.Server;

/// <summary>Daily, weekly and event missions. Which there are stands in `Assignments`, how they count in `Quests`.</summary>
static class Mission
{
    public static readonly CallTable Calls = new("Mission")
    {
        SignedIn =
        {
            ["getMissionList"] = static call => Quests.Show(call, MissionCategory.Daily, MissionCategory.Weekly),
            ["getEventMissionList"] = static call =>
                Quests.Show(call, MissionCategory.Event, MissionCategory.Newcomer, MissionCategory.Comeback),
            ["getMissionReward"] = static call => SongContents.IsMission(call.Long(0))
                ? SongContents.Claim(call, call.Long(0))
                : new { reward = Quests.Claim(call, call.Long(0)) },
        },
        OnDeed = Quests.Count,
        OnSignIn = Quests.ForgetOld,
        Season = Season,
    };

    /// <summary>A day that has begun well: something to claim, and something on its way.</summary>
    static void Season(Call call)
    {
        Quests.Count(call, new Deed(DeedKind.SongCleared, 6));
        Quests.Count(call, new Deed(DeedKind.CardUpgraded, 4));
        Quests.Count(call, new Deed(DeedKind.StarLeaguePlayed));
        Quests.Count(call, new Deed(DeedKind.CardGot, 12));
    }
}
