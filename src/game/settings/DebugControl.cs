namespace Glimmerix.Settings;

/// <summary>Writes warnings and errors to a file.</summary>
public static class DebugControl
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }
}
