namespace Glimmerix.Net;

/// <summary>An attendance sheet for new players, for those who come back, or of an event: which steps' rewards were taken.</summary>
public sealed class NewAndComebackStatus
{
    public short comebackAttendanceID { get; set; }
    public bool isTakeReward1, isTakeReward2, isTakeReward3, isTakeReward4, isTakeReward5, isTakeReward6,
        isTakeReward7, isTakeReward8, isTakeReward9, isTakeReward10, isTakeReward11, isTakeReward12,
        isTakeReward13, isTakeReward14, isTakeReward15, isTakeReward16, isTakeReward17, isTakeReward18,
        isTakeReward19, isTakeReward20, isTakeReward21, isTakeReward22, isTakeReward23, isTakeReward24,
        isTakeReward25, isTakeReward26, isTakeReward27, isTakeReward28, isTakeReward29, isTakeReward30;

    /// <summary>The steps reached.</summary>
    public short consecutiveCount { get; set; }
    public long endAt { get; set; }
    public short attendanceToken { get; set; }

    public bool[] GetTakeRewardArray() =>
    [
        isTakeReward1, isTakeReward2, isTakeReward3, isTakeReward4, isTakeReward5, isTakeReward6,
        isTakeReward7, isTakeReward8, isTakeReward9, isTakeReward10, isTakeReward11, isTakeReward12,
        isTakeReward13, isTakeReward14, isTakeReward15, isTakeReward16, isTakeReward17, isTakeReward18,
        isTakeReward19, isTakeReward20, isTakeReward21, isTakeReward22, isTakeReward23, isTakeReward24,
        isTakeReward25, isTakeReward26, isTakeReward27, isTakeReward28, isTakeReward29, isTakeReward30,
    ];
}

/// <summary>The seven steps of a returning player. They may claim several of them with their first call.</summary>
public sealed class ComebackStatus
{
    public short comebackAttendanceID { get; set; }
    public bool isTakeReward1, isTakeReward2, isTakeReward3, isTakeReward4, isTakeReward5, isTakeReward6, isTakeReward7;
    public long endAt { get; set; }
}

/// <summary>The rewards taken for minutes played since <see cref="createdAt"/>.</summary>
public sealed class PlaytimeAttendance
{
    public bool isTakeReward1, isTakeReward2, isTakeReward3, isTakeReward4, isTakeReward5, isTakeReward6;
    public long createdAt { get; set; }

    public bool[] GetTakeRewardArray() =>
        [isTakeReward1, isTakeReward2, isTakeReward3, isTakeReward4, isTakeReward5, isTakeReward6];

    public long GetCreateAt() => createdAt;
}
