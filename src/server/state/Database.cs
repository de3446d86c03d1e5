using System.Data;
using Dapper;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Glimmerix.Server;

/// <summary>The one file that holds all players. Calls take turns on one connection.</summary>
sealed class Database : IDisposable
{
    /// <summary>How many seconds a call waits for another program that is using the file.</summary>
    const int LongestWait = 10;

    readonly string path;
    readonly Lock turn = new();

    /// <summary>Null while the file is damaged.</summary>
    SqliteConnection? connection;

    public Database(string folder)
    {
        Directory.CreateDirectory(folder);
        path = Path.Combine(folder, "players.db");
        try
        {
            connection = Open();
        }
        catch (Exception problem) when (problem is SqliteException or MigrationException)
        {
            throw Unusable(problem);
        }
    }

    public SettingException Unusable(Exception problem) =>
        new($"{path} cannot be used as the players' database: {Disk.Describe(problem)}", problem);

    /// <summary>
    /// Does the work while nobody else uses the database. If that finds damage, the file is opened anew, as at a start, and the work is
    /// done again. Until the file is whole, that fails, and nothing is written.
    /// </summary>
    public T Use<T>(Func<IDbConnection, T> work)
    {
        lock (turn)
        {
            try
            {
                return work(connection ??= Open());
            }
            catch (SqliteException problem) when (connection != null && Disk.IsDamage(problem))
            {
                KeepsFile(connection, true);
                connection.Dispose();
                connection = null;
                return work(connection = Open());
            }
        }
    }

    /// <summary>Does work that takes turns with the calls, but may not need the database.</summary>
    public T InTurn<T>(Func<T> work)
    {
        lock (turn)
            return work();
    }

    public void Dispose() => connection?.Dispose();

    SqliteConnection Open()
    {
        var how = new SqliteConnectionStringBuilder
        {
            DataSource = path, ForeignKeys = true, Pooling = false, DefaultTimeout = LongestWait,
        };
        var opened = new SqliteConnection(how.ToString());
        try
        {
            opened.Open();
            KeepsFile(opened, true);
            Mend(opened);

            // With a log beside the file, another one that a player puts into its place would be overwritten.
            opened.Execute("PRAGMA journal_mode = DELETE");
            Migrations.Apply(opened, Migrations.All);
            KeepsFile(opened, false);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Closing a database usually merges the log beside it into the file. If they don't belong together, because somebody has put back an
    /// older file, that would also destroy the file.
    /// </summary>
    static void KeepsFile(SqliteConnection connection, bool isOn) =>
        sqlite3_db_config(connection.Handle, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, isOn ? 1 : 0, out _);

    /// <summary>
    /// Rebuilds damaged indexes, and the list of unused pages, with which nothing is lost. Fails if the players themselves are damaged.
    /// </summary>
    static void Mend(SqliteConnection connection)
    {
        string[] faults = Check();
        if (faults.Any(IsSerious))
        {
            using SqliteTransaction transaction = connection.BeginTransaction();
            connection.Execute("REINDEX;");
            if (Check().Any(IsSerious))
                throw new SqliteException("Its tables are damaged", SQLITE_CORRUPT);
            transaction.Commit();
        }
        if (faults.Any(static fault => fault.StartsWith("Freelist: ")))
            connection.Execute("VACUUM");

        // A row can hold many faults. The usual limit, of a hundred, could hide those that matter.
        string[] Check() =>
            [.. connection.Query<string>("PRAGMA integrity_check(1000000)").SelectMany(static faults => faults.Split('\n'))];

        // Unused pages and values that break a rule keep nobody from playing.
        static bool IsSerious(string fault) =>
            fault.StartsWith("Tree ") || fault.Contains(" index ") || fault.Contains(" order ") || fault.Contains("malformed");
    }
}
