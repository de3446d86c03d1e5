using Glimmerix.App;

namespace Glimmerix.Settings;

/// <summary>Explains the game.</summary>
public static class GuideAssist
{
    public enum GuideType { GamePlay }

    [Unbuilt]
    public static void Open(GuideType type, Action? callback)
    {
        LoadingIndicator.Complete();
        callback?.Invoke();
    }
}
