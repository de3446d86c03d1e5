using Glimmerix.App;
using Glimmerix.Play;

namespace Glimmerix.Tests;

/// <summary>Playing songs.</summary>
sealed partial class Wanderer
{
    public static bool IsPlaying => GameRun.IsIn(SceneControl.SCENE_TYPE.Ingame) && Popup.Focused is null
        && IngameView.Instance is { State: IngameView.STATE.Running, IsGameOver: false, IsPaused: false };

    /// <summary>Plays the song by keys, or only a part, which leaves room for a pause. Mostly well, so that results are reached.</summary>
    void Play()
    {
        (string how, double misses, float spread) = dice.Next(8) switch
        {
            0 => ("with the hands in the lap", 1, 0),
            < 4 => ("fairly", 0.03, 0.1f),
            _ => ("flawlessly", 0, 0f),
        };
        double end = TestTime.Seconds + (dice.Next(2) == 0 ? 5 + dice.Next(40) : 200);
        Tell($"plays {how}");
        if (dice.Next(2) == 0)
            game.RaiseShield();

        game.PlaySong(
            _ => dice.NextDouble() < misses ? null : (dice.NextSingle() - 0.5f) * spread, () => TestTime.Seconds > end || !IsPlaying);
        KeyPlayer.LetGo();
    }
}
