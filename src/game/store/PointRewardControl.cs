/*
 * Accepts reward data, states and messages without keeping them: the bodies are empty, so the
 * calls may come in any order and have no effect.
 */
using Glimmerix.Net;

namespace Glimmerix.Stores;

/// <summary>The rewards for purchase points.</summary>
public static class PointRewardControl
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void SetPointRewardInfo(Dictionary<int, int> point, List<string[]> theme, List<int> grade) { }

    [Unbuilt]
    public static void SetPointRewardState(bool state, int index, int themeIndex, PaymentCategory category, bool message) { }

    [Unbuilt]
    public static void SetPointRewardMessage(bool state, long messageID, bool isLimited) { }
}
