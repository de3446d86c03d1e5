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
/// Linking, unlinking and signing up each give a player a new identity. What it replaces goes on working until it has signed in, since
/// the answer may never have reached the device: so no lost reply and no restart locks anybody out.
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

    /// <summary>Those of the call's player, the newest first.</summary>
    public static List<Identity> Of(Call call) =>
        [.. call.Database.Query<Identity>("SELECT * FROM identities WHERE player = @Player AND isConfirmed ORDER BY id DESC",
            new { call.Player })];

    /// <summary>
    /// From now on the player's device signs in with this one. It stands in for the password that the device had; links stay as they are.
    /// </summary>
    public static void TakeOn(Call call, int provider, string userId, string hash)
    {
        // Whoever takes on the same one again has lost the first answer.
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

    /// <summary>By its password, or by a token if it is a link. Nobody guesses what a guest's device was given.</summary>
    public static bool IsProvedBy(Call call, Identity identity, string secret) => Link.Of(identity) is { } link
        ? link.IsProvedBy(call, secret)
        : identity.Provider == Guest
            ? Passwords.Match(identity.PasswordHash, secret)
            : call.Passwords.Match(identity.PasswordHash, secret);

    /// <summary>What it stands in for ends, now that it has signed in; so does what that one stood in for. Other links stay.</summary>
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
