using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Glimmerix.Server;

static class Disk
{
    /// <summary>Marks a remark about the machine, which no code can mend.</summary>
    public static readonly EventId Trouble = new(1, nameof(Disk));

    /// <summary>What the program ends with when it can't start for this reason: the game knows it.</summary>
    public const int RefusalCode = 2;

    /// <summary>It is full, or doesn't let the server write.</summary>
    public static bool Refuses(Exception problem) =>
        problem is IOException and not (FileNotFoundException or DirectoryNotFoundException
            or BadHttpRequestException or ConnectionResetException) or UnauthorizedAccessException
        or SqliteException { SqliteErrorCode: SQLITE_FULL or SQLITE_IOERR or SQLITE_READONLY or SQLITE_CANTOPEN };
}
