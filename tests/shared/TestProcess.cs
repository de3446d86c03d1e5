using System.Globalization;
using System.Net;
using System.Runtime.CompilerServices;

[assembly: AssemblyFixture(typeof(Glimmerix.Tests.TidyEnd))]

namespace Glimmerix.Tests;

/// <summary>
/// Clears the tests' files while the run is still on. Afterwards the runner gives a program ten seconds to end, and then fails it with
/// "Foreground threads were left running", whatever it is busy with.
/// </summary>
public sealed class TidyEnd : IDisposable
{
    public void Dispose() => TestProcess.Remove();
}

/// <summary>Gives every test program a home folder of its own, so that none touches the developer's settings.</summary>
static class TestProcess
{
    /// <summary>An empty folder below the system's temporary one, removed when the program ends.</summary>
    public static string Folder { get; } = Directory.CreateTempSubdirectory("glimmerix-tests-").FullName;

    public static string Artifacts { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../.."));

    /// <summary>A file or folder of the sources.</summary>
    public static string InRepository(string path) => Path.GetFullPath(Path.Combine(Artifacts, "..", path));

    /// <summary>What the server draws takes long, so all servers of all runs keep it in one place.</summary>
    public static string Media { get; } = Environment.GetEnvironmentVariable("GLIMMERIX_SERVER_PICTURES") is { Length: > 0 } folder
        ? folder
        : Path.Combine(Artifacts, "workplaces", "media");

    [ModuleInitializer]
    internal static void Start()
    {
        // As in the two programs, whose code runs here.
        Environment.SetEnvironmentVariable("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT", null);
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

        // The developer may have set some for playing, such as for two games on one server, and test in the same terminal.
        foreach (string name in Environment.GetEnvironmentVariables().Keys)
            if (name.StartsWith("GLIMMERIX_", StringComparison.Ordinal) && !IsForTests(name))
                Environment.SetEnvironmentVariable(name, null);
        Environment.SetEnvironmentVariable("GLIMMERIX_HOME", Path.Combine(Folder, "home"));
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", Path.Combine(Folder, "server"));
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_PICTURES", Media);
        HideBrowser();

        // Tests ask only this machine, which a proxy can't reach.
        HttpClient.DefaultProxy = new WebProxy();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Remove();
    }

    static bool IsForTests(string name) =>
        name is "GLIMMERIX_PACKAGE" or "GLIMMERIX_SERVER_PICTURES" or "GLIMMERIX_WANDER_TRAIL"
        || name.StartsWith("GLIMMERIX_TEST_", StringComparison.Ordinal);

    public static void HideBrowser() => Environment.SetEnvironmentVariable("GLIMMERIX_BROWSER", Path.Combine(Folder, "no-browser"));

    public static void Remove()
    {
        try
        {
            Directory.Delete(Folder, recursive: true);
        }
        catch (IOException)
        {
            // A worker still wrote a picture into it. That must not make a passed run fail; the system clears its folder in time.
        }
    }
}
