/*
 * Sets the bar, the background and the league mode for a scene. UpdateScene hides the bar, the
 * video and the still picture first, opens a film for the scenes in its list, and then shows what
 * the scene needs, with ShowBar doing the bar's part. ShowSceneLayout and HideSceneLayout are
 * separate: they switch the current scene's canvases and bar and broadcast the scene lock, which
 * OnScreenLocked records.
 */
using Glimmerix.Content;
using Glimmerix.Platforms;
using Glimmerix.Session;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;

namespace Glimmerix.App;

/// <summary>Decides for each scene whether it has the bar, with which buttons, and which background.</summary>
public sealed partial class TopViewControl
{
    public void UpdateScene(SceneControl.SCENE_TYPE sceneType)
    {
        VideoControl? video = VideoControl.Instance;
        topView.Live()?.Hide();
        video?.Hide();
        BackgroundImage.Instance?.HideBackgroundImage();

        // Entry isn't in this list: the switch below only shows the video for it, without opening
        // a film.
        if (sceneType is SCENE.Title or SCENE.Lobby or SCENE.Inventory or SCENE.CardBook or SCENE.LiveThemeBook or SCENE.IngameLoading
            or SCENE.MusicBattleLoading or SCENE.MusicBattleResult or SCENE.CardDetail or SCENE.Result)
            video?.Open(VideoControl.GetMovieType(sceneType));

        switch (sceneType)
        {
            // The still picture wins only if it was downloaded and the video doesn't use a
            // manifest address. With the packaged picture IsValid is false, so Title drops to the
            // next case and shows the video.
            case SCENE.Title when BackgroundImage.Instance is { IsValid: true } picture && !VideoControl.IsUseManifestURL:
                picture.ShowBackgroundImage();
                video?.HideDisplay();
                break;
            case SCENE.Entry or SCENE.Title:
                video?.Show();
                break;
            case SCENE.Lobby:
                video?.Show();
                GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
                // Until the download is complete the lobby stays without the bar. This leaves only
                // the switch, so SetSwitchPay still runs.
                if (!AssetControl.IsResourceDownloadComplete)
                    break;

                // The lobby unlocks the bar after its checks at entry.
                TouchLockEnable(true);
                ShowBar(hasMenu: true, hasShare: false);
                break;
            case SCENE.Inventory:
                // Coming back from the song selection keeps the league mode chosen there; any
                // other way in resets it to weekly.
                if (SceneControl.PrevSceneId is not (SCENE.SelectMusic or SCENE.SelectMusicStar))
                    GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
                ShowBar(hasMenu: true, hasShare: false);
                break;
            case SCENE.CardBook or SCENE.LiveThemeBook:
                GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
                break;
            case SCENE.SelectMusic or SCENE.SelectMusicStar:
                ShowBar(hasMenu: true, hasShare: false);
                break;
            case SCENE.Ingame:
                video?.Close();
                break;
            case SCENE.Result:
                ShowBar(hasMenu: false, hasShare: true);
                break;
        }

        SetSwitchPay();
    }

    /// <summary>
    /// The menu flag drives the More and message buttons together, while the pay button is
    /// refreshed in either case. The result scene passes false and true, and so gets sharing
    /// without the menu.
    /// </summary>
    void ShowBar(bool hasMenu, bool hasShare)
    {
        if (!topView.IsAlive())
            return;

        topView.Show();
        topView.RefreshMoreButton(hasMenu);
        topView.RefreshMessageButton(hasMenu);
        topView.RefreshShareButton(hasShare);
        topView.RefreshPayMoreButton();
    }

    public void ShowSceneLayout() => SwitchSceneLayout(true);

    /// <summary>Hides the scene's canvases and the bar.</summary>
    public void HideSceneLayout() => SwitchSceneLayout(false);

    void SwitchSceneLayout(bool visible)
    {
        // The value is inverted, since hiding the layout sets the lock and showing it clears it.
        // It is sent before the scene is looked up, so the lock changes even without a scene.
        BroadcastTunnel<int, bool>.Notify(BroadcastKey.LockScene, !visible);
        if (SceneControl.SceneInstance is not { } scene)
            return;

        if (visible)
            scene.SceneViewComponent.Live()?.ShowCanvases();
        else
            scene.SceneViewComponent.Live()?.HideCanvases();

        // Scenes without this capability leave the bar alone; otherwise showing their layout would
        // bring up a bar they don't have.
        if (!scene.Capabilities.ContainsKey(Scene.CapabilityTopView) || !topView.IsAlive())
            return;

        if (visible)
            topView.Show();
        else
            topView.Hide();
    }
}
