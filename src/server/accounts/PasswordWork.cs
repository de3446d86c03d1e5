namespace Glimmerix.Server;

/// <summary>
/// The passwords of one call. They are slow to work out, on purpose, and must not hold up the other calls: one that is still to be
/// worked out breaks the call off with a <see cref="PasswordDue"/>, and then the call begins anew.
/// </summary>
sealed class PasswordWork
{
    readonly Dictionary<string, string> made = [];
    readonly Dictionary<(string Account, string Password), string?> found = [];

    /// <param name="isNewcomer">Whoever asks has proved nothing yet.</param>
    public string Hash(string password, bool isNewcomer = false) => made.TryGetValue(password, out string? hash)
        ? hash
        : throw new PasswordDue(async (guesses, asker) => made[password] = await guesses.Make(password, isNewcomer, asker));

    public bool Match(string hash, string password) => Find(hash, [hash], password) != null;

    /// <summary>Which of the hashes is that of the password.</summary>
    /// <param name="account">Whose guesses take turns.</param>
    public string? Find(string account, string[] hashes, string password) => found.TryGetValue((account, password), out string? hash)
        ? hash
        : throw new PasswordDue(
            async (guesses, asker) => found[(account, password)] = await guesses.Find(account, hashes, password, asker));
}

sealed class PasswordDue(Func<Guesses, Asker, Task> workOut) : Exception
{
    public Task WorkOut(Guesses guesses, Asker asker) => workOut(guesses, asker);
}
