using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Glimmerix.Server;

static class Disk
{
    /// <summary>
    /// The program's exit codes if it can't start because the disk is full, because the players' database is damaged, or because another
    /// program is using that. The game knows them.
    /// </summary>
    const int FullCode = 2, DamageCode = 3, HeldCode = 4;

    /// <summary>Marks log entries about a problem of the machine, as opposed to an error in the code.</summary>
    static readonly EventId trouble = new(1, nameof(Disk));

    /// <summary>The HResult of exceptions that don't come from the system, such as that of a request that broke off.</summary>
    const int NotOfTheSystem = unchecked((int)0x80131620);

    /// <summary>What Linux says where nothing can be written, and where a file stands in place of a folder.</summary>
    const int ReadOnly = 30, IsThere = 17;

    /// <summary>
    /// Keeps other users of the machine from reading a file. One that isn't there yet is made, so that it never was open to them.
    /// </summary>
    public static void KeepPrivate(string path)
    {
        const UnixFileMode Own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (OperatingSystem.IsWindows())
            return;

        try
        {
            if (File.Exists(path))
                File.SetUnixFileMode(path, File.GetUnixFileMode(path) & Own);
            else
                new FileStream(path, new FileStreamOptions
                {
                    Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = Own,
                }).Dispose();
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // Some disks know no such rights. Whatever else is wrong, whoever opens the file next is told.
        }
    }

    /// <summary>Whether the disk is full, or doesn't let the server use its files.</summary>
    public static bool Refuses(Exception problem) =>
        problem is IOException { HResult: not NotOfTheSystem } and not (FileNotFoundException or DirectoryNotFoundException)
        or UnauthorizedAccessException
        or SqliteException { SqliteErrorCode: SQLITE_FULL or SQLITE_IOERR or SQLITE_READONLY or SQLITE_CANTOPEN }
        || IsDamage(problem) || IsHeld(problem);

    /// <summary>Whether the players' database is damaged.</summary>
    public static bool IsDamage(Exception problem) => problem is SqliteException { SqliteErrorCode: SQLITE_CORRUPT or SQLITE_NOTADB };

    /// <summary>Whether another program has been using the players' database for longer than a call waits.</summary>
    static bool IsHeld(Exception problem) => problem is SqliteException { SqliteErrorCode: SQLITE_BUSY };

    public static string Describe(Exception problem) =>
        IsDamage(problem) ? "players.db is damaged." : IsHeld(problem) ? "another program is using players.db." : problem.Message;

    public static int ExitCode(Exception problem) =>
        IsDamage(problem) ? DamageCode : IsHeld(problem) ? HeldCode : MayBeFull(problem) ? FullCode : 1;

    public static int HttpStatus(Exception problem) =>
        IsDamage(problem) ? StatusCodes.Status410Gone
        : IsHeld(problem) ? StatusCodes.Status423Locked
        : StatusCodes.Status507InsufficientStorage;

    public static void Report(ILogger log, Exception problem) =>
        log.LogError(trouble, "Nothing can be written: {Problem}", Describe(problem));

    /// <summary>Whether more space might help. It might if the disk fails, but not if the server isn't allowed to write.</summary>
    static bool MayBeFull(Exception problem) =>
        Refuses(problem) && problem is not (UnauthorizedAccessException or IOException { HResult: ReadOnly or IsThere }
            or SqliteException { SqliteErrorCode: SQLITE_READONLY or SQLITE_CANTOPEN });
}
