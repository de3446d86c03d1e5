namespace Glimmerix.League;

/// <summary>Players of the league who are none.</summary>
[Unbuilt]
public static class NpcControl
{
    public static void Open() { }
    public static void Close() { }
}
