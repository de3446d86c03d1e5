using System.Security.Cryptography;
using System.Text;

namespace Glimmerix.Server;

/// <summary>The cipher of the files that clients keep: AES-256-ECB as Base64.</summary>
sealed class FileCipher(string key)
{
    public string Encipher(byte[] text)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.ASCII.GetBytes(key);
        return Convert.ToBase64String(aes.EncryptEcb(text, PaddingMode.PKCS7));
    }
}
