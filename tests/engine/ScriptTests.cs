/*
 * Runs the shell functions of .ci/prepare.sh in bash, against small scripts that stand in for
 * apt-get, dotnet and other programs. A test first writes these with Program, Apt or Sources into
 * its own folder, then passes commands to Run, which puts them first on the PATH. Many of them
 * append a line to the file calls, so that a test can count or read what was called. Run fails the
 * test if bash ends with an error.
 */
using System.Diagnostics;

namespace Glimmerix.Tests;

/// <summary>What ./play and ./test share, with made-up programs in the place of the system's.</summary>
public sealed class ScriptTests
{
    /// <summary>
    /// The space and the parentheses in the name make a missing quote in the scripts show up.
    /// Parent leads from programs back to the test's own folder.
    /// </summary>
    readonly string folder =
        Directory.CreateDirectory(Path.Combine(TestProcess.Folder, $"two words ({Guid.NewGuid():N})", "programs")).Parent!.FullName;

    string InFolder(string name) => Path.Combine(folder, name);

    void Program(string name, string does)
    {
        string path = InFolder($"programs/{name}");
        File.WriteAllText(path, $"#!/bin/sh\n{does}\n");
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserExecute);
    }

    /// <summary>
    /// The script's path is passed as $0, which the commands source first and may use to find the
    /// repository. With -e and pipefail a failing command generally ends bash at once, and what it
    /// wrote to standard error becomes the test's message.
    /// </summary>
    void Run(string commands)
    {
        Assert.SkipUnless(File.Exists("/bin/bash"), "There is no bash");
        string[] arguments = ["-c", $"set -eo pipefail; . \"$0\"; {commands}", TestProcess.InRepository(".ci/prepare.sh")];
        var start = new ProcessStartInfo("/bin/bash", arguments)
        {
            WorkingDirectory = folder, RedirectStandardError = true,
            Environment = { ["PATH"] = $"{InFolder("programs")}:{Environment.GetEnvironmentVariable("PATH")}" },
        };
        using Process bash = Process.Start(start)!;
        // Read to its end before the wait: bash could otherwise block on a full pipe and never
        // exit.
        string said = bash.StandardError.ReadToEnd();
        bash.WaitForExit();
        Assert.True(bash.ExitCode == 0, said);
    }

    /// <summary>
    /// Sets up a system where the user's id is 0, sleep takes no time and apt-cache knows three
    /// packages. printf repeats its format, so "a b" for installed gives two lines. apt-get notes
    /// its arguments, then runs answer, whose result is its own.
    /// </summary>
    void Apt(string answer, string installed)
    {
        Program("id", "echo 0");
        Program("sleep", "");
        Program("dpkg-query", $"printf 'installed %s\\n' {installed}");
        Program("apt-cache", "printf '%s\\n' zoo ffmpeg fontconfig");
        Program("apt-get", $"echo \"$@\" >>calls; {answer}");
        File.WriteAllText(InFolder("some_Packages"), "");
    }

    /// <summary>Installs the other packages, also if apt is locked. After a failed update the next start tries again.</summary>
    [Theory]
    [InlineData("true", "update install", true)]
    [InlineData("[ $(wc -l <calls) != 1 ] || ! echo 'E: Could not get lock'", "update update install", true)]
    [InlineData("[ $1 != update ]", "update install", false)]
    public void APackageThatTheSystemLacksBarsNoOther(string answer, string calls, bool isNoted)
    {
        // In the second case calls has one line during the first call, so that one reports a lock
        // and fails; from the second on it succeeds, which gives "update update install". In the
        // third only update fails: install is still tried, but no stamp is left.
        Apt(answer, "libicu72");
        Run("apt_lists=$PWD; install_packages nowhere-to-be-found");
        string[] called = File.ReadAllLines(InFolder("calls"));
        Assert.Equal(calls, string.Join(' ', called.Select(static call => call.Split(' ')[0])));
        // Of the packages wanted, these two are known to apt-cache and not installed. The unknown
        // one must not keep them from being asked for.
        Assert.EndsWith(" ffmpeg fontconfig", called[^1]);
        Assert.Equal(isNoted, Directory.Exists(InFolder("artifacts/stamps")));
    }

    [Fact]
    public void ASourceThatAlwaysFailsHoldsUpOneStartADay()
    {
        Apt("false", "libicu72 ffmpeg fontconfig");
        // A shell function goes before a program of the same name, so day decides the date. Three
        // starts on two days may call apt-get only twice.
        Run("apt_lists=$PWD; date() { echo $day; }; day=1; install_packages; install_packages; day=2; install_packages");
        Assert.Equal(2, File.ReadLines(InFolder("calls")).Count());
    }

    [Theory]
    [InlineData("libicu72 libfontconfig1", "")]
    [InlineData("libicu72", "!")]
    [InlineData("libfontconfig1", "!")]
    public void WhereNothingCanBeInstalledAStartGoesOnIfItHasWhatItCannotDoWithout(string installed, string not)
    {
        Apt("false", installed);
        // The parentheses make a subshell, so an exit in install_packages ends only that, and "!"
        // can turn its failure into success. Both libraries must be installed for the start to go
        // on.
        Run($"apt_lists=$PWD; {not} (install_packages)");
    }

    [Fact]
    public void WhatIsBuiltFindsADotnetThatOnlyThePathKnows()
    {
        Apt("true", "libicu72 ffmpeg fontconfig");
        // DOTNET_ROOT has to become the part of this path before /shared, with its space intact.
        Program("dotnet", "echo 'Microsoft.NETCore.App 10.0.0 [/home/my own/.dotnet/shared/Microsoft.NETCore.App]'");
        Run("unset DOTNET_ROOT; install_packages; [ \"$DOTNET_ROOT\" = '/home/my own/.dotnet' ]");
    }

    /// <summary>
    /// The time of Some.cs decides whether it seems changed: the epoch is older than any build,
    /// tomorrow is newer than each.
    /// </summary>
    void Sources(DateTime changed)
    {
        foreach (string file in (string[])["a.props", "a.targets", "a.slnx", "Some.cs"])
            File.WriteAllText(InFolder(file), "");
        File.SetLastWriteTimeUtc(InFolder("Some.cs"), changed);
    }

    [Fact]
    public void AnImportThatNobodyUsesStopsNoBuildInAnyFolder()
    {
        Sources(changed: DateTime.UnixEpoch);
        Program("dotnet", "echo \"$PWD/Some.cs(1,2): warning IDE0005: Nobody uses this import\"");
        Run("build play src/desktop Some.cs");
        // The build has to succeed despite the warning, and to give the file that it names a new
        // time.
        Assert.NotEqual(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(InFolder("Some.cs")));
    }

    [Fact]
    public void OfTwoStartsAtOnceOneBuildsForBoth()
    {
        Sources(changed: DateTime.UnixEpoch);
        // The second's sleep keeps the first build running while the other start arrives, which
        // then has to wait and find the work done.
        Program("dotnet", "echo >>calls; sleep 1");
        const string start = "in_turn build play src/desktop Some.cs";
        // The first start runs in the background; wait hands on its result, so a failure of either
        // fails the test.
        Run($"{start} & {start}; wait $!");
        Assert.Single(File.ReadLines(InFolder("calls")));
    }

    [Fact]
    public void ADriveWithoutLocksBarsNoStart()
    {
        Program("flock", "exit 65");
        Run("in_turn true");
    }

    [Fact]
    public void PackagesAreLookedUpAgainWhenOneIsGone()
    {
        // With a source from tomorrow no build counts as up to date, so all three call dotnet.
        // Only the second may skip the restore: the first has no build before it, and before the
        // third a file named in the package cache is deleted.
        Sources(changed: DateTime.UtcNow.AddDays(1));
        Program("dotnet", "echo \"$@\" >>calls");
        File.WriteAllText(InFolder("one.sha512"), "");
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(InFolder("artifacts/obj/Some")).FullName, "project.nuget.cache"),
            $"[ \"{InFolder("one.sha512")}\" ]");
        const string build = "build play src/desktop Some.cs";
        Run($"{build}; {build}; rm one.sha512; {build}");
        Assert.Equal([false, true, false], File.ReadLines(InFolder("calls")).Select(static call => call.Contains("--no-restore")));
    }

    [Fact]
    public void ABuildWithTheClockAheadCountsAsNone()
    {
        Sources(changed: DateTime.UnixEpoch);
        Program("dotnet", "echo >>calls");
        const string build = "build test src/desktop Some.cs";
        // A stamp far in the future would make every source look older than the build. The second
        // build must therefore run and clear artifacts/bin, while the third has nothing to do: two
        // calls in all.
        Run($"{build}; mkdir artifacts/bin; touch -t 209901010000 artifacts/stamps/play; {build}; {build}; [ ! -e artifacts/bin ]");
        Assert.Equal(2, File.ReadLines(InFolder("calls")).Count());
    }

    [Fact]
    public void WhereNoTemporaryFolderCanBeUsedNothingIsBuilt()
    {
        Sources(changed: DateTime.UnixEpoch);
        Program("dotnet", "echo >>calls");
        // The subshell must fail, and the missing file calls proves that dotnet was never started.
        Run("! (TMPDIR=$PWD/none build play src/desktop Some.cs) && [ ! -e calls ]");
    }

    [Fact]
    public void TheSourcesMayLieInAFolderOfAnyName()
    {
        string place = Directory.CreateDirectory(InFolder("it's 5%; $(x)")).FullName;
        File.Copy(TestProcess.InRepository("Directory.Build.props"), Path.Combine(place, "Directory.Build.props"));
        const string texts = "<Content Include='*.txt' CopyToOutputDirectory='PreserveNewest'/>";
        File.WriteAllText(Path.Combine(place, "Some.csproj"), $"<Project Sdk='Microsoft.NET.Sdk'><ItemGroup>{texts}</ItemGroup></Project>");
        File.WriteAllText(Path.Combine(place, "some.txt"), "");
        // Uses the real dotnet. Its output goes to standard error because that is what Run shows
        // when a command fails.
        Run("cd it*; dotnet msbuild -restore -t:GetCopyToOutputDirectoryItems,_CopyOutOfDateSourceItemsToOutputDirectory >&2");
    }

    /// <summary>
    /// Cutting /.ci/ and what follows from $0 gives the repository's root. The second run starts
    /// the script from where the first has put it, and must not lose it by copying it onto itself.
    /// </summary>
    [Fact]
    public void TheMenuEntryCanBeMadeAgainThroughItsOwnLink() =>
        Run("""
            cp "${0%/.ci/*}/tools/package/linux/add-to-menu.sh" .
            export XDG_DATA_HOME=$PWD/data
            sh ./add-to-menu.sh
            sh data/glimmerix-program/add-to-menu.sh
            [ -f data/glimmerix-program/add-to-menu.sh ]
            """);

    [Fact]
    public void APackageWhoseFfmpegCannotBeBuiltSaysSoInTheTerminal()
    {
        Apt("true", "libicu72 libfontconfig1");
        // Copies the scripts into the test's folder, so that the attempt and its log stay out of
        // the repository.
        Run($"mkdir .ci tools; cp \"$0\" .ci; cp -r '{TestProcess.InRepository("tools/package")}' tools; "
            + "! tools/package/ffmpeg.sh linux 2>said; grep -q 'no ffmpeg.*linux.log' said");
    }
}
