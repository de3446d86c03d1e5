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

    /// <summary>Headphones from league rewards stop at this count.</summary>
    public static int MaxHeadphone => 9999;

    /// <summary>Those that the server has given, while their popup is still to be closed: fewer come back for them.</summary>
    public static int GivenHeadphones { get; set; }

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

    /// <summary>The same, as a date whose minutes and seconds are shown.</summary>
    public static DateTime HeadphoneRemainingTime =>
        IsOpened ? TimeExtension.MsToDateTime(remainingTimeMs) : SystemExtension.DateNone;

    /// <summary>When the last one came back, in epoch milliseconds.</summary>
    public static long LastHeadphoneChargeMs
    {
        get => Me?.lastHeadphoneCharge ?? 0;
        set => Me?.lastHeadphoneCharge = value;
    }

    /// <summary>Adds the headphones that have come back since. Called every frame; during a play only a forced call counts.</summary>
    /// <param name="atMs">The server's time, where the game's clock is known to be behind it.</param>
    public static void UpdateHeadphone(bool forced, long? atMs = null)
    {
        int room = MaxRechagableHeadphone - Headphone - GivenHeadphones;
        if (!IsOpened || !forced && IsPausedScene || room <= 0)
            return;

        long now = atMs ?? TimeControl.CurrentTimeMs, sinceLast = now - LastHeadphoneChargeMs;
        HeadphoneRemainingTimeMs = HeadphoneChargeTermMs - sinceLast;
        if (sinceLast < HeadphoneChargeTermMs)
            return;

        long count = sinceLast / HeadphoneChargeTermMs;
        if (count < room)
        {
            FreeHeadphone += (int)count;
            LastHeadphoneChargeMs = now - sinceLast % HeadphoneChargeTermMs;
        }
        else
        {
            FreeHeadphone += room;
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

        // The wait for the next headphone begins now.
        if (Headphone == MaxRechagableHeadphone)
            LastHeadphoneChargeMs = atMs ?? TimeControl.CurrentTimeMs;
        DecreaseHeadphone(headphoneCount);
    }

    static bool IsPausedScene => SceneControl.SceneId is SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title
        or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.MusicBattleLoading;
}
