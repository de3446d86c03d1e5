/*
 * Carries one row that describes an attendance sheet and exposes its run through ITiming. The
 * group and the playtime code are nullable, so a sheet may have neither, one or both.
 */
namespace Glimmerix.Net;

/// <summary>An attendance sheet and when it runs.</summary>
public sealed class AttendanceManagementData : IAsset, ITiming
{
    public short attendanceType { get; set; }
    public short? attendanceGroup { get; set; }
    public short? playtimeAttendanceCode { get; set; }
    [LocaleCode] public long attendanceTitleLocale { get; set; }
    [LocaleCode] public long attendanceDescripLocale { get; set; }
    [LocaleCode] public long description { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
