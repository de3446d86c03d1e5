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

/// <summary>A reply of the ads that holds nothing the client keeps.</summary>
public sealed class AdRate;

/// <inheritdoc cref="AdRate"/>
public sealed class ARRewardStatus;
