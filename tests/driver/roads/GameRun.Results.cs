using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>The guided song, a practice, and what comes after a song.</summary>
sealed partial class GameRun
{
    /// <summary>Misses so many of every hundred notes, evenly spread.</summary>
    public static Func<Note, float?> Fumbling(int percent)
    {
        Dictionary<Note, bool> isMissed = [];
        return note =>
            (isMissed.TryGetValue(note, out bool known) ? known : isMissed[note] = isMissed.Count * percent % 100 < percent) ? null : 0;
    }

    public static IngameTutorial Tutorial => World.FindAll<IngameTutorial>().Single();

    /// <summary>From the first start to the guided song.</summary>
    public void StartTutorial()
    {
        WaitUntil(() =>
        {
            if (Popup.Focused is null && IsIn(SceneControl.SCENE_TYPE.Title))
                AgreeOnTitle();
            return Popup.Focused is { IsOpened: true };
        }, "The offer of the first song");
        Touch(LocaleCodes.TUTORIAL_SKIP_START_TUTORIAL_MSG);
        WaitForSong();
    }

    /// <summary>From the lobby to the loading screen of a practice.</summary>
    public void StartPractice(int code, Action? choose = null)
    {
        OpenSongs();
        ChooseSong(code);
        Touch("BtnRehearsal");
        Touch("BtnRehearsalStart");
        Touch("BtnOk");
        WaitForPopup<RehearsalConfigPopup>();
        choose?.Invoke();
        WaitForLoading();
    }

    public void WaitForResult(ResultScene.STATE state = ResultScene.STATE.StarAnim) => WaitUntil(
        () => SceneControl.SceneInstance is ResultScene result && result.State >= (int)state, $"The result's {state}");

    /// <summary>Skips the show and closes every popup, until the exits answer. Answers the popups' classes.</summary>
    public List<string> PassResult()
    {
        WaitForResult();
        if (CanTouch("BtnSkip"))
            Touch("BtnSkip");
        return ClosePopupsUntil(static () => SceneControl.SceneInstance is ResultScene { State: (int)ResultScene.STATE.Complete }
            && IsIdle);
    }

    /// <summary>Presses an exit and closes the league's popups, until another scene has come.</summary>
    public List<string> LeaveResult(string exit)
    {
        Touch(exit);
        return ClosePopupsUntil(static () => SceneControl.SceneInstance is not (null or ResultScene));
    }

    /// <summary>From a song's loading screen: plays it without a fault, and goes through its result back to the quiet lobby.</summary>
    public void PlayBackToLobby()
    {
        PlaySong();
        PassResult();
        LeaveResult("BtnLobby");
        ReachLobby();
    }

    public List<string> ClosePopupsUntil(Func<bool> isOver)
    {
        List<string> seen = [];
        Popup.Params? last = null;
        WaitUntil(() =>
        {
            if (isOver())
                return true;

            if (Popup.Focused is { IsOpened: true, GetParam: { } shown } popup)
            {
                if (shown != last)
                    seen.Add(popup.GetType().Name);
                last = shown;
                Wait(0.3);
                if (isOver())
                    return true;

                if (popup.IsOpened && popup.btnOk?.gameObject is { } ok && Sight.Reach(ok) is { } spot)
                    Touch(spot.Place);
                else if (popup.IsOpened)
                    Back();
            }

            return false;
        }, "The last popup");
        return seen;
    }
}
