using System.Diagnostics;
using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// Makes this program the only game in its home: a second one would sign the first out. Only who holds the home's lock runs, and the
/// system takes it back when that process ends. A start that doesn't get it asks again until it does, or until the game that has it
/// came to the front for it and took its link: a game that is closing takes none.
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

    /// <summary>A game that shows no frame for so long, while another start waits for it, hangs.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>What a game does that hangs: the player wants a new one, and gets it once this process has ended.</summary>
    internal static Action MakeWay { get; set; } = static () =>
    {
        LogFile.Write("The game hung, and made way for a new one.");
        Process.GetCurrentProcess().Kill();
    };

    /// <summary>None when another game runs in this home, and has taken the link.</summary>
    /// <exception cref="HomeInUseException">The other game neither answers nor ends.</exception>
    public static OnlyGame? Claim(string link)
    {
        // Temporary folders may differ from one terminal to the next.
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
            // Nothing can be kept here, so nothing can be spoilt.
            return new OnlyGame(door, null);
        }

        throw new HomeInUseException($"Another game runs in {AppPaths.Persistent}, and neither answers nor ends.");
    }

    /// <summary>
    /// A home may be named by a link once, and by its path the next time. Forward slashes lead to the door of earlier versions, too.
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
                // This game ends, or the other start has not waited.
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

        // Windows would take back what nobody has read yet.
        await pipe.ReadAsync(new byte[1], end.Token).ConfigureAwait(false);
    }

    public void Dispose()
    {
        end.Cancel();

        // The next game listens at the same door.
        listening.Wait();
        claim?.Dispose();
    }

    /// <summary>Windows lets a program come forward only if the one that the player has just started agrees.</summary>
    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}

/// <summary>Another game hangs so badly that only the player can end it.</summary>
sealed class HomeInUseException(string message) : Exception(message);
