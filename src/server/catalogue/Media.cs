using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.StaticFiles;

namespace Glimmerix.Server;

/// Every picture, sound and chart that clients fetch, by name. An address ends in the file's version,
/// so a client fetches a file again exactly when it has changed.
sealed partial class Media
{
    static readonly FileExtensionContentTypeProvider Types = new();

    readonly Dictionary<string, MediaFile> files = [];
    readonly Dictionary<string, List<MediaFile>> families = [];

    public IReadOnlyDictionary<string, MediaFile> Files => files;

    public void Add(string name, string path)
    {
        using var stream = File.OpenRead(path);
        var file = new MediaFile(path, stream.Length, Convert.ToHexStringLower(SHA256.HashData(stream)));
        files.Add(name, file);
        if (!families.TryGetValue(Family(name), out var family)) families.Add(Family(name), family = []);
        family.Add(file);
    }

    public void AddFolder(string name, string folder)
    {
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Where(path => Path.GetFileName(path)[0] != '.'))
            Add($"{name}/{Path.GetRelativePath(folder, path).Replace('\\', '/')}", path);
    }

    public string? Address(Uri server, string name) => families.TryGetValue(Family(name), out var family)
        ? $"{server}media/{name}?v={Version(family)}"
        : null;

    public static string TypeOf(string name) => Types.TryGetContentType(name, out var type) ? type : "application/octet-stream";

    // Clients put a size or a language into a picture's address by themselves: name.png becomes name_Large.png.
    // So all variants of a picture have one version.
    static string Family(string name) => Variant().Replace(name, "");

    static string Version(List<MediaFile> family) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(string.Concat(family.Select(file => file.Hash)))))[..12];

    [GeneratedRegex(@"_[A-Za-z]+(?=\.png$)")]
    private static partial Regex Variant();
}

sealed record MediaFile(string Path, long Size, string Hash);
