using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.StaticFiles;

namespace Glimmerix.Server;

/// <summary>A file that clients fetch. A picture is drawn when it is first wanted, and again when somebody has deleted it.</summary>
sealed class MediaFile(string version, Func<Task<string>> draw)
{
    public string Version => version;
    public Deferred<string> Path { get; } = new(draw, File.Exists);

    /// <summary>Whether the server draws it. The files of the content folder are there from the start.</summary>
    public bool IsDrawn { get; init; } = true;
}

/// <summary>
/// Every picture, sound and chart by name. An address ends in the file's version, so a client fetches a file again
/// exactly when it has changed.
/// </summary>
sealed partial class Media(Uri server)
{
    static readonly FileExtensionContentTypeProvider types = new();

    readonly Dictionary<string, MediaFile> files = [];
    readonly Dictionary<string, string> versions = [];

    public void Add(string name, MediaFile file)
    {
        files.Add(name, file);
        string family = Family(name);
        versions[family] = Hash(Encoding.ASCII.GetBytes(versions.GetValueOrDefault(family) + file.Version));
    }

    public void AddFolder(string name, string folder)
    {
        foreach (string path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string place = Path.GetRelativePath(folder, path).Replace('\\', '/');
            if (Path.GetFileName(path)[0] != '.')
                Add($"{name}/{place}", new MediaFile(Hash(File.ReadAllBytes(path)), () => Task.FromResult(path)) { IsDrawn = false });
        }
    }

    public MediaFile? Find(string name) => files.GetValueOrDefault(name);

    public string? Address(string name) =>
        versions.TryGetValue(Family(name), out string? version) ? $"{server}media/{name}?v={version}" : null;

    /// <summary>Changes with any file.</summary>
    public string Version => Hash(Encoding.ASCII.GetBytes(string.Concat(files.Keys.Select(Address))));

    /// <summary>The share of the pictures and films that are drawn, 0 to 1.</summary>
    public double Drawn => files.Values.Where(static file => file.IsDrawn).Average(static file => file.Path.IsDone ? 1 : 0);

    /// <summary>The file sizes, which clients ask for before they download. Waits until everything is drawn.</summary>
    public async Task<Dictionary<string, long>> Sizes()
    {
        // Side by side. If the disk is full, the first file that fails says so at once.
        Task all = Prepare();
        var sizes = new Dictionary<string, long>();
        foreach ((string name, MediaFile file) in files)
            sizes.Add(Address(name)!, new FileInfo(await file.Path.Value).Length);
        // All are drawn, but the queues may still be on their way through them, and would draw anew what somebody deletes meanwhile.
        await all;
        return sizes;
    }

    /// <summary>
    /// Draws everything ahead of time. What a client asks for meanwhile comes next. Each kind of file has its own queue: if the few long
    /// films came after all pictures, most processors would be idle.
    /// </summary>
    public Task Prepare() => Task.WhenAll(files.GroupBy(static file => Path.GetExtension(file.Key), static file => file.Value)
        .Select(static kind => Parallel.ForEachAsync(kind, static (file, _) => new ValueTask(file.Path.Value))));

    public static string TypeOf(string name) => types.TryGetContentType(name, out string? type) ? type : "application/octet-stream";

    // Clients put a size, a language or a frame number into a picture's address by themselves: name.png becomes name_Large.png.
    // So all variants of a picture have one version.
    static string Family(string name) => Variant().Replace(name, "");

    static string Hash(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content))[..12];

    [GeneratedRegex(@"_[A-Za-z0-9]+(?=\.png$)")]
    private static partial Regex Variant();
}
