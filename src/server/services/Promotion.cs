namespace Glimmerix.Server;

/// News, notices and offers of the people who run the game. There are none yet.
static class Promotion
{
    public static readonly CallTable Calls = new("Promotion")
    {
        Open =
        {
            ["getNoticePopupData"] = _ => Array.Empty<object>(),
            ["getGMEventInfo"] = _ => new { gmEventList = Array.Empty<object>(), version = 0 },
        },
        SignedIn =
        {
            ["getAdminInfo"] = _ => Array.Empty<object>(),
            ["getNewsData"] = _ => Array.Empty<object>(),
        },
    };
}
