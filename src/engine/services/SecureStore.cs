namespace Glimmerix.Engine;

/// <summary>Secrets by name, in a file that only its owner can read. Each change is written at once. Any thread may call.</summary>
public static class SecureStore
{
    static readonly Lock gate = new();
    static readonly Dictionary<string, string> known = [];
    static ValueFile? file;
    static string? folder;
    static bool asksKeyRing;

    /// <summary>The secret, or an empty text when there is none.</summary>
    public static string Get(string name)
    {
        lock (gate)
        {
            Open();
            if (!known.TryGetValue(name, out string? secret))
            {
                if (file!.Find(name) is string kept)
                {
                    // Older versions tied secrets to the user even in a home folder of its own.
                    secret = OwnerCipher.Decipher(kept);
                    if (AppPaths.HasOwnHome && secret.Length > 0)
                    {
                        file.Put(name, secret);
                        file.Save();
                    }
                }
                else if (asksKeyRing && FindInKeyRing(name) is { } old)
                {
                    Set(name, secret = old);
                }

                known[name] = secret ??= "";
            }

            return secret;
        }
    }

    public static void Set(string name, string secret)
    {
        lock (gate)
        {
            Open();
            known[name] = secret;
            file!.Put(name, OwnerCipher.Encipher(secret));
            file.Save();
        }
    }

    /// <summary>Writes what could not be written before. False if that fails again.</summary>
    internal static bool Save()
    {
        lock (gate)
        {
            file?.Save();
            return file is not { IsUnsaved: true };
        }
    }

    /// <summary>An empty text stays in the file, so that an old secret doesn't come back from the key ring.</summary>
    public static void Delete(string name) => Set(name, "");

    /// <summary>Undoes what was set or deleted here. What an older version has put into the key ring counts again.</summary>
    public static void LeaveToKeyRing(string name)
    {
        lock (gate)
        {
            Open();
            known.Remove(name);
            file!.Remove(name);
            file.Save();
        }
    }

    /// <summary>
    /// Whether a secret that must exist is out of reach. Older versions kept secrets in the system's key ring, which may be locked, so each
    /// call asks it again. Once it has answered, all other secrets that are read move from there, too.
    /// </summary>
    public static bool IsKeptBack(string name)
    {
        lock (gate)
        {
            Open();
            if (AppPaths.HasOwnHome || !KeyRing.Exists || file!.Find(name) != null)
                return false;

            asksKeyRing = true;
            known.Clear();
            Get(name);
            return file.Find(name) == null;
        }
    }

    /// <summary>Forgets what was read, like a new start of the program.</summary>
    public static void Reload()
    {
        lock (gate)
            file = null;
    }

    /// <summary>Asks the <see cref="ValueFile"/> about its state.</summary>
    internal static T Ask<T>(Func<ValueFile, T> question)
    {
        lock (gate)
        {
            Open();
            return question(file!);
        }
    }

    static void Open()
    {
        if (file != null && ReferenceEquals(folder, AppPaths.Persistent))
            return;

        folder = AppPaths.Persistent;
        file = new ValueFile(folder + "/secrets.json", ownerOnly: true);
        asksKeyRing = false;
        known.Clear();
    }

    // A key ring that fails once is left alone until a secret is missed again: each try could hold the game up for seconds.
    static string? FindInKeyRing(string name)
    {
        try
        {
            return KeyRing.Find(AppPaths.Compartment + name);
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            Log.Info($"The key ring gives no secrets: {e.Message}");
            asksKeyRing = false;
            return null;
        }
    }
}
