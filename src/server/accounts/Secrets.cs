using System.Security.Cryptography;
using System.Text;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// What a secret is for. Its owner is the id of an account of the service, of a made-up account or of a member's identity, depending on the
/// kind. The numbers are stored.
/// </summary>
enum SecretKind { Access = 1, Refresh = 2, AccountReset = 3, Google = 4, Facebook = 5, MemberReset = 6 }

/// <summary>Tokens and reset links: random texts that expire. Only their hashes are stored.</summary>
static class Secrets
{
    // For this long after its end a token is reported as expired. Later it is unknown.
    static readonly TimeSpan remembered = TimeSpan.FromDays(365);

    public static TimeSpan LifetimeOf(SecretKind kind) => kind switch
    {
        SecretKind.AccountReset or SecretKind.MemberReset => TimeSpan.FromHours(1),
        SecretKind.Access => TimeSpan.FromDays(7),
        _ => TimeSpan.FromDays(90),
    };

    public static string Issue(Call call, SecretKind kind, long owner)
    {
        string secret = RandomNumberGenerator.GetHexString(48, lowercase: true);
        call.Database.Execute(
            "DELETE FROM secrets WHERE expiresAt < @forgotten; INSERT INTO secrets VALUES (@hash, @kind, @owner, @end)",
            new { forgotten = After(call, -remembered), hash = Hash(secret), kind, owner, end = After(call, LifetimeOf(kind)) });
        return secret;
    }

    /// <summary>Null for a secret that was never issued as this kind, or was revoked.</summary>
    public static (long Owner, bool IsExpired)? Find(Call call, SecretKind kind, string secret) =>
        call.Database.QuerySingleOrDefault<(long, bool)?>(
            "SELECT owner, expiresAt <= @NowMs FROM secrets WHERE hash = @hash AND kind = @kind",
            new { call.NowMs, hash = Hash(secret), kind });

    /// <summary>Null also for an expired secret.</summary>
    public static long? OwnerOf(Call call, SecretKind kind, string secret) =>
        Find(call, kind, secret) is (var owner, IsExpired: false) ? owner : null;

    /// <summary>Keeps the secret valid for at least this long from now on.</summary>
    public static void Prolong(Call call, string secret, TimeSpan time) => call.Database.Execute(
        "UPDATE secrets SET expiresAt = MAX(expiresAt, @end) WHERE hash = @hash", new { end = After(call, time), hash = Hash(secret) });

    public static void Revoke(Call call, long owner, params SecretKind[] kinds) =>
        call.Database.Execute("DELETE FROM secrets WHERE owner = @owner AND kind = @kind", kinds.Select(kind => new { owner, kind }));

    static long After(Call call, TimeSpan time) => (call.Now + time).ToUnixTimeMilliseconds();

    static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
