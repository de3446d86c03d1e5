/*
 * Names the single files that have a fixed place, as opposed to those whose names ToPath puts
 * together. The video properties append a constant name to the video folder, and VIDEO_PATHS
 * arranges them so that the position in the array is the resource code: the music battle video is
 * at 7 and the arena lobby at 10. Inserting an entry in the middle would shift the codes behind
 * it. VIDEO_PATHS builds a new array at each read, while STREAMING_ASSET_RESOURCE is one shared
 * array of paths relative to the package.
 */
namespace Glimmerix.Storage;

public static partial class AssetPathControl
{
    /// <summary>
    /// The name carries its own .webm ending and must not go through ToVideoPath, which would
    /// append v.mp4. A new version from the server has to be stored under this same name to be
    /// found here.
    /// </summary>
    public static string VIDEO_MAIN => PATH_FOLDER_VIDEO + "main.webm";
    public static string VIDEO_EASY => PATH_FOLDER_VIDEO + "easy.webm";
    public static string VIDEO_NORMAL => PATH_FOLDER_VIDEO + "normal.webm";
    public static string VIDEO_HARD => PATH_FOLDER_VIDEO + "hard.webm";
    public static string VIDEO_STAR_LOBBY => PATH_FOLDER_VIDEO + "star_league_lobby.webm";
    public static string VIDEO_STAR_MUSIC => PATH_FOLDER_VIDEO + "star_league_music.webm";
    public static string VIDEO_MUSIC_BATTLE => PATH_FOLDER_VIDEO + "music_battle.webm";
    /// <summary>
    /// Takes the last position in VIDEO_PATHS, code 10, though it directly follows the music battle
    /// video, code 7, in this list.
    /// </summary>
    public static string VIDEO_ARENA_LOBBY => PATH_FOLDER_VIDEO + "arena_league_lobby.webm";

    /// <summary>The background videos by the code of their extra resource, 0 to 10.</summary>
    public static string[] VIDEO_PATHS =>
    [
        "", VIDEO_MAIN, VIDEO_EASY, VIDEO_NORMAL, VIDEO_HARD, VIDEO_STAR_LOBBY, VIDEO_STAR_MUSIC, VIDEO_MUSIC_BATTLE,
        "", "", VIDEO_ARENA_LOBBY,
    ];

    /// <summary>The background of the timing calibration: a file, despite its name.</summary>
    public static string PATH_FOLDER_AUTO_SYNC => PATH_FOLDER_IMAGE_SYNC + "auto_sync.i.bytes";

    /// <summary>The packaged files that are copied out of the package where the system cannot open them there.</summary>
    public static readonly string[] STREAMING_ASSET_RESOURCE =
    [
        "bgm/bgm_cardlist.a.bytes", "bgm/bgm_main.a.bytes", "bgm/bgm_result.a.bytes", "bgm/bgm_shop.a.bytes",
        "bgm/bgm_livetheme.a.bytes", "soundfx/bluetooth_sync.a.bytes", "soundfx/bonus.a.bytes", "soundfx/cancel.a.bytes",
        "soundfx/cardreceive.a.bytes", "soundfx/cardselect.a.bytes", "soundfx/change_theme.a.bytes", "soundfx/decide.a.bytes",
        "soundfx/easy.a.bytes", "soundfx/equip.a.bytes", "soundfx/excellent.a.bytes", "soundfx/exp_loop.a.bytes",
        "soundfx/fever.a.bytes", "soundfx/gameover.a.bytes", "soundfx/heart_on.a.bytes", "soundfx/loadingcheer.a.bytes",
        "soundfx/missionfailed.a.bytes", "soundfx/nomiss.a.bytes", "soundfx/normal_box.a.bytes", "soundfx/opennormal.a.bytes",
        "soundfx/openpremium.a.bytes", "soundfx/perfectstage.a.bytes", "soundfx/powerupfail.a.bytes", "soundfx/powerupsuccess.a.bytes",
        "soundfx/premium_box.a.bytes", "soundfx/rave1.a.bytes", "soundfx/rave4.a.bytes", "soundfx/ravefail.a.bytes",
        "soundfx/recivewind.a.bytes", "soundfx/resultcheer.a.bytes", "soundfx/resultscore1s.a.bytes", "soundfx/resultscore2s.a.bytes",
        "soundfx/resumebeep.a.bytes", "soundfx/select_fail.a.bytes", "soundfx/slidegrouplist.a.bytes", "soundfx/star_t.a.bytes",
        "soundfx/start.a.bytes", "soundfx/weekly_league_top.a.bytes", "soundfx/rainbow_star.a.bytes", "sync/sync.a.bytes",
        "sync/sync.seq", "tutorial/tutorial.a.bytes", "tutorial/tutorial.seq", "video/main_24.webm",
        "video/title_24.webm", "gx/image/emblem/loading.csv",
    ];
}
