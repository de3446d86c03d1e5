using Glimmerix.Net;

namespace Glimmerix.Events;

/// <summary>The sheets of daily gifts, and when they are on.</summary>
[Unbuilt]
public static class AttendanceManagementControl
{
    public static void Open() { }
    public sealed record Data(short Code);
    public static int OpenIndex { get; set; }
    public static List<Data> GetList(AttendanceType type) => [];
}
