/*
 * Carries one row of the monthly attendance table, with its rewards spread over eight numbered
 * slots. Members with the same number belong together: iconType3, icon3 and quantity3 describe
 * slot 3.
 */
namespace Glimmerix.Net;

/// <summary>The rewards of one day of the monthly attendance sheet.</summary>
public sealed class AttendanceData : IAsset
{
    public short? headerIconType { get; set; }
    /// <summary>
    /// Null marks a slot without a value.
    /// </summary>
    public short? iconType1, iconType2, iconType3, iconType4, iconType5, iconType6, iconType7, iconType8;
    public short? icon1, icon2, icon3, icon4, icon5, icon6, icon7, icon8;
    public short? birthday { get; set; }
    public short years { get; set; }
    public short months { get; set; }
    public short days { get; set; }
    public int? quantity1, quantity2, quantity3, quantity4, quantity5, quantity6, quantity7, quantity8;
    public int[]? birthdayName { get; set; }
}
