using System.Security.Cryptography;
using System.Text;

namespace Glimmerix.Net;

/// <summary>
/// Enciphers local files and data tables: AES-256-ECB with the file key, as Base64. Any thread may call. For many texts, create one
/// transform and pass it to each call.
/// </summary>
public static partial class CipherSimple
{
    static Aes? cryptoAlg;

    public static void open() => cryptoAlg = Ceate(Encoding.UTF8.GetBytes(ServiceSettings.FileKey));

    public static void close() => cryptoAlg = null;

    public static Aes Ceate(byte[] key)
    {
        var aes = Aes.Create();
        aes.Mode = CipherMode.ECB;
        aes.Key = key;
        return aes;
    }

    public static ICryptoTransform createEncryptor() => Opened().CreateEncryptor();
    public static ICryptoTransform createDecryptor() => Opened().CreateDecryptor();

    public static string encrypt(string data, ICryptoTransform? transform = null)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(data);
        return Convert.ToBase64String((transform ?? createEncryptor()).TransformFinalBlock(bytes, 0, bytes.Length));
    }

    /// <summary>Null if the text was enciphered with another key. Throws if it isn't Base64.</summary>
    public static string? decrypt(string data, ICryptoTransform? transform = null) =>
        Decipher(Convert.FromBase64String(data), transform ?? createDecryptor());

    static string? Decipher(byte[] bytes, ICryptoTransform transform)
    {
        try
        {
            // Only the last block can be invalid. It is tried first, since a failure later would spoil the transform for the next text.
            int last = bytes.Length % transform.InputBlockSize == 0 ? Math.Max(0, bytes.Length - transform.InputBlockSize) : 0;
            transform.TransformFinalBlock(bytes, last, bytes.Length - last);

            // In pieces, since for a whole table the library would allocate a buffer of its size and keep it.
            using var source = new CryptoStream(new MemoryStream(bytes), transform, CryptoStreamMode.Read);
            var plain = new MemoryStream(bytes.Length);
            source.CopyTo(plain);
            return Encoding.UTF8.GetString(plain.GetBuffer(), 0, (int)plain.Length);
        }
        catch (CryptographicException error)
        {
            DebugX.LogWarning($"A file or table cannot be deciphered: {error.Message}");
            return null;
        }
    }

    static Aes Opened()
    {
        if (cryptoAlg == null)
            open();
        return cryptoAlg!;
    }
}
