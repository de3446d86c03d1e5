using System.Security.Cryptography;
using System.Text;

namespace Glimmerix.Server;

/// <summary>The cipher of calls: AES-256-CBC as Base64, under the initialisation vector that each call brings along.</summary>
sealed class BodyCipher(string key)
{
    readonly byte[] key = Encoding.ASCII.GetBytes(key);

    public byte[] Encipher(string vector, byte[] text)
    {
        using Aes aes = Open();
        return aes.EncryptCbc(text, Encoding.ASCII.GetBytes(vector));
    }

    public byte[] Decipher(string vector, byte[] cipher)
    {
        using Aes aes = Open();
        return aes.DecryptCbc(cipher, Encoding.ASCII.GetBytes(vector));
    }

    Aes Open()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
