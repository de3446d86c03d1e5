/*
 * Gathers the call tables of the services into one array, so a table that is not listed here is
 * missing from All.
 */
namespace Glimmerix.Server;

/// <summary>Every service is one file with its calls. A new one is added here.</summary>
static class Services
{
    /// <summary>
    /// Entries and service names don't match one to one: SongContents brings two tables, named
    /// "Account" and "Mission", and that of Favourites is named "Game".
    /// </summary>
    public static readonly CallTable[] All =
    [
        Platform.Calls,
        Promotion.Calls,
        Account.Calls,
        Links.Calls,
        CardInventory.Calls,
        CardBook.Calls,
        LiveThemeBook.Calls,
        Game.Calls,
        Favourites.Calls,
        SongContents.AccountCalls,
        SongContents.MissionCalls,
        LeagueWeekly.Calls,
        StarLeague.Calls,
        MusicBattle.Calls,
        Arena.Calls,
        StarPass.Calls,
        ArtistPacks.Calls,
        Store.Calls,
        Till.Calls,
        PracticeStore.Calls,
        Mission.Calls,
        PostBox.Calls,
        Attendance.Calls,
    ];
}
