using System.Collections;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Lobby;
using Glimmerix.Play;
using Glimmerix.Storage;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using Glimmerix.Util;

namespace Glimmerix.Tests;

/// <summary>What stands before and around every screen.</summary>
static class ShellPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        PictureStage.Add("entry-maker", static () => PictureStage.Show<EntryView>(SceneControl.SCENE_TYPE.Entry).Play = true);
        PictureStage.Add("entry-partner", static () => PictureStage.Show<EntryView>(SceneControl.SCENE_TYPE.Entry).partner.AnimationPlayAndShow(true, true));
        PictureStage.Add("overlay-busy", static () => ShowOverlay(LoadingIndicator.Active));
        PictureStage.Add("overlay-toast", static () => ShowOverlay(static () => Toast.Active(Word(60403003), true, 3)));
        foreach (IngameAutoSync.STATE state in (IngameAutoSync.STATE[])[
            IngameAutoSync.STATE.Step1_CheckYourRhythmReady, IngameAutoSync.STATE.Step4_1_Nice, IngameAutoSync.STATE.Step4_2_Bad, IngameAutoSync.STATE.Step8_Great])
        {
            Pictures.AddStaged($"calibration-{state}", () => ShowCalibration(false, state));
            Pictures.AddStaged($"calibration-{state}.ko", () => ShowCalibration(true, state));
        }

        PictureStage.Add("topbar", static () => ShowBar(static bar => bar.RefreshShareButton(false)));
        PictureStage.Add("topbar-menu", static () => ShowBar(static bar =>
        {
            bar.RefreshShareButton(false);
            bar.OnMore(null);
            bar.SwitchMore();
        }));
        PictureStage.Add("topbar-result", static () => ShowBar(static bar =>
        {
            bar.RefreshMoreButton(false);
            bar.RefreshMessageButton(false);
        }));
    }

    static void ShowCalibration(bool isKorean, IngameAutoSync.STATE state)
    {
        Camera camera = new SceneObject("Camera").Add<Camera>();
        (camera.Clear, camera.ClearColor) = (CameraClear.Color, Palette.Surface);
        KitPieces.EventCamera(camera);
        IngameView play = KitPieces.Root("Play", camera).Object.Add<IngameView>();
        play.State = IngameView.STATE.ReadyToStart;
        IngameAutoSync screen = Templates.Make(Scenes.Folder + nameof(IngameLoadingAsyncAutoSyncObj))!.Get<IngameLoadingAsyncAutoSyncObj>()!.Obj;
        screen.SetLanguage(isKorean);
        screen.StartRoutine(Later());

        IEnumerator Later()
        {
            for (int i = 0; i < 5; i++)
                yield return null;

            for (int i = 0; i < screen.SyncNotes.Length; i++)
            {
                screen.SyncNotes[i].SetPos(i / 7f);
                screen.SyncNotes[i].ShowNote();
                if (i < 7)
                    continue;
                screen.SyncNotes[i].ShowStop();
                screen.SyncNotes[i].PlayTimingAppear(-0.07f);
            }

            if (screen.State != state)
                screen.SetState(state);
        }
    }

    static void ShowOverlay(Action show)
    {
        CoroutineTaskManager.AddTask(Later());

        // Overlays wake in the first frame.
        IEnumerator Later()
        {
            yield return null;
            show();
        }
    }

    static void ShowBar(Action<TopView> show)
    {
        TopView bar = World.FindAll<TopView>(includeInactive: true)[0];
        bar.Show();
        bar.SetMoreButton(Word(31015009), Word(31015007), Word(31015006), Word(31015015), Word(31015004), Word(43003034));
        bar.SetShareButtonText(Word(40103729));
        bar.RefreshDiamond(1250, 9_999_999);
        bar.RefreshRhythmPoint(999_999_999, 999_999_999);
        bar.RefreshHeadphone(8, 99_999, isRemaining: true);
        bar.RefreshRemainingTime(new DateTime(1, 1, 1, 0, 12, 34));
        bar.RefreshNickname(new NickName.Params { nickName = "Lumivane" });
        bar.RefreshLeague(2, "Class A");
        show(bar);
    }

    static string Word(int code) => LocaleControl.GetString(code);
}
