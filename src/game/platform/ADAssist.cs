using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>Shows an advertisement, and has the server pay for it.</summary>
[Unbuilt]
public static class ADAssist
{
    public static int BasicOfferwallType => 0;

    /// <param name="popupCode">The question that comes first; for an offerwall, whose it is.</param>
    public static void Open(ADType type, int popupCode, Action<bool>? callback, Popup? popup) => callback?.Invoke(false);

    /// <param name="callback">Only when the server has paid.</param>
    public static void GetAdReward(ADType type, Action? callback) { }

    /// <summary>Has the last play's reward paid once more.</summary>
    public static void GetAdRewardResult(Action? callback) => callback?.Invoke();
}
