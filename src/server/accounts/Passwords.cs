using Microsoft.AspNetCore.Identity;
using Microsoft.Extensions.Options;

namespace Glimmerix.Server;

/// Salted hashes. Each says itself how it was made.
static class Passwords
{
    static readonly PasswordHasher<string> Slow = new(), Quick = new(Options.Create(new PasswordHasherOptions { IterationCount = 1000 }));

    /// For what could be guessed: passwords that people choose, and short codes.
    public static string Hash(string password) => Slow.HashPassword("", password);

    /// For 128 random bits: nobody guesses those, so hashing need not be slow.
    public static string HashRandom(string password) => Quick.HashPassword("", password);

    public static bool Match(string hash, string password) =>
        Slow.VerifyHashedPassword("", hash, password) != PasswordVerificationResult.Failed;
}
