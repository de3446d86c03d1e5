using Microsoft.AspNetCore.Identity;
using Microsoft.Extensions.Options;

namespace Glimmerix.Server;

/// <summary>Salted hashes, which contain their own parameters. Calls leave the slow ones to <see cref="PasswordWork"/>.</summary>
static class Passwords
{
    static readonly PasswordHasher<string> slow = new(), quick = new(Options.Create(new PasswordHasherOptions { IterationCount = 1000 }));

    /// <summary>For passwords that people choose: they could be guessed, so hashing them is slow.</summary>
    public static string Hash(string password) => slow.HashPassword("", password);

    /// <summary>For random passwords and codes that soon expire. Nobody guesses them in time, so hashing them is quick.</summary>
    public static string HashRandom(string password) => quick.HashPassword("", password);

    public static bool Match(string hash, string password) =>
        slow.VerifyHashedPassword("", hash, password) != PasswordVerificationResult.Failed;
}
