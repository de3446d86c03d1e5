using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>Advertisements that pay the player.</summary>
public static class ADControl
{
    /// <summary>Whether one was just shown; answers so once.</summary>
    [Unbuilt]
    public static bool CheckShowingAd() => false;

    [Unbuilt]
    public static bool IsEnabled(ADType type) => false;

    /// <summary>Whether the server has switched it on.</summary>
    [Unbuilt]
    public static bool IsOn(ADType type) => false;

    [Unbuilt]
    public static void SetUserId() { }

    [Unbuilt]
    public static void CreateOfferwallPlacement() { }

    /// <summary>Children get other offers.</summary>
    [Unbuilt]
    public static void SetPlacement() { }

    [Unbuilt]
    public static void InitOfferwallByRegion(string versionString) { }

    [Unbuilt]
    public static bool[] IsAdEnable { get; set; } = new bool[8];

    [Unbuilt]
    public static void GetAdminInfo(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static bool IsFreeCardPacks() => false;
}
