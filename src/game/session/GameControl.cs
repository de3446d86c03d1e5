namespace Glimmerix.Session;

public static class GameControl
{
    [Unbuilt]
    public static bool IsGlimmerixLeague => false;
}
