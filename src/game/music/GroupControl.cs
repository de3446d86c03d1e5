namespace Glimmerix.Music;

/// <summary>The groups.</summary>
public static class GroupControl
{
    [Unbuilt]
    public static void SetBuiltIn() { }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }
}
