/*
 * Extends several classes by thin members that pass their work on. The Account and Game calls put
 * their arguments in a fixed order and hand them to the shared request methods. The cipher methods
 * build an Aes from the caller's key and use the common routines with its transform. The observer
 * members expose the list's size and clear it.
 */
using System.Security.Cryptography;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

// Members that nothing needs yet, of classes that are in use.

public abstract partial class Account
{
    public static Call refreshAccessToken(Action<Call>? callback) => Send("refreshAccessToken", callback);

    /// <summary>Another player's data; the caller reads the reply.</summary>
    public static Call getUserData(Action<Call>? callback, long searchUserObjectID) =>
        Send("getUserData", callback, searchUserObjectID);

    /// <summary>Tells the device's advertising id. It goes without the access token.</summary>
    public static Call changeADID(Action<Call>? callback, string value, int platform) =>
        client.request(callback, ignoreAsset: false, "Account", "changeADID", Client.userObjectID, value, platform);
}

public static partial class CipherSimple
{
    public static string encrypt(string data, byte[] customKey)
    {
        using Aes aes = Ceate(customKey);
        // The result is a finished string, so the Aes can be disposed on return.
        return encrypt(data, aes.CreateEncryptor());
    }

    public static string? decrypt(byte[] bytes, byte[] customKey)
    {
        using Aes aes = Ceate(customKey);
        // Passes on Decipher's answer, which may be null, so callers have to test it.
        return Decipher(bytes, aes.CreateDecryptor());
    }

    /// <summary>
    /// Text that is not Base64 throws a FormatException here, before decrypt is reached, and does
    /// not come back as null.
    /// </summary>
    public static string? decryptForBase64(string base64Str, byte[] customKey) => decrypt(Convert.FromBase64String(base64Str), customKey);
}

public sealed partial class ClientObserverSimple<T>
{
    /// <summary>
    /// ClientObserver.unregist reads this to learn whether the key's last listener has gone.
    /// </summary>
    public int Count => listeners.Count;

    public void unregistAll() => listeners.Clear();
}

public abstract partial class Game
{
    /// <summary>
    /// The five counts from miss to combo are all shorts, so the compiler does not notice if two
    /// are swapped; keep their order the same in the parameters, in the Signed call and at the
    /// callers.
    /// </summary>
    public static Call arenaStageComplete(
        StageCompleteDelegate? callback, int score, short miss, short good, short perfect, short sPerfect, short combo,
        long leaderCardObjectID, bool missionVerify, int collectCount, short missionGood, short missionPerfect, short missionSPerfect) =>
        Signed(
            "Arena", "stageComplete", ignoreAsset: true, Completed(callback),
            Client.sessionID, score, miss, good, perfect, sPerfect, combo, leaderCardObjectID,
            missionVerify, collectCount, missionGood, missionPerfect, missionSPerfect);
}
