/*
 * Carries one row of the playtime reward table, in which runningTime2, rewardIcon2,
 * rewardQuantity2 and rewardQuantityShow2 form the second of six steps. Each value may be null, so
 * a step can be partly or wholly absent.
 */
namespace Glimmerix.Net;

/// <summary>The rewards for minutes played in a day.</summary>
public sealed class PlaytimeAttendanceData : IAsset
{
    public short? runningTime1, runningTime2, runningTime3, runningTime4, runningTime5, runningTime6;
    public short? rewardIcon1, rewardIcon2, rewardIcon3, rewardIcon4, rewardIcon5, rewardIcon6;
    public int? rewardQuantity1, rewardQuantity2, rewardQuantity3, rewardQuantity4, rewardQuantity5, rewardQuantity6;
    public bool? rewardQuantityShow1, rewardQuantityShow2, rewardQuantityShow3, rewardQuantityShow4, rewardQuantityShow5,
        rewardQuantityShow6;
}
