using System.Text;

namespace Glimmerix.Storage;

/// <summary>Reads and writes whole text files. Errors are thrown, for the caller to handle.</summary>
public static class FileControl
{
    public static void WriteAllText(string path, string text) =>
        AtomicFile.Write(path, [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(text)]);

    public static string ReadAllText(string path) => File.ReadAllText(path);
}
