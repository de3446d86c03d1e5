using Microsoft.AspNetCore.Identity;
using Microsoft.Extensions.Options;

namespace Glimmerix.Server;

/// <summary>Salted hashes. Each says itself how it was made. In a call, the slow ones are left to its <see cref="PasswordWork"/>.</summary>
static class Passwords
{
    static readonly PasswordHasher<string> slow = new(), quick = new(Options.Create(new PasswordHasherOptions { IterationCount = 1000 }));

    /// <summary>For what could be guessed: passwords that people choose.</summary>
    public static string Hash(string password) => slow.HashPassword("", password);

    /// <summary>For 128 random bits, which nobody guesses, and for codes that soon run out: hashing these need not be slow.</summary>
    public static string HashRandom(string password) => quick.HashPassword("", password);

    public static bool Match(string hash, string password) =>
        slow.VerifyHashedPassword("", hash, password) != PasswordVerificationResult.Failed;
}
