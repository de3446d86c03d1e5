using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>Brings a link from a second start of the program to the game that runs already, for the same user and the same home.</summary>
public sealed class LinkPipe : IDisposable
{
    const int LongestLink = 4096, PatienceMs = 500;

    readonly CancellationTokenSource stop = new();

    /// <param name="received">On the main thread.</param>
    public LinkPipe(Action<string> received) => _ = Listen(received);

    /// <summary>
    /// Must be read before <see cref="AppPaths.UseCompartment"/> moves the folders, so that two starts find the same name.
    /// </summary>
    static string Name { get; } =
        "glimmerix-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(AppPaths.Persistent)))[..16];

    /// <summary>Answers whether a running game took it.</summary>
    public static bool Send(string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", Name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(PatienceMs);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception problem) when (problem is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    async Task Listen(Action<string> received)
    {
        try
        {
            using var pipe = new NamedPipeServerStream(
                Name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
            byte[] link = new byte[LongestLink];
            while (true)
            {
                await pipe.WaitForConnectionAsync(stop.Token).ConfigureAwait(false);
                int length = await pipe.ReadAtLeastAsync(link, link.Length, throwOnEndOfStream: false, stop.Token).ConfigureAwait(false);
                string text = Encoding.UTF8.GetString(link, 0, length);
                MainThread.Post(() => received(text));
                pipe.Disconnect();
            }
        }
        catch (Exception problem) when (problem is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            // The game has ended, or another one listens.
        }
    }

    public void Dispose() => stop.Cancel();
}
