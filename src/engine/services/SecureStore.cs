namespace Glimmerix.Engine;

/// <summary>Secrets by name, in a file that only its owner can read. Each change is written at once. Any thread may call.</summary>
public static class SecureStore
{
    static readonly Lock gate = new();
    static readonly Dictionary<string, string> known = [];
    static ValueFile? file;
    static string? folder;
    static bool isKeyRingSilent;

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
                else if (FindInKeyRing(name) is { } old)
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

    /// <summary>An empty text stays in the file, so that an old secret doesn't come back from the key ring.</summary>
    public static void Delete(string name) => Set(name, "");

    /// <summary>
    /// Whether the system's key ring keeps back a secret that must exist. It may be closed, late or out of reach, so each call asks it again.
    /// </summary>
    public static bool IsKeptBack(string name)
    {
        lock (gate)
        {
            Open();
            if (MayBeInKeyRing(name))
            {
                isKeyRingSilent = false;
                known.Clear();
                Get(name);
            }

            return MayBeInKeyRing(name);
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
        isKeyRingSilent = false;
        known.Clear();
    }

    /// <summary>Older versions kept secrets in the key ring, and those that it took were not in the file.</summary>
    static bool MayBeInKeyRing(string name) => KeyRing.Exists && !AppPaths.HasOwnHome && file!.Find(name) == null;

    // A key ring that fails once is left alone until a secret is missed: each try could hold the game up for seconds.
    static string? FindInKeyRing(string name)
    {
        if (isKeyRingSilent || !MayBeInKeyRing(name))
            return null;

        try
        {
            return KeyRing.Find(AppPaths.Compartment + name);
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            Log.Info($"The key ring gives no secrets: {e.Message}");
            isKeyRingSilent = true;
            return null;
        }
    }
}
