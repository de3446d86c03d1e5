using System.Text.RegularExpressions;

namespace Glimmerix.Storage;

/// <summary>
/// Names of files may come from a server or a content pack. The game writes and deletes only below its own folders, whatever
/// such a name holds: steps upward, links to elsewhere, or names that mean a device.
/// </summary>
public static partial class OwnFolder
{
    /// <summary>Whether a file at this path is the game's own to write and delete.</summary>
    public static bool Holds(string path) => Holds(path, OrvelPath.DocumentPath) || Holds(path, OrvelPath.TempPath);

    static bool Holds(string path, string root)
    {
        path = path.Replace('\\', '/');
        return path.StartsWith(root + "/", StringComparison.Ordinal)
            && path[(root.Length + 1)..] is var below && IsPlain(below) && !LeadsThroughLink(root, below);
    }

    /// <summary>Whether a relative path stays below the folder that it is joined to, on every operating system.</summary>
    public static bool IsPlain(string relativePath) =>
        relativePath.Length > 0 && relativePath.Split('/', '\\').All(static name => name.Length == 0 || !Dangerous().IsMatch(name));

    static bool LeadsThroughLink(string root, string below)
    {
        string path = root;
        foreach (string name in below.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            path += "/" + name;
            if (new FileInfo(path).LinkTarget != null)
                return true;
        }

        return false;
    }

    // "." and "..", what ends in a dot or a blank, characters with a meaning in paths, and Windows' device names.
    [GeneratedRegex(@"[. ]$|[\x00-\x1f:*?""<>|]|^(con|prn|aux|nul|com\d|lpt\d)(\.|$)",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Dangerous();
}
