namespace Glimmerix.Server;

/// <summary>
/// The password hashes that one call needs. Hashing is slow on purpose, and must not hold up other calls. So a hash that is still missing
/// breaks off the call with a <see cref="PasswordDue"/>, and the call starts again once it is there.
/// </summary>
sealed class PasswordWork
{
    readonly Dictionary<string, string> made = [];
    readonly Dictionary<(string Account, string Password), string?> found = [];

    /// <param name="isNewcomer">Whether the password is for a new account, which anybody may create.</param>
    public string Hash(string password, bool isNewcomer = false) => made.TryGetValue(password, out string? hash)
        ? hash
        : throw new PasswordDue(async (guesses, asker) => made[password] = await guesses.Make(password, isNewcomer, asker));

    public bool Match(string hash, string password) => Find(hash, [hash], password) != null;

    /// <summary>Finds the hash that belongs to the password.</summary>
    /// <param name="account">Guesses with the same account are checked one after another.</param>
    public string? Find(string account, string[] hashes, string password) => found.TryGetValue((account, password), out string? hash)
        ? hash
        : throw new PasswordDue(
            async (guesses, asker) => found[(account, password)] = await guesses.Find(account, hashes, password, asker));
}

sealed class PasswordDue(Func<Guesses, Asker, Task> workOut) : Exception
{
    public Task WorkOut(Guesses guesses, Asker asker) => workOut(guesses, asker);
}
