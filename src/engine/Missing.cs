namespace Glimmerix.Engine;

/// <summary>
/// Reports what was asked for and doesn't exist: a text, a table row, a sound. The game goes on without it, so only tests listen.
/// </summary>
public static class Missing
{
    /// <summary>Called with the kind and the key, as "text 60601001", on the thread that asked.</summary>
    public static event Action<string>? Noted;

    public static bool IsHeard => Noted != null;

    public static void Note<K>(string kind, K key) => Noted?.Invoke($"{kind} {key}");

    /// <summary>Returns what a table has found. If that is nothing, the key is reported, except 0 and below, which mean "none".</summary>
    public static T? Row<K, T>(T? found, Type table, K key) where T : class
    {
        if (found is null && IsHeard && key is not (short and <= 0 or int and <= 0 or long and <= 0))
            Note($"row {table.Name}", key);

        return found;
    }
}
