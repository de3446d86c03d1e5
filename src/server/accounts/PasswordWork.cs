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
        : throw new PasswordDue(async (guesses, gone) => made[password] = await guesses.Make(password, isNewcomer, gone));

    public bool Match(string hash, string password) => Find(hash, [hash], password) != null;

    /// <summary>Which of the hashes is that of the password.</summary>
    /// <param name="account">Whose guesses take turns.</param>
    public string? Find(string account, string[] hashes, string password) => found.TryGetValue((account, password), out string? hash)
        ? hash
        : throw new PasswordDue(
            async (guesses, gone) => found[(account, password)] = await guesses.Find(account, hashes, password, gone));
}

sealed class PasswordDue(Func<Guesses, CancellationToken, Task> workOut) : Exception
{
    /// <param name="gone">Ends when nobody waits for the call's answer any more.</param>
    public Task WorkOut(Guesses guesses, CancellationToken gone) => workOut(guesses, gone);
}
