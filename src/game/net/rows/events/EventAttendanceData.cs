/*
 * Carries one day of an event sheet, with up to five rewards whose icon, quantity and show flag
 * share a number.
 */
namespace Glimmerix.Net;

/// <summary>The rewards of one day of an event sheet.</summary>
public sealed class EventAttendanceData : IAsset
{
    public short attendanceGroup { get; set; }
    public short days { get; set; }
    public short? headerIcon { get; set; }
    public short? rewardIcon1, rewardIcon2, rewardIcon3, rewardIcon4, rewardIcon5;
    public int? rewardQuantity1, rewardQuantity2, rewardQuantity3, rewardQuantity4, rewardQuantity5;
    /// <summary>
    /// Three states: null means that the row gives no value, which is not the same as false.
    /// </summary>
    public bool? rewardQuantityShow1, rewardQuantityShow2, rewardQuantityShow3, rewardQuantityShow4, rewardQuantityShow5;
    public bool popupStoreType { get; set; }
}
