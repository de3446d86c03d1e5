using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Glimmerix.Native;

namespace Glimmerix.Platforms;

/// <summary>
/// The envelopes in which game and page send each other lists of texts. A protocol's request key seals what goes to a page, its
/// response key what comes from one.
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

    /// <param name="setAction">Registers other protocols than the standard one.</param>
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

    /// <summary>Without a key, a protocol's envelopes are not enciphered.</summary>
    public void Add(string name)
    {
        if (!nameList.Contains(name))
            nameList.Add(name);
    }

    // A function is asked at every message, and goes before a fixed key.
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

    /// <exception cref="CryptographicException">The key is none for AES.</exception>
    public string StringArrayToThat(string[] stringArray, string name)
    {
        byte[] json = JsonSerializer.SerializeToUtf8Bytes(stringArray);
        using Aes? aes = Cipher(GetKeyReqToString(name));
        return Uri.EscapeDataString(Convert.ToBase64String(aes?.EncryptEcb(json, PaddingMode.PKCS7) ?? json));
    }

    /// <summary>Null for an envelope that cannot be opened.</summary>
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
