using System.Data;
using System.Security.Cryptography;
using Dapper;
using Microsoft.AspNetCore.Identity;
using Microsoft.Extensions.Options;

namespace Glimmerix.Server;

/// What a device proves itself with: a user id and a password, of which only the salted hash is kept.
sealed record Identity
{
    public long Id { get; init; }
    public long Player { get; init; }
    public int Provider { get; init; }
    public required string UserId { get; init; }
    public required string PasswordHash { get; init; }
}

static class Identities
{
    // These passwords are 128 random bits: nobody guesses them, so hashing need not be slow. Passwords that people choose need the default.
    static readonly PasswordHasher<string> Hasher = new(Options.Create(new PasswordHasherOptions { IterationCount = 1000 }));

    public static (string UserId, string Password) CreateGuest(IDbConnection database, long player)
    {
        var userId = Guid.NewGuid().ToString("N");
        var password = RandomNumberGenerator.GetHexString(32, lowercase: true);
        database.Execute(
            "INSERT INTO identities (player, provider, userId, passwordHash) VALUES (@player, 0, @userId, @hash)",
            new { player, userId, hash = Hasher.HashPassword(userId, password) });
        return (userId, password);
    }

    public static Identity Prove(IDbConnection database, int provider, string userId, string password)
    {
        var identity = database.QuerySingleOrDefault<Identity>(
            "SELECT * FROM identities WHERE userId = @userId AND provider = @provider", new { userId, provider })
            ?? throw new Refusal(ResponseCode.UnknownIdentity);
        return Hasher.VerifyHashedPassword(userId, identity.PasswordHash, password) == PasswordVerificationResult.Failed
            ? throw new Refusal(ResponseCode.WrongPassword)
            : identity;
    }
}
