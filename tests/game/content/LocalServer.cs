using System.Diagnostics;
using System.Net.Http.Json;

namespace Glimmerix.Tests.Content;

/// <summary>The real game server, started once for all tests of this program on a free port of its own.</summary>
static class LocalServer
{
    // Nobody knows how long a first start takes.
    static readonly HttpClient http = new() { Timeout = Timeout.InfiniteTimeSpan };
    static readonly Lazy<string> address = new(Start);

    // The server ends with this program: it watches its input, which this program holds open.
    static Process server = null!;

    /// <summary>Ends in a slash.</summary>
    public static string Address => address.Value;

    /// <summary>Lets the next calls of a name go wrong: "Refuse", "Drop", "Delay", or "Code" with a code.</summary>
    public static void Spoil(string call, string mishap, int code = 0, int times = 1) =>
        http.PostAsJsonAsync(Address + "control/mishap", new { call, mishap, code, times }).Result.EnsureSuccessStatusCode();

    static string Start()
    {
        string here = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory), configuration = Path.GetFileName(here);
        var start = new ProcessStartInfo(Path.Combine(here, "..", "..", "Glimmerix.Server", configuration, "Glimmerix.Server"))
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        start.Environment["GLIMMERIX_SERVER_PORT"] = "0";
        start.Environment["GLIMMERIX_SERVER_CONTROL"] = "1";
        start.Environment["GLIMMERIX_SERVER_DATA"] = Path.Combine(here, "server");
        start.Environment["GLIMMERIX_BODY_KEY"] = ContentStage.BodyKey;

        server = Process.Start(start)!;
        const string Greeting = "listening on ";
        string line = server.StandardOutput.ReadLine() ?? "";
        if (!line.StartsWith(Greeting, StringComparison.Ordinal))
            throw new InvalidOperationException($"The game server did not start: {line}");

        // This table is complete once all pictures are drawn. On a first start that takes longer than a test waits.
        string found = line[Greeting.Length..] + "/";
        http.GetByteArrayAsync(found + "tables/AssetURLData").Wait();
        return found;
    }
}
