namespace Glimmerix.Server;

/// <summary>Daily, weekly and event missions. `Assignments` decides which there are, and `Quests` counts them.</summary>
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
        Season = Season,
    };

    /// <summary>The seasoned account has some missions to claim, and some half done.</summary>
    static void Season(Call call)
    {
        Quests.Count(call, new Deed(DeedKind.SongCleared, 5));
        Quests.Count(call, new Deed(DeedKind.CardUpgraded, 4));
        Quests.Count(call, new Deed(DeedKind.StarLeaguePlayed));
        Quests.Count(call, new Deed(DeedKind.CardGot, 12));
    }
}
