namespace Glimmerix.Net;

/// <summary>The reward for attending a number of days in a row.</summary>
public sealed class AttendanceConsecutiveData : IAsset
{
    public short iconType { get; set; }
    public short icon { get; set; }
    public short year { get; set; }
    public short months { get; set; }
    public short consecutive { get; set; }
    public int quantity { get; set; }
}
