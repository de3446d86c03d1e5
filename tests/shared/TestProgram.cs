using Xunit.MicrosoftTestingPlatform;
using Xunit.Runner.InProc.SystemConsole;

namespace Glimmerix.Tests;

/// <summary>
/// Where every test program starts: it runs its tests, or with "bench [NAME ...]" its benchmarks. A first word such as ":7" draws
/// another order of the tests.
/// </summary>
static class TestProgram
{
    public static Task<int> Main(string[] args)
    {
        if (args is ["bench", .. var names])
            return Task.FromResult(Benchmarks.Benchmarks.Run(names));

        // Editors and "dotnet test" start the program like this.
        if (args.Contains("--server") || args.Contains("--internal-msbuild-node"))
            return TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions);

        return ConsoleRunner.Run(args is [[':', ..], ..] ? args : [":1", .. args]);
    }
}
