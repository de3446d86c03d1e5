using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Rewards;
using Glimmerix.Session;

namespace Glimmerix.Settings;

/// <summary>How far the player has come with the tutorial: the guided song belongs to the device, the steps to the account.</summary>
public static partial class TutorialControl
{
    /// <param name="provideList">Null if the server has refused the step. Otherwise the step is done, even if the card book's call has
    /// failed.</param>
    public delegate void TntorialStepCompleteCallback(int result, List<ProvideControl.Data>? provideList);

    const string InGameTutorialKey = "INGAME_TUTORIAL_DONE";

    public static bool IsOpened { get; private set; }

    /// <summary>The last <see cref="TutorialStep"/> of the player's account.</summary>
    public static int Step
    {
        get => UserControl.TutorialStepValue;
        set => UserControl.TutorialStepValue = value;
    }

    public static bool IsCompleted => Step > (int)TutorialStep.AUTOSYNC_PLAY;

    /// <summary>Whether somebody on this device has finished or declined the guided song.</summary>
    public static bool InGameTutorialDone
    {
        get => Preferences.GetBool(InGameTutorialKey);
        set => Preferences.SetBool(InGameTutorialKey, value);
    }

    public static void Open() => IsOpened = true;
    public static void Close() => IsOpened = false;

    /// <summary>Starts the guided song, unless it is done. Returns whether it has started.</summary>
    public static bool PlayInGameTutorial() =>
        Play(nameof(PlayInGameTutorial), !InGameTutorialDone, GameControl.PLAYMODE_TYPE.Tutorial);

    public static void TutorialStepComplete(TutorialStep step, TntorialStepCompleteCallback callback) =>
        Game.tutorialStepComplete((handle, granted) =>
        {
            if (handle.isSucceed)
                TutorialStepComplete_Step2(ProvideControl.CreateList(granted) ?? [], callback);
            else
                callback(handle.outcome, null);
        }, (short)step);

    static void TutorialStepComplete_Step2(List<ProvideControl.Data> provideList, TntorialStepCompleteCallback callback) =>
        CardBookControl.RegistWithProvideList(provideList, result => callback(result, provideList), "", ignoreGradeup: false);

    static bool Play(string name, bool isDue, GameControl.PLAYMODE_TYPE mode)
    {
        Scene scene = SceneControl.SceneInstance ?? throw new InvalidOperationException($"{name}:BAD_LOGIC");
        if (!isDue)
            return false;

        SceneControl.IsTutorialBackbuttonLock = true;
        Fade.Out(Color.Black, 1, () =>
        {
            ViewControl.IsEscapeTitle = true;
            if (mode == GameControl.PLAYMODE_TYPE.AutoSync)
                IngameView.IsTutorialPlay = true;
            GameControl.PlayMode = mode;
            (Setting.ArtistLettering, Setting.ArtistVoice) = (0, 0);
            scene.SetStateOpenScene(SceneControl.SCENE_TYPE.IngameLoading);
        });
        return true;
    }
}
