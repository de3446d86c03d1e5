namespace Glimmerix.Session;

/// <summary>The notes of a play by their judgement.</summary>
[Unbuilt]
public static class ResultControl
{
    public static void Open() { }
    public static void Close() { }
}
