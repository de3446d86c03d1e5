using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>Headphones, which plays cost: a few of them come back by themselves.</summary>
public static partial class UserControl
{
    static long remainingTimeMs;

    // The content brings its own values for these two.

    /// <summary>Milliseconds until a headphone comes back.</summary>
    public static long HeadphoneChargeTermMs { get; set; } = 300_000;

    /// <summary>Up to so many headphones come back by themselves.</summary>
    public static int MaxRechagableHeadphone { get; set; } = 5;

    /// <summary>League rewards don't lift the player above it.</summary>
    public static int MaxHeadphone => 9999;

    /// <summary>The time until the next one. While none comes back it keeps its last value.</summary>
    public static long HeadphoneRemainingTimeMs
    {
        get => IsOpened ? remainingTimeMs : 0;
        set
        {
            if (!IsOpened)
                return;

            remainingTimeMs = value;
            Notify(BroadcastKey.UserRemainingTime);
        }
    }

    /// <summary>The same as minutes and seconds of a date.</summary>
    public static DateTime HeadphoneRemainingTime =>
        IsOpened ? TimeExtension.MsToDateTime(remainingTimeMs) : SystemExtension.DateNone;

    /// <summary>When the last one came back, in epoch milliseconds.</summary>
    public static long LastHeadphoneChargeMs
    {
        get => Me?.lastHeadphoneCharge ?? 0;
        set => Me?.lastHeadphoneCharge = value;
    }

    /// <summary>Adds the headphones that have come back since. It runs every frame; nothing comes back during a play unless forced.</summary>
    /// <param name="atMs">The server's time, where the game's clock is known to be behind it.</param>
    public static void UpdateHeadphone(bool forced, long? atMs = null)
    {
        if (!IsOpened || !forced && IsPausedScene || Headphone >= MaxRechagableHeadphone)
            return;

        long now = atMs ?? TimeControl.CurrentTimeMs, sinceLast = now - LastHeadphoneChargeMs;
        HeadphoneRemainingTimeMs = HeadphoneChargeTermMs - sinceLast;
        if (sinceLast < HeadphoneChargeTermMs)
            return;

        long count = sinceLast / HeadphoneChargeTermMs;
        if (Headphone + count < MaxRechagableHeadphone)
        {
            FreeHeadphone += (int)count;
            LastHeadphoneChargeMs = now - sinceLast % HeadphoneChargeTermMs;
        }
        else
        {
            FreeHeadphone = MaxRechagableHeadphone - PaidHeadphone;
            LastHeadphoneChargeMs = now;
        }
    }

    /// <summary>Takes what the server has charged for a play.</summary>
    public static void UseHeadphone(int headphoneCount, long? atMs = null)
    {
        if (Headphone <= 0)
        {
            DebugX.LogError("BAD LOGIC: UserControl.UseMyTicket = {0}", Headphone);
            return;
        }

        // The next one counts from here.
        if (Headphone == MaxRechagableHeadphone)
            LastHeadphoneChargeMs = atMs ?? TimeControl.CurrentTimeMs;
        DecreaseHeadphone(headphoneCount);
    }

    static bool IsPausedScene => SceneControl.SceneId is SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title
        or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.MusicBattleLoading;
}
