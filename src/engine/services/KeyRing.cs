using System.ComponentModel;
using System.Diagnostics;
using System.Text;

namespace Glimmerix.Engine;

/// <summary>
/// The key ring of macOS or of a Linux desktop, through the tool that comes with it.
/// Every call throws an <see cref="IOException"/> when it does not answer.
/// </summary>
static class KeyRing
{
    const string Service = "Glimmerix";
    const int MacNotFound = 44;

    // A locked key ring asks the player for a password: that is taken for no answer.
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
        // Both tools read the secret from their input: arguments are visible to every user. Base64 keeps it in one plain word.
        string word = Convert.ToBase64String(Encoding.UTF8.GetBytes(secret)), account = Uri.EscapeDataString(name);
        (int code, _, string error) = OperatingSystem.IsMacOS()
            ? Run("security", ["-i"], $"add-generic-password -U -s {Service} -a {account} -w \"{word}\"\n")
            : Run("secret-tool", ["store", $"--label={Service} {account}", "service", Service, "name", account], word);

        // The tool of macOS cuts long lines and reports success.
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
