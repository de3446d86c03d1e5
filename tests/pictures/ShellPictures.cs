/*
 * Registers pictures of the entry scene, the overlays and the top bar when the module loads.
 * Entries that act on a running game go through Pictures.Add, while those that set up a view
 * directly go through PictureStage.Add. ShowBar fills the bar with sample values for two of the
 * latter and then runs the caller's own change.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;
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
        Pictures.Add("overlay-busy", static game =>
        {
            LoadingIndicator.Active();
            game.Wait(1);
        }, atRest: false);
        Pictures.Add("overlay-toast", static _ => Toast.Active(Word(60403003), true, 3));
        PictureStage.Add("topbar-fullest", static () => ShowBar(static bar => bar.RefreshShareButton(false)));
        Pictures.Add("topbar-menu", static game => game.Touch("BtnMore"));
        PictureStage.Add("topbar-result", static () => ShowBar(static bar =>
        {
            bar.RefreshMoreButton(false);
            bar.RefreshMessageButton(false);
        }));
    }

    static void ShowBar(Action<TopView> show)
    {
        // Inactive bars count too, so a hidden one is found and then shown. With no bar in the
        // world the index throws.
        TopView bar = World.FindAll<TopView>(includeInactive: true)[0];
        bar.Show();
        bar.SetMoreButton(Word(31015009), Word(31015007), Word(31015006), Word(31015015), Word(31015004), Word(43003034));
        bar.SetShareButtonText(Word(40103729));
        bar.RefreshDiamond(1250, 9_999_999);
        bar.RefreshRhythmPoint(999_999_999, 999_999_999);
        bar.RefreshHeadphone(8, 99_999, isRemaining: true);
        // The date is only the earliest that DateTime allows; the time of day carries the sample,
        // 12 minutes and 34 seconds.
        bar.RefreshRemainingTime(new DateTime(1, 1, 1, 0, 12, 34));
        bar.RefreshNickname(new NickName.Params { nickName = "Lumivane" });
        bar.RefreshLeague(2, "Class A");
        // Runs last, so that topbar-result can change the More button after SetMoreButton has
        // filled it.
        show(bar);
    }

    static string Word(int code) => LocaleControl.GetString(code);
}
