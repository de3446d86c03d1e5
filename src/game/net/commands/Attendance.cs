namespace Glimmerix.Net;

/// <summary>The attendance sheets.</summary>
public abstract class Attendance : ICommand
{
    public sealed class ComebackResponse
    {
        public ComebackStatus? status { get; set; }
        public List<RecentProvide>? take { get; set; }
    }

    public static Client.NetworkHandler getAttendanceInfo(Action<Client.NetworkHandler, AttendanceInfo?>? callback) =>
        Send("getAttendanceInfo", Reply(callback));

    public static Client.NetworkHandler checkAttendance(Action<Client.NetworkHandler, List<RecentProvide>?>? callback) =>
        Send("checkAttendance", Reply(callback));

    public static Client.NetworkHandler getNewAndComebackAttendanceInfo(
        Action<Client.NetworkHandler, List<NewAndComebackStatus>?>? callback, int attendanceType, IEnumerable<short> attendanceGroup) =>
        Send("getNewAndComebackAttendanceInfo", Reply(callback), attendanceType, WireJson.Write(attendanceGroup));

    public static Client.NetworkHandler checkEventAttendanceInfo(Action<Client.NetworkHandler>? callback, IEnumerable<short> attendanceGroup) =>
        Send("checkEventAttendanceInfo", callback, WireJson.Write(attendanceGroup));

    public static Client.NetworkHandler getEventAttendanceInfo(
        Action<Client.NetworkHandler, NewAndComebackStatus?>? callback, int attendanceType, int? attendanceGroup) =>
        Send("getEventAttendanceInfo", Reply(callback), attendanceType, attendanceGroup);

    public static Client.NetworkHandler newAndComebackAttendance(
        Action<Client.NetworkHandler, List<RecentProvide>?>? callback, int attendanceType, int? attendanceGroup, int index) =>
        Send("newAndComebackAttendance", Reply(callback), attendanceType, attendanceGroup, index);

    public static Client.NetworkHandler comebackAttendanceGetAndTake(
        Action<Client.NetworkHandler, ComebackStatus?, List<RecentProvide>?>? callback) =>
        Send("comebackAttendanceGetAndTake", Reply<ComebackResponse>((handle, reply) => callback?.Invoke(handle, reply?.status, reply?.take)));

    public static Client.NetworkHandler getPlayTimeAttendanceInfo(
        Action<Client.NetworkHandler, PlaytimeAttendance?>? callback, short playtimeAttendanceCode) =>
        Send("getPlayTimeAttendanceInfo", Reply(callback), playtimeAttendanceCode);

    public static Client.NetworkHandler playtimeAttendance(
        Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short playtimeAttendanceCode, short rewardNumber) =>
        Send("playtimeAttendance", Reply(callback), playtimeAttendanceCode, rewardNumber);

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("Attendance", method, false, reply, paramz);
}
