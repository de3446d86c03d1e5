using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Glimmerix.Server;

static class Disk
{
    /// <summary>What the program ends with when it can't start for want of space: the game knows it.</summary>
    public const int FullCode = 2;

    /// <summary>Marks a remark about the machine, which no code can mend.</summary>
    static readonly EventId trouble = new(1, nameof(Disk));

    /// <summary>What an exception says that doesn't come from the system, such as that of a request which broke off.</summary>
    const int NotOfTheSystem = unchecked((int)0x80131620);

    /// <summary>What Linux says where nothing can be written, and where a file stands in place of a folder.</summary>
    const int ReadOnly = 30, IsThere = 17;

    /// <summary>It is full, or doesn't let the server write.</summary>
    public static bool Refuses(Exception problem) =>
        problem is IOException { HResult: not NotOfTheSystem } and not (FileNotFoundException or DirectoryNotFoundException)
        or UnauthorizedAccessException
        or SqliteException { SqliteErrorCode: SQLITE_FULL or SQLITE_IOERR or SQLITE_READONLY or SQLITE_CANTOPEN };

    public static void Report(ILogger log, Exception problem) =>
        log.LogError(trouble, "Nothing can be written: {Problem}", problem.Message);

    /// <summary>Also when a disk fails. Where the server just isn't allowed to write, more space would help nobody.</summary>
    public static bool MayBeFull(Exception problem) =>
        Refuses(problem) && problem is not (UnauthorizedAccessException or IOException { HResult: ReadOnly or IsThere }
            or SqliteException { SqliteErrorCode: SQLITE_READONLY or SQLITE_CANTOPEN });
}
