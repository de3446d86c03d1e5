using System.Security.Cryptography;
using System.Text;
using Glimmerix.Native;
using Glimmerix.Platforms;

namespace Glimmerix.Net;

/// <summary>Enciphers the bodies of server calls: AES-256-CBC, a new vector for each call, as Base64. Main thread only.</summary>
public static class Cipher
{
    static Aes? cryptoAlg;

    public static void open()
    {
        close();
        string key = SystemBridgeCS.CopyStringManaged(DeviceTexts.KEY_BODY_CIPHER, 64);
        if (key.Length == 0)
            throw new InvalidOperationException("The game server cannot be called: the device has no body key.");

        cryptoAlg = Aes.Create();
        cryptoAlg.Key = Encoding.UTF8.GetBytes(key);
    }

    public static void close()
    {
        cryptoAlg?.Dispose();
        cryptoAlg = null;
    }

    public static string encrypt(byte[] iv, string data) => Convert.ToBase64String(Opened().EncryptCbc(Encoding.UTF8.GetBytes(data), iv));

    /// <summary>Null if the key, the vector or the padding is wrong. Throws if the text isn't Base64.</summary>
    public static string? decrypt(byte[] iv, string data)
    {
        Aes aes = Opened();
        byte[] bytes = Convert.FromBase64String(data);
        try
        {
            return Encoding.UTF8.GetString(aes.DecryptCbc(bytes, iv));
        }
        catch (CryptographicException error)
        {
            DebugX.LogWarning($"A reply cannot be deciphered: {error.Message}");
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
