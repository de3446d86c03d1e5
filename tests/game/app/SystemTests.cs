/*
 * Checks the program around the scenes: return from the background, frames that fail, a machine
 * that slept, and a full restart. Time is moved by setting Date, and the scene recorders show what
 * reached the scene. Tests that run the whole system first call WithServer, which sets the
 * environment and opens the bridge; Dispose clears both variables again.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Util;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests.App;

public sealed class SystemTests : SceneStage
{
    /// <summary>
    /// The limit lies between 19 and 21 minutes and counts in both directions, so a clock set back
    /// by 21 also restarts. ForcedRestart needs no long absence, but during IngameLoading neither
    /// reason is enough.
    /// </summary>
    [Theory]
    [InlineData(SCENE_TYPE.Inventory, 19, false, false)]
    [InlineData(SCENE_TYPE.Inventory, 21, false, true)]
    [InlineData(SCENE_TYPE.Inventory, -21, false, true)]
    [InlineData(SCENE_TYPE.Inventory, 1, true, true)]
    [InlineData(SCENE_TYPE.IngameLoading, 21, true, false)]
    public void ALongAbsenceStartsTheGameAnewButNotOutOfAPlay(SCENE_TYPE scene, int minutes, bool isForced, bool restarts)
    {
        Go(scene);
        Events.Clear();
        SystemControl.ForcedRestart = isForced;
        AppEvents.Paused += paused => (paused ? (Action)SystemControl.AppSuspend : SystemControl.AppResume)();
        AppEvents.Pause(true);
        Date = Date.AddMinutes(minutes);
        AppEvents.Pause(false);
        // The flag is static, so it is cleared before the assertions, which could end the test
        // early.
        SystemControl.ForcedRestart = false;
        Assert.Equal(restarts, Restart.IsRestarting);
        if (restarts)
            return;

        Run(1);
        Assert.Equal(["suspend", "resume", "update"], Events);
    }

    static void WithServer(string? address, string? key)
    {
        // A null value removes the variable.
        Environment.SetEnvironmentVariable("GLIMMERIX_MANIFEST_URL", address);
        Environment.SetEnvironmentVariable("GLIMMERIX_BODY_KEY", key);
        SystemBridgeCS.Open();
    }

    public override void Dispose()
    {
        base.Dispose();
        WithServer(address: null, key: null);
    }

    [Fact]
    public void FramesGoOnAfterAFailureAndNoticeThatTheMachineSlept()
    {
        LoggedExceptions.Expect("one frame");
        WithServer("http://127.0.0.1:1/", new string('k', 32));
        SystemControl.Open();
        SceneControl.OpenScene(SCENE_TYPE.Inventory);
        Update(6);
        SceneInstance!.AddMultipleTask(static () => throw new InvalidOperationException("one frame"));
        Events.Clear();
        // The press is only noted here and reaches the scene in the next Update, after that
        // frame's own update.
        SystemControl.PressBack();
        Update(1);
        // No pause was announced, so the jump between two frames is the only sign of sleep. Five
        // minutes is below the restart limit, and the scene just gets a suspend and a resume.
        Date = Date.AddMinutes(5);
        Update(2);
        Assert.Equal(["update", "back", "suspend", "resume", "update", "update"], Events);

        void Update(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                SystemControl.Update();
                Step();
            }
        }
    }

    [Fact]
    public void ARestartBeginsAnewWithNothingOfTheOldGame()
    {
        WithServer("http://127.0.0.1:1/", new string('k', 32));
        // The stage's own game goes first, so that the one "Game" root found at the end is the one
        // made by Startup.
        Game.DestroyNow();
        Startup.Begin();
        Step(20);
        int generation = Restart.Generation;
        SceneObject before = Startup.Instance!.Object;
        OpenScene(SCENE_TYPE.SelectMusic);
        Step(20);
        int amongSongs = Pointer.Main.DragThreshold;
        bool isAnswered = false;
        // This popup is still open when the restart comes, and its callback must not be called by
        // it.
        ViewControl.OpenNoticePopup(new Popup.Params(), _ => isAnswered = true);
        Step();
        SystemControl.Reset();
        Step(20);

        // The new game listens already: a second order must not make it deaf.
        bool isHeard = false;
        BroadcastTunnel<string, object[]>.Add("new", _ => isHeard = true);
        SystemControl.Reset();
        BroadcastTunnel<string, object[]>.Notify("new");
        Step(40);

        // Two orders raise the generation by only one, so the second did not start another
        // restart.
        Assert.Equal((generation + 1, false, true, false), (Restart.Generation, Restart.IsRestarting, before.IsDestroyed, isAnswered));
        Assert.True(isHeard);
        Assert.Equal(["EntryScene", "Game"], World.Roots.Select(static root => root.Object.Name).Order());
        Assert.Equal((SCENE_TYPE.Entry, true), (SceneId, SystemControl.IsOpened));
        Assert.Equal((5, 20), (amongSongs, Pointer.Main.DragThreshold));
    }
}
