using System.ComponentModel;
using System.Diagnostics;
using System.Text;

namespace Glimmerix.Engine;

/// <summary>
/// The key ring of macOS or of a Linux desktop, read through the command that comes with it. If that doesn't answer, each call throws an
/// <see cref="IOException"/>.
/// </summary>
static class KeyRing
{
    const string Service = "Glimmerix";
    const int MacNotFound = 44;

    // A locked key ring asks the player for a password. Waiting for that would hold up the game, so it counts as no answer. The question
    // stays on the screen, and once the player has answered it, the next call is answered at once.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    public static bool Exists => OperatingSystem.IsMacOS() || OperatingSystem.IsLinux() && IsInPath("secret-tool");

    /// <summary>The secret, or null if the key ring has none or says nothing: some are locked without a word.</summary>
    public static string? Find(string name)
    {
        string account = Uri.EscapeDataString(name);
        (int code, string output, string error) = OperatingSystem.IsMacOS()
            ? Run("security", ["find-generic-password", "-s", Service, "-a", account, "-w"])
            : Run("secret-tool", ["lookup", "service", Service, "name", account]);

        if (code == 0)
            return Encoding.UTF8.GetString(Convert.FromBase64String(output));
        return code == MacNotFound || error.Length == 0 ? null : throw new IOException(error);
    }

    static bool IsInPath(string tool) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').Any(folder => File.Exists(Path.Combine(folder, tool)));

    static (int Code, string Output, string Error) Run(string tool, string[] arguments)
    {
        try
        {
            using Process process = Process.Start(new ProcessStartInfo(tool, arguments)
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            Task<string> output = process.StandardOutput.ReadToEndAsync(), error = process.StandardError.ReadToEndAsync();
            if (!process.WaitForExit(patience))
            {
                process.Kill();
                throw new IOException($"{tool} does not answer.");
            }

            return (process.ExitCode, output.Result.Trim(), error.Result.Trim());
        }
        catch (Win32Exception e)
        {
            throw new IOException($"{tool} does not start: {e.Message}");
        }
    }
}
