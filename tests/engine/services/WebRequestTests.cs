/*
 * Checks web requests against servers on this machine. RawServer hands the text of a request to a
 * function and sends back the raw answer it returns, so tests can also send broken ones, or null
 * to stay silent. Finish sends a request and waits until it is done, whether it succeeds or fails;
 * the caller still has to dispose it. The proxy and the workers' clock are static, so the tests
 * that replace them set them back in a finally block.
 */
using System.Net.Sockets;
using Glimmerix.Engine;
using Microsoft.Extensions.Time.Testing;

namespace Glimmerix.Tests;

public class WebRequestTests
{
    static readonly string folder = Path.Combine(TestProcess.Folder, "web");

    [Fact]
    public void PostSendsBodyAndHeadersAndReadsTheAnswer()
    {
        string seen = "";
        using var server = new RawServer(request =>
        {
            seen = request;
            return "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello";
        });
        using var request = WebRequest.Post(server.Url, "{\"n\":1}"u8.ToArray());
        request.SetHeader("Content-Type", "application/json");
        request.SetHeader("Authorization", "Basic abc=");
        Finish(request);

        Assert.StartsWith("POST / HTTP/1.1", seen);
        Assert.Contains("Content-Type: application/json\r\n", seen);
        Assert.Contains("Authorization: Basic abc=\r\n", seen);
        // The body must follow the empty line that ends the headers, and nothing may come after
        // it.
        Assert.EndsWith("\r\n\r\n{\"n\":1}", seen);
        Assert.True(request.IsSuccess);
        Assert.Equal((200, "hello", 1f), (request.ResponseCode, request.Text, request.Progress));
    }

    [Fact]
    public void OnlyOtherMachinesAreAskedThroughTheProxy()
    {
        using RawServer server = Saying("server"), proxy = Saying("proxy");
        System.Net.IWebProxy usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new System.Net.WebProxy(proxy.Url);
        try
        {
            // Names under .test are reserved and lead to no machine, so the second answer can come
            // only through the proxy.
            Assert.Equal(("server", "proxy"), (Ask(server.Url), Ask("http://elsewhere.test/")));
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }

        static RawServer Saying(string who) => new(_ => $"HTTP/1.1 200 OK\r\nContent-Length: {who.Length}\r\n\r\n{who}");

        static string Ask(string address)
        {
            using WebRequest request = Finish(WebRequest.Get(address));
            return request.Text;
        }
    }

    /// <summary>
    /// HttpClient counts Content-Type among the headers of a body, so a GET needs special care to
    /// send it. The request must still end with the empty line after its headers.
    /// </summary>
    [Fact]
    public void GetCarriesRangeAndContentTypeWithoutABody()
    {
        string seen = "";
        using var server = new RawServer(request =>
        {
            seen = request;
            return "HTTP/1.1 206 Partial Content\r\nContent-Length: 2\r\n\r\nel";
        });
        using var request = WebRequest.Get(server.Url);
        request.SetHeader("Content-Type", "application/json");
        request.SetHeader("Range", "bytes=1-2");
        Finish(request);

        Assert.Contains("Range: bytes=1-2\r\n", seen);
        Assert.Contains("Content-Type: application/json\r\n", seen);
        Assert.EndsWith("\r\n\r\n", seen);
        Assert.Equal((206, "el"), (request.ResponseCode, request.Text));
    }

    /// <summary>
    /// What did arrive is kept: the second answer promises 100 bytes and breaks off after 4, which
    /// gives a connection error with code 200 and the text "half". A redirect without a target
    /// keeps its 302, while one that leads to a file is not followed and gives code 0.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\ngone", WebError.Status, 404, "gone")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf", WebError.Connection, 200, "half")]
    [InlineData("HTTP/1.1 302 Found\r\nContent-Length: 0\r\n\r\n", WebError.Connection, 302, "")]
    [InlineData("HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname\r\nContent-Length: 0\r\n\r\n", WebError.Connection, 0, "")]
    [InlineData("nonsense\r\n\r\n", WebError.Connection, 0, "")]
    [InlineData(null, WebError.Timeout, 0, "")]
    public void FailuresTellTheirKind(string? answer, WebError kind, int code, string body)
    {
        using var server = new RawServer(_ => answer);
        using var request = WebRequest.Get(server.Url);
        // The silent server is the only case that has to wait for the limit, so it gets a short
        // one.
        if (kind == WebError.Timeout)
            request.TimeoutSeconds = 1;
        Finish(request);

        Assert.Equal((kind, code, body), (request.Error, (int)request.ResponseCode, request.Text));
        Assert.Equal(kind == WebError.Timeout, request.ErrorText.Contains("timeout"));
        Assert.Equal(kind != WebError.Status, request.IsNetworkError);
    }

    [Fact]
    public void OnlyASilentServerIsGivenUpNotASlowOne()
    {
        var clock = new FakeTimeProvider();
        // The clock is replaced before the request is made, so that its time limit runs on the
        // fake one.
        Workers.Clock = clock;
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        try
        {
            using WebRequest request = WebRequest.Get($"http://{listener.LocalEndpoint}/").Send();
            using TcpClient client = listener.AcceptTcpClient();
            // The answer promises 100 bytes and gets three, so it stays open until the limit ends
            // it.
            client.Client.Send("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\n"u8);
            for (int count = 1; count <= 3; count++)
            {
                client.Client.Send("x"u8);
                // The byte must have been read before the clock moves, or the limit would still
                // count from the one before. After the first byte the progress is about 0.01, and
                // 1 > 0.5; the half leaves room for rounding.
                Patiently.Until(() => request.Progress * 100 > count - 0.5f);
                // Three times 19 seconds make 57 without an end, but the one second more below
                // makes 20 since the last byte. So the limit is on the silence, not on the whole
                // request.
                clock.Advance(TimeSpan.FromSeconds(19));
                Assert.False(request.IsDone);
            }

            clock.Advance(TimeSpan.FromSeconds(1));
            Patiently.Until(() => request.IsDone);
            Assert.Equal(WebError.Timeout, request.Error);
        }
        finally
        {
            Workers.Clock = TimeProvider.System;
        }
    }

    /// <summary>
    /// Even null or text that is no address must not throw from Get or Send: the request ends like
    /// any other, with an error and a text for it.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData(null)]
    [InlineData("no scheme")]
    [InlineData("ftp://127.0.0.1/a")]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("file:///no/such/file")]
    public void AddressesThatLeadNowhereEndAsConnectionErrors(string? url)
    {
        using WebRequest request = Finish(WebRequest.Get(url));
        Assert.Equal(WebError.Connection, request.Error);
        Assert.NotEmpty(request.ErrorText);
    }

    [Fact]
    public void FollowsRedirectsWithinTheWeb()
    {
        // The target is given without a host, so it has to be resolved against the address that
        // was asked first.
        using var server = new RawServer(request => request.StartsWith("GET /there")
            ? "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok"
            : "HTTP/1.1 302 Found\r\nLocation: /there\r\nContent-Length: 0\r\n\r\n");
        using WebRequest request = Finish(WebRequest.Get(server.Url));
        Assert.Equal("ok", request.Text);
    }

    [Fact]
    public void AbortEndsAtOnceAndForGood()
    {
        // The first event tells that the request has reached the server, the second holds the
        // answer back, so the abort surely falls in between.
        using var asked = new ManualResetEventSlim();
        using var go = new ManualResetEventSlim();
        using var server = new RawServer(_ =>
        {
            asked.Set();
            go.Wait();
            return "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok";
        });
        using WebRequest request = WebRequest.Get(server.Url).Send();
        asked.Wait();
        Assert.False(request.IsDone);

        request.Abort();
        // Without this the server's function would wait for ever.
        go.Set();
        Assert.True(request.IsDone);
        // Once no worker is busy, the late answer has had its chance to overwrite the result; the
        // error must still be Aborted and the data empty.
        Patiently.Until(static () => Workers.Busy == 0);
        Assert.Equal((WebError.Aborted, 0), (request.Error, request.Data.Length));
    }

    [Fact]
    public void DownloadReplacesItsFileOnlyWhenWhole()
    {
        string path = Path.Combine(folder, "song.ogg"), length = "5";
        // The length is read anew at each request, so the test changes the answer by setting the
        // variable: 5 fits "sound", 50 makes it break off.
        using var server = new RawServer(_ => $"HTTP/1.1 200 OK\r\nContent-Length: {length}\r\n\r\nsound");

        Assert.True(Download(path).IsSuccess);
        // The added mark shows that the file is still the old one after the failed download, not
        // one with the same content written again.
        File.AppendAllText(path, "!");
        length = "50";
        Assert.Equal(WebError.Connection, Download(path).Error);

        Assert.Equal("sound!", File.ReadAllText(path));
        Assert.Equal([path], Directory.GetFiles(folder));
        length = "5";
        // A folder can't be made below a file, so here the answer is whole but can't be stored,
        // which is an error of its own kind.
        Assert.Equal(WebError.Data, Download(path + "/below-a-file").Error);

        WebRequest Download(string to)
        {
            var request = WebRequest.Get(server.Url);
            request.FilePath = to;
            return Finish(request);
        }
    }

    /// <summary>
    /// In the first case a file has exactly the written name, so the # must not start a fragment
    /// and the %20 must not become a space. In the second the address is escaped and has to be
    /// decoded.
    /// </summary>
    [Theory]
    [InlineData("a b#1%20.txt", "a b#1%20.txt")]
    [InlineData("a b.txt", "a%20b.txt")]
    public void ReadsLocalFilesByAddress(string name, string written)
    {
        Directory.CreateDirectory(folder + "/local");
        File.WriteAllText($"{folder}/local/{name}", "text");
        using WebRequest request = Finish(WebRequest.Get($"file://{folder}/local/{written}"));
        Assert.Equal((true, "text"), (request.IsSuccess, request.Text));
    }

    static WebRequest Finish(WebRequest request)
    {
        request.Send();
        Patiently.Until(() => request.IsDone);
        return request;
    }
}
