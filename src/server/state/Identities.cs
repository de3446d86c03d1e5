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

    /// <summary>When the player last signed in with it, or was linked to it.</summary>
    public long UsedAt { get; init; }

    /// <summary>The user id of the identity that ends when this one signs in.</summary>
    public string? Replaces { get; init; }
}

/// <summary>
/// Linking, unlinking and signing up each give a player a new identity. The one that it replaces works until the new one has signed in,
/// since the answer may get lost: so no lost answer and no restart locks anybody out.
/// </summary>
static class Identities
{
    public const int Guest = 0, Member = 1;

    static void Add(
        IDbConnection database, long player, int provider, string userId, string hash, bool isConfirmed = true, string? replaces = null) =>
        database.Execute(
            """
            INSERT INTO identities (player, provider, userId, passwordHash, isConfirmed, replaces)
            VALUES (@player, @provider, @userId, @hash, @isConfirmed, @replaces)
            """,
            new { player, provider, userId, hash, isConfirmed, replaces });

    public static (string UserId, string Password) CreateGuest(
        IDbConnection database, long player, bool isConfirmed = true, string? replaces = null)
    {
        string userId = Guid.NewGuid().ToString("N");
        string password = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Add(database, player, Guest, userId, Passwords.HashRandom(password), isConfirmed, replaces);
        return (userId, password);
    }

    public static Identity? Find(Call call, long id) =>
        call.Database.QuerySingleOrDefault<Identity>("SELECT * FROM identities WHERE id = @id", new { id });

    /// <summary>The identities of the call's player, newest first.</summary>
    public static List<Identity> Of(Call call) =>
        [.. call.Database.Query<Identity>("SELECT * FROM identities WHERE player = @Player AND isConfirmed ORDER BY id DESC",
            new { call.Player })];

    /// <summary>
    /// Gives the player an identity with which their device signs in from now on. It replaces the device's old password. Links stay.
    /// </summary>
    public static void TakeOn(Call call, int provider, string userId, string hash)
    {
        // If the player takes on the same identity again, the first answer was lost. It still replaces the same one.
        Identity? used = Of(call).MaxBy(static identity => identity.UsedAt);
        string? replaced = used?.UserId == userId ? used.Replaces : used is { Provider: Guest or Member } ? used.UserId : null;
        call.Database.Execute("DELETE FROM identities WHERE userId = @userId", new { userId });
        Add(call.Database, call.Player, provider, userId, hash, replaces: replaced);
        call.Database.Execute("UPDATE identities SET usedAt = @NowMs WHERE userId = @userId", new { call.NowMs, userId });
    }

    public static Identity Prove(Call call, int provider, string userId, string password)
    {
        Identity identity = call.Database.QuerySingleOrDefault<Identity>(
            """
            SELECT * FROM identities
            WHERE userId = @userId COLLATE NOCASE AND provider = @provider AND provider IN (@Guest, @Member) AND isConfirmed
            """,
            new { userId, provider, Guest, Member }) ?? throw new Refusal(ResponseCode.UnknownIdentity);
        return IsProvedBy(call, identity, password) ? identity : throw new Refusal(ResponseCode.WrongPassword);
    }

    /// <summary>Checks a password, or a token if the identity is a link. Guests' passwords are random, so a quick hash is enough.</summary>
    public static bool IsProvedBy(Call call, Identity identity, string secret) => Link.Of(identity) is { } link
        ? link.IsProvedBy(call, secret)
        : identity.Provider == Guest
            ? Passwords.Match(identity.PasswordHash, secret)
            : Members.IsPassword(call, identity, secret);

    /// <summary>Ends what this identity replaces, and what that one had replaced, now that it has signed in. Other links stay.</summary>
    public static void EndReplaced(Call call, Identity signedIn) => call.Database.Execute(
        """
        WITH ended (userId) AS (
            SELECT @Replaces UNION SELECT replaces FROM identities JOIN ended USING (userId) WHERE player = @Player
        )
        DELETE FROM identities WHERE player = @Player AND id < @Id AND userId IN ended;
        UPDATE identities SET replaces = NULL, usedAt = @NowMs WHERE id = @Id
        """,
        new { signedIn.Player, signedIn.Id, signedIn.Replaces, call.NowMs });
}
