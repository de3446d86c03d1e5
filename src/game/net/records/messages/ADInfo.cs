namespace Glimmerix.Net;

/// <summary>Whether a rewarded ad is offered at one place.</summary>
public sealed class ADInfo
{
    /// <summary>An <see cref="ADType"/>.</summary>
    public short code { get; set; }
    public bool isEnable { get; set; }

    /// <summary>When the player last watched one there.</summary>
    public long dateTime { get; set; }
    public int coolTimeHour { get; set; }
}

/// <summary>A reply whose contents the game doesn't need.</summary>
public sealed class AdRate;

/// <inheritdoc cref="AdRate"/>
public sealed class ARRewardStatus;
