namespace Glimmerix.App;

/// <summary>Plays short sounds.</summary>
[Unbuilt]
public static class SoundFx
{
    public static void Create(string folder) { }
    public static void Destroy() { }
    public static void Play(string name) { }
}
