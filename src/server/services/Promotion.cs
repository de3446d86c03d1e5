namespace Glimmerix.Server;

/// News, notices and offers of the people who run the game. There are none yet.
static class Promotion
{
    public static readonly CallTable Calls = new("Promotion")
    {
        Open =
        {
            ["getNoticePopupData"] = _ => Array.Empty<object>(),
            ["getGMEventInfo"] = call => new { gmEventList = UpgradeEvents.Show(call), version = 0 },
        },
        SignedIn =
        {
            ["getAdminInfo"] = _ => Array.Empty<object>(),
            ["getNewsData"] = _ => Array.Empty<object>(),
        },
    };
}
