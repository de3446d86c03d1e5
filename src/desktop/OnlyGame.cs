using System.IO.Pipes;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// Makes this program the only game in its home: a second one would sign the first out. Whoever starts another brings this one to the
/// front, and with it the link that the other was started with.
/// </summary>
public sealed partial class OnlyGame : IDisposable
{
    const int AnyProgram = -1;

    readonly CancellationTokenSource end = new();
    readonly string pipeName;
    readonly FileStream? claim;

    OnlyGame(string pipeName, FileStream? claim) => (this.pipeName, this.claim) = (pipeName, claim);

    /// <summary>A game that answers no sooner hangs, and bars nobody from playing.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>None when another game runs in this home, and has taken the link.</summary>
    public static OnlyGame? Claim(string link)
    {
        string pipeName = "glimmerix-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(AppPaths.Persistent)))[..16];
        string file = AppPaths.Persistent + "/running.lock";
        try
        {
            FileStream? claim = AtomicFile.Hold(file);
            if (claim == null)
            {
                using var patience = new CancellationTokenSource(Patience);
                Task<bool> isTaken = Send(pipeName, link, patience.Token);

                // The other game may be closing.
                while (claim == null && !isTaken.IsCompleted)
                    claim = AtomicFile.Hold(file, TimeSpan.FromSeconds(0.05));
                patience.Cancel();
                if (claim == null && isTaken.Result)
                    return null;
            }

            return new OnlyGame(pipeName, claim);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // Nothing can be kept here, so nothing can be spoilt.
            return new OnlyGame(pipeName, null);
        }
    }

    static async Task<bool> Send(string pipeName, string link, CancellationToken patience)
    {
        if (OperatingSystem.IsWindows())
            AllowSetForegroundWindow(AnyProgram);

        try
        {
            using var pipe = new NamedPipeClientStream(
                ".", pipeName, PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
            await pipe.ConnectAsync(patience).ConfigureAwait(false);
            await pipe.WriteAsync(Encoding.UTF8.GetBytes(link + '\n'), patience).ConfigureAwait(false);
            return await pipe.ReadAsync(new byte[1], patience).ConfigureAwait(false) == 1;
        }
        catch (Exception problem) when (problem is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <param name="started">Gets the link of another start, or an empty text. On the main thread.</param>
    public async void Listen(Action<string> started)
    {
        try
        {
            while (true)
            {
                using var pipe = new NamedPipeServerStream(
                    pipeName, PipeDirection.InOut, NamedPipeServerStream.MaxAllowedServerInstances, PipeTransmissionMode.Byte,
                    PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
                await pipe.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
                await Answer(pipe, started).ConfigureAwait(false);
            }
        }
        catch (Exception problem) when (problem is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            // The game has ended, or the system lets nobody listen.
        }
    }

    async Task Answer(NamedPipeServerStream pipe, Action<string> started)
    {
        try
        {
            string link = await new StreamReader(pipe).ReadLineAsync(end.Token).ConfigureAwait(false) ?? "";
            var taken = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            MainThread.Post(() =>
            {
                taken.SetResult();
                started(link);
            });
            await taken.Task.WaitAsync(end.Token).ConfigureAwait(false);
            pipe.WriteByte(1);

            // Windows would take back what nobody has read yet.
            await pipe.ReadAsync(new byte[1], end.Token).ConfigureAwait(false);
        }
        catch (IOException)
        {
            // The other start has not waited.
        }
    }

    public void Dispose()
    {
        end.Cancel();
        claim?.Dispose();
    }

    /// <summary>Windows lets a program come forward only if the one that the player has just started agrees.</summary>
    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
