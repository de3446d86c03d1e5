using Microsoft.AspNetCore.Identity;
using Microsoft.Extensions.Options;

namespace Glimmerix.Server;

/// <summary>Salted hashes. Each says itself how it was made.</summary>
static class Passwords
{
    static readonly PasswordHasher<string> Slow = new(), Quick = new(Options.Create(new PasswordHasherOptions { IterationCount = 1000 }));

    /// <summary>For what could be guessed: passwords that people choose, and short codes.</summary>
    public static string Hash(string password) => Slow.HashPassword("", password);

    /// <summary>For 128 random bits: nobody guesses those, so hashing need not be slow.</summary>
    public static string HashRandom(string password) => Quick.HashPassword("", password);

    public static bool Match(string hash, string password) =>
        Slow.VerifyHashedPassword("", hash, password) != PasswordVerificationResult.Failed;
}
