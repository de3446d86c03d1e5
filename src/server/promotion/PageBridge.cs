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
        if (Read(loginData) is not [var id, { } token] || !long.TryParse(id, out long player))
            return null;
        try
        {
            Sessions.Check(call.Database, player, token, call.Now);
            return call.For(player);
        }
        catch (Refusal)
        {
            return null;
        }
    }

    /// <summary>The texts that the game has put into an address. Null if it hasn't enciphered them.</summary>
    public string[]? Read(string? envelope)
    {
        try
        {
            using Aes aes = Open();
            return JsonSerializer.Deserialize<string[]>(aes.DecryptEcb(Convert.FromBase64String(envelope ?? ""), PaddingMode.PKCS7));
        }
        catch (Exception problem) when (problem is FormatException or CryptographicException or JsonException)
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
