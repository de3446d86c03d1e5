using System.Net;
using System.Net.Sockets;

namespace Glimmerix.Tests;

/// <summary>A web server on a free port that hands each request to a test.</summary>
sealed class LoopbackListener : IDisposable
{
    readonly HttpListener listener;

    public LoopbackListener(Action<HttpListenerContext> answer)
    {
        // Another program may take the port between the look and the start.
        for (int tries = 1; ; tries++)
        {
            Address = $"http://127.0.0.1:{FreePort()}";
            listener = new HttpListener { Prefixes = { Address + "/" } };
            try
            {
                listener.Start();
                break;
            }
            catch (HttpListenerException) when (tries < 10)
            {
            }
        }

        _ = ServeAsync(answer);
    }

    public string Address { get; }

    public void Dispose() => listener.Close();

    async Task ServeAsync(Action<HttpListenerContext> answer)
    {
        try
        {
            while (true)
                answer(await listener.GetContextAsync());
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
