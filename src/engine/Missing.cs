namespace Glimmerix.Engine;

/// <summary>
/// Tells of what was asked for and isn't there: a text, a row, a sound. The game goes on with nothing in its place, so only tests listen.
/// </summary>
public static class Missing
{
    /// <summary>Called with the kind and the key, as "text 60601001", on the thread that asked.</summary>
    public static event Action<string>? Noted;

    public static bool IsHeard => Noted != null;

    public static void Note<K>(string kind, K key) => Noted?.Invoke($"{kind} {key}");

    /// <summary>Hands on what a table has answered. A key of 0 or below stands for "none", which no table has.</summary>
    public static T? Row<K, T>(T? found, string table, K key) where T : class
    {
        if (found is null && IsHeard && key is not (short and <= 0 or int and <= 0 or long and <= 0))
            Note($"row {table}", key);

        return found;
    }
}
