using System.Collections.Concurrent;
using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Glimmerix.Tests.Content;

/// <summary>Serves packs for new installations, whole or from where a client got to; it can break off in the middle.</summary>
sealed class PackServer : IDisposable
{
    readonly LoopbackListener server;
    readonly ConcurrentDictionary<string, byte[]> files = new();

    public PackServer() => server = new LoopbackListener(Answer);

    public string Address => server.Address;

    /// <summary>The paths asked for, each with the place from which.</summary>
    public ConcurrentQueue<string> Asked { get; } = new();

    /// <summary>How many answers of packs break off in the middle.</summary>
    public int BreaksOff { get; set; }

    public void Put(string path, string text) => files[path] = Encoding.UTF8.GetBytes(text);

    public void PutPack(string path, params (string Name, string Text)[] entries)
    {
        using var pack = new MemoryStream();
        using (var archive = new ZipArchive(pack, ZipArchiveMode.Create))
        {
            foreach ((string name, string text) in entries)
            {
                ZipArchiveEntry entry = archive.CreateEntry(name, CompressionLevel.NoCompression);
                // A pack has the same bytes on every day, so `Damage` always finds the same one.
                entry.LastWriteTime = new DateTimeOffset(2024, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var file = new StreamWriter(entry.Open());
                file.Write(text);
            }
        }

        files[path] = pack.ToArray();
    }

    /// <summary>Changes the lowest bit of the first such byte.</summary>
    public void Damage(string path, byte original) => files[path][Array.IndexOf(files[path], original)] ^= 1;

    public void Dispose() => server.Dispose();

    void Answer(HttpListenerContext call)
    {
        string path = call.Request.Url!.AbsolutePath[1..], range = call.Request.Headers["Range"] ?? "";
        Asked.Enqueue($"{path} {range}".TrimEnd());
        if (!files.TryGetValue(path, out byte[]? file))
        {
            call.Response.StatusCode = 404;
            call.Response.Close();
            return;
        }

        string tag = $"\"{Convert.ToHexString(SHA256.HashData(file))}\"";
        call.Response.Headers["ETag"] = tag;
        bool isSameFile = (call.Request.Headers["If-Range"] ?? tag) == tag;
        int start = range.Length > 0 && isSameFile ? int.Parse(range.Split('=', '-')[1]) : 0;
        call.Response.StatusCode = start > 0 ? 206 : 200;
        call.Response.ContentLength64 = file.Length - start;
        if (path.EndsWith(".data") && BreaksOff > 0)
        {
            BreaksOff--;
            call.Response.OutputStream.Write(file, start, (file.Length - start) / 2);
            call.Response.OutputStream.Flush();
            call.Response.Abort();
            return;
        }

        call.Response.OutputStream.Write(file, start, file.Length - start);
        call.Response.Close();
    }
}
