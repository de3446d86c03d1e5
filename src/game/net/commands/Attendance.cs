/*
 * Sends the calls for the daily, comeback, event and play-time attendance sheets. The get calls
 * read a sheet's state, while those that take a reward give a list of RecentProvide, and
 * comebackAttendanceGetAndTake does both in one call. All go through Send, which adds the server's
 * class name and ignoreAsset false. Nothing is stored here, so the callbacks must keep what they
 * need.
 */
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The attendance sheets.</summary>
public abstract class Attendance : ICommand
{
    public sealed class ComebackResponse
    {
        public ComebackStatus? status { get; set; }
        public List<RecentProvide>? take { get; set; }
    }

    public static Call getAttendanceInfo(Action<Call, AttendanceInfo?>? callback) =>
        Send("getAttendanceInfo", Reply(callback));

    public static Call checkAttendance(Action<Call, List<RecentProvide>?>? callback) =>
        Send("checkAttendance", Reply(callback));

    /// <summary>
    /// The groups are written as JSON and travel as one parameter: groups 3 and 5 go as the list
    /// [3,5], not as two parameters.
    /// </summary>
    public static Call getNewAndComebackAttendanceInfo(
        Action<Call, List<NewAndComebackStatus>?>? callback, int attendanceType, IEnumerable<short> attendanceGroup) =>
        Send("getNewAndComebackAttendanceInfo", Reply(callback), attendanceType, WireJson.Write(attendanceGroup));

    public static Call checkEventAttendanceInfo(Action<Call>? callback, IEnumerable<short> attendanceGroup) =>
        Send("checkEventAttendanceInfo", callback, WireJson.Write(attendanceGroup));

    /// <summary>
    /// Takes a single group, not a list as checkEventAttendanceInfo does. A null group is still
    /// sent, which keeps the parameter's place.
    /// </summary>
    public static Call getEventAttendanceInfo(Action<Call, NewAndComebackStatus?>? callback, int attendanceType, int? attendanceGroup) =>
        Send("getEventAttendanceInfo", Reply(callback), attendanceType, attendanceGroup);

    public static Call newAndComebackAttendance(
        Action<Call, List<RecentProvide>?>? callback, int attendanceType, int? attendanceGroup, int index) =>
        Send("newAndComebackAttendance", Reply(callback), attendanceType, attendanceGroup, index);

    /// <summary>
    /// Splits the reply into its two halves for the callback; without a reply both are null.
    /// </summary>
    public static Call comebackAttendanceGetAndTake(Action<Call, ComebackStatus?, List<RecentProvide>?>? callback) =>
        Send("comebackAttendanceGetAndTake", Reply<ComebackResponse>((handle, reply) =>
            callback?.Invoke(handle, reply?.status, reply?.take)));

    public static Call getPlayTimeAttendanceInfo(Action<Call, PlaytimeAttendance?>? callback, short playtimeAttendanceCode) =>
        Send("getPlayTimeAttendanceInfo", Reply(callback), playtimeAttendanceCode);

    public static Call playtimeAttendance(Action<Call, List<RecentProvide>?>? callback, short playtimeAttendanceCode, short rewardNumber) =>
        Send("playtimeAttendance", Reply(callback), playtimeAttendanceCode, rewardNumber);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("Attendance", method, ignoreAsset: false, reply, paramz);
}
