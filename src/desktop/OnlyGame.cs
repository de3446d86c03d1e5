using System.Diagnostics;
using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// Makes sure that only one game runs in each home, since a second one would sign the first out. The game holds a lock on the home, which
/// the system frees when the process ends. A new start that can't get the lock asks the running game to come to the front and to take its
/// link. A game that is closing doesn't answer, so the new start tries both until one succeeds.
/// </summary>
public sealed partial class OnlyGame : IDisposable
{
    const int AnyProgram = -1;

    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.1);

    readonly CancellationTokenSource end = new();
    readonly string door;
    readonly FileStream? claim;
    Task listening = Task.CompletedTask;

    OnlyGame(string door, FileStream? claim) => (this.door, this.claim) = (door, claim);

    /// <summary>If a game shows no frame for this long while another start waits for it, it counts as hanging.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>What a hanging game does: it ends its process, so that the player gets a new one.</summary>
    internal static Action MakeWay { get; set; } = static () =>
    {
        LogFile.Write("The game hung, and made way for a new one.");
        Process.GetCurrentProcess().Kill();
    };

    /// <summary>Returns null if another game runs in this home and has taken the link.</summary>
    /// <exception cref="HomeInUseException">The other game neither answers nor ends.</exception>
    public static OnlyGame? Claim(string link)
    {
        // Not the temporary folder, which can differ between two terminals.
        string door = (OperatingSystem.IsWindows() ? "" : "/tmp/") + "glimmerix-"
            + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(WithoutLinks(AppPaths.Persistent))))[..16];
        using var patience = new CancellationTokenSource(2 * Patience);
        try
        {
            while (!patience.IsCancellationRequested)
            {
                if (AtomicFile.Hold(AppPaths.Persistent + "/running.lock", pause) is { } claim)
                    return new OnlyGame(door, claim);
                if (Send(door, link, patience.Token).GetAwaiter().GetResult())
                    return null;
            }
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // The home can't be written, so two games could not damage it either.
            return new OnlyGame(door, claim: null);
        }

        throw new HomeInUseException($"Another game runs in {AppPaths.Persistent}, and neither answers nor ends.");
    }

    /// <summary>
    /// One home may be named by a symbolic link once, and by its path the next time. Forward slashes lead to the pipe of earlier versions.
    /// </summary>
    static string WithoutLinks(string path)
    {
        if (Path.GetDirectoryName(path) is not { } parent)
            return path;

        var folder = new DirectoryInfo(Path.Combine(WithoutLinks(parent), Path.GetFileName(path)));
        return folder is { Exists: true, LinkTarget: { } target }
            ? WithoutLinks(Path.GetFullPath(target, folder.Parent!.FullName))
            : folder.FullName.Replace('\\', '/');
    }

    static async Task<bool> Send(string door, string link, CancellationToken patience)
    {
        if (OperatingSystem.IsWindows())
            AllowSetForegroundWindow(AnyProgram);

        try
        {
            using var pipe = new NamedPipeClientStream(
                ".", door, PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
            await pipe.ConnectAsync(pause, patience).ConfigureAwait(false);
            await pipe.WriteAsync(Encoding.UTF8.GetBytes(link + '\n'), patience).ConfigureAwait(false);
            return await pipe.ReadAsync(new byte[1], patience).ConfigureAwait(false) == 1;
        }
        catch (Exception problem)
            when (problem is OperationCanceledException or TimeoutException || IsPipeTrouble(problem))
        {
            // The other game is just starting or ending.
            return false;
        }
    }

    static bool IsPipeTrouble(Exception problem) => problem is IOException or UnauthorizedAccessException or SocketException;

    /// <param name="started">Gets the link of another start, or an empty text. On the main thread.</param>
    public void Listen(Action<string> started) => listening = AnswerAll(started);

    async Task AnswerAll(Action<string> started)
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                await AnswerNext(started).ConfigureAwait(false);
            }
            catch (TimeoutException)
            {
                MakeWay();
            }
            catch (Exception problem) when (problem is OperationCanceledException || IsPipeTrouble(problem))
            {
                // This game is ending, or the other start has stopped waiting.
                await Task.Delay(pause, end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
        }
    }

    async Task AnswerNext(Action<string> started)
    {
        using var pipe = new NamedPipeServerStream(
            door, PipeDirection.InOut, NamedPipeServerStream.MaxAllowedServerInstances, PipeTransmissionMode.Byte,
            PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
        await pipe.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
        string link = await new StreamReader(pipe).ReadLineAsync(end.Token).ConfigureAwait(false) ?? "";
        var taken = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        MainThread.Post(() =>
        {
            if (AppEvents.IsQuitting)
                return;

            taken.SetResult();
            started(link);
        });
        await taken.Task.WaitAsync(Patience, end.Token).ConfigureAwait(false);
        pipe.WriteByte(1);

        // Waits until the other side has read the answer. Windows would discard it if the pipe were closed before.
        await pipe.ReadAsync(new byte[1], end.Token).ConfigureAwait(false);
    }

    public void Dispose()
    {
        end.Cancel();

        // This has to end first, since the next game uses the same pipe.
        listening.Wait();
        claim?.Dispose();
    }

    /// <summary>On Windows, a program may only come to the front if the one that the player has just started allows it.</summary>
    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}

/// <summary>Another game hangs so badly that only the player can end it.</summary>
sealed class HomeInUseException(string message) : Exception(message);
