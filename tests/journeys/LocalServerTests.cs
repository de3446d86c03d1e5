/*
 * Starts the real server through LocalServer as a child process and checks how it comes up, is
 * replaced when it dies and tells why it can't start. The tests steer it from outside, by
 * environment variables, LocalServer.Patience and files laid into its data folder, so these have
 * to be in place before StartUnlessSet. The outcome is read from Connected, which completes or
 * fails, and from the static ServiceSettings. The variables belong to the whole test process: a
 * test that sets one resets it in a finally block, after its server has been disposed.
 */
using System.Diagnostics;
using Dapper;
using Glimmerix.Desktop;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Server;
using Microsoft.Data.Sqlite;

namespace Glimmerix.Tests;

public class LocalServerTests
{
    /// <summary>Remembers the game's static fields, so that the next run of the game can undo what these servers change.</summary>
    public LocalServerTests() => Statics.SetBack();

    [Fact]
    public async Task ServesTheGameIsReplacedWhenItDiesAndEndsWithIt()
    {
        string address;
        // Without this, a count left by an earlier test could end the wait for a value above zero
        // at once.
        ServiceSettings.Drawn = 0;
        using (var server = LocalServer.StartUnlessSet())
        {
            await server!.Connected;
            // Read only after Connected has completed, and kept outside the using block, because
            // the last assertion asks the same address once the server is gone.
            address = Environment.GetEnvironmentVariable("GLIMMERIX_MANIFEST_URL") + "any/manifest/1.0.0.txt";
            Assert.Contains("ServerUrl", Read(address).Text);
            Patiently.Until(static () => ServiceSettings.Drawn > 0);

            // Tasks compare by reference, so the wait below ends when StartAnew has led to a new
            // Connected task. The process is killed only then, while the game is already starting
            // again.
            Task first = server.Connected;
            ServiceSettings.StartAnew();
            Assert.False(ServiceSettings.Ready.IsCompleted);
            Patiently.Until(() => server.Connected != first);
            server.Process!.Kill();
            Patiently.Until(() =>
            {
                // A failure here would leave only quitting to a player who restarts the game just then.
                Assert.False(ServiceSettings.Ready.IsFaulted);
                return server.Connected.IsCompletedSuccessfully;
            });
            Assert.Contains("ServerUrl", Read(address).Text);
        }

        Assert.Equal(WebError.Connection, Read(address).Error);
    }

    /// <summary>Linux lets each user watch only so many files, and development tools use all of them up.</summary>
    [Fact]
    public async Task StartsWhereNoFileCanBeWatched()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have no such limit.");
        using LocalServer server = LocalServer.StartUnlessSet()!;
        await server.Connected;
        // Entries here are links that stand for the server's open descriptors, and one made by
        // inotify links to the name compared. None may be open once the server is connected.
        Assert.DoesNotContain(
            Directory.GetFiles($"/proc/{server.Process!.Id}/fd"), static file => new FileInfo(file).LinkTarget == "anon_inode:inotify");
    }

    [Fact]
    public async Task StartsOnAMachineWithOtherSignsAndAnotherCalendar()
    {
        string? usual = Environment.GetEnvironmentVariable("LC_ALL");
        // The child process inherits this. In .NET this culture counts years by the Um Al-Qura
        // calendar, in the 1400s, so a date written without the invariant culture would be misread
        // by whoever expects the usual one.
        Environment.SetEnvironmentVariable("LC_ALL", "ar_SA.UTF-8");
        try
        {
            using LocalServer server = LocalServer.StartUnlessSet()!;
            await server.Connected;
        }
        finally
        {
            Environment.SetEnvironmentVariable("LC_ALL", usual);
        }
    }

    [Fact]
    public void AnotherServerNeverSeesOrChangesTheOwnAccount()
    {
        string home = Path.Combine(TestProcess.Folder, "two-servers");
        string[] servers = ["", "http://127.0.0.1:1/version/", "http://127.0.0.1:2/version/"];
        try
        {
            foreach (bool isReturning in new[] { false, true })
            {
                foreach (string server in servers)
                {
                    AppPaths.UseHome(home);
                    Environment.SetEnvironmentVariable("GLIMMERIX_MANIFEST_URL", server);
                    if (server.Length > 0)
                        Assert.Null(LocalServer.StartUnlessSet());

                    Assert.Equal(isReturning ? $"of {server}" : "", SecureStore.Get("password"));
                    SecureStore.Set("password", $"of {server}");
                }
            }
        }
        finally
        {
            Environment.SetEnvironmentVariable("GLIMMERIX_MANIFEST_URL", null);
        }
    }

    [Fact]
    public async Task ADatabaseThatCannotBeUsedIsNamedAsTheReason()
    {
        string? usual = Environment.GetEnvironmentVariable("GLIMMERIX_SERVER_DATA");
        string home = Directory.CreateDirectory(Path.Combine(TestProcess.Folder, "damaged", "server")).Parent!.FullName;
        string? usualHome = Environment.GetEnvironmentVariable(AppPaths.HomeVariable);
        string folder = Path.Combine(home, "server"), database = Path.Combine(folder, "players.db");
        File.WriteAllText(database, "no database at all, and long enough to be looked at");
        // Without this variable the server keeps its data in the home's "server" folder, with
        // which the messages below are compared.
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", null);
        Environment.SetEnvironmentVariable(AppPaths.HomeVariable, home);
        try
        {
            Assert.Equal(folder, await Complaint<PlayersDamagedException>());

            // A database with a damaged page still opens.
            File.Delete(database);
            Damage(folder, "players");
            Assert.Equal(folder, await Complaint<PlayersDamagedException>());

            // A fault in the server's own SQL is none of the file's.
            File.Delete(database);
            using (var players = new Database(folder))
                players.Use(static all => all.Execute("ALTER TABLE players RENAME COLUMN nickname TO name"));
            // ThrowsAsync accepts only the exact type, so this also fails if the error comes as
            // PlayersDamagedException, which is an IOException too.
            Assert.DoesNotContain("players.db", await Complaint<IOException>());

            // The system refuses, as where the server isn't allowed to write: more space would help nobody.
            File.Delete(database);
            // A folder in the file's place can't be opened as a database, whoever runs the test;
            // taking away permissions wouldn't stop root.
            Directory.CreateDirectory(database);
            Assert.Contains("players.db", await Complaint<IOException>());
            File.Delete(Path.Combine(folder, "port"));
            Directory.CreateDirectory(Path.Combine(folder, "port"));
            Assert.Contains("port", await Complaint<IOException>());
        }
        finally
        {
            Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", usual);
            Environment.SetEnvironmentVariable(AppPaths.HomeVariable, usualHome);
        }

        // Starts a server of its own and disposes it before returning, so that the next step can
        // change the files.
        static async Task<string> Complaint<T>() where T : IOException
        {
            using LocalServer server = LocalServer.StartUnlessSet()!;
            return (await Assert.ThrowsAsync<T>(() => server.Connected)).Message;
        }
    }

    [Fact]
    public async Task ADatabaseThatAnotherProgramUsesHoldsTheStartNoLongerThanThatAndDamageEndsIt()
    {
        string? usual = Environment.GetEnvironmentVariable("GLIMMERIX_SERVER_DATA");
        string folder = Path.Combine(TestProcess.Folder, "held");
        new Database(folder).Dispose();
        using var other = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=False");
        other.Open();
        // Takes SQLite's write lock at once, without writing anything. Others can still open the
        // file, but can't change it until the ROLLBACK.
        other.Execute("BEGIN IMMEDIATE");
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", folder);
        try
        {
            using LocalServer server = LocalServer.StartUnlessSet()!;
            Patiently.Until(static () => ServiceSettings.IsServerHeld);
            Assert.False(server.Connected.IsCompleted);
            other.Execute("ROLLBACK");
            await server.Connected;
            Assert.False(ServiceSettings.IsServerHeld);

            // A server that replaces another one may be the first to find damage.
            File.WriteAllText(Path.Combine(folder, "players.db"), "no database at all, and long enough to be looked at");
            server.Process!.Kill();
            // Exception is null until Ready fails, and then wraps the cause in an
            // AggregateException, hence InnerException.
            Patiently.Until(static () => ServiceSettings.Ready.Exception?.InnerException is PlayersDamagedException);
        }
        finally
        {
            Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", usual);
        }
    }

    /// <summary>A disk of one page, which only one process sees. It is reached through that process, and goes with it.</summary>
    [Fact]
    public async Task AFullDiskIsNamedAsTheReason()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have no such disks.");
        string folder = Directory.CreateDirectory(Path.Combine(TestProcess.Folder, "full")).FullName;
        // The shell gets the folder as $0. The small file takes the only page, so nothing is left
        // for the database. "full" is written only if all before it worked, and cat then keeps the
        // process, and with it the disk, until its input closes.
        const string Fill = "mount -t tmpfs -o size=4k full \"$0\" && echo taken >\"$0/file\" && echo full && cat";
        using Process disk = Process.Start(new ProcessStartInfo("unshare", ["--map-root-user", "--mount", "sh", "-c", Fill, folder])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        })!;
        string? answer = await disk.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken);
        // A shell that fails ends its output, which gives null here.
        Assert.SkipUnless(answer == "full", "This machine allows none.");
        string? usual = Environment.GetEnvironmentVariable("GLIMMERIX_SERVER_DATA");
        // unshare becomes the shell without a fork, so this Id leads to the process that sees the
        // disk, and "root" shows the files as that process sees them.
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", $"/proc/{disk.Id}/root{folder}");
        try
        {
            using LocalServer server = LocalServer.StartUnlessSet()!;
            await Assert.ThrowsAsync<StorageFullException>(() => server.Connected);
        }
        finally
        {
            Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", usual);
            // Ends cat and so the shell. The server is disposed before, at the end of the try
            // block.
            disk.StandardInput.Close();
        }
    }

    /// <summary>The server reads its port from a file that nobody ever writes here, so it waits forever.</summary>
    [Fact]
    public async Task AServerThatIsStuckIsGivenUpAndEnded()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have no such files.");
        TimeSpan usualPatience = LocalServer.Patience;
        string? usual = Environment.GetEnvironmentVariable("GLIMMERIX_SERVER_DATA");
        string folder = Directory.CreateDirectory(Path.Combine(TestProcess.Folder, "stuck")).FullName;
        await Process.Start("mkfifo", Path.Combine(folder, "port")).WaitForExitAsync(TestContext.Current.CancellationToken);
        Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", folder);
        LocalServer.Patience = TimeSpan.FromSeconds(3);
        var logged = new List<string>();
        Log.Written += Note;
        try
        {
            using LocalServer server = LocalServer.StartUnlessSet()!;
            string reason = (await Assert.ThrowsAsync<IOException>(() => server.Connected)).Message;
            Assert.Contains("silent for 3 seconds", reason);
            Assert.Contains(logged, line => line.Contains(reason));
        }
        finally
        {
            Log.Written -= Note;
            LocalServer.Patience = usualPatience;
            Environment.SetEnvironmentVariable("GLIMMERIX_SERVER_DATA", usual);
        }

        void Note(LogLevel level, string message, string? stack) => logged.Add(message);
    }

    /// <summary>
    /// Overwrites a table's root page with zeros, which mark no valid kind of b-tree page. The
    /// header on page 1 stays whole, so SQLite finds the damage only when it reads the table.
    /// </summary>
    static void Damage(string folder, string table)
    {
        const int Page = 4096;
        long first;
        using (var database = new Database(folder))
            first = database.Use(all => all.QuerySingle<long>("SELECT rootpage FROM sqlite_schema WHERE name = @table", new { table }));
        using FileStream file = File.OpenWrite(Path.Combine(folder, "players.db"));
        // SQLite counts pages from 1: root page 3 begins at byte (3 - 1) * 4096 = 8192. OpenWrite
        // doesn't shorten the file, so the other pages remain.
        file.Position = (first - 1) * Page;
        file.Write(new byte[Page]);
    }

    /// <summary>
    /// Returns also when the request has failed; the caller then finds the reason in Error.
    /// </summary>
    static WebRequest Read(string address)
    {
        WebRequest request = WebRequest.Get(address).Send();
        Patiently.Until(() => request.IsDone);
        return request;
    }
}
