/*
 * Gives the current time through a chain of properties that ends at the device's UTC clock, and
 * requests a timestamp from the platform, whose handler goes to the caller's callback.
 */
using Glimmerix.Net;

namespace Glimmerix.App;

/// <summary>The server's clock.</summary>
public static class TimeControl
{
    [Unbuilt]
    public static DateTime CurrentTime => RealTime;

    [Unbuilt]
    public static long CurrentTimeMs => RealTime.DateTimeToUnixTimeMs();

    [Unbuilt]
    public static DateTime RealTime => RealTimeBySystem;

    [Unbuilt]
    public static DateTime RealTimeBySystem => TimeExtension.MsToDateTime(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());

    /// <summary>
    /// Passes true for isNetworkTest, so a failure here is left to the callback.
    /// </summary>
    [Unbuilt]
    public static void Open(Action<Client.NetworkHandler>? callback) => Refresh(callback, true);

    [Unbuilt]
    public static void Close() { }

    /// <param name="isNetworkTest">A failure goes to the callback, not to the error handler.</param>
    [Unbuilt]
    public static void Refresh(Action<Client.NetworkHandler>? callback, bool isNetworkTest) =>
        Platform.getTimestamp((handle, _) => callback?.Invoke(handle), isNetworkTest).setTimer(15, -1).setExternalOption(isNetworkTest ? 1 : 0);
}
