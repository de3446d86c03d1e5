using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Glimmerix.Native;

namespace Glimmerix.Platforms;

/// <summary>
/// Packs the lists of texts that the game and a page send each other. Each protocol has two keys: the request key encrypts what goes to the
/// page, and the response key decrypts what comes back.
/// </summary>
public sealed partial class WebviewProtocol
{
    public const string Standard = "gx_protocol_orvel";

    sealed class Key
    {
        public Func<string?>? Asked;
        public string? Fixed;

        public string? Text => Asked != null ? Asked() : Fixed;
    }

    readonly Dictionary<string, Key> requestKeys = [], responseKeys = [];

    public List<string> nameList { get; } = [];

    /// <param name="setAction">Adds protocols in place of the standard one.</param>
    public static WebviewProtocol Create(Action<WebviewProtocol>? setAction)
    {
        var protocol = new WebviewProtocol();
        if (setAction != null)
            setAction(protocol);
        else
            protocol.AddReqRes(Standard, BridgeKey, BridgeKey);
        return protocol;
    }

    static string BridgeKey() => SystemBridgeCS.CopyStringManaged(DeviceTexts.KEY_BODY_CIPHER, 64);

    /// <summary>Adds a protocol. Without keys its messages aren't encrypted.</summary>
    public void Add(string name)
    {
        if (!nameList.Contains(name))
            nameList.Add(name);
    }

    // The function is called for each message. It is preferred to a fixed key.
    public void AddReq(string name, Func<string?> func) => KeyOf(requestKeys, name).Asked = func;
    public void AddRes(string name, Func<string?> func) => KeyOf(responseKeys, name).Asked = func;

    public void AddReqRes(string name, Func<string?> req, Func<string?> res)
    {
        AddReq(name, req);
        AddRes(name, res);
    }

    public string? GetKeyReqToString(string name) => requestKeys.GetValueOrDefault(name)?.Text;
    public string? GetKeyResToString(string name) => responseKeys.GetValueOrDefault(name)?.Text;

    Key KeyOf(Dictionary<string, Key> keys, string name)
    {
        Add(name);
        keys.TryAdd(name, new Key());
        return keys[name];
    }

    /// <exception cref="CryptographicException">The key has a length that AES doesn't allow.</exception>
    public string StringArrayToThat(string[] stringArray, string name)
    {
        byte[] json = JsonSerializer.SerializeToUtf8Bytes(stringArray);
        using Aes? aes = Cipher(GetKeyReqToString(name));
        return Uri.EscapeDataString(Convert.ToBase64String(aes?.EncryptEcb(json, PaddingMode.PKCS7) ?? json));
    }

    /// <summary>Returns null if the text can't be unpacked.</summary>
    public string[]? ThatToStringArray(string that, string name)
    {
        try
        {
            byte[] sent = Convert.FromBase64String(Uri.UnescapeDataString(that));
            using Aes? aes = Cipher(GetKeyResToString(name));
            return JsonSerializer.Deserialize<string[]>(aes?.DecryptEcb(sent, PaddingMode.PKCS7) ?? sent);
        }
        catch (Exception problem) when (problem is FormatException or CryptographicException or JsonException)
        {
            DebugX.LogWarning($"CallFromJS Fail : {problem.Message}");
            return null;
        }
    }

    static Aes? Cipher(string? text)
    {
        if (text == null)
            return null;
        if (text.Length is not (16 or 24 or 32))
            throw new CryptographicException("The bridge key has no length that AES allows");

        var aes = Aes.Create();
        aes.Key = Encoding.ASCII.GetBytes(text);
        return aes;
    }
}
