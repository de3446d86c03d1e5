using System.Runtime.Versioning;
using System.Text;
using System.Text.Json;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>
/// Makes the present home one that an older version has left on a Linux desktop: it is the system's own, and its secrets are in the key
/// ring. That is closed at first.
/// </summary>
[UnsupportedOSPlatform("windows")]
sealed class OldKeyRing : IDisposable
{
    readonly string folder = Directory.CreateDirectory(Path.Combine(TestProcess.Folder, $"ring-{Guid.NewGuid():N}")).FullName;
    readonly Dictionary<string, string?> usual = [];

    /// <param name="refusal">What the closed key ring's command does. Some only end, without a word.</param>
    public OldKeyRing(string refusal = "exit 1")
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have no such key ring.");
        string tool = Path.Combine(folder, "secret-tool"), secrets = AppPaths.Persistent + "/secrets.json";
        File.WriteAllText(tool, $"#!/bin/sh\n[ -e $0.open ] || {{ {refusal}; }}\ncat $0.$5 2>/dev/null");
        File.SetUnixFileMode(tool, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        using (var file = JsonDocument.Parse(File.ReadAllText(secrets)))
            foreach (JsonProperty secret in file.RootElement.EnumerateObject())
                File.WriteAllText($"{tool}.{secret.Name}", Convert.ToBase64String(Encoding.UTF8.GetBytes(secret.Value.GetString()!)));
        File.Delete(secrets);
        File.Delete(secrets + ".copy");

        Directory.CreateSymbolicLink(Path.Combine(folder, "Glimmerix"), AppPaths.Persistent);
        Change("PATH", $"{folder}:{Environment.GetEnvironmentVariable("PATH")}");
        Change("XDG_DATA_HOME", folder);
        Change("XDG_CACHE_HOME", Path.Combine(folder, "cache"));
        AppPaths.UsePlatformFolders();
    }

    public void Open() => File.WriteAllText(Path.Combine(folder, "secret-tool.open"), "");
    public void Close() => File.Delete(Path.Combine(folder, "secret-tool.open"));

    public void Dispose()
    {
        foreach ((string name, string? value) in usual)
            Environment.SetEnvironmentVariable(name, value);
    }

    void Change(string name, string value)
    {
        usual[name] = Environment.GetEnvironmentVariable(name);
        Environment.SetEnvironmentVariable(name, value);
    }
}
