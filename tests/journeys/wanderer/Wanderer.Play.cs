using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>On the stage.</summary>
sealed partial class Wanderer
{
    static bool IsPlaying => GameRun.IsIn(SceneControl.SCENE_TYPE.Ingame) && Sight.Controls.Count() <= 1;

    void Play()
    {
        Tell("plays");
        for (int beat = 0; beat < 60 && SceneControl.SceneId == SceneControl.SCENE_TYPE.Ingame; beat++)
            game.Press(dice.GetItems([Key.D, Key.F, Key.J, Key.K], 1)[0], 0.1);
    }
}
