using System.Buffers;
using System.Net.Http.Headers;
using System.Net.Sockets;

namespace Glimmerix.Engine;

/// <summary>The worker's side of a <see cref="WebRequest"/>: sends, receives, and notes how it ended.</summary>
sealed class WebTransfer(HttpMethod method, string url, byte[] body)
{
    const int KnownLengthToReserve = 64 << 20, ServerLacksRoom = 507;

    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        UseCookies = false,
        Proxy = new OutwardProxy(),
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(4), // many servers hang up after 5, and lose what is sent then
        PooledConnectionLifetime = TimeSpan.FromMinutes(5), // so that a long session notices when a server gets another address
        ConnectCallback = ConnectAsync,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    readonly Dictionary<string, string> responseHeaders = new(StringComparer.OrdinalIgnoreCase);
    long received, expected;

    public string Url => url;
    public byte[] Body => body;
    public string? FilePath { get; set; }
    public bool IsResumed { get; set; }
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Called whenever some data has arrived.</summary>
    public Action? Heard { get; set; }

    public WebError Error { get; private set; }
    public string ErrorText { get; private set; } = "";
    public long Code { get; private set; }
    public byte[] Data { get; set; } = [];

    public float Progress
    {
        get
        {
            long all = Volatile.Read(ref expected);
            return all > 0 ? Math.Min(1f, (float)Volatile.Read(ref received) / all) : 0;
        }
    }

    public async Task RunAsync(CancellationToken stop)
    {
        try
        {
            if (FileUrl.Is(url))
                await ReadLocalAsync(stop);
            else
                await AskServerAsync(stop);
        }
        catch (Exception e)
        {
            (Error, ErrorText) = e switch
            {
                OperationCanceledException => (WebError.Timeout, "Request timeout"),
                { InnerException: SocketException { SocketErrorCode: SocketError.TimedOut } } =>
                    (WebError.Timeout, $"Connection timeout: {e.Message}"),
                IOException or UnauthorizedAccessException => (WebError.Data, e.Message),
                _ => (WebError.Connection, e.Message),
            };
        }
    }

    async Task AskServerAsync(CancellationToken stop)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? address) || address.Scheme is not ("http" or "https"))
            throw new HttpRequestException($"Not a web address: \"{url}\"");

        using HttpRequestMessage request = MakeMessage(address);
        using HttpResponseMessage response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop);
        Heard?.Invoke();
        Code = (long)response.StatusCode;
        foreach ((string name, IEnumerable<string> values) in response.Headers.Concat(response.Content.Headers))
            responseHeaders[name] = string.Join(", ", values);

        // Redirects are followed automatically, except to other protocols or from https to http. Those end up here.
        if (Code is 301 or 302 or 303 or 307 or 308)
            throw new HttpRequestException($"Redirect refused: \"{response.Headers.Location}\"");
        if (Code == 416 && IsResumed)
        {
            if (response.Content.Headers.ContentRange?.Length == LengthSoFar)
                return; // The file was already complete.

            // The part on disk belongs to another version of the file, so the next request begins again.
            AtomicFile.Delete(FilePath!);
        }

        if (Code >= 400)
        {
            Error = Code == ServerLacksRoom ? WebError.Data : WebError.Status;
            ErrorText = $"HTTP {Code} {response.ReasonPhrase}";
        }

        await using Stream answer = await response.Content.ReadAsStreamAsync(stop);
        await ReceiveAsync(answer, response.Content.Headers.ContentLength ?? 0, stop);
    }

    HttpRequestMessage MakeMessage(Uri address)
    {
        var request = new HttpRequestMessage(method, address);
        // Headers about the content can only be set if there is a content, even an empty one.
        if (method == HttpMethod.Post || Headers.Keys.Any(IsAboutContent))
            request.Content = new ByteArrayContent(body);

        if (LengthSoFar > 0)
        {
            request.Headers.Range = new RangeHeaderValue(LengthSoFar, null);
            if (File.Exists(MarkPath))
                request.Headers.TryAddWithoutValidation("If-Range", File.ReadAllText(MarkPath));
        }

        foreach ((string name, string value) in Headers)
        {
            HttpHeaders target = IsAboutContent(name) ? request.Content!.Headers : request.Headers;
            if (!target.TryAddWithoutValidation(name, value))
                throw new HttpRequestException($"Not a header: \"{name}\"");
        }

        return request;
    }

    long LengthSoFar => IsResumed && File.Exists(FilePath) ? new FileInfo(FilePath).Length : 0;

    /// <summary>
    /// A file beside an unfinished download. It has the server's mark for that version, so that a changed file is downloaded anew.
    /// </summary>
    string MarkPath => FilePath + ".mark";

    static bool IsAboutContent(string header) => header.StartsWith("Content-", StringComparison.OrdinalIgnoreCase);

    async Task ReadLocalAsync(CancellationToken stop)
    {
        await using FileStream file = OpenLocal();
        Code = 200;
        await ReceiveAsync(file, file.Length, stop);
    }

    FileStream OpenLocal()
    {
        try
        {
            return File.OpenRead(FileUrl.ToPath(url));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new HttpRequestException(e.Message);
        }
    }

    async Task ReceiveAsync(Stream from, long length, CancellationToken stop)
    {
        Volatile.Write(ref expected, length);
        if (FilePath != null && Error == WebError.None)
        {
            await (IsResumed ? ContinueFileAsync(from, FilePath, stop) : ReceiveFileAsync(from, FilePath, stop));
            return;
        }

        var memory = new MemoryStream((int)Math.Min(length, KnownLengthToReserve));
        try
        {
            await CopyAsync(from, memory, stop);
        }
        finally
        {
            Data = memory.Length == memory.Capacity ? memory.GetBuffer() : memory.ToArray();
        }
    }

    async Task ReceiveFileAsync(Stream from, string path, CancellationToken stop)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string part = path + ".part";
        var file = new FileStream(part, FileMode.Create, FileAccess.Write, FileShare.None);
        try
        {
            await using (file)
            {
                await CopyAsync(from, file, stop);
                file.Flush(flushToDisk: true);
            }

            stop.ThrowIfCancellationRequested();
            AtomicFile.Replace(part, path);
        }
        catch
        {
            AtomicFile.Delete(part);
            throw;
        }
    }

    async Task ContinueFileAsync(Stream from, string path, CancellationToken stop)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        FileMode mode = Code == 206 ? FileMode.Append : FileMode.Create;
        await using (var file = new FileStream(path, mode, FileAccess.Write, FileShare.None))
        {
            // The mark is written after the old file was emptied. Otherwise the rest of the new version could be added to the old one.
            if (mode == FileMode.Create)
                WriteMark();
            Volatile.Write(ref received, file.Length);
            Volatile.Write(ref expected, expected + file.Length);
            await CopyAsync(from, file, stop);
            file.Flush(flushToDisk: true);
        }

        AtomicFile.Delete(MarkPath);
    }

    void WriteMark()
    {
        // Only a strong ETag or a date can be used to continue a download.
        string? mark = responseHeaders.GetValueOrDefault("ETag");
        if (mark is not ['"', ..])
            mark = responseHeaders.GetValueOrDefault("Last-Modified");
        if (mark == null)
            AtomicFile.Delete(MarkPath);
        else
            File.WriteAllText(MarkPath, mark);
    }

    async Task CopyAsync(Stream from, Stream to, CancellationToken stop)
    {
        byte[] buffer = ArrayPool<byte>.Shared.Rent(64 << 10);
        try
        {
            for (int count; (count = await ReadAsync(from, buffer, stop)) > 0;)
            {
                to.Write(buffer, 0, count);
                Volatile.Write(ref received, received + count);
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    // Errors of the connection are given another type, to tell them from errors of writing the file.
    async ValueTask<int> ReadAsync(Stream from, byte[] buffer, CancellationToken stop)
    {
        try
        {
            int count = await from.ReadAsync(buffer, stop);
            Heard?.Invoke();
            return count;
        }
        catch (IOException e)
        {
            throw new HttpRequestException(e.Message, e.InnerException);
        }
    }

    static async ValueTask<Stream> ConnectAsync(SocketsHttpConnectionContext context, CancellationToken stop)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            KeepAlive(socket);
            await socket.ConnectAsync(context.DnsEndPoint, stop);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Lets the system notice when a server has disappeared. Some systems lack some of these settings.</summary>
    static void KeepAlive(Socket socket)
    {
        (SocketOptionLevel Level, SocketOptionName Name, int Value)[] settings =
        [
            (SocketOptionLevel.Socket, SocketOptionName.KeepAlive, 1),
            (SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, 15),
            (SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, 5),
            (SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, 3),
        ];
        foreach ((SocketOptionLevel level, SocketOptionName name, int value) in settings)
        {
            try
            {
                socket.SetSocketOption(level, name, value);
            }
            catch (Exception e) when (e is SocketException or PlatformNotSupportedException)
            {
                // Without this setting, a silent server is only noticed when the request's time is over.
            }
        }
    }
}
