/*
 * Plays through the settings and account popups of a whole game, and checks what the game, its
 * server and the machine keep afterwards. Each test starts its own GameRun, touches objects by
 * name, waits for a text, popup or scene, and then reads static state such as Setting, UserControl
 * or LoginControl. An answer given to Server.Answer stands for one refusal: the same step is
 * repeated afterwards and then has to succeed. Say is the shared step for forms that are sent with
 * BtnOk and answered by a message.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Storage.LocaleCodes;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Tests;

public class SettingJourneys
{
    /// <summary>
    /// Each row pairs a toggle with a check of the value it should set. The checks run twice: false
    /// just before the touch, and true after a restart, so a value held only in memory would fail.
    /// </summary>
    [Fact]
    public void EveryOptionIsTakenAndKeptAndANewQualityOpensTheSceneAnew()
    {
        (string Toggle, Func<bool> Holds)[] options =
        [
            ("MusicInfo/Toggles/1", () => !Setting.MusicInfo), ("Notices/Toggles/1", () => !Setting.LocalNotice),
            ("GroupOrder/Toggles/1", () => !Setting.InventorySort), ("Music/Toggles/1", () => !BgmPlayer.IsBgmSound),
            ("Effects/Toggles/1", () => !BgmPlayer.IsEffectSound), ("Voices/Toggles/1", () => Setting.ArtistVoice == 1),
            ("NoteDelay/Toggles/3", () => Setting.NoteSync == 3), ("Graphics/Toggles/1", () => Setting.IsLowQuality),
            ("NoteSize/Toggles/2", () => GameControl.NoteScale == 0.8f),
            ("LiveTheme/Toggles/1", () => GameControl.MyLobbyLiveThemeState == 1),
            ("Autographs/Toggles/1", () => Setting.ArtistLettering == 1),
        ];
        // The setting for earphones asks first, and has a test of its own.
        Assert.Empty(Setting.General.Concat(Setting.Sound).Concat(Setting.Display).Select(option => option.Name)
            .Except(["Earphones", .. options.Select(option => option.Toggle.Split('/')[0])]));

        using var game = GameRun.Seasoned();
        // Kept to tell the new lobby from the old one by reference, since both are lobby scenes.
        Scene? before = SceneInstance;
        game.OpenSettings();
        foreach ((string toggle, Func<bool> holds) in options)
        {
            Assert.False(holds(), $"{toggle} is chosen already. Has another option the same Key?");
            game.TouchSetting(toggle);
        }

        // Closing the popup is what brings the new scene, so the wait for another instance must
        // come after it.
        game.Touch("BtnX");
        game.WaitUntil(() => SceneInstance != null && SceneInstance != before, "The new lobby");
        game.ReachLobby();
        game.Restart();
        Assert.All(options, option => Assert.True(option.Holds(), option.Toggle));
    }

    /// <summary>
    /// The first BtnOk is touched with no other language picked, so no call may reach the server.
    /// Then one refusal and one success follow by the same path.
    /// </summary>
    [Fact]
    public void ALanguageChangesOnlyWhenTheServerAgreesAndThenAlsoForThePosters()
    {
        using var game = GameRun.Seasoned();
        game.OpenSongs();
        game.OpenSettings();
        game.Touch("BtnLanguage");
        game.Touch("BtnOk");
        game.Touch("BtnLanguage");
        Assert.DoesNotContain("Account.changeLanguage", game.Server.Calls);

        game.Server.Answer("Account.changeLanguage", ResponseCode.NOT_EXIST_AUTH_INFO);
        game.Touch("koKR");
        // The question is already in Korean, the language picked, while the game itself stays in
        // English until the server agrees.
        game.WaitFor("이 언어로 할까요?");
        game.Touch("BtnOk");
        game.Touch("BtnLanguage");
        Assert.Equal(Language.enUS, LocaleControl.LanguageBuiltInType);

        game.Touch("koKR");
        game.Touch("BtnOk");
        // Both conditions are needed: the language changes while a popup may still be in front,
        // and the next touches are meant for the song scene.
        game.WaitUntil(() => LocaleControl.LanguageBuiltInType == Language.koKR && Popup.Focused is null, "The Korean songs");
        game.WaitForSongs();
        game.Touch("BtnMore");
        game.Touch("Notice");
        game.WaitForPopup<Events.EventBannersPopup>();
        Assert.All(Messages.NewsControl.BannerDisplayList, static poster => Assert.False(poster.TargetLanguage));
        game.Back();
        GuideAssist.Open(GuideType.GamePlay, null);
        game.WaitFor("연주하는 법");
    }

    [Fact]
    public void WhoseLettersThisMachineLacksPlaysInEnglishAndReadsWhichFontIsMissing()
    {
        // Fonts.Missing is static and outlives the test, so the old value is put back in the
        // finally block even when an assertion fails.
        IReadOnlyDictionary<string, string> missing = Fonts.Missing;
        Fonts.Missing = new Dictionary<string, string> { ["ko"] = "Noto Sans CJK KR" };
        const string Hint = "Korean needs the font “Noto Sans CJK KR”.";
        try
        {
            // The inner block ends the first run before the second game starts.
            using (var first = GameRun.FirstStart(language: Language.koKR))
            {
                first.WaitFor(Hint);
                first.Touch("TermsPage");
                Assert.Contains("<h1>Terms</h1>", first.WaitForPage().Read());
            }

            using var game = GameRun.Seasoned(language: Language.koKR);
            Assert.Equal(Language.enUS, LocaleControl.LanguageBuiltInType);
            // The account is linked so that the same one can be signed in to again after the
            // sign-out below.
            game.Link(Way.Google);
            game.OpenSettings();
            game.Touch("BtnLanguage");
            game.Touch("Korean");
            game.WaitFor(Hint);
            game.Touch("BtnOk");
            game.WaitForPopup<SettingPopup>();
            Assert.DoesNotContain("Account.changeLanguage", game.Server.Calls);

            // Calls the account directly, past the popup that refuses Korean here, and so leaves
            // it as a machine with the font would.
            UserControl.ChangeLanguage((short)Language.koKR);
            game.WaitUntil(static () => UserControl.Language == Language.koKR, "An account from a machine with that font");
            game.Touch("BtnSignOut");
            game.Touch("BtnOk");
            game.SignInBy(Way.Google);
            // The account still says Korean, but the sign-in has to fall back to English on this
            // machine.
            Assert.Equal(Language.enUS, LocaleControl.LanguageBuiltInType);
        }
        finally
        {
            Fonts.Missing = missing;
        }
    }

    [Fact]
    public void TheSettingsLeadToEarphonesClearingSupportAndCalibration()
    {
        using var game = GameRun.Seasoned();
        Directory.CreateDirectory(AssetControl.PATH_FOLDER_SOUND);
        // Counts the files anew at each call, so it can be compared before and after the clearing.
        int Songs() => Directory.GetFiles(AssetControl.PATH_FOLDER_SOUND).Length;
        // Fills the folder up to twice both limits plus four. With limits that add up to 10 and 3
        // files present, old3 to old23 are written, which makes 24.
        for (int i = Songs(); i < 2 * (SystemControl.BaseSoundFile + SystemControl.SaveSoundFile) + 4; i++)
            File.WriteAllBytes($"{AssetControl.PATH_FOLDER_SOUND}old{i}", new byte[1000]);

        int before = Songs();
        // Shown further down as "0.06 s late": 0.068 is cut to two decimals, where rounding would
        // give 0.07.
        Setting.Calibration = 0.068f;
        game.OpenSettings();
        game.TouchSetting("BtnClearData");
        game.WaitForPopup<ClearDataPopup>();

        // A folder in the place of a file can't be deleted like a file.
        string stuck = AssetControl.GetFileInfoOld(
            AssetControl.PATH_FOLDER_SOUND, 2 * SystemControl.BaseSoundFile, 2 * SystemControl.SaveSoundFile)![0].FullName;
        // The first file that the clearing would pick becomes a folder, so the clearing fails.
        // Afterwards it is a file again and the second try can finish.
        File.Delete(stuck);
        Directory.CreateDirectory(stuck);
        game.Touch("BtnOk");
        game.WaitFor(CLEARDATA_FAILED_MSG);
        game.Touch("BtnOk");
        Directory.Delete(stuck);
        File.WriteAllBytes(stuck, new byte[1000]);

        game.TouchSetting("BtnClearData");
        game.Touch("BtnOk");
        game.WaitFor(CLEARDATA_COMPLETE_MSG);
        game.Touch("BtnOk");
        // The folder held at least four files more than twice both limits, so at least four have
        // to go.
        Assert.True(Songs() <= before - 4);

        game.TouchSetting("Earphones/Toggles/0");
        game.Touch("BtnCancel");
        // Cancelling the question about earphones still leaves the setting on.
        Assert.True(GameControl.IsBluetooth);

        game.TouchSetting("BtnSupport");
        game.WaitFor(ServiceSettings.SupportAddress);
        // BtnSupport also fills the clipboard, with the player's name and the path of the log.
        Assert.Contains($"Name: {UserControl.Nickname}", Typing.Clipboard);
        Assert.Contains(LogFile.Path, Typing.Clipboard);
        game.Touch("BtnOk");
        game.WaitFor("0.06 s late");
        game.TouchSetting("BtnTouchSync");
        game.WaitFor(SCENE_TYPE.Ingame);
        Assert.Equal(GameControl.PLAYMODE_TYPE.AutoSync, GameControl.PlayMode);
    }

    /// <summary>
    /// The name is compared with its capitals and before any call: "stella" fails without reaching
    /// the server. With "Stella" the server decides, and its refusal must leave the account in
    /// place.
    /// </summary>
    [Fact]
    public void AGuestIsDeletedOnlyByTheRightName()
    {
        using var game = GameRun.Seasoned();
        game.OpenSettings();
        game.Touch("BtnLeave");
        Say(game, "stella", FAILED_DELETE_NICK_ACCOUNT_POP_MSG);
        Assert.DoesNotContain("Account.leave", game.Server.Calls);

        game.Server.Answer("Account.leave", ResponseCode.NOT_EXIST_AUTH_INFO);
        Say(game, "Stella", SIGN_UP_FAIL_POP_MSG1);
        Assert.True(LoginControl.IsAccountExists);

        Say(game, "Stella", LEAVE_REGUALR_COMPLETE_POP_MSG);
        game.WaitFor(SCENE_TYPE.Title);
        Assert.False(LoginControl.IsAccountExists);
        game.AssertReported("accountInfomation deleteAccount");
    }

    [Fact]
    public void AMemberChangesPasswordAndAddressAndComesBackWithThem()
    {
        using var game = GameRun.Seasoned();
        game.BecomeMember();
        game.OpenSettings();
        game.Touch("BtnPassword");
        // The space inside is U+3000, the ideographic space, which has to survive the change, the
        // check for the new address and the sign-in.
        const string NewPassword = "new\u3000one";
        game.Fill("not-it", NewPassword, NewPassword);
        Say(game, "", FAILED_PASSWORD_POP_MSG);
        // Only the old password is filled in again, so success depends on the form keeping both
        // entries of the new one after a refusal.
        game.Fill(GameRun.MemberPassword);
        Say(game, "", SUCCEED_PASSWORD_POP_MSG);

        game.Touch("BtnEmail");
        game.Fill("star@stage.example", NewPassword);
        Say(game, "", SUCCEED_EMAIL_POP_MSG);
        game.WaitFor("star@stage.example");
        game.AssertReported("accountInfomation changeEmail");

        // The new pair signs in. At every start a member is asked to move to the account service, or to sign out.
        long player = UserControl.ObjectID;
        // The restart stops at the logos, before any sign-in, and the equal ObjectID then proves
        // that the new address and password lead to the same account.
        game.RestartToLogos();
        game.SignInBy(TitleLoginPopup.LOGIN_INDEX.Membership, until: static () => Sight.FrontPopup is QuorvaAccountPopup);
        Assert.Equal(player, UserControl.ObjectID);
        game.Touch("BtnX");
        game.Back();
        game.Touch(INFO_POP_BTN_REGULAR_LOGOUT);
        game.WaitUntil(static () => !LoginControl.IsAccountExists, "The sign-out");
    }

    [Fact]
    public void AMemberLeavesOnlyWithThePassword()
    {
        using var game = GameRun.Seasoned();
        game.BecomeMember();
        game.OpenSettings();
        game.Touch("BtnLeave");
        // This agrees to the first question; the password, typed twice, is asked for only after
        // it.
        game.Touch("BtnOk");
        game.Fill("not-it", "not-it");
        Say(game, "", LEAVE_REGUALR_FAILURE_POP_MSG);
        game.Fill(GameRun.MemberPassword, GameRun.MemberPassword);
        Say(game, "", LEAVE_REGUALR_COMPLETE_POP_MSG);
        game.WaitFor(SCENE_TYPE.Title);
    }

    [Fact]
    public void ANameIsJudgedAndPaidForAndAMottoLosesItsBadWords()
    {
        using var game = GameRun.Seasoned();
        // The two are added up because a change of name may be paid with either, and only a
        // smaller sum is expected.
        int purse = UserControl.Diamond + UserControl.NicknameChanger;
        game.OpenInfoCard();
        game.Touch("BtnEdit");
        game.Touch("BtnNicknameEdit");
        Say(game, "TheAdmin", FAILED_NICKNAME_POP_MSG_BAD);
        // The name has 13 letters and is kept as the 12 of "Thirteenlett", so a long name is cut
        // and not refused.
        Say(game, "Thirteenlette", EDIT_NICKNAME_POP_CONFIRM_MSG2);
        game.Touch("BtnStatusEdit");
        Assert.Equal("Thirteenlett", UserControl.Nickname);
        Assert.True(UserControl.Diamond + UserControl.NicknameChanger < purse);

        // Five letters of "loser" become five asterisks. The tag, the quotes, the wide space and
        // the other signs must come through unchanged.
        game.WaitForPopup<InputPopup>().InputString = "¡No loser here, <b>! “나”\u3000、。؟ ♡";
        game.Touch("BtnOk");
        game.WaitUntil(() => UserControl.StatusMessage == "¡No ***** here, <b>! “나”\u3000、。؟ ♡", "The motto");
        game.AssertInStepWithServer();
    }

    /// <summary>Types into the form, sends it, and agrees to the answer.</summary>
    static void Say(GameRun game, string text, int answer)
    {
        // Say often follows a touch that opens or closes a popup, so it lets the screen come to
        // rest before it types.
        game.Settle(0.5);
        game.Type(text);
        game.Touch("BtnOk");
        // BtnOk is touched twice, first for the form and then for the answer. Without this wait
        // the second touch could hit the form again.
        game.WaitFor(answer);
        game.Touch("BtnOk");
    }
}
