using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>The player's headphones. Playing a song costs some of them, and the first few come back with time.</summary>
public static partial class UserControl
{
    static long remainingTimeMs;

    // The server's configuration can replace these two.

    /// <summary>Milliseconds until a headphone comes back.</summary>
    public static long HeadphoneChargeTermMs { get; set; } = 300_000;

    /// <summary>With this many headphones or more, none come back by themselves.</summary>
    public static int MaxRechagableHeadphone { get; set; } = 5;

    /// <summary>Headphones from league rewards stop at this count.</summary>
    public static int MaxHeadphone => 9999;

    /// <summary>Headphones that the server has granted and whose popup is still open. The timer brings back that many fewer.</summary>
    public static int GivenHeadphones { get; set; }

    /// <summary>Milliseconds until the next headphone comes back. While none does, this keeps its last value.</summary>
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

    /// <summary>The same as a date, of which the screens show the minutes and seconds.</summary>
    public static DateTime HeadphoneRemainingTime =>
        IsOpened ? TimeExtension.MsToDateTime(remainingTimeMs) : SystemExtension.DateNone;

    /// <summary>When the last one came back, in epoch milliseconds.</summary>
    public static long LastHeadphoneChargeMs
    {
        get => Me?.lastHeadphoneCharge ?? 0;
        set => Me?.lastHeadphoneCharge = value;
    }

    /// <summary>Adds the headphones that have come back. Called every frame; during a song only a forced call has an effect.</summary>
    /// <param name="atMs">The server's time, if the caller knows that the game's clock is behind it.</param>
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

    /// <summary>Takes off the headphones that the server has charged for a song.</summary>
    public static void UseHeadphone(int headphoneCount, long? atMs = null)
    {
        if (Headphone <= 0)
        {
            DebugX.LogError("BAD LOGIC: UserControl.UseMyTicket = {0}", Headphone);
            return;
        }

        // They were complete until now, so the wait for the next one begins here.
        if (Headphone == MaxRechagableHeadphone)
            LastHeadphoneChargeMs = atMs ?? TimeControl.CurrentTimeMs;
        DecreaseHeadphone(headphoneCount);
    }

    static bool IsPausedScene => SceneControl.SceneId is SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title
        or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.MusicBattleLoading;
}
