using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>Tells how long it is until the next advertisement.</summary>
[Unbuilt]
public static class AdTimeAssist
{
    public static void Open(ADType type, Action? callback) => callback?.Invoke();
}
