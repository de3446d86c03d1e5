namespace Glimmerix.Util;

/// <summary>Development tools run version-control commands through this. In the game it runs nothing and reports success.</summary>
public static class TortoiseSVNHelper
{
    public enum SVN_COMMAND { COMMIT, UPDATE, LOG }

    public static readonly string[] commands = ["commit", "update", "log"];

    public static void SVNCommand(SVN_COMMAND command, string path, Action<bool>? onFinished) => onFinished?.Invoke(true);
}
