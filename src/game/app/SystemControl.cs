namespace Glimmerix.App;

/// <summary>Opens, runs and closes every service.</summary>
public static class SystemControl
{
    /// <summary>Starts the game anew from its first scene.</summary>
    [Unbuilt]
    public static void Reset() { }

    [Unbuilt]
    public static void Quit() { }
}
