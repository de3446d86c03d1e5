using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Glimmerix.Server;

static class Disk
{
    /// <summary>The program's exit code if it can't start because the disk is full. The game knows this code.</summary>
    public const int FullCode = 2;

    /// <summary>Marks log entries about a problem of the machine, as opposed to an error in the code.</summary>
    static readonly EventId trouble = new(1, nameof(Disk));

    /// <summary>The HResult of exceptions that don't come from the system, such as that of a request that broke off.</summary>
    const int NotOfTheSystem = unchecked((int)0x80131620);

    /// <summary>What Linux says where nothing can be written, and where a file stands in place of a folder.</summary>
    const int ReadOnly = 30, IsThere = 17;

    /// <summary>Whether the disk is full, or doesn't let the server write.</summary>
    public static bool Refuses(Exception problem) =>
        problem is IOException { HResult: not NotOfTheSystem } and not (FileNotFoundException or DirectoryNotFoundException)
        or UnauthorizedAccessException
        or SqliteException { SqliteErrorCode: SQLITE_FULL or SQLITE_IOERR or SQLITE_READONLY or SQLITE_CANTOPEN };

    public static void Report(ILogger log, Exception problem) =>
        log.LogError(trouble, "Nothing can be written: {Problem}", problem.Message);

    /// <summary>Whether more space might help. It might if the disk fails, but not if the server isn't allowed to write.</summary>
    public static bool MayBeFull(Exception problem) =>
        Refuses(problem) && problem is not (UnauthorizedAccessException or IOException { HResult: ReadOnly or IsThere }
            or SqliteException { SqliteErrorCode: SQLITE_READONLY or SQLITE_CANTOPEN });
}
