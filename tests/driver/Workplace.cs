namespace Glimmerix.Tests;

/// <summary>
/// The folder under artifacts/ in which this program keeps a server and a device. Programs side by side have one each; the next run
/// takes it over with everything that was drawn and downloaded.
/// </summary>
static class Workplace
{
    // Held until the program ends.
    static FileStream? claim;

    public static string Folder { get; } = Claim();

    /// <summary>Makes a folder like another, touching only the files that differ.</summary>
    public static void Mirror(string from, string to)
    {
        var stale = Directory.CreateDirectory(to).EnumerateFileSystemInfos().ToDictionary(static entry => entry.Name);
        foreach (FileSystemInfo entry in Directory.CreateDirectory(from).EnumerateFileSystemInfos())
        {
            stale.Remove(entry.Name, out FileSystemInfo? there);
            string target = Path.Combine(to, entry.Name);
            if (entry is not FileInfo file)
                Mirror(entry.FullName, target);
            else if (there is not FileInfo old || old.Length != file.Length || old.LastWriteTimeUtc != file.LastWriteTimeUtc)
                file.CopyTo(target, overwrite: true).LastWriteTimeUtc = file.LastWriteTimeUtc;
        }

        foreach (FileSystemInfo entry in stale.Values)
            Delete(entry);
    }

    public static void Delete(FileSystemInfo entry)
    {
        if (entry is DirectoryInfo { Exists: true } folder)
            folder.Delete(recursive: true);
        else if (entry.Exists)
            entry.Delete();
    }

    static string Claim()
    {
        for (int number = 0; ; number++)
        {
            string folder = Directory.CreateDirectory(Path.Combine(TestProcess.Artifacts, "workplaces", $"{number}")).FullName;
            if ((claim = TryLock(Path.Combine(folder, "claim"))) != null)
                return folder;
        }
    }

    /// <summary>Null while another program holds the file.</summary>
    public static FileStream? TryLock(string file)
    {
        try
        {
            return File.Open(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }
}
