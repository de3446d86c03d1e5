using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Desktop;
using Glimmerix.Engine;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>
/// How a run starts. Each kind of player walks the way to the lobby only once. Later runs set the device and the server back to that
/// moment, and start the game as on a later day.
/// </summary>
sealed partial class GameRun
{
    public const string NewName = "Newcomer";

    /// <summary>A player who has been in the lobby: what the device kept, and what the server did.</summary>
    sealed record Prepared(string Device, TestServer.Saved Server, long Player);

    static Prepared? seasoned, newcomer;

    static string Kept => Path.Combine(Home, "data");

    /// <summary>Stands in the quiet lobby as a player of many months.</summary>
    /// <param name="arrange">Changes the account on the server before the game signs in.</param>
    public static GameRun Seasoned(Action<Server.Call>? arrange = null, Language language = Language.enUS) =>
        Continue(seasoned ??= Prepare("seasoned", static game =>
        {
            (long player, string userId, string password) = game.Server.Do(0, Glimmerix.Server.Seasoned.Create);
            SeasonedStart.TakeOn(player, userId, password);
        }), arrange, language);

    /// <summary>Stands in the quiet lobby as a player who has just picked a name, and has skipped the first song.</summary>
    public static GameRun NewPlayer(Action<Server.Call>? arrange = null, Language language = Language.enUS) =>
        Continue(newcomer ??= Prepare("newcomer", static _ => { }), arrange, language);

    /// <summary>Stands before the logos, on a device that has never seen the game, with a server that nobody has joined.</summary>
    /// <param name="hasDownloads">The device has the content already, which saves seconds.</param>
    public static GameRun FirstStart(bool hasDownloads = true, Language language = Language.enUS)
    {
        TestServer.Shared.SetBack();
        ClearDevice(hasDownloads);
        return Start(language, static game => game.Begin());
    }

    /// <summary>Ends the program and starts it again, up to the quiet lobby.</summary>
    public void Restart()
    {
        RestartToLogos();
        ReachLobby();
    }

    /// <summary>Ends the program and starts it again. The test has to answer what comes after the logos.</summary>
    /// <param name="meanwhile">What happens while the game doesn't run.</param>
    public void RestartToLogos(Action? meanwhile = null)
    {
        End();
        meanwhile?.Invoke();
        Begin();
    }

    /// <summary>Ends the program, and starts it again after so long. The test has to answer what comes after the logos.</summary>
    public void ComeBackAfter(TimeSpan absence) => RestartToLogos(() => TestTime.Date.Advance(absence));

    /// <summary>Ends the program, and starts it again so many seconds before a time on the game's clock.</summary>
    public void ComeBackJustBefore(DateTime time, int seconds) => ComeBackAfter(time.AddSeconds(-seconds) - TimeControl.CurrentTime);

    /// <summary>Puts the game's clock as far ahead of the server's as the game tolerates, as after a corrected date.</summary>
    public static void RunAhead() => TimeControl.ServerRealTimeMs += (long)(1000 * NetworkControl.TimeSyncCheckRange);

    /// <summary>Waits until some seconds after a time on the game's clock.</summary>
    public void WaitPast(DateTime time)
    {
        while (TimeControl.CurrentTime < time.AddSeconds(6))
            Wait(1);
    }

    /// <summary>Leaves the screen open for hours, in steps too short to count as an absence.</summary>
    public void StayUntil(DateTime time)
    {
        for (double left = (time - TimeControl.CurrentTime).TotalSeconds; left > 0; left -= 59)
            Sleep(TimeSpan.FromSeconds(Math.Min(59, left)));
        TimeControl.Refresh(callback: null, isNetworkTest: false);
        WaitUntil(() => TimeControl.CurrentTime > time, "the server's time");
        Step();
    }

    /// <summary>
    /// Goes from the logos or the title to the lobby, until nothing pops up any more. Agrees to whatever the game asks except the first
    /// song, and closes the lobby's greetings. Returns the texts of all popups.
    /// </summary>
    public List<string> ReachLobby(string nickname = NewName) => GoOnUntil(isThere: null, nickname);

    /// <summary>Answers whatever comes first, as on the way to the lobby, until this popup is up.</summary>
    public T ReachPopup<T>() where T : Popup
    {
        GoOnUntil(static () => Popup.Focused is T { IsOpened: true }, NewName);
        return WaitForPopup<T>();
    }

    /// <summary>From the logos or the title to the first question that the lobby asks a new player.</summary>
    public void ReachGroupChoice() => GoOnUntil(static () => Popup.Focused is ChangeGroupPopup { IsOpened: true }, NewName);

    /// <summary>Picks a group and one of its faces, and waits for the first cards.</summary>
    public void ChooseFirstGroup(bool untilCards = true)
    {
        Server.Calls.Clear();
        GoOnUntil(() => Server.Calls.Contains("Game.tutorialStepComplete"), NewName);
        if (untilCards)
            WaitForPopup<CardGetPopup>();
    }

    /// <param name="isThere">Ends the way early when it is true.</param>
    public List<string> GoOnUntil(Func<bool>? isThere, string nickname)
    {
        var said = new List<string>();
        int quiet = 0, tries = 0;
        Popup? last = null;
        WaitUntil(() =>
        {
            if (isThere?.Invoke() == true)
                return true;

            quiet = IsIn(SCENE_TYPE.Lobby) && IsIdle && Popup.Focused is null ? quiet + 1 : 0;
            if (Clock.FrameCount % 10 != 0 || SceneId is SCENE_TYPE.None or SCENE_TYPE.Entry)
                return false;

            if (Popup.Focused is { IsOpened: true })
            {
                // The popup takes no touches while it opens.
                Wait(0.4);
                if (isThere?.Invoke() == true || Sight.FrontPopup is not { } popup)
                    return false;

                Spot[] controls = Sight.ControlsOf(popup.Object);
                (tries, last) = (popup == last ? tries + 1 : 0, popup);
                said.Add(string.Join(' ', popup.Object.GetAllInTree<Label>().Where(Sight.IsSeen).Select(static label => label.Text)));
                Answer(popup, controls, tries, nickname);
            }
            else if (IsIn(SCENE_TYPE.Title))
            {
                AgreeOnTitle();
            }

            return quiet > Frame.PerSecond;
        }, "The quiet lobby", 10 * Patience);
        return said;
    }

    void Answer(Popup popup, Spot[] controls, int tries, string nickname)
    {
        if (popup is QuorvaAccountPopup or LoginPopup or SignUpPopup or LocalSignInPopup or FindQuorvaAccountInfoPopup or EmailInputPopup)
        {
            // A player who is asked for an account goes on as a guest.
            Back();
        }
        else if (popup is TitleLoginPopup choice)
        {
            Touch(choice.toggles[(int)TitleLoginPopup.LOGIN_INDEX.Guest]);
            Touch("BtnOk");
        }
        else if (controls.FirstOrDefault(static spot => spot.Control.Get<InputBox>() is { Text: "" }) is { Control: not null } field)
        {
            Touch(field.Place);
            Type(nickname);
        }
        else if (IsIn(SCENE_TYPE.Title) && CanTouch("Skip"))
        {
            Touch("Skip");
        }
        else if (popup is Stores.PopupListStorePopup && CanTouch("BtnToday"))
        {
            // Otherwise these offers would come at each start of this day.
            Touch("BtnToday");
        }
        else if (popup is Lobby.ChangeProfileNewPopup)
        {
            // The first picture, then the first background.
            Touch("0");
        }
        else if (IsIn(SCENE_TYPE.Lobby) && tries % 2 == 0 && !Client.instance.isPaused && popup is not Lobby.ProfileEquipmentPopup)
        {
            // A greeting's own button may lead away from the lobby.
            Back();
        }
        else
        {
            Spot? ok = popup.btnOk?.gameObject is { } button && tries < 4 ? Sight.Reach(button) : null;
            Touch((ok ?? controls[tries / 2 % controls.Length]).Place);
        }
    }

    void AgreeOnTitle()
    {
        Spot[] onward = [.. Sight.Find("BtnAgree").Concat(Sight.Find("BtnStart")).Concat(Sight.Find("BtnDownload")).Take(1)];
        foreach (Spot spot in onward.Length > 0 ? onward : [.. Sight.Find("Terms").Take(1), .. Sight.Find("Policy").Take(1)])
            Touch(spot.Place);
    }

    static Prepared Prepare(string name, Action<GameRun> before)
    {
        TestServer.Shared.SetBack();
        ClearDevice(hasDownloads: true);
        long player;
        using (GameRun game = Start(Language.enUS, before))
        {
            game.Begin();
            game.ReachLobby();
            player = UserControl.ObjectID;
        }

        string device = Path.Combine(Workplace.Folder, name);
        Workplace.Mirror(Kept, device);
        return new Prepared(device, TestServer.Shared.Save(), player);
    }

    static GameRun Continue(Prepared prepared, Action<Server.Call>? arrange, Language language)
    {
        TestServer.Shared.SetBack(prepared.Server);
        Workplace.Mirror(prepared.Device, Kept);
        return Start(language, game =>
        {
            if (arrange != null)
                game.Server.Do(prepared.Player, arrange);

            game.Begin();
            game.ReachLobby();
            SkipTicker();
            game.Server.Calls.Clear();
        });
    }

    static GameRun Start(Language language, Action<GameRun> begin)
    {
        File.Delete(Platforms.AnalyticsLog.FilePath);
        var game = new GameRun();
        try
        {
            Device.Language = language == Language.enUS
                ? SystemLanguage.English
                : Enum.GetValues<SystemLanguage>().First(spoken => LanguageConvert.ConvertLanguage(spoken) == language);
            LocaleControl.LanguageCode = (short)language;
            SkipHelps();
            begin(game);
            return game;
        }
        catch
        {
            game.Dispose();
            throw;
        }
    }

    /// <summary>A screen's help is shown once on each device. A test that wants to see it deletes its key.</summary>
    static void SkipHelps()
    {
        foreach (HelpControl.STATE screen in Enum.GetValues<HelpControl.STATE>())
            Preferences.SetString(HelpAssist.SeenKey(screen), bool.TrueString);
    }

    /// <summary>Empties the device, except for the downloads of the last seasoned player, which the game brings up to date.</summary>
    static void ClearDevice(bool hasDownloads)
    {
        Workplace.Mirror(Path.Combine(Workplace.Folder, "seasoned"), Kept);
        foreach (FileSystemInfo entry in new DirectoryInfo(Kept).GetFileSystemInfos())
            if (!hasDownloads || entry.Name != DownloadFolder)
                Workplace.Delete(entry);

        // These maps say which addresses share a file. They were true only for the content of that time.
        foreach (string map in Directory.GetFiles(Kept, AssetSharedUrlMapControl.SharedMapFileName, SearchOption.AllDirectories))
            File.Delete(map);
    }

    /// <summary>The folder of downloads, below <see cref="Kept"/>.</summary>
    public const string DownloadFolder = "asiudgasg";
}
