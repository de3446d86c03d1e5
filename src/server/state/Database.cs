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
        SqliteConnection opened = Connect(path);
        try
        {
            if (IsDamaged(opened))
            {
                string copy = path + ".new";
                try
                {
                    CopyRows(copy);
                    opened.Execute(ForgoLog);
                    opened.Dispose();
                    File.Replace(copy, path, path + ".damaged");
                }
                finally
                {
                    File.Delete(copy);
                }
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

    static bool IsDamaged(SqliteConnection connection)
    {
        try
        {
            // A row can hold many faults. The usual limit, of a hundred, could hide those that matter.
            IEnumerable<string> rows = connection.Query<string>("PRAGMA integrity_check(1000000)");
            return rows.SelectMany(static faults => faults.Split('\n')).Any(IsSerious);
        }
        catch (SqliteException problem) when (MeansDamage(problem))
        {
            return true;
        }

        // Unused pages and values that break a rule keep nobody from playing.
        static bool IsSerious(string fault) => fault.StartsWith("Tree ") || fault.StartsWith("Freelist: ")
            || fault.Contains(" index ") || fault.Contains(" order ") || fault.Contains("malformed");
    }

    /// <summary>
    /// Copies all rows into a new file, which makes its own indexes and list of unused pages: where only those are damaged, nothing is
    /// lost. Fails if a table is damaged.
    /// </summary>
    void CopyRows(string target)
    {
        File.Delete(target);
        using SqliteConnection copy = Connect(target);
        try
        {
            copy.Execute(
                """
                PRAGMA journal_mode = OFF; PRAGMA foreign_keys = OFF; PRAGMA ignore_check_constraints = ON;
                ATTACH @path AS old
                """, new { path });
            using SqliteTransaction transaction = copy.BeginTransaction(deferred: true);
            CheckTable("sqlite_schema", 1);
            foreach ((string table, long root, string sql) in copy.Query<(string, long, string)>(
                "SELECT name, rootpage, sql FROM old.sqlite_schema WHERE type = 'table' ORDER BY name = 'sqlite_sequence'"))
            {
                CheckTable(table, root);
                copy.Execute(table == "sqlite_sequence" ? "DELETE FROM sqlite_sequence" : sql);
                // Without a condition, SQLite would copy the pages of indexes as they are.
                copy.Execute($"INSERT INTO main.{table} SELECT * FROM old.{table} NOT INDEXED WHERE TRUE");
            }
            foreach (string index in copy.Query<string>("SELECT sql FROM old.sqlite_schema WHERE type = 'index' AND sql IS NOT NULL"))
                copy.Execute(index);
            transaction.Commit();
        }
        catch (SqliteException problem) when (MeansDamage(problem))
        {
            throw new SqliteException(problem.Message, SQLITE_CORRUPT);
        }

        void CheckTable(string table, long root)
        {
            // The first row tells of all pages, also those of the table's indexes.
            if (copy.ExecuteScalar<string>($"PRAGMA old.quick_check({table})")!.Contains($"Tree {root} "))
                throw new SqliteException($"The table {table} is damaged", SQLITE_CORRUPT);
        }
    }

    /// <summary>Whether damage is why the file can't be checked or copied: a flipped bit can give two rows the same key, too.</summary>
    static bool MeansDamage(SqliteException problem) =>
        Disk.IsDamage(problem) || problem.SqliteErrorCode is SQLITE_ERROR or SQLITE_CONSTRAINT;
}
