using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using Glimmerix.Engine;
using Glimmerix.Net;

namespace Glimmerix.Desktop;

/// <summary>
/// The game server that this program starts for itself when it is not told of another. It ends with the program; when it ends earlier,
/// another takes its place.
/// </summary>
public sealed class LocalServer : IDisposable
{
    internal const string ManifestVariable = "GLIMMERIX_MANIFEST_URL", QueueVariable = "GLIMMERIX_QUEUE_URL",
        PagesVariable = "GLIMMERIX_ACCOUNT_WEB_URL",
        ReportVariable = "GLIMMERIX_REPORT_URL", BodyKeyVariable = "GLIMMERIX_BODY_KEY";
    const string Greeting = "listening on ", Progress = "drawn ";

    /// <summary>So many seconds pass at most between two attempts to replace a server.</summary>
    const int LongestPause = 15;

    /// <summary>The settings that lead the game to the server, each with its path there.</summary>
    public static readonly (string Variable, string Path)[] Addresses =
    [
        (ManifestVariable, "version/"), (QueueVariable, "queue/"), (PagesVariable, "pages"), (ReportVariable, "failures"),
        ("GLIMMERIX_ADVERT_URL", "adverts/"), ("GLIMMERIX_PUSH_URL", ""), ("GLIMMERIX_ACCOUNT_URL", "accounts"),
        ("GLIMMERIX_ACCOUNT_WEB_DEV_URL", "pages"), ("GLIMMERIX_MAILBOX_URL", "mailbox"), ("GLIMMERIX_SIGN_IN_URL", "sign-in/"),
    ];

    /// <summary>Taken to start a process, and to end the last one.</summary>
    readonly Lock turn = new();
    bool isEnding;

    /// <summary>A busy machine may take a minute to start a server.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromMinutes(2);

    LocalServer()
    {
        NeedsNoNetwork();
        ServiceSettings.Ready = Connected = StartAsync();
        _ = ReplaceAsync();
    }

    /// <summary>Ends when the game can find the server; fails with the reason when that cannot start.</summary>
    public Task Connected { get; private set; }

    internal Process? Process { get; private set; }

    /// <summary>
    /// Starts the server and returns at once; null when the environment names another, for which the device keeps a compartment.
    /// </summary>
    public static LocalServer? StartUnlessSet()
    {
        if (Environment.GetEnvironmentVariable(ManifestVariable) is { Length: > 0 } other)
        {
            // That server doesn't know this device's account, and would have it forgotten.
            AppPaths.UseCompartment(Uri.TryCreate(other, UriKind.Absolute, out Uri? address) ? address.AbsoluteUri.TrimEnd('/') : other);
            return null;
        }

        // Known to the two programs alone, and only as long as they run.
        if (Environment.GetEnvironmentVariable(BodyKeyVariable) is not { Length: > 0 })
            Environment.SetEnvironmentVariable(BodyKeyVariable, RandomNumberGenerator.GetHexString(32));

        return new LocalServer();
    }

    /// <summary>Sets all of the game's addresses to those of a server like this one.</summary>
    public static void LeadTo(Uri server)
    {
        foreach ((string variable, string path) in Addresses)
            Environment.SetEnvironmentVariable(variable, new Uri(server, path).ToString());
    }

    /// <summary>The game's server is on this computer.</summary>
    public static void NeedsNoNetwork() => (Device.Network, ServiceSettings.IsOnThisComputer) = (NetworkReach.Local, true);

    /// <summary>The server ends when its input does: also when this program is killed.</summary>
    public void Dispose()
    {
        lock (turn)
            isEnding = true;
        if (Process != null)
        {
            Process.StandardInput.Close();
            // One that is stuck would keep the next one from its players.
            if (!Process.WaitForExit(5000))
                Process.Kill();
            Process.Dispose();
        }

        foreach ((string variable, _) in Addresses)
            Environment.SetEnvironmentVariable(variable, null);
    }

    /// <summary>
    /// Those who play wait for the next one, which keeps the players and, as a rule, the address. When that one can't start either, the
    /// reason may pass: it is tried again and again.
    /// </summary>
    async Task ReplaceAsync()
    {
        await Connected.ConfigureAwait(false);
        int pause = 0;
        while (true)
        {
            await Process!.WaitForExitAsync().ConfigureAwait(false);
            await Task.Delay(TimeSpan.FromSeconds(pause)).ConfigureAwait(false);
            if (isEnding)
                return;

            Log.Warning($"The game server has ended with code {Process.ExitCode}. Another one starts.");
            // This never fails, so that whoever restarts the game in a pause can try again.
            ServiceSettings.Ready = Task.WhenAny(Connected = StartAsync());
            await Connected.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            pause = Connected.IsFaulted ? Math.Min(2 * pause + 1, LongestPause) : 0;
        }
    }

    async Task StartAsync()
    {
        var start = new ProcessStartInfo(FindProgram())
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true,
        };
        Process process;
        lock (turn)
        {
            if (isEnding)
                return;
            process = Process.Start(start)!;
            Process?.Dispose();
            Process = process;
        }

        string? complaint = null;
        process.ErrorDataReceived += (_, said) =>
        {
            if (said.Data is { Length: > 0 } line)
            {
                complaint ??= line;
                Console.Error.WriteLine(line);
                LogFile.Write(line);
            }
        };
        process.BeginErrorReadLine();
        using var patience = new CancellationTokenSource(Patience);
        while (await HearAsync(process, patience.Token).ConfigureAwait(false) is { } line)
        {
            if (!line.StartsWith(Greeting, StringComparison.Ordinal))
                continue;

            LeadTo(new Uri(line[Greeting.Length..]));
            _ = HearWhatIsDrawnAsync(process.StandardOutput);
            return;
        }

        await process.WaitForExitAsync().ConfigureAwait(false);
        complaint ??= $"The game server ended with code {process.ExitCode} before it answered.";
        throw process.ExitCode == StorageFullException.ExitCode ? new StorageFullException(complaint) : new IOException(complaint);
    }

    static async Task HearWhatIsDrawnAsync(StreamReader server)
    {
        while (await server.ReadLineAsync().ConfigureAwait(false) is { } line)
            if (line.StartsWith(Progress, StringComparison.Ordinal))
                ServiceSettings.Drawn = float.Parse(line[Progress.Length..], CultureInfo.InvariantCulture);
    }

    static async Task<string?> HearAsync(Process process, CancellationToken patience)
    {
        try
        {
            // Windows doesn't end a read that has begun.
            return await process.StandardOutput.ReadLineAsync(patience).AsTask().WaitAsync(patience).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            process.Kill();
            throw new IOException($"It has been silent for {Patience.TotalSeconds:0} seconds.");
        }
    }

    /// <summary>Beside this program in a package, else where the build puts it.</summary>
    static string FindProgram()
    {
        string name = "Glimmerix.Server" + (OperatingSystem.IsWindows() ? ".exe" : "");
        var here = new DirectoryInfo(AppContext.BaseDirectory);
        string[] places = [Path.Combine(here.FullName, name),
            Path.Combine(here.FullName, "../../Glimmerix.Server", here.Name, name)];
        return places.FirstOrDefault(File.Exists) ?? throw new FileNotFoundException($"The local game server is missing: {places[0]}");
    }
}
