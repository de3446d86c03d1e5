using System.Data;
using System.Security.Cryptography;
using Dapper;

namespace Glimmerix.Server;

/// <summary>What a device proves itself with: a user id and a password, of which only the salted hash is kept; or a `Link`.</summary>
sealed record Identity
{
    public long Id { get; init; }
    public long Player { get; init; }
    public int Provider { get; init; }
    public required string UserId { get; init; }
    public required string PasswordHash { get; init; }
}

/// <summary>
/// Linking, unlinking and signing up each give a player a new identity. The older ones go on working until a newer one has signed
/// in, since the answer may never have reached the device: so no lost reply and no restart locks anybody out.
/// </summary>
static class Identities
{
    public const int Guest = 0, Member = 1;

    public static void Add(IDbConnection database, long player, int provider, string userId, string hash, bool isConfirmed = true) =>
        database.Execute(
            """
            INSERT INTO identities (player, provider, userId, passwordHash, isConfirmed)
            VALUES (@player, @provider, @userId, @hash, @isConfirmed)
            """,
            new { player, provider, userId, hash, isConfirmed });

    public static (string UserId, string Password) CreateGuest(IDbConnection database, long player, bool isConfirmed = true)
    {
        string userId = Guid.NewGuid().ToString("N");
        string password = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Add(database, player, Guest, userId, Passwords.HashRandom(password), isConfirmed);
        return (userId, password);
    }

    public static Identity? Find(Call call, long id) =>
        call.Database.QuerySingleOrDefault<Identity>("SELECT * FROM identities WHERE id = @id", new { id });

    /// <summary>Those of the call's player, the newest first.</summary>
    public static List<Identity> Of(Call call) =>
        [.. call.Database.Query<Identity>("SELECT * FROM identities WHERE player = @Player AND isConfirmed ORDER BY id DESC",
            new { call.Player })];

    public static Identity Prove(Call call, int provider, string userId, string password)
    {
        Identity identity = call.Database.QuerySingleOrDefault<Identity>(
            """
            SELECT * FROM identities
            WHERE userId = @userId COLLATE NOCASE AND provider = @provider AND provider IN (@Guest, @Member) AND isConfirmed
            """,
            new { userId, provider, Guest, Member }) ?? throw new Refusal(ResponseCode.UnknownIdentity);
        return call.Passwords.Match(identity.PasswordHash, password) ? identity : throw new Refusal(ResponseCode.WrongPassword);
    }

    /// <summary>By its password, or by a token if it is a link.</summary>
    public static bool IsProvedBy(Call call, Identity identity, string secret) =>
        Link.Of(identity)?.IsProvedBy(call, secret) ?? call.Passwords.Match(identity.PasswordHash, secret);

    public static void EndOlder(Call call, Identity signedIn) =>
        call.Database.Execute("DELETE FROM identities WHERE player = @Player AND id < @Id", new { signedIn.Player, signedIn.Id });
}
