using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>An answer of the account service: a <see cref="QuorvaAccount.ResponseCode"/> and a message.</summary>
public class QuorvaAccountEntity
{
    public long code { get; set; }
    public string? message { get; set; }
}

public sealed class QuorvaAccountInfoEntity : QuorvaAccountEntity
{
    [JsonPropertyName("data")] public QuorvaAccountInfo? info { get; set; }
}

public sealed class QuorvaAccountLoginEntity : QuorvaAccountEntity
{
    [JsonPropertyName("data")] public TokenInfo? info { get; set; }
}

public sealed class QuorvaAccountStateEntity : QuorvaAccountEntity
{
    public QuorvaAccountState? data { get; set; }
}

/// <summary>The state of an account that is being created. The details are only set while its code is awaited.</summary>
public sealed class QuorvaAccountState : QuorvaAccountInfo
{
    public int step { get; set; } = -1;
}

public class QuorvaAccountInfo
{
    public string? id { get; set; }
    public string? user_id { get; set; }
    public string? email { get; set; }
    public string? birth_year { get; set; }
    public int gender { get; set; }
    public bool mailing { get; set; }
    public bool is_linked { get; set; }
    public int enable_reward { get; set; }
}

/// <summary>The tokens of an account login: secrets, kept in memory or in the secure store only.</summary>
public sealed class TokenInfo
{
    public string? access_token { get; set; }
    public string? token_type { get; set; }

    /// <summary>Seconds until the access token expires.</summary>
    public ulong expires_in { get; set; }
    public string? refresh_token { get; set; }
}
