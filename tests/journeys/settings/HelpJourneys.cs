/*
 * Walks through the guide, the help of the screens, the error log, the offline answers and the
 * pages opened from the settings. The tests are independent of each other: those that touch the
 * screen start their own GameRun, and what they need, such as a deleted mark or a missing network,
 * they set up themselves. Several ask for the bad case on purpose, for instance an unknown guide
 * type, a full log or a picture that cannot be had.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

public class HelpJourneys
{
    [Fact]
    public void TheGuideOpensWithEachEntryInViewAndAGroupBeginsWithItsFirst()
    {
        using var game = GameRun.Seasoned();
        // The last type, 99, is not defined and has to open the guide at GamePlay.
        foreach (GuideType type in (GuideType[])[.. Enum.GetValues<GuideType>(), (GuideType)99])
        {
            short shown = (short)(Enum.IsDefined(type) ? type : GuideType.GamePlay);
            bool? answer = null;
            GuideAssist.Open(type, isOk => answer = isOk);
            game.Settle(0.3);
            Assert.Equal(shown, game.WaitForPopup<GuidePopup>().selectedCode);
            Assert.True(game.CanTouch($"Entries/{shown}"), $"{type}");
            game.Touch("BtnX");
            // The answer starts as null, which fails this check too, so the callback must really
            // have been called with false.
            Assert.False(answer);
            game.Settle(0.3);
        }

        game.OpenSettings();
        game.Touch("BtnHelp");
        GuidePopup guide = game.WaitForPopup<GuidePopup>();
        // The head of a section selects its first entry. When section 2 is opened again it must
        // show Inventory, not LevelUp, which was chosen there before.
        foreach ((string touched, GuideType entry) in ((string, GuideType)[])
        [
            ("Entries/14", GuideType.SoundSetting), ("Accordion/2/Head", GuideType.Inventory), ("Entries/4", GuideType.LevelUp),
            ("Accordion/1/Head", GuideType.GamePlay), ("Accordion/2/Head", GuideType.Inventory), ("Entries/4", GuideType.LevelUp),
        ])
        {
            game.Touch(touched);
            game.Settle(0.5);
            Assert.Equal((short)entry, guide.selectedCode);
        }

        game.Back();
        game.Touch("BtnLanguage");
    }

    [Fact]
    public void AScreensHelpComesOnceAndTheOtherHelpsArePagedThrough()
    {
        using var game = GameRun.Seasoned();
        Preferences.DeleteKey(HelpAssist.SeenKey(HelpControl.STATE.Music));
        game.Touch("BtnReady");
        game.WaitForPopup<FullHelpPopup>();
        // The first two pages offer only the way on. The third has the OK that ends the help.
        for (int page = 1; page < 3; page++)
        {
            Assert.False(game.CanTouch("BtnX"));
            game.Touch("BtnNext");
        }

        game.Touch("BtnOk");
        game.Touch("BtnBack");
        game.WaitFor(SCENE_TYPE.Lobby);
        // On the second visit the help is marked as seen, so no popup may stand in front.
        game.OpenSongs();
        Assert.Null(Sight.FrontPopup);

        bool isClosed = false;
        ViewControl.OpenHelpPopup(1, () => isClosed = true);
        // This help has no OK: the button for the next page closes it on page 3 and calls back.
        for (int page = 1; page <= 3; page++)
        {
            game.WaitFor($"{page} / 3");
            game.Touch("BtnNext");
        }

        Assert.True(isClosed);
        game.Touch("BtnBack");
        game.WaitFor(SCENE_TYPE.Lobby);
        game.Touch("BtnHelp");
        game.WaitFor(SCENE_TYPE.Help);
        game.Touch("Tabs/1");
        game.Touch("BtnPrev");
        game.Settle();
        Assert.Equal(2, ((HelpView)SceneInstance!.SceneViewComponent!).scroller.EndDataIndex);
        game.Back();
        game.WaitFor(SCENE_TYPE.Lobby);
    }

    [Fact]
    public void WarningsOfAnyThreadReachTheErrorLogUntilItIsFull()
    {
        // Every run begins at the same game time, so the log of an earlier run has the same name.
        string earlier;
        using (GameRun.Seasoned())
        {
            Log.Warning("an earlier run");
            earlier = DebugControl.ErrorLogFilePath;
        }

        // Old logs would be counted along with the new one and spoil the numbers below.
        foreach (string stale in Directory.GetFiles(Path.GetDirectoryName(earlier)!, "gx_error.*"))
            File.Delete(stale);

        using var game = GameRun.Seasoned();
        Log.Info("plain words");

        // A failed save is logged while the preferences are locked, and every entry reads them: that must not hang.
        Parallel.For(0, 250, static i => _ = i % 2 == 0 ? Preferences.Ask(_ => Warn(i)) : Warn(i));
        string log = File.ReadAllText(DebugControl.ErrorLogFilePath);
        File.Delete(DebugControl.ErrorLogFilePath);
        Assert.DoesNotContain("plain words", log);
        string[] lines = ["\r\n----------\r\n* state:", "* callstack:\r\n    [0] ", "* user:null\r\n", "* wwwfile.ramcache"];
        // Splitting gives one piece more than there are matches. Each mark must be found 200
        // times, which also shows that entries of different threads are not mixed up.
        foreach (string line in lines)
            Assert.Equal(200, log.Split(line).Length - 1);

        static bool Warn(int number)
        {
            Log.Warning($"trouble {number}");
            return true;
        }
    }

    [Fact]
    public void TheAnswersForAGameWithoutAServerCanBeRead()
    {
        OfflineModeData.FakeData table = OfflineModeData.GetData;
        // Each name is split into the two parts that the table is asked for: “Account.login”
        // becomes “Account” and “login”.
        foreach (string[] call in ((string[])
        [
            "Platform.checkAssetBundle", "Account.login", "CardInventory.getCardList", "CardBook.getList", "LeagueWeekly.getRank",
            "Attendance.getAttendanceInfo", "Attendance.getPlayTimeAttendanceInfo",
        ]).Select(static name => name.Split('.')))
            Assert.True(table.GetResponseResult(call[0], call[1], args: null) != null, call[1]);

        // The store has no offline answer, neither for looking nor for buying, and null says so.
        Assert.Null(table.GetResponseResult("Store", "getMyStoreInfo", args: null));
        Assert.Null(table.GetResponseResult("Store", "buy", args: null));
        Assert.Contains("ServerUrl", table.GetManifest());
    }

    [Fact]
    public void SettingsGuideAndStoreAreWorkedWithKeysAlone()
    {
        using var game = GameRun.Seasoned();
        game.OpenSettings();
        game.Settle();
        Reach("Notices/Controls/Toggles/1", Key.Tab);
        game.Press(Key.Return);
        Assert.False(Setting.LocalNotice);
        Reach("Support", Key.Tab);
        Reach("BtnHelp", Key.Tab);
        game.Press(Key.Return);
        GuidePopup guide = game.WaitForPopup<GuidePopup>();
        game.Settle();
        Reach("Entries/14", Key.Tab);
        game.Press(Key.Return);
        game.WaitFor("Turn music");
        // The keys must move the content itself, so the text of the first cell is compared and not
        // just the selected entry.
        foreach ((Key key, string page) in new[] { (Key.PageDown, "Wireless earphones play"), (Key.PageUp, "Turn music") })
        {
            game.Press(key);
            game.Settle(0.5);
            Assert.StartsWith(page, ((GuideListItemView)guide.contentsScroll.scroller.Scroller.Cells[0]).description.Text);
        }

        game.Back();
        game.WaitForPopup<SettingPopup>();
        game.BackToLobby();

        // From the head of a section that has just opened, the keyboard goes on to its goods.
        game.OpenStore();
        Reach("Accordion/2", Key.Tab);
        game.Press(Key.Return);
        game.Settle();
        game.Press(Key.Right);
        Assert.Contains("/Products/", Sight.PathOf(Pointer.Main.Selected!));

        // Presses the key until the path of the selected control contains the given words. It
        // looks before it presses, so a control that is already selected is not passed over, and
        // it waits 0.4 seconds for the selection to follow.
        void Reach(string control, Key key) => game.WaitUntil(() =>
        {
            if (Pointer.Main.Selected is { } chosen && Sight.PathOf(chosen).Contains(control))
                return true;

            game.Press(key);
            game.Wait(0.4);
            return false;
        }, control);
    }

    [Fact]
    public void HelpWhoseContentIsAmissShowsWhatThereIs()
    {
        using var game = GameRun.Seasoned();
        string seen = HelpAssist.SeenKey(HelpControl.STATE.Music);
        Preferences.DeleteKey(seen);
        List<WWWFile.DownloadPath> pages = HelpControl.FindFullImages(HelpControl.STATE.Music, Language.enUS)!;
        // The help for the songs is left with one picture that cannot be loaded.
        pages.Clear();
        pages.Add(AssetPathControl.ToImagePath(
            $"{ServiceSettings.PushAddress}gone.png?1", AssetPathControl.PATH_FOLDER_IMAGE_HELP_FULL, "0", ""));
        game.OpenSongs();
        // Help that could not be shown must not count as seen, or the player would miss it for
        // good.
        Assert.Equal((null, false), (Popup.Focused, Preferences.HasKey(seen)));

        var help = new PopupHelpControl.Data(new PopupHelpData { Image1 = [32000], Image2 = [1902], description = [31902011] });
        Assert.Equal((true, false), (help.GetImagePathLeft(0) == null, help.GetImagePathRight(0) == null));

        const string Page = """{"image":"http://127.0.0.1/a.png?1","description":31901001}""";
        var entry = new GuideControl.Data(new HelpData { contentsKR = $"[{Page},{Page}]", contentsUS = $"[{Page}]" });
        // One page means that contentsUS was read, since contentsKR has two.
        Assert.Single(entry.ContentsImagePath);
        Assert.Equal(2, Absences.Take().Count);
    }

    [Fact]
    public void TheTermsOpenInTheGameAndTheFarewellPictureOutside()
    {
        using var game = GameRun.Seasoned();
        game.OpenSettings();
        // The place is taken while the button can still be seen, because the page will cover it.
        Vector2 behind = game.PlaceOf("BtnX");
        game.TouchSetting("BtnTerms");
        Assert.Contains("Terms", game.WaitForPage().Read());

        // Clicks that were meant for the page press nothing behind it.
        game.Touch("BtnPageClose");
        game.TouchTwice(behind);
        Assert.IsType<SettingPopup>(Popup.Focused);
        game.Touch("BtnX");
        game.Settle();

        game.Back();
        ExitPopup question = game.WaitForPopup<ExitPopup>();
        Device.Network = NetworkReach.None;
        game.Touch(question.btnImage!);
        // Without a network the picture opens no page but brings a notice, and the question is
        // still there after it.
        game.WaitUntil(() => Popup.Focused != question, "The notice");
        game.Touch("BtnOk");
        Device.Network = NetworkReach.Local;
        game.Touch(question.btnImage!);
        // The terms were the first page, so the farewell is the second.
        game.WaitUntil(() => game.Pages.Count == 2, "The page");

        game.HasBrowser = false;
        game.Touch(question.btnImage!);
        game.WaitFor(LocaleCodes.NO_BROWSER_TITLE);
        // With no browser to open it, the address is put on the clipboard instead.
        Assert.Equal(game.Pages[^1].AbsoluteUri, Typing.Clipboard);
        game.Touch("BtnOk");
        Assert.Equal((false, false), (Platforms.WebviewRoot.Instance!.IsShow, AppEvents.IsQuitting));
        // The first OK closes only the notice. The second answers the question and ends the game.
        game.Touch("BtnOk");
        game.WaitUntil(static () => AppEvents.IsQuitting, "The end");
    }
}
