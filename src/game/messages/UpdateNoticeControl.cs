using Glimmerix.Net;

namespace Glimmerix.Messages;

/// <summary>What has changed in the game, told once a player.</summary>
public static class UpdateNoticeControl
{
    // In seconds.
    public static int RefreshTime { get; set; } = 300;

    /// <summary>Asks for the notices. The game goes on without them when the server doesn't answer.</summary>
    [Unbuilt]
    public static void Open(Action callback) =>
        Promotion.getUpdateNoticeData((_, _) => callback()).setTimer(15, -1).setExternalOption(ApiExceptControl.FLAG_IGNORE);

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static int ShowCount { get; set; }
}
