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

    /// <summary>With a log beside the file, another one that a player puts into its place would be overwritten.</summary>
    const string ForgoLog = "PRAGMA journal_mode = DELETE";

    readonly string path;
    readonly ILogger? log;
    readonly Action<IDbConnection, string>? tell;
    readonly Lock turn = new();

    /// <summary>Null while the file is damaged.</summary>
    SqliteConnection? connection;

    /// <param name="log">Told if a damaged file had to be mended.</param>
    /// <param name="tell">Tells the players, in the mended database, that some of it may be lost, and where the damaged file is.</param>
    public Database(string folder, ILogger? log = null, Action<IDbConnection, string>? tell = null)
    {
        Directory.CreateDirectory(folder);
        (path, this.log, this.tell) = (Path.Combine(folder, "players.db"), log, tell);

        // Older versions left theirs open to everybody, also the copies of damaged ones.
        foreach (string file in Directory.GetFiles(folder, "players.db*"))
            Disk.KeepPrivate(file);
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
    /// Does the work while nobody else uses the database. If that finds damage, or another file in this one's place, the file is opened
    /// anew, as at a start, and the work is done again. Until the file is whole, that fails, and nothing is written.
    /// </summary>
    public T Use<T>(Func<IDbConnection, T> work)
    {
        lock (turn)
        {
            try
            {
                return work(connection ??= Open());
            }
            catch (SqliteException problem) when (connection != null && (Disk.IsDamage(problem) || IsReplaced(problem)))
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

    /// <summary>Whether somebody has put another file into the place of the open one. An empty place would get an empty database.</summary>
    bool IsReplaced(SqliteException problem) => problem.SqliteExtendedErrorCode == SQLITE_READONLY_DBMOVED && File.Exists(path);

    SqliteConnection Open()
    {
        // It holds password hashes and addresses. What SQLite writes beside it gets the same rights.
        Disk.KeepPrivate(path);
        SqliteConnection opened = Connect(path);
        try
        {
            if (Repair.IsNeeded(opened))
            {
                // An earlier copy may still have rows that this file has lost.
                string copy = path + ".damaged";
                for (int number = 2; File.Exists(copy); number++)
                    copy = $"{path}.damaged{number}";
                Repair.Do(opened, copy, tell);
                log?.LogWarning(
                    "{Players} was damaged and has been mended. Some of it may be lost: the damaged file is kept as {Copy}", path, copy);
                opened.Dispose();
                opened = Connect(path);
            }

            opened.Execute(ForgoLog);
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

    static SqliteConnection Connect(string path)
    {
        var how = new SqliteConnectionStringBuilder
        {
            DataSource = path, ForeignKeys = true, Pooling = false, DefaultTimeout = LongestWait,
        };
        var connection = new SqliteConnection(how.ToString());
        connection.Open();
        KeepsFile(connection, true);
        return connection;
    }

    /// <summary>
    /// Closing a database usually merges the log beside it into the file. If they don't belong together, because somebody has put back an
    /// older file, that would also destroy the file.
    /// </summary>
    static void KeepsFile(SqliteConnection connection, bool isOn) =>
        sqlite3_db_config(connection.Handle, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, isOn ? 1 : 0, out _);
}
