using System.Security.Cryptography;
using Microsoft.AspNetCore.StaticFiles;

namespace Glimmerix.Server;

/// Every picture, sound and chart that clients fetch, by name. An address ends in the file's version,
/// so a client fetches a file again exactly when it has changed.
sealed class Media
{
    static readonly FileExtensionContentTypeProvider Types = new();

    readonly Dictionary<string, MediaFile> files = [];

    public IReadOnlyDictionary<string, MediaFile> Files => files;

    public void Add(string name, string path)
    {
        using var stream = File.OpenRead(path);
        files.Add(name, new MediaFile(path, stream.Length, Convert.ToHexStringLower(SHA256.HashData(stream))[..12]));
    }

    public void AddFolder(string name, string folder)
    {
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Where(path => Path.GetFileName(path)[0] != '.'))
            Add($"{name}/{Path.GetRelativePath(folder, path).Replace('\\', '/')}", path);
    }

    public string? Address(Uri server, string name) => files.TryGetValue(name, out var file) ? $"{server}media/{name}?v={file.Version}" : null;

    public static string TypeOf(string name) => Types.TryGetContentType(name, out var type) ? type : "application/octet-stream";
}

sealed record MediaFile(string Path, long Size, string Version);
