using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Glimmerix.Server;

/// <summary>
/// The envelopes between a page and the game, under the key of the calls. The server seals and opens them: no page holds the key.
/// </summary>
sealed class PageBridge(string key)
{
    /// <summary>An address that the game catches; it then does these things in their order.</summary>
    public string Link(params string[] commands)
    {
        using Aes aes = Open();
        byte[] envelope = aes.EncryptEcb(JsonSerializer.SerializeToUtf8Bytes(commands), PaddingMode.PKCS7);
        return "/bridge?gx_protocol_orvel=" + Uri.EscapeDataString(Convert.ToBase64String(envelope));
    }

    /// <summary>The call of the player whose login data these are; none when they are forged, or the session is over.</summary>
    public Call? SignIn(Call call, string? loginData)
    {
        try
        {
            using Aes aes = Open();
            byte[] json = aes.DecryptEcb(Convert.FromBase64String(loginData ?? ""), PaddingMode.PKCS7);
            if (JsonSerializer.Deserialize<string[]>(json) is not [var id, { } token] || !long.TryParse(id, out long player))
                return null;

            Sessions.Check(call.Database, player, token, call.Now);
            return call.For(player);
        }
        catch (Exception problem) when (problem is FormatException or CryptographicException or JsonException or Refusal)
        {
            return null;
        }
    }

    Aes Open()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.ASCII.GetBytes(key);
        return aes;
    }
}
