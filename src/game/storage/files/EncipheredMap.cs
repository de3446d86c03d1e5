using System.Text;
using System.Text.Json;
using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>A file that holds a map as one enciphered JSON object.</summary>
static class EncipheredMap
{
    /// <summary>Null when there is no such file or it cannot be read, which is then logged.</summary>
    public static Dictionary<string, T>? Read<T>(string path)
    {
        try
        {
            return File.Exists(path) && File.ReadAllText(path) is { Length: > 0 } text && CipherSimple.decrypt(text) is { } json
                ? JsonSerializer.Deserialize<Dictionary<string, T>>(json)
                : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or JsonException)
        {
            DebugX.LogError($"{path} cannot be read: {e.Message}");
            return null;
        }
    }

    /// <summary>False when it cannot be written, which is logged. The old file then stays.</summary>
    public static bool Write(string path, IEnumerable<KeyValuePair<string, string>> map)
    {
        try
        {
            string json = JsonSerializer.Serialize(new Dictionary<string, string>(map));
            AtomicFile.Write(path, Encoding.UTF8.GetBytes(CipherSimple.encrypt(json)));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            DebugX.LogError($"{path} cannot be written: {e.Message}");
            return false;
        }
    }
}
