/*
 * Ties the calls about attendance to Calendar, Sheets, ComebackGifts and PlayTimes, which hold the
 * rules. ComebackGifts.Announce has two ways in, the sign-in and the request for newcomer and
 * comeback sheets.
 */
namespace Glimmerix.Server;

/// <summary>Gifts for coming: the calendar, the sheets, a comeback, and time spent in the game.</summary>
static class Attendance
{
    public static readonly CallTable Calls = new("Attendance")
    {
        OnSignIn = ComebackGifts.Announce,
        Season = static call =>
        {
            // Both halves run for the seasoned account, the calendar before the sheets.
            Calendar.Season(call);
            Sheets.Season(call);
        },
        SignedIn =
        {
            ["getAttendanceInfo"] = Calendar.Show,
            ["checkAttendance"] = Calendar.Take,
            ["getNewAndComebackAttendanceInfo"] = static call =>
            {
                // A running game asks this again each day.
                ComebackGifts.Announce(call);
                // The list is argument 1 here, but argument 0 in checkEventAttendanceInfo.
                return Sheets.Visit(call, call.List<int>(1));
            },
            ["checkEventAttendanceInfo"] = static call =>
            {
                // Only the visit matters here: its result is dropped, and the client gets null.
                Sheets.Visit(call, call.List<int>(0));
                return null;
            },
            ["getEventAttendanceInfo"] = static call => Sheets.Visit(call, call.Int(0), Group(call)),
            ["newAndComebackAttendance"] = static call => Sheets.Take(call, call.Int(0), Group(call), call.Int(2)),
            ["comebackAttendanceGetAndTake"] = ComebackGifts.Take,
            ["getPlayTimeAttendanceInfo"] = PlayTimes.Show,
            ["playtimeAttendance"] = static call => PlayTimes.Take(call, call.Int(0), call.Int(1)),
        },
    };

    /// <summary>
    /// A call that leaves out argument 1 means group 0.
    /// </summary>
    static int Group(Call call) => call.Has(1) ? call.Int(1) : 0;
}
