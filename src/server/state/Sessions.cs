/*
 * Keeps access tokens in the tokens table as SHA-256 hashes, so the table never holds a token
 * itself; the client gets it from Issue. Issue leaves older tokens working. Replace then ends all
 * but the player's newest, and EndAll ends that one too. Check and Replace both look a token up
 * through Find, which matches hash and player together.
 */
using System.Data;
using System.Security.Cryptography;
using System.Text;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Access tokens. A sign-in issues one. Once the client has confirmed it, all others of the player end.</summary>
static class Sessions
{
    public static readonly TimeSpan Lifetime = TimeSpan.FromHours(12);

    public static void Issue(Call call, long player)
    {
        // The 48 hex digits hold 192 random bits, too many to guess from a quick, unsalted hash.
        string token = RandomNumberGenerator.GetHexString(48, lowercase: true);
        call.Database.Execute(
            "INSERT INTO tokens (hash, player, issuedAt) VALUES (@hash, @player, @NowMs)", new { hash = Hash(token), player, call.NowMs });
        call.Push("refreshAccessToken", token);
    }

    public static void Check(IDbConnection database, long player, string token, DateTimeOffset now)
    {
        (DateTimeOffset issuedAt, bool ended) = Find(database, player, token);
        if (ended)
            throw new Refusal(ResponseCode.SignedInElsewhere);
        // A token issued at 08:00 is refused from 20:00 sharp.
        if (now >= issuedAt + Lifetime)
            throw new Refusal(ResponseCode.TokenExpired);
    }

    /// <summary>The client confirms its newest token with the one that it replaces, which may have ended long ago.</summary>
    public static void Replace(IDbConnection database, long player, string token)
    {
        // Only the refusal of an unknown token matters here. Whether it has ended is ignored, so
        // the client can repeat the call.
        Find(database, player, token);
        database.Execute(
            "UPDATE tokens SET ended = 1 WHERE player = @player AND id < (SELECT MAX(id) FROM tokens WHERE player = @player)",
            new { player });
    }

    public static void EndAll(Call call, long player) =>
        call.Database.Execute("UPDATE tokens SET ended = 1 WHERE player = @player", new { player });

    static (DateTimeOffset IssuedAt, bool Ended) Find(IDbConnection database, long player, string token)
    {
        (long IssuedAt, long Ended) found = database.QuerySingleOrDefault<(long IssuedAt, long Ended)?>(
            "SELECT issuedAt, ended FROM tokens WHERE hash = @hash AND player = @player", new { hash = Hash(token), player })
            ?? throw new Refusal(ResponseCode.SignedInElsewhere);
        return (DateTimeOffset.FromUnixTimeMilliseconds(found.IssuedAt), found.Ended != 0);
    }

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
