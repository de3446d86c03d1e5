using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Glimmerix.Server;

/// <summary>Enciphers what a page and the game tell each other, with the key of the calls. No page knows the key.</summary>
sealed class PageBridge(string key)
{
    /// <summary>An address that the game intercepts. The game then carries out these commands in their order.</summary>
    public string Link(params string[] commands)
    {
        using Aes aes = Open();
        byte[] envelope = aes.EncryptEcb(JsonSerializer.SerializeToUtf8Bytes(commands), PaddingMode.PKCS7);
        return "/bridge?gx_protocol_orvel=" + Uri.EscapeDataString(Convert.ToBase64String(envelope));
    }

    /// <summary>The call of the player whose login data these are. Null if they are forged or the session is over.</summary>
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
