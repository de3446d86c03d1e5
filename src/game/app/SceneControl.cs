/*
 * Names the game's scenes in SCENE_TYPE, whose numbers also index the table of scene names, so
 * inserting a value shifts the index of those after it.
 */
namespace Glimmerix.App;

/// <summary>Changes scenes.</summary>
public static class SceneControl
{
    public enum SCENE_TYPE
    {
        None, Entry, Title, Lobby, Inventory, CardBook, Help, SelectMusic, SelectMusicStar, IngameLoading, Ingame, Result, LiveThemeBook,
        MusicBattleLoading, MusicBattleResult, CardDetail,
    }

    [Unbuilt]
    public static SCENE_TYPE SceneId => SCENE_TYPE.None;

    [Unbuilt]
    public static bool IsEnableBackButton { get; set; }

    [Unbuilt]
    public static void AppSuspend() { }

    [Unbuilt]
    public static void AppResume() { }
}
