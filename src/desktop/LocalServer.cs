using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using Glimmerix.Engine;
using Glimmerix.Net;

namespace Glimmerix.Desktop;

/// <summary>
/// The game server that this program starts, unless the environment names another one. It ends with the program. If it ends earlier, a new
/// one replaces it.
/// </summary>
public sealed class LocalServer : IDisposable
{
    const string BodyKeyVariable = "GLIMMERIX_BODY_KEY", Greeting = "listening on ", Progress = "drawn ";

    /// <summary>The server's exit code if another program uses the players' database. It is then started anew until that ends.</summary>
    const int HeldCode = 4;

    /// <summary>The longest pause between two attempts to replace a server, in seconds.</summary>
    const int LongestPause = 15;

    /// <summary>Held while a process is started or ended.</summary>
    readonly Lock turn = new();
    bool isEnding;

    /// <summary>The first line that the last server has written about a problem. The log has it already.</summary>
    string? complaint;

    /// <summary>How long a server may take to start. On a busy machine that can be a minute.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromMinutes(2);

    LocalServer()
    {
        NeedsNoNetwork();
        ServiceSettings.Ready = Connected = StartAsync();
        ServiceSettings.StartAnew = StartAnew;
        _ = ReplaceAsync();
    }

    /// <summary>Completes when the game can reach the server. Fails with the reason if the server can't be started.</summary>
    public Task Connected { get; private set; }

    internal Process? Process { get; private set; }

    /// <summary>
    /// Starts the server and returns at once. Null if the environment names another server, for which data is kept apart.
    /// </summary>
    public static LocalServer? StartUnlessSet()
    {
        if (Environment.GetEnvironmentVariable(ServiceSettings.ManifestVariable) is { Length: > 0 } other)
        {
            // The other server doesn't know this device's account, and would make the game forget it.
            AppPaths.UseCompartment(Uri.TryCreate(other, UriKind.Absolute, out Uri? address) ? address.AbsoluteUri.TrimEnd('/') : other);
            return null;
        }

        // Only the two programs know this key, and only as long as they run.
        if (Environment.GetEnvironmentVariable(BodyKeyVariable) is not { Length: > 0 })
            Environment.SetEnvironmentVariable(BodyKeyVariable, RandomNumberGenerator.GetHexString(32));

        return new LocalServer();
    }

    /// <summary>Says that no network is needed, since the server is on this computer.</summary>
    public static void NeedsNoNetwork()
    {
        Device.Network = NetworkReach.Local;
        ServiceSettings.IsOnThisComputer = true;
    }

    /// <summary>Ends the server by closing its input. That also happens if this program is killed.</summary>
    public void Dispose()
    {
        lock (turn)
            isEnding = true;
        if (Process != null)
        {
            Process.StandardInput.Close();
            // A server that hangs would keep the next one away from the players' data.
            if (!Process.WaitForExit(5000))
                Process.Kill();
            Process.Dispose();
        }

        ServiceSettings.LeadTo(null);
    }

    /// <summary>
    /// Replaces a server that has ended. Players only wait for a moment, since the new one has the same data and, as a rule, the same
    /// address. If it can't start, this tries again and again, as the cause may pass.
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
            // This task never fails, so a player who restarts the game during a pause can try again.
            ServiceSettings.Ready = Task.WhenAny(Connected = StartAsync());
            await Connected.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (Connected.Exception?.InnerException is PlayersDamagedException)
            {
                // Damage doesn't pass by itself, so the game tells the player.
                ServiceSettings.Ready = Connected;
                return;
            }

            pause = Connected.IsFaulted ? Math.Min(2 * pause + 1, LongestPause) : 0;
        }
    }

    void StartAnew()
    {
        // Calls wait until another server has taken the place of this one.
        ServiceSettings.Ready = new TaskCompletionSource().Task;
        Process!.Kill();
    }

    async Task StartAsync()
    {
        try
        {
            await TryStartAsync().ConfigureAwait(false);
        }
        catch (Exception problem) when (problem.Message != complaint && !isEnding)
        {
            Log.Error($"The game server can't start: {problem.Message}");
            throw;
        }
    }

    async Task TryStartAsync()
    {
        complaint = null;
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

        process.ErrorDataReceived += (_, said) =>
        {
            if (said.Data is { Length: > 0 } line)
            {
                complaint ??= line;
                Log.Print(Console.Error, line);
                LogFile.Write(line);
            }
        };
        process.BeginErrorReadLine();
        using var patience = new CancellationTokenSource(Patience);
        string heard = "";
        while (await HearAsync(process, patience.Token).ConfigureAwait(false) is { } line)
        {
            heard = line;
            if (!line.StartsWith(Greeting, StringComparison.Ordinal))
                continue;

            ServiceSettings.LeadTo(new Uri(line[Greeting.Length..]));
            ServiceSettings.IsServerHeld = false;
            _ = HearWhatIsDrawnAsync(process.StandardOutput);
            return;
        }

        await process.WaitForExitAsync().ConfigureAwait(false);
        if (process.ExitCode == HeldCode)
        {
            ServiceSettings.IsServerHeld = true;
            await TryStartAsync().ConfigureAwait(false);
            return;
        }

        string reason = complaint ?? $"The game server ended with code {process.ExitCode} before it answered.";
        throw process.ExitCode switch
        {
            StorageFullException.ExitCode => new StorageFullException(reason),
            PlayersDamagedException.ExitCode => new PlayersDamagedException(heard),
            _ => new IOException(reason),
        };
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
            // On Windows, a read that has begun can't be cancelled, so this stops waiting for it.
            return await process.StandardOutput.ReadLineAsync(patience).AsTask().WaitAsync(patience).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            process.Kill();
            throw new IOException($"It has been silent for {Patience.TotalSeconds:0} seconds.");
        }
    }

    /// <summary>Finds the server's program: beside this one in a package, otherwise where the build puts it.</summary>
    static string FindProgram()
    {
        string name = "Glimmerix.Server" + (OperatingSystem.IsWindows() ? ".exe" : "");
        var here = new DirectoryInfo(AppContext.BaseDirectory);
        string[] places = [Path.Combine(here.FullName, name),
            Path.Combine(here.FullName, "../../Glimmerix.Server", here.Name, name)];
        return places.FirstOrDefault(File.Exists) ?? throw new FileNotFoundException($"The local game server is missing: {places[0]}");
    }
}
