/*
 * Links each scene type to the name it is loaded by and the controller that runs it. OnNextScene
 * loads the scene by its SceneName entry, then Enter finds the root object under that same name
 * and calls the SingleFactory entry. A new scene type therefore needs a scene and root with the
 * derived name, and an entry in the factory.
 */
using Glimmerix.Accounts;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Settings;

namespace Glimmerix.App;

/// <summary>The names of the scenes, which their root objects have, too, and the controller of each scene.</summary>
public static partial class SceneControl
{
    public delegate Scene FactoryFunc();

    /// <summary>
    /// Indexed by (int)SceneId, which works because the enum counts up from 0 without gaps: Lobby
    /// is 3, so SceneName[3] is "LobbyScene". Startup.Begin loads index 0, "Game".
    /// </summary>
    public static readonly string[] SceneName =
        [.. Enum.GetValues<SCENE_TYPE>().Select(type => type == SCENE_TYPE.None ? "Game" : $"{type}Scene")];

    /// <summary>
    /// Enter calls the delegate at every entry, so a controller's instance fields don't outlast one
    /// visit.
    /// </summary>
    public static readonly Dictionary<SCENE_TYPE, FactoryFunc> SingleFactory = new()
    {
        [SCENE_TYPE.Entry] = () => new EntryScene(),
        [SCENE_TYPE.Title] = () => new TitleScene(),
        [SCENE_TYPE.Lobby] = () => new LobbyScene(),
        [SCENE_TYPE.Inventory] = () => new InventoryScene(),
        [SCENE_TYPE.CardBook] = () => new CardBookScene(),
        [SCENE_TYPE.Help] = () => new HelpScene(),
        [SCENE_TYPE.SelectMusic] = () => new SelectMusicScene(),
        [SCENE_TYPE.SelectMusicStar] = () => new SelectMusicStarScene(),
        [SCENE_TYPE.IngameLoading] = () => new IngameLoadingScene(),
        [SCENE_TYPE.Ingame] = () => new IngameScene(),
        [SCENE_TYPE.Result] = () => new ResultScene(),
        [SCENE_TYPE.LiveThemeBook] = () => new LiveThemeBookScene(),
        [SCENE_TYPE.MusicBattleLoading] = () => new MusicBattleLoadingScene(),
        [SCENE_TYPE.MusicBattleResult] = () => new MusicBattleResultScene(),
        [SCENE_TYPE.CardDetail] = () => new CardDetailScene(),
    };
}
