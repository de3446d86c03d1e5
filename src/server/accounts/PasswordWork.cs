namespace Glimmerix.Server;

/// <summary>
/// The passwords of one call. They are slow to work out, on purpose, and must not hold up the other calls: one that is still to be
/// worked out breaks the call off with a <see cref="PasswordDue"/>, and then the call begins anew.
/// </summary>
sealed class PasswordWork
{
    readonly Dictionary<string, string> made = [];
    readonly Dictionary<(string Hash, string Password), bool> checks = [];

    public string Hash(string password) => made.TryGetValue(password, out string? hash)
        ? hash
        : throw new PasswordDue(async guesses => made[password] = await guesses.Make(password));

    public bool Match(string hash, string password) => checks.TryGetValue((hash, password), out bool isRight)
        ? isRight
        : throw new PasswordDue(async guesses => checks[(hash, password)] = await guesses.Check(hash, password));
}

sealed class PasswordDue(Func<Guesses, Task> workOut) : Exception
{
    public Task WorkOut(Guesses guesses) => workOut(guesses);
}
