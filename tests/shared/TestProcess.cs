using System.Runtime.CompilerServices;

namespace Glimmerix.Tests;

/// <summary>Gives every test program a home folder of its own, so that none touches the developer's settings.</summary>
static class TestProcess
{
    /// <summary>An empty folder below the system's temporary one, removed when the program ends.</summary>
    public static string Folder { get; } = Directory.CreateTempSubdirectory("glimmerix-tests-").FullName;

    [ModuleInitializer]
    internal static void Start()
    {
        Environment.SetEnvironmentVariable("GLIMMERIX_HOME", Path.Combine(Folder, "home"));
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", Path.Combine(Folder, "server"));
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Remove();
    }

    static void Remove()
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
