namespace Glimmerix.Engine;

/// <summary>
/// Secrets by name. They are kept in the system's key ring if that answers without asking the player, otherwise in a file that only its
/// owner can read. Each change is written at once. Any thread may call.
/// </summary>
public static class SecureStore
{
    static readonly Lock gate = new();
    static readonly Dictionary<string, string> known = [];
    static ValueFile? file;
    static string? folder;
    static bool hasKeyRing;

    /// <summary>The secret, or an empty text when there is none.</summary>
    public static string Get(string name)
    {
        lock (gate)
        {
            Open();
            if (!known.TryGetValue(name, out string? secret))
            {
                // The file is read first. It only has a secret if the key ring didn't take the latest one.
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
                else
                {
                    TryKeyRing(() => secret = KeyRing.Find(AppPaths.Compartment + name));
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
            if (TryKeyRing(() => KeyRing.Keep(AppPaths.Compartment + name, secret)))
                file!.Remove(name);
            else
                file!.Put(name, OwnerCipher.Encipher(secret));
            file.Save();
        }
    }

    public static void Delete(string name) => Set(name, "");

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
        hasKeyRing = KeyRing.Exists && !AppPaths.HasOwnHome;
        known.Clear();
    }

    // A key ring that fails once is left alone until the next start: each try could hold the game up for seconds.
    static bool TryKeyRing(Action ask)
    {
        if (!hasKeyRing)
            return false;

        try
        {
            ask();
            return true;
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            Log.Info($"Secrets are kept in a file of {folder}: {e.Message}");
            return hasKeyRing = false;
        }
    }
}
