using System.Collections;

namespace Glimmerix.Platforms;

// Messages for everybody who has asked for a topic. The game itself asks for none.
public static partial class FirebaseControl
{
    public static void SubscribeTopic(string name, Action<bool>? callback) => PushService.SetTopic(name, true, ok => callback?.Invoke(ok));

    public static void UnSubscribeTopic(string name, Action<bool>? callback) =>
        PushService.SetTopic(name, false, ok => callback?.Invoke(ok));

    public static IEnumerator SubscribeTopic(string[] names, Action? completeCallback) => InTurn(names, SubscribeTopic, completeCallback);

    public static IEnumerator UnSubscribeTopic(string[] names, Action? completeCallback) =>
        InTurn(names, UnSubscribeTopic, completeCallback);

    /// <summary>One after the other, also when one fails.</summary>
    static IEnumerator InTurn(string[] names, Action<string, Action<bool>> request, Action? completeCallback)
    {
        foreach (string name in names)
        {
            bool hasEnded = false;
            request(name, _ => hasEnded = true);
            while (!hasEnded)
                yield return null;
        }

        completeCallback?.Invoke();
    }
}
