using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>The choice of a song.</summary>
[Unbuilt]
public sealed class SelectMusicScene : Scene
{
    public void OnAutoStart() { }

    public static void StopPreview() { }
    public static void PlayPreview() { }
}
