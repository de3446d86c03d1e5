/*
 * Checks the order in which scenes replace each other, who receives the back key, and how hiding,
 * suspending and failing are handled. Go and Run from the base class move the scenes on, and the
 * recorders write their calls to Events, which tests clear after the setup so that only the calls
 * in question remain. Failures thrown on purpose are announced to LoggedExceptions first and
 * counted in Complaints afterwards.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Util;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests.App;

public sealed class SceneTests : SceneStage
{
    [Fact]
    public void OneSceneIsGoneBeforeTheNextComes()
    {
        LoggedExceptions.Expect("changing");
        Go(SCENE_TYPE.Inventory);
        Events.Clear();
        // The listener runs between the two scenes; "between False" proves that the old root has
        // already left the world.
        ChangingListener = () => Events.Add($"between {World.FindRoot("InventoryScene") != null}");
        // The last callback throws, and the change must still go through with one complaint
        // logged.
        OpenScene(SCENE_TYPE.CardBook, () => Events.Add("opened"), () => throw new InvalidOperationException("changing"));
        Run(4);
        Assert.Equal(["close Inventory", "between False", "open CardBook", "opened", "update"], Events.Take(5));
        Assert.Equal((SCENE_TYPE.CardBook, false, "CardBookScene"), (SceneId, IsSceneChanging, SceneControl.SceneObject!.Name));
        Assert.Single(Complaints);
    }

    [Fact]
    public void OneRequestWaitsAndAnotherIsRefused()
    {
        LoggedExceptions.Expect("opened");
        OpenScene(SCENE_TYPE.Inventory, () => throw new InvalidOperationException("opened"));
        // This request waits until Inventory is open, while the next finds the waiting place taken
        // and is dropped. That refusal and the throwing callback make up the two complaints.
        OpenScene(SCENE_TYPE.CardBook);
        OpenScene(SCENE_TYPE.LiveThemeBook);
        Run(12);
        Assert.Equal(["open Inventory", "close Inventory", "open CardBook"], Events.Where(static entry => entry != "update"));
        Assert.Equal(2, Complaints.Count);
    }

    /// <summary>
    /// Opening a scene twice doesn't make it its own predecessor, and a detail screen is passed
    /// over: after Lobby, Inventory, CardDetail, Inventory the way back is Lobby. CardBook leads to
    /// Lobby even when the player came from Inventory.
    /// </summary>
    [Theory]
    [InlineData(SCENE_TYPE.Lobby, SCENE_TYPE.Lobby, SCENE_TYPE.Inventory)]
    [InlineData(SCENE_TYPE.Lobby, SCENE_TYPE.Inventory, SCENE_TYPE.CardBook)]
    [InlineData(SCENE_TYPE.Lobby, SCENE_TYPE.Lobby, SCENE_TYPE.Inventory, SCENE_TYPE.Inventory)]
    [InlineData(SCENE_TYPE.Inventory, SCENE_TYPE.Lobby, SCENE_TYPE.Inventory, SCENE_TYPE.CardDetail)]
    [InlineData(SCENE_TYPE.Lobby, SCENE_TYPE.Lobby, SCENE_TYPE.Inventory, SCENE_TYPE.CardDetail, SCENE_TYPE.Inventory)]
    public void BackButtonsNeverLeadToADetailScreen(SCENE_TYPE expected, params SCENE_TYPE[] way)
    {
        Go(way);
        Assert.Equal(expected, PrevSceneId);
    }

    [Fact]
    public void TheBackKeyIsForWhateverIsInFront()
    {
        Go(SCENE_TYPE.Inventory);
        Events.Clear();
        Wait.Data? wait = null;
        // Each hold is paired by index with its release in the next array, so a new case needs an
        // entry at the same place in both.
        Action[] holds =
        [
            () => wait = Wait.Active(60, isUsingLock: true, callback: null), () => Fade.Out(Color.Black, 60), LoadingIndicator.Active,
            static () => IsEnableBackButton = false,
        ];
        Action[] releases =
            [() => Wait.Stop(wait), Fade.Close, LoadingIndicator.Complete, static () => IsEnableBackButton = true];
        for (int i = 0; i < holds.Length; i++)
        {
            holds[i]();
            SceneControl.Back();
            // The hold is lifted before the next one starts, so each has to stop the back key by
            // itself.
            releases[i]();
            Step(2);
        }

        Assert.Empty(Events);

        // A toast and a wait that blocks nothing don't stop the back key.
        Toast.Active("", isTouchable: false, 60);
        Wait.Active(60, isUsingLock: false, callback: null);
        // The urgent popup is opened first but, being foremost, still stands in front of the later
        // one and gets the key first.
        Popup urgent = Open(foremost: true), later = Open(foremost: false);
        foreach (Popup front in new[] { urgent, later })
        {
            // A press just after a popup has come to the front is ignored; the one 20 steps later
            // closes it.
            SceneControl.Back();
            Assert.True(front.IsOpened);
            Step(20);
            SceneControl.Back();
            Assert.False(front.IsOpened);
        }

        Step(20);
        SceneControl.Back();
        Assert.Equal(["back"], Events);

        Popup Open(bool foremost)
        {
            Popup popup = ViewControl.OpenNoticePopup(new Popup.Params { btnOkText = "OK", foremost = foremost, recycle = false }, null)!;
            Step();
            return popup;
        }
    }

    sealed class BrokenScene : Scene
    {
        protected override void OnOpen() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void ASceneThatCannotOpenSaysSoAndLeadsToARestart()
    {
        LoggedExceptions.Expect("broken");
        // SceneStage puts the former factory back on Dispose.
        SingleFactory[SCENE_TYPE.CardBook] = static () => new BrokenScene();
        // The indicator and the fade are on before the scene fails, since both would otherwise
        // cover the notice whose OK button starts the restart.
        LoadingIndicator.Active();
        Fade.Out(Color.Black, 0);
        Go(SCENE_TYPE.CardBook);
        Assert.False(LoadingIndicator.IsActive || Fade.IsActive || Settings.Restart.IsRestarting);
        Assert.Single(Complaints);
        Popup.Focused!.OnOk();
        Assert.True(Settings.Restart.IsRestarting);
    }

    [Fact]
    public void ASceneLoadsByItsNumberToo()
    {
        OrvelExtension.LoadScene((int)SCENE_TYPE.Inventory, isAdditive: true);
        Step(2);
        Assert.NotNull(World.FindRoot("InventoryScene"));
    }

    [Fact]
    public void TheSceneStaysHiddenUntilNobodyHidesIt()
    {
        Go(SCENE_TYPE.Inventory);
        Wiretap(BroadcastKey.LockScene);
        HideScene();
        HideScene();
        ShowScene();
        Assert.True(IsHideScene);
        ShowScene();
        // One call too many must not push the count below zero. It runs 2, 1, 0, 0 here, so the
        // next HideScene hides the scene at once.
        ShowScene();
        Assert.Equal((0, false), (HideCount, Locks[^1].IsLocked));
        HideScene();
        Assert.True(IsHideScene && Locks[^1].IsLocked);
    }

    [Fact]
    public void OnlyTheSceneryIsLeftBehindAPopup()
    {
        Go(SCENE_TYPE.Lobby);
        SceneView view = SceneInstance!.SceneViewComponent!;
        CanvasGroup buttons = view.FirstCanvas!.Get<CanvasGroup>()!, scenery = view.scenery!.Get<CanvasGroup>()!;
        Vec3 place = scenery.Transform.Position;
        HideScene();
        Step();
        // The buttons fade over several frames while the scenery neither moves nor loses alpha; it
        // only stops taking touches.
        Assert.Equal((place, true), (scenery.Transform.Position, buttons.Alpha is > 0 and < 1));
        Step(20);
        Assert.Equal((0, false, 1, false), (buttons.Alpha, buttons.BlocksTouches, scenery.Alpha, scenery.BlocksTouches));
        ShowScene();
        Step(20);
        Assert.Equal((1, true, true), (buttons.Alpha, buttons.BlocksTouches, scenery.BlocksTouches));
    }

    [Fact]
    public void ASuspendedSceneStandsStillUntilItIsResumed()
    {
        Go(SCENE_TYPE.Inventory);
        Events.Clear();
        SceneControl.AppSuspend();
        // A second suspend without a resume between them is not passed on, and the three frames
        // that follow bring no update.
        SceneControl.AppSuspend();
        Run(3);
        SceneControl.AppResume();
        Run(1);
        Assert.Equal(["suspend", "resume", "update"], Events);
    }

    [Fact]
    public void ScenesAndPopupsLeaveNothingBehind()
    {
        SCENE_TYPE[] scenes = [SCENE_TYPE.Inventory, SCENE_TYPE.Entry, SCENE_TYPE.CardBook];
        // A first round through all scenes lets whatever is kept for good be created before the
        // baseline is counted.
        Visit(scenes.Length);
        (int, int, int, int) before = Count();
        Visit(50);
        Assert.Equal(before, Count());
        Assert.Empty(Complaints);

        void Visit(int times)
        {
            for (int i = 0; i < times; i++)
            {
                Go(scenes[i % scenes.Length]);
                for (int j = 0; j < 20; j++)
                {
                    // Half of the popups are recycled and half are not, so leftovers of either
                    // kind would show in the counts.
                    ViewControl.OpenNoticePopup(
                        new Popup.Params { title = "T", message = "M", btnOkText = "OK", recycle = j % 2 == 0 }, null);
                    Step();
                    Popup.Focused!.OnOk();
                }

                Step(8);
            }

            // The rounds end on different scenes, 3 visits on CardBook and 50 on Entry, so both
            // finish in Inventory and wait for closed popups to go before counting.
            Go(SCENE_TYPE.Inventory);
            Step(120);
        }

        static (int Objects, int Textures, int Routines, int Popups) Count() =>
            (World.Count, Texture.LiveCount, Routine.LiveCount, Popup.OpenCount);
    }
}
