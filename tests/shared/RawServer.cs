using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Glimmerix.Tests;

/// <summary>Answers each request with the bytes it is told to, then hangs up: also with what a proper server never sends.</summary>
sealed class RawServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Func<string, string?> answer;

    // The garbage collector hangs up on a client that nobody holds, however long it is meant to wait.
    readonly ConcurrentBag<TcpClient> clients = [];

    /// <param name="answer">From the whole request to the whole answer; null keeps the client waiting.</param>
    public RawServer(Func<string, string?> answer)
    {
        this.answer = answer;
        listener.Start();
        _ = ServeAsync();
    }

    public string Url => $"http://{listener.LocalEndpoint}/";

    public void Dispose()
    {
        listener.Dispose();
        foreach (TcpClient client in clients)
            client.Dispose();
    }

    async Task ServeAsync()
    {
        try
        {
            while (true)
            {
                TcpClient client = await listener.AcceptTcpClientAsync();
                clients.Add(client);
                _ = Task.Run(() => AnswerAsync(client)); // An answer may keep its thread waiting.
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
        {
        }
    }

    async Task AnswerAsync(TcpClient client)
    {
        NetworkStream stream = client.GetStream();
        var request = new StringBuilder();
        byte[] buffer = new byte[4096];
        do
        {
            int count = await stream.ReadAsync(buffer);
            if (count == 0)
                return; // It hung up without a word.

            request.Append(Encoding.UTF8.GetString(buffer, 0, count));
        }
        while (!IsWhole(request.ToString()));

        if (answer(request.ToString()) is not { } text)
            return;

        // Unless told that it ends, the client would send its next request on this connection.
        if (text.StartsWith("HTTP/", StringComparison.Ordinal))
            text = text.Insert(text.IndexOf("\r\n", StringComparison.Ordinal) + 2, "Connection: close\r\n");

        await stream.WriteAsync(Encoding.UTF8.GetBytes(text));
        client.Dispose();
    }

    static bool IsWhole(string request)
    {
        int end = request.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        if (end < 0)
            return false;
        string? length =
            request.Split("\r\n").FirstOrDefault(line => line.StartsWith("Content-Length:", StringComparison.OrdinalIgnoreCase));
        return length == null || request.Length - end - 4 >= int.Parse(length.Split(':')[1]);
    }
}
