namespace Glimmerix.Engine;

/// <summary>
/// Small values that are kept between starts. Each has a name and is an int, a float or a text. <see cref="Save"/> writes them; until then
/// they are only in memory. Any thread may call.
/// </summary>
public static class Preferences
{
    static readonly Lock gate = new();
    static ValueFile? file;
    static string? folder;

    public static int GetInt(string key, int fallback = 0) => Find(key) is int value ? value : fallback;

    /// <summary>Yes is kept as 1, and no as 0.</summary>
    public static bool GetBool(string key, bool fallback = false) => GetInt(key, fallback ? 1 : 0) == 1;

    public static float GetFloat(string key, float fallback = 0) => Find(key) switch
    {
        float value => value,
        int whole => whole,
        _ => fallback,
    };

    public static string GetString(string key, string fallback = "") => Find(key) as string ?? fallback;

    public static bool HasKey(string key) => Find(key) != null;

    public static void SetInt(string key, int value) => Put(key, value);
    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);
    public static void SetFloat(string key, float value) => Put(key, value);
    public static void SetString(string key, string? value) => Put(key, value ?? "");

    public static void DeleteKey(string key)
    {
        lock (gate)
            Open().Remove(key);
    }

    public static void DeleteAll()
    {
        lock (gate)
            Open().Clear();
    }

    /// <summary>
    /// Writes the secrets first, if some of them are still unsaved. The player's account lies in both files, and a new half of it must
    /// never stand here beside an old secret.
    /// </summary>
    public static void Save()
    {
        if (SecureStore.Save())
            SaveAlone();
    }

    /// <summary>Writes them even if the secrets can't be: whoever signs out must not come back because of those.</summary>
    public static void SaveAlone()
    {
        lock (gate)
            Open().Save();
    }

    /// <summary>Drops unsaved changes and reads the file again, like a new start of the program.</summary>
    public static void Reload()
    {
        lock (gate)
            file = null;
    }

    /// <summary>Asks the <see cref="ValueFile"/> about its state.</summary>
    internal static T Ask<T>(Func<ValueFile, T> question)
    {
        lock (gate)
            return question(Open());
    }

    static object? Find(string key)
    {
        lock (gate)
            return Open().Find(key);
    }

    static void Put(string key, object value)
    {
        lock (gate)
            Open().Put(key, value);
    }

    // The folder can change, for a test or a portable copy.
    static ValueFile Open()
    {
        if (file == null || !ReferenceEquals(folder, AppPaths.Persistent))
        {
            folder = AppPaths.Persistent;
            file = new ValueFile(folder + "/preferences.json");
        }

        return file;
    }
}
