using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Rewards;
using Glimmerix.Ui.Kit;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>What must never happen to a player, whatever they press. Faults that they can't get past fail, others are told.</summary>
sealed class Watch(GameRun game, Action<string> tell)
{
    const int FramesALook = 6;

    /// <summary>In seconds: how long a wrong state may last, and the longest play.</summary>
    const double Grace = 10, LongestSong = 400;

    readonly HashSet<string> checkedSights = [];
    string sight = "";
    double sightSince = TestTime.Seconds;

    public static string Screen => Popup.Focused is { IsOpened: true } popup ? popup.Object.Name : $"{SceneId}";

    static bool IsOnStage => SceneId is SCENE_TYPE.Ingame or SCENE_TYPE.IngameLoading or SCENE_TYPE.MusicBattleLoading;
    public static bool IsInQuietLobby => GameRun.IsIn(SCENE_TYPE.Lobby) && GameRun.IsIdle && Popup.OpenCount == 0;

    /// <summary>Waits until a finger reaches something, and the game is either idle or asks a question.</summary>
    public void AwaitAnswer()
    {
        double start = TestTime.Seconds;
        for (int quiet = 0; quiet < 4 && !AppEvents.IsQuitting; game.Step(FramesALook))
        {
            bool isWaiting = game.Server.Held == 0 && (GameRun.IsIdle || Popup.Focused is { IsOpened: true });
            quiet = isWaiting && (quiet is 1 or 2 || Wanderer.IsPlaying || Sight.Controls.Any()) ? quiet + 1 : 0;

            // The content may take its time, and so may a server that was told to.
            if (game.Server.Held > 0 || Storage.WWWFile.GetLoadWaitCount() > 0 && SceneId == SCENE_TYPE.Title)
                start = TestTime.Seconds;
            if (TestTime.Seconds - start <= GameRun.Patience)
                continue;

            LookForHiddenPopup();
            game.Fail($"Nothing has answered for a minute in {Screen}.");
        }
    }

    public void Look()
    {
        LookForHiddenPopup();
        LookForLocks();
        LookForChange();
        if (GameRun.IsIdle && !IsOnStage && checkedSights.Add(sight))
            LookAtPicture();

        if (IsInQuietLobby && !ProvideControl.IsShowing && Lasts(() => IsInQuietLobby && game.DifferencesFromServer().Count > 0, Grace))
            game.Fail($"The game and the server differ: {string.Join('\n', game.DifferencesFromServer())}");
        if (Lasts(static () => IsInQuietLobby && IsSilent(), Grace))
            game.Fail("No music plays in the lobby.");
    }

    public static bool IsSilent() => BgmPlayer.IsBgmSound && !Enumerable.Range(0, BgmPlayer.Count)
        .Any(static index => BgmPlayer.GetAt(index) is { } music && MiniAudioCS.GetState(music.Handle) == MiniAudioCS.MINA_STATE_PLAYING);

    /// <summary>Fails if the newest popup stays hidden although nothing is over it, unless it has opened another scene.</summary>
    void LookForHiddenPopup()
    {
        if (Popup.Focused is not { IsOpened: true } popup || IsOnStage || SceneId is SCENE_TYPE.CardDetail or SCENE_TYPE.Help)
            return;

        if (Lasts(() => Popup.Focused == popup && popup.IsOpened && GameRun.IsIdle && !IsSeen(popup)
            && !IsSeen(PopupRoot.Instance!), Grace))
            game.Fail($"The popup {Screen} is open and stays hidden.");

        static bool IsSeen(Component whole) =>
            Sight.ControlsOf(whole.Object).Length > 0 || whole.Object.GetAllInTree<Label>().Any(Sight.IsSeen);
    }

    void LookForLocks()
    {
        if (Lock() is { } held && Lasts(() => Lock() == held, GameRun.Patience))
            game.Fail($"A lock stays on in {Screen}: {held}.");
    }

    /// <summary>What blocks the screen although no popup is open. Some of it is known to be wrong only in the lobby.</summary>
    static string? Lock()
    {
        if (Popup.OpenCount > 0 || IsOnStage || IsSceneChanging || SceneId is SCENE_TYPE.None or SCENE_TYPE.Entry or SCENE_TYPE.Title)
            return null;

        bool isLobby = SceneId == SCENE_TYPE.Lobby;
        uint barLocks = (TopViewControl.Instance?.ScreenLockFlags ?? 0) & ~TopViewControl.FLAG_SCREEN_LOCK_SCEN;
        return IsHideScene ? "the scene is hidden"
            : !Popup.IsActive ? "popups are switched off"
            : IsSuspended ? "the scene is suspended"
            : Fade.IsActive ? "the fade"
            : World.FindAll<Night>().Any(static night => Sight.IsSeen(night.shade)) ? "the night"
            : Sight.Controls.Any(static spot => CanvasGroup.AlphaAt(spot.Control.Transform) == 0) ? "what can be pressed isn't seen"
            : barLocks != 0 ? $"the top bar's flags {barLocks}"
            : isLobby && !IsEnableBackButton ? "the back key is off"
            : isLobby && !UICamera.EnableProcessTouch ? "the kit takes no touches"
            : isLobby && Clock.Scale != 1 ? "time doesn't run at its speed"
            : null;
    }

    /// <summary>If the screen has been the same for a minute, pressing one of its controls must change it.</summary>
    void LookForChange()
    {
        if (HasChanged() || TestTime.Seconds - sightSince < (IsOnStage ? LongestSong : GameRun.Patience))
            return;

        foreach (Spot? spot in Sight.Controls.Cast<Spot?>().Prepend(null).ToArray())
        {
            if (spot is { } control)
                game.Touch(control.Place);
            else
                game.Back();

            game.Wait(1);
            if (HasChanged())
                return;
        }

        game.Fail($"Nothing has answered for a minute in {Screen}, whatever is pressed.");
    }

    // Clocks and counters run by themselves.
    bool HasChanged()
    {
        string now =
            Memory.WithoutNumbers($"{Screen} {string.Join(' ', Sight.Controls.Select(Memory.NameOf))} {string.Join(' ', game.Texts)}");
        if (now == sight)
            return false;

        (sight, sightSince) = (now, TestTime.Seconds);
        return true;
    }

    /// <summary>Tells the faults of the picture that are still there after two seconds: while something moves, they are none.</summary>
    void LookAtPicture()
    {
        if (PictureCheck.Look() is not [_, ..] faults)
            return;

        game.Wait(2);
        foreach (string fault in PictureCheck.Look().Intersect(faults))
            tell(fault);
    }

    bool Lasts(Func<bool> isSo, double seconds)
    {
        for (double end = TestTime.Seconds + seconds; isSo(); game.Step(FramesALook))
            if (TestTime.Seconds > end)
                return true;

        return false;
    }
}
