using System.Collections;

namespace Glimmerix.Platforms;

// Topics are for messages to everybody who has subscribed to them. The game itself subscribes to none.
public static partial class FirebaseControl
{
    public static void SubscribeTopic(string name, Action<bool>? callback) =>
        PushService.SetTopic(name, isWanted: true, ok => callback?.Invoke(ok));

    public static void UnSubscribeTopic(string name, Action<bool>? callback) =>
        PushService.SetTopic(name, isWanted: false, ok => callback?.Invoke(ok));

    public static IEnumerator SubscribeTopic(string[] names, Action? completeCallback) => InTurn(names, SubscribeTopic, completeCallback);

    public static IEnumerator UnSubscribeTopic(string[] names, Action? completeCallback) =>
        InTurn(names, UnSubscribeTopic, completeCallback);

    /// <summary>Sends the requests one after the other, even if one fails.</summary>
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
