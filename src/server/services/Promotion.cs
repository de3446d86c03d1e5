/*
 * Routes client calls about notices, events and offers to Bulletins, UpgradeEvents, CollectEvents
 * and Adverts, and holds no state or rules but this table. The small lambdas unpack a call's
 * arguments by position, while CollectEvents also gets the OnClear and Season hooks.
 */
namespace Glimmerix.Server;

/// <summary>News, notices and offers of the people who run the game.</summary>
static class Promotion
{
    public static readonly CallTable Calls = new("Promotion")
    {
        OnClear = CollectEvents.Collect,
        Season = CollectEvents.Season,
        Open =
        {
            ["getNoticePopupData"] = Bulletins.UpdateNotices,
            ["getGMEventInfo"] = static call => new { gmEventList = UpgradeEvents.Show(call), version = 0 },
        },
        SignedIn =
        {
            ["getCollectEventInfo"] = static call => CollectEvents.Show(call, call.Int(0)),
            ["playGotcha"] = static call => CollectEvents.OpenBox(call, call.Int(0), call.Int(1)),
            ["getAdminInfo"] = Adverts.Show,
            ["provideAdminReward"] = static call => Adverts.Pay(call, (AdvertPlace)call.Int(0)),
            ["getNewsData"] = Bulletins.News,
        },
    };
}
