using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>The reply of every login.</summary>
public sealed class LoginResponse
{
    public short specialUserCode { get; set; }
    public string? nickname { get; set; }
    public long authObjectID { get; set; }
    public long createdAt { get; set; }
    public int userType { get; set; }
    public int playTimeTakeable { get; set; }
    public int playTimeStatus { get; set; }
    [JsonPropertyName("user")] public Player? player { get; set; }
}

/// <summary>The device's identity on the server. <see cref="localPassword"/> is a secret: it belongs in the secure store only.</summary>
public sealed class Authentication
{
    public long userObjectID { get; set; }
    public AuthProvider provider { get; set; }
    public string? userID { get; set; }
    public string? localPassword { get; set; }
}

/// <summary>The device identity to use after an account link was removed. <see cref="accessToken"/> is a secret.</summary>
public sealed class DisconnectResponse
{
    public int provider { get; set; }
    [JsonPropertyName("userID")] public string? accountCode { get; set; }
    [JsonPropertyName("localPassword")] public string? accessToken { get; set; }
}

/// <summary>A place in the login queue.</summary>
public sealed class SequentialLoginEntity
{
    public ulong id { get; set; }
    public long wait_milliseconds { get; set; }
    public long count { get; set; }
}
