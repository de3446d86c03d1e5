using Glimmerix.Net;

namespace Glimmerix.Accounts;

/// <summary>The signed-in player.</summary>
public static class UserControl
{
    /// <summary>Milliseconds until a headphone comes back.</summary>
    public static long HeadphoneChargeTermMs { get; set; } = 300_000;

    /// <summary>Up to so many headphones come back by themselves.</summary>
    public static int MaxRechagableHeadphone { get; set; } = 5;

    public static int InitMaxCardInvenCount { get; set; } = 200;
    public static int MaxCardInvenExpandCount { get; set; } = 300;
    public static int NicknameChangeDiamondCost { get; set; } = 50;

    [Unbuilt]
    public static bool IsOpened => false;

    [Unbuilt]
    public static long ObjectID => -1;

    /// <summary>The equipped artist pack, or -1.</summary>
    [Unbuilt]
    public static int ArtistPackCode => -1;

    /// <summary>Adds the headphones that have come back since.</summary>
    [Unbuilt]
    public static void UpdateHeadphone(bool forced) { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static void InitFirstClearReward(Game.FirstClearReward reward, long gotchaCardObjectID) { }

    [Unbuilt]
    public static void SetEmpty() { }
}
