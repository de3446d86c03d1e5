using System.Data;
using System.Runtime.InteropServices;
using Dapper;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Glimmerix.Server;

/// <summary>
/// Writes the rows of a damaged database anew, with their own indexes and free space. Where only those are damaged, nothing is lost.
/// Where a page has forgotten rows, the copy of the damaged file still has them.
/// </summary>
static class Repair
{
    public static bool IsNeeded(SqliteConnection database)
    {
        try
        {
            // A row can hold many faults. The usual limit, of a hundred, could hide those that matter.
            IEnumerable<string> rows = database.Query<string>("PRAGMA integrity_check(1000000)");
            return rows.SelectMany(static faults => faults.Split('\n')).Any(IsSerious);
        }
        catch (SqliteException problem) when (MeansDamage(problem))
        {
            return true;
        }

        // Values that break a rule keep nobody from playing. A page that is never used may have held rows that are gone.
        static bool IsSerious(string fault) => fault.StartsWith("Tree ") || fault.StartsWith("Freelist: ")
            || fault.StartsWith("Fragmentation ") || fault.StartsWith("Multiple uses ") || fault.EndsWith(" never used")
            || fault.Contains(" index ") || fault.Contains(" order ") || fault.Contains("malformed");
    }

    /// <summary>Keeps a copy of the damaged file. If a table is damaged, this fails and changes nothing.</summary>
    /// <param name="tell">Gets the mended rows before they are written, and the copy's path.</param>
    public static void Do(SqliteConnection database, string copyPath, Action<IDbConnection, string>? tell)
    {
        // From here until the connection is closed, other servers have to wait. One of them may have done all this meanwhile.
        database.Execute("BEGIN EXCLUSIVE; PRAGMA locking_mode = EXCLUSIVE; COMMIT");
        if (!IsNeeded(database))
            return;

        // The file itself must not be opened here: closing it would end the lock.
        IntPtr content = sqlite3_serialize(database.Handle, "main", out long length, 0);
        if (content == 0)
            throw new SqliteException("The file's header is damaged", SQLITE_CORRUPT);
        byte[] file = new byte[length];
        Marshal.Copy(content, file, 0, file.Length);
        using SqliteConnection rows = CopyRows(content, length);
        tell?.Invoke(rows, copyPath);
        string begun = copyPath + ".new";
        try
        {
            Disk.KeepPrivate(begun);
            using (FileStream copy = File.Create(begun))
            {
                copy.Write(file);
                // The damaged file is overwritten next. After a power cut, this copy may be all that is left of it.
                copy.Flush(flushToDisk: true);
            }
            File.Move(begun, copyPath, overwrite: true);
            rows.BackupDatabase(database);
        }
        catch (SqliteException)
        {
            // On a full disk the damaged file stays in place, and each start would leave one more copy.
            if (IsNeeded(database))
                File.Delete(copyPath);
            throw;
        }
        finally
        {
            File.Delete(begun);
        }
    }

    /// <summary>Writes to each player that something may be lost. A file without the tables for that is mended all the same.</summary>
    public static void Tell(Call call, string copyPath)
    {
        try
        {
            foreach (Player player in call.Database.Query<Player>("SELECT * FROM players WHERE id NOT IN (SELECT player FROM rivals)"))
                call.For(player.Id).Post(new Letter
                {
                    Subject = Letter.Text(LetterTexts.RepairSubject),
                    Body = $"{Tongue.Of(player).Say(call.Catalogue, LetterTexts.RepairBody)}\n{copyPath}",
                });
        }
        catch (Exception problem) when (problem is SqliteException or DataException)
        {
            // A table is missing, or holds what no server has written.
        }
    }

    /// <summary>Copies all rows into a new database in memory.</summary>
    static SqliteConnection CopyRows(IntPtr content, long length)
    {
        var copy = new SqliteConnection("Data Source=:memory:");
        try
        {
            copy.Open();
            copy.Execute("PRAGMA foreign_keys = OFF; PRAGMA ignore_check_constraints = ON; ATTACH ':memory:' AS old");
            // Files of older versions say that they have a log beside them. In memory there is none.
            Marshal.WriteInt16(content, 18, 0x0101);
            sqlite3_deserialize(copy.Handle, "old", content, length, length, SQLITE_DESERIALIZE_FREEONCLOSE);

            using (SqliteTransaction transaction = copy.BeginTransaction(deferred: true))
            {
                CheckTable(copy, "sqlite_schema", 1);
                // What SQLite has noted about the tables, to search them faster, can't be copied and isn't needed.
                foreach ((string table, long root, string sql) in copy.Query<(string, long, string)>(
                    """
                    SELECT name, rootpage, sql FROM old.sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite_stat%'
                    ORDER BY name = 'sqlite_sequence'
                    """))
                {
                    CheckTable(copy, table, root);
                    copy.Execute(table == "sqlite_sequence" ? "DELETE FROM sqlite_sequence" : sql);
                    // Without a condition, SQLite would copy the pages of indexes as they are.
                    copy.Execute($"INSERT INTO main.{table} SELECT * FROM old.{table} NOT INDEXED WHERE TRUE");
                }
                foreach (string index in copy.Query<string>("SELECT sql FROM old.sqlite_schema WHERE type = 'index' AND sql IS NOT NULL"))
                    copy.Execute(index);
                transaction.Commit();
            }
            return copy;
        }
        catch (SqliteException problem)
        {
            copy.Dispose();
            throw MeansDamage(problem) ? new SqliteException(problem.Message, SQLITE_CORRUPT) : problem;
        }
    }

    static void CheckTable(SqliteConnection copy, string table, long root)
    {
        IEnumerable<string> faults =
            copy.Query<string>($"PRAGMA old.quick_check({table})").SelectMany(static faults => faults.Split('\n'));
        // The same check also tells of the table's indexes. Wrong notes about free space lose no row.
        if (faults.Any(fault => fault.StartsWith($"Tree {root} ") && !fault.EndsWith("free space corruption")))
            throw new SqliteException($"The table {table} is damaged", SQLITE_CORRUPT);
    }

    /// <summary>Whether damage is why the file can't be checked or copied: a flipped bit can give two rows the same key, too.</summary>
    static bool MeansDamage(SqliteException problem) =>
        Disk.IsDamage(problem) || problem.SqliteErrorCode is SQLITE_ERROR or SQLITE_CONSTRAINT;
}
