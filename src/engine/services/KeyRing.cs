using System.ComponentModel;
using System.Diagnostics;
using System.Text;

namespace Glimmerix.Engine;

/// <summary>
/// The key ring of macOS or of a Linux desktop, used through the command that comes with it. If that doesn't answer, each call throws an
/// <see cref="IOException"/>.
/// </summary>
static class KeyRing
{
    const string Service = "Glimmerix";
    const int MacNotFound = 44;

    // A locked key ring asks the player for a password. Waiting for that would hold up the game, so it counts as no answer.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    public static bool Exists => OperatingSystem.IsMacOS() || OperatingSystem.IsLinux() && IsInPath("secret-tool");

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

    /// <summary>Keeps a secret in place of the one before.</summary>
    public static void Keep(string name, string secret)
    {
        // Both commands read the secret from their input, since other users can see the arguments. As Base64 it is a single word.
        string word = Convert.ToBase64String(Encoding.UTF8.GetBytes(secret)), account = Uri.EscapeDataString(name);
        (int code, _, string error) = OperatingSystem.IsMacOS()
            ? Run("security", ["-i"], $"add-generic-password -U -s {Service} -a {account} -w \"{word}\"\n")
            : Run("secret-tool", ["store", $"--label={Service} {account}", "service", Service, "name", account], word);

        // The command of macOS cuts long lines and still reports success, so the secret is read back.
        if (code != 0 || Find(name) != secret)
            throw new IOException($"the key ring did not take a secret. {error}");
    }

    static bool IsInPath(string tool) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').Any(folder => File.Exists(Path.Combine(folder, tool)));

    static (int Code, string Output, string Error) Run(string tool, string[] arguments, string input = "")
    {
        try
        {
            using Process process = Process.Start(new ProcessStartInfo(tool, arguments)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            Task<string> output = process.StandardOutput.ReadToEndAsync(), error = process.StandardError.ReadToEndAsync();
            process.StandardInput.Write(input);
            process.StandardInput.Close();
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
