using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Play;

namespace Glimmerix.Tests;

/// <summary>Playing songs.</summary>
sealed partial class GameRun
{
    const double LongestSong = 240;

    /// <summary>The play that is on.</summary>
    public IngameView Track => IngameView.Instance ?? throw new InvalidOperationException("No play is on");

    /// <summary>From the lobby to the loading screen of a song.</summary>
    public void StartSong(int code, Difficult difficulty = Difficult.EASY)
    {
        OpenSongs();
        ChooseSong(code);
        Touch($"Btn{difficulty}");
        Touch("BtnStart");
        WaitForLoading();
    }

    /// <summary>Plays a song that is locked or hidden: the game is told that it isn't.</summary>
    public void StartAnySong(int code, Difficult difficulty)
    {
        MusicData row = Music.MusicControl.Map[(short)code].model;
        (row.isLocked, row.isHidden) = (false, false);
        StartSong(code, difficulty);
    }

    /// <summary>Agrees to the download of the song, should it be asked for.</summary>
    public void WaitForLoading() => WaitUntil(() =>
    {
        if (Popup.Focused is { IsOpened: true } && CanTouch("BtnOk"))
            Touch("BtnOk");
        return IsIn(SceneControl.SCENE_TYPE.IngameLoading);
    }, "The loading screen");

    /// <summary>Waits through loading and intro until the song runs.</summary>
    public void WaitForSong() => WaitUntil(static () => IngameView.Instance is { State: IngameView.STATE.Running }, "The song");

    /// <summary>
    /// Plays by keys until the song has ended, life has run out, or something else has come. The play may still be loading.
    /// </summary>
    /// <param name="late">By how many seconds a tap or a run is played late; null misses it. Without it, all is super perfect.</param>
    /// <param name="until">Stops early, with the keys as they are.</param>
    /// <param name="spares">In a battle: the items and bombs that are let pass. Without it, the bombs.</param>
    public void PlaySong(Func<Note, float?>? late = null, Func<bool>? until = null, Func<Note, bool>? spares = null)
    {
        WaitForSong();
        IngameView view = Track;
        var hands = new KeyPlayer(Track, late, spares);
        WaitUntil(() =>
        {
            if (until?.Invoke() == true)
                return true;

            bool isOver = view.State != IngameView.STATE.Running || view.IsGameOver;
            if (isOver)
                KeyPlayer.LetGo();
            else
                hands.BeforeFrame();
            return isOver;
        }, "The song's end", LongestSong);
    }
}
