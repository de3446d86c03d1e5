using Glimmerix.App;
using Glimmerix.Session;

namespace Glimmerix.Tests;

sealed partial class GameRun
{
    /// <summary>Answers whatever comes first, as on the way to the lobby, until this popup is up.</summary>
    public T ReachPopup<T>() where T : Popup
    {
        GoOnUntil(static () => Popup.Focused is T { IsOpened: true }, NewName);
        return WaitForPopup<T>();
    }

    /// <summary>The songs of the star league, as its link opens them.</summary>
    public void OpenStarLeague()
    {
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Glimmerix;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusicStar);
        WaitFor(SceneControl.SCENE_TYPE.SelectMusicStar);
        Settle();
    }
}
