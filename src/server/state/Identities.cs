using System.Data;
using System.Net.Mail;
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

    static readonly PasswordHasher<string> SlowHasher = new();

    /// The provider of those who sign in with an address and a password of their choice.
    public const int Member = 1;

    public static void MakeMember(Call call, Identity identity, string address, string password)
    {
        if (!MailAddress.TryCreate(address, out var parsed) || parsed.Address != address) throw new Refusal(ResponseCode.BadAddress);
        if (password.Length < call.Catalogue.Config("MIN_PASSWORD_COUNT") || password.Length > call.Catalogue.Config("MAX_PASSWORD_COUNT"))
            throw new Refusal(ResponseCode.WrongPassword);

        var isTaken = call.Database.ExecuteScalar<bool>(
            "SELECT COUNT(*) FROM identities WHERE userId = @address COLLATE NOCASE AND id <> @Id", new { address, identity.Id });
        if (isTaken) throw new Refusal(ResponseCode.IdentityInUse);

        call.Database.Execute(
            "UPDATE identities SET provider = @Member, userId = @address, passwordHash = @hash WHERE id = @Id",
            new { Member, address, hash = SlowHasher.HashPassword(address, password), identity.Id });
    }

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
