using System.Collections;
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>
/// The videos behind the screens. It has two players, so that the old video stays until the new one has a picture. If a video isn't
/// downloaded, a packaged one replaces it.
/// </summary>
public sealed partial class VideoControl : Component
{
    public enum MOVIE_TYPE
    {
        Empty, Main, Easy, Normal, Hard, StarLeagueLobby, StarLeagueMusic, MusicBattle, ArenaLeagueLobby = 10, Title, End,
    }

    public enum POPUP_TYPE { MusicBattle }

    /// <summary>A video that can be opened: the file that has to exist, and its path in the folder for stored files.</summary>
    public sealed record OpenData(string uri, string fileName);

    const string Place = "BackgroundSystemCanvas/Layout/VideoPlayer";
    const string TitleFile = "title_24.webm";
    const int None = -1;

    // This is static, since videos are added before the players exist and after they are gone.
    static readonly Dictionary<int, OpenData> uriDict = [];
    static VideoControl? instance;

    string fileDefault = "";
    OpenData? currentOpenData;
    int currentMediaIndex;
    bool isSetDone, isUseManifestURL;

    public required MediaPlayer[] mediaPlayer { get; init; }

    /// <summary>The object with the players.</summary>
    public required SceneObject display { get; init; }

    /// <summary>Null before the game's scene tree exists.</summary>
    public static VideoControl? Instance =>
        instance.Live() ?? (instance = World.FindRoot(SceneControl.SceneName[0]).FindComponent<VideoControl>(Place));

    /// <summary>Whether the video for the title has been chosen.</summary>
    public static bool IsSetDone => Instance is not { isSetDone: false };

    /// <summary>Whether the title's video comes from the version manifest.</summary>
    public static bool IsUseManifestURL => Instance is { isUseManifestURL: true };

    /// <summary>The open <see cref="MOVIE_TYPE"/>, or -1 if there is none.</summary>
    public int Focused { get; private set; } = None;
    public bool IsOpened => Focused != None;

    public MediaPlayer GetCurrentMediaPlayer => mediaPlayer[currentMediaIndex];
    public MediaPlayer GetNextMediaPlayer => mediaPlayer[GetNextMediaIndex()];
    public int GetNextMediaIndex() => 1 - currentMediaIndex;

    protected override void Enabling()
    {
        BroadcastTunnel<string, Vector2>.Add(BroadcastKey.ScreenResolutionChecker, SetScreenSize);
        foreach (MediaPlayer player in mediaPlayer)
        {
            player.FirstFrameReady += OnFirstFrame;
            player.Failed += OnFailed;
        }
    }

    protected override void Disabling()
    {
        BroadcastTunnel<string, Vector2>.Remove(BroadcastKey.ScreenResolutionChecker, SetScreenSize);
        foreach (MediaPlayer player in mediaPlayer)
        {
            player.FirstFrameReady -= OnFirstFrame;
            player.Failed -= OnFailed;
        }
    }

    protected override void Destroying() => uriDict.Clear();

    public void StartVideoPlayer()
    {
        Focused = None;
        string[] files = AssetPathControl.VIDEO_PATHS;
        for (int key = (int)MOVIE_TYPE.Main; key < files.Length; key++)
            AddUri(key, "file://" + files[key], FileNameOf(key));

        AddUri((int)MOVIE_TYPE.Title, AssetControl.MakeVideoFilePath((int)MOVIE_TYPE.Title), FileNameOf((int)MOVIE_TYPE.Title));
        SetScreenSize(Canvas.FullSize);
    }

    static string FileNameOf(int key) => $"asiudgasg/soidhskd/{key}.a.webm";

    /// <param name="size">Has no effect: the screen is asked.</param>
    public void SetScreenSize(Vector2 size)
    {
        foreach (MediaPlayer player in mediaPlayer)
            player.Cover(Canvas.FullSize);
    }

    // The list of known videos.

    public static bool ReplaceUri(int key, string? uri)
    {
        if (!uriDict.TryGetValue(key, out OpenData? data))
            return false;

        uriDict[key] = data with { uri = uri ?? "" };
        return true;
    }

    public static void AddUri(int key, string uri, string fileName) => uriDict[key] = new OpenData(uri, fileName);

    public static MOVIE_TYPE GetMovieType(SceneControl.SCENE_TYPE scene) => scene switch
    {
        SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.SelectMusic => GameControl.SelectedDifficult switch
        {
            Difficult.NORMAL => MOVIE_TYPE.Normal,
            Difficult.HARD => MOVIE_TYPE.Hard,
            _ => MOVIE_TYPE.Easy,
        },
        SceneControl.SCENE_TYPE.Title => MOVIE_TYPE.Title,
        SceneControl.SCENE_TYPE.Lobby => MOVIE_TYPE.Main,
        SceneControl.SCENE_TYPE.SelectMusicStar => MOVIE_TYPE.StarLeagueMusic,
        SceneControl.SCENE_TYPE.MusicBattleLoading or SceneControl.SCENE_TYPE.MusicBattleResult => MOVIE_TYPE.MusicBattle,
        _ => TutorialControl.Step == (int)TutorialStep.NONE ? MOVIE_TYPE.Title : MOVIE_TYPE.Main,
    };

    public static MOVIE_TYPE GetMovieType(POPUP_TYPE popup) => popup == POPUP_TYPE.MusicBattle ? MOVIE_TYPE.MusicBattle : MOVIE_TYPE.Main;

    // Opening and closing videos.

    public void Open(MOVIE_TYPE type)
    {
        int key = (int)type;
        if (key == Focused)
        {
            Play();
            return;
        }

        if (!uriDict.TryGetValue(key, out OpenData? data) || currentOpenData?.uri == data.uri)
            return;

        (currentOpenData, Focused) = (data, key);
        if (File.Exists(FileUrl.Is(data.uri) ? FileUrl.ToPath(data.uri) : data.uri))
            GetNextMediaPlayer.OpenVideoFromFile(packaged: false, data.fileName, !Setting.IsLowQuality);
        else
            OpenDefault(GetNextMediaPlayer);
    }

    public void Open(SceneControl.SCENE_TYPE scene) => Open(GetMovieType(scene));

    public void Close()
    {
        if (!IsOpened)
            return;

        // This also stops a video that is still waiting for its first picture. Otherwise it would start during the play.
        foreach (MediaPlayer player in mediaPlayer)
            player.Stop();
        (currentOpenData, Focused) = (null, None);
    }

    public void Play()
    {
        display.Active = true;
        CheckPauseState();
    }

    public void Show()
    {
        if (IsOpened)
            Play();
    }

    public void Hide()
    {
        if (IsOpened)
            GetCurrentMediaPlayer.Pause();
    }

    public void HideDisplay() => display.Active = false;
    public void ShowDisplay() => display.Active = true;

    // With low graphics quality, a video only shows its first picture.
    void CheckPauseState()
    {
        MediaPlayer player = GetCurrentMediaPlayer;
        if (Setting.IsLowQuality && player.IsPlaying)
            player.Stop();
        else if (!Setting.IsLowQuality && !player.IsPlaying)
            player.Play();
    }

    void OnFirstFrame(MediaPlayer player)
    {
        currentMediaIndex = Array.IndexOf(mediaPlayer, player);
        player.Transform.ToFront();
        GetNextMediaPlayer.CloseVideo();
    }

    // If a video can't be shown, the packaged one replaces it. That one is drawn, so it can't fail.
    void OnFailed(MediaPlayer player)
    {
        if (Templates.Has(fileDefault))
            OpenDefault(player);
    }

    // The packaged videos.

    /// <summary>Uses the packaged title video for all videos that aren't downloaded, and opens it.</summary>
    public void SetTitleVideoFromDefault()
    {
        fileDefault = PackagedFile(TitleFile);
        Open(MOVIE_TYPE.Title);
    }

    /// <summary>Uses the packaged lobby video for all videos that aren't downloaded.</summary>
    public void SetDefaultURI() => fileDefault = PackagedFile("main_24.webm");

    static string PackagedFile(string name) => (AssetControl.IsAndroidOBBPath() ? "soidhskd/" : "video/") + name;

    // The title video is always replaced by the packaged title video.
    void OpenDefault(MediaPlayer player) => player.OpenVideoFromFile(
        !AssetControl.IsAndroidOBBPath(), Focused == (int)MOVIE_TYPE.Title ? PackagedFile(TitleFile) : fileDefault,
        !Setting.IsLowQuality);

    /// <summary>Shows the title video that the version manifest names, or else the packaged one.</summary>
    public void SetTitleVideoFromManifest(CancellableSignal? signal)
    {
        (isSetDone, isUseManifestURL) = (false, false);
        if (NetworkControl.TitleBackgroundVideoUrl.Length > 0)
            CoroutineTaskManager.AddTask(OnSetManifestVideo(signal));
        else
            UsePackagedTitle();
    }

    IEnumerator OnSetManifestVideo(CancellableSignal? signal)
    {
        string url = NetworkControl.TitleBackgroundVideoUrl, file = AssetControl.MakeVideoFilePath((int)MOVIE_TYPE.Title);
        var path = new WWWFile.DownloadPath(WWWFile.TYPE.Video, url, file, UriQuery.ExtractQueryText(url), shared: true);
        WWWFile.Result load = URLsControl.LoadFrom_File_or_Location(
            WWWFile.TYPE.Video, path.FilePath, path.Version, path.Locations, WWWFile.OPTION_SAVE_ONLY, WWWFile.ORDER.Default, null);
        while (load.Value is { IsDone: false })
        {
            yield return null;
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }

        if (load.Value is { IsSucceed: true })
        {
            (isUseManifestURL, isSetDone) = (true, true);
            GetNextMediaPlayer.OpenVideoFromFile(packaged: false, FileNameOf((int)MOVIE_TYPE.Title), !Setting.IsLowQuality);
        }
        else
        {
            UsePackagedTitle();
        }
    }

    void UsePackagedTitle()
    {
        isSetDone = true;
        string old = AssetControl.MakeVideoFilePath((int)MOVIE_TYPE.Title);
        if (!File.Exists(old))
            return;

        WWWFile.RemoveFile(old);
        OpenDefault(GetNextMediaPlayer);
    }
}
