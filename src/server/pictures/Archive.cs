using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Microsoft.Win32.SafeHandles;

namespace Glimmerix.Server;

/// <summary>
/// The folder of drawn files, each named by its version, so that nothing is drawn again unless it has changed. Servers can share it, also
/// those of different versions of the game.
/// </summary>
sealed partial class Archive(string folder, CancellationToken stop)
{
    /// <summary>The extension of a file that replaces a film that can't be made. It is kept, as its time is part of a version.</summary>
    public const string Excuse = ".missing";

    static readonly TimeSpan unfinishedFor = TimeSpan.FromHours(1), unneededFor = TimeSpan.FromDays(7);

    readonly string folder = Directory.CreateDirectory(folder).FullName;
    readonly ConcurrentDictionary<string, bool> needed = [];

    /// <summary>The path for a file of this name. Marks it as needed, so that it isn't deleted.</summary>
    public string Reserve(string name)
    {
        string path = Path.Combine(folder, name);
        needed[path] = true;
        return path;
    }

    /// <summary>Draws the file at this path, unless it is there. `draw` is handed the path where it may write.</summary>
    public async Task<string> Fetch(string path, Predicate<SafeFileHandle> isWhole, SemaphoreSlim seats, Action<string> draw)
    {
        if (IsWhole(path, isWhole))
            return path;

        await seats.WaitAsync(stop);
        string unfinished = $"{path}.{Guid.NewGuid():N}";
        try
        {
            // Another server may have drawn it during the wait.
            if (IsWhole(path, isWhole))
                return path;

            try
            {
                await Draw();
            }
            catch (Exception) when (!File.Exists(unfinished))
            {
                // Somebody has cleared the folder away meanwhile.
                await Draw();
            }
            return path;
        }
        finally
        {
            seats.Release();
            File.Delete(unfinished);
        }

        async Task Draw()
        {
            Directory.CreateDirectory(folder);
            // Drawing has a thread of its own: those of the pool have to answer calls.
            await Task.Factory.StartNew(() => draw(unfinished), stop, TaskCreationOptions.LongRunning, TaskScheduler.Default);
            // Some programs report success although the disk was full.
            if (!IsWhole(unfinished, isWhole))
                throw new IOException($"{unfinished} is incomplete.");
            Settle(unfinished, path, isWhole);
        }
    }

    /// <summary>
    /// Deletes what no server has needed for a week, and what killed servers have begun. A running server calls this daily, and so marks
    /// what it still needs. Files with other names belong to others.
    /// </summary>
    public void ClearAway()
    {
        foreach (FileInfo file in Directory.CreateDirectory(folder).EnumerateFiles())
        {
            if (!OwnName().IsMatch(file.Name))
                continue;

            try
            {
                if (needed.ContainsKey(file.FullName))
                    file.LastWriteTimeUtc = DateTime.UtcNow;
                else if (DateTime.UtcNow - file.LastWriteTimeUtc > (file.Name.Count('.') > 1 ? unfinishedFor : unneededFor))
                    file.Delete();
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                // Somebody has it open, has deleted it, or owns it.
            }
        }
    }

    /// <summary>Whether a file is there and complete. A full disk or a power cut can leave one that lacks its end.</summary>
    public static bool IsWhole(string path, Predicate<SafeFileHandle> isWhole)
    {
        if (!File.Exists(path))
            return false;

        using SafeFileHandle file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
        return isWhole(file);
    }

    /// <summary>
    /// Gives a finished file its name. If another server was faster, its file stays, since somebody may be reading it and know its size.
    /// Only an incomplete file is replaced.
    /// </summary>
    static void Settle(string finished, string path, Predicate<SafeFileHandle> isWhole)
    {
        try
        {
            File.Move(finished, path, overwrite: File.Exists(path) && !IsWhole(path, isWhole));
        }
        catch (IOException) when (File.Exists(path))
        {
            // The other server's file stays.
        }
    }

    [GeneratedRegex(@"^[0-9a-f]{24}\.(png|bound|mp4)(\.[0-9a-f]{32})?\z")]
    private static partial Regex OwnName();
}
