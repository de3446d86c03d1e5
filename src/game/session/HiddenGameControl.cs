namespace Glimmerix.Session;

/// <summary>The hidden songs.</summary>
[Unbuilt]
public static class HiddenGameControl
{
    public static void Close() { }
}
