using Glimmerix.App;

namespace Glimmerix.Platforms;

/// <summary>The videos behind the title and the screens.</summary>
[Unbuilt]
public sealed class VideoControl
{
    public enum MOVIE_TYPE { None }

    public static VideoControl Instance { get; } = new();

    /// <summary>Whether it is settled which video the title shows.</summary>
    public static bool IsSetDone => true;

    /// <summary>Whether the title's video comes from the version manifest.</summary>
    public static bool IsUseManifestURL => false;

    /// <summary>Tells where a background video lies.</summary>
    public static bool ReplaceUri(int key, string? uri) => false;

    public static MOVIE_TYPE GetMovieType(SceneControl.SCENE_TYPE scene) => MOVIE_TYPE.None;

    public void StartVideoPlayer() { }

    /// <summary>The title shows its packaged video again.</summary>
    public void SetDefaultURI() { }
    public void SetTitleVideoFromDefault() { }
    public void SetTitleVideoFromManifest(CancellableSignal? signal) { }
    public void Open(MOVIE_TYPE type, bool isPrepare) { }
    public void Close() { }
    public void Show() { }
    public void Hide() { }
    public void HideDisplay() { }
}
