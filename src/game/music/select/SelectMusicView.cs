using System.Collections;
using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The view of both scenes for choosing a song. Fields that can be null belong to only one of them.</summary>
public sealed class SelectMusicView : SceneView
{
    public enum EVENT
    {
        Record, Info, Start,

        /// <summary>Sent with the <see cref="Net.Difficult"/>.</summary>
        Difficult,
        RewardInfo, Challenge, CollectEvent, MusicSceneHelp,

        /// <summary>Sent with the <see cref="SortBar.Entry"/>.</summary>
        SortSelect,
        FavoriteToggle, WeeklyLeague, SelectGroup, First,

        /// <summary>An arrow key was pressed. Sent with 1 for the next song, or -1 for the previous one.</summary>
        Step,

        /// <summary>The switch between ordinary plays and practice.</summary>
        Rehearsal,
    }

    /// <summary>After sorting, how long a row takes to slide in, and how much later than the row above it begins.</summary>
    const float RowTime = 0.24f, RowDelay = 0.04f;

    public SceneObject contents = null!, touchLock = null!, bluetooth = null!;

    /// <summary>The animation with which the screen appears.</summary>
    public ClipPlayer anim = null!;
    public SelectMusicSlotView slotView = null!;
    public SelectMusicSongView songView = null!;
    public SelectMusicInfoView infoView = null!;
    public SelectMusicDifficultView[] levelButtons = [];
    public Button btnStart = null!, btnRehearsalStart = null!;
    public Label startText = null!, playCostText = null!;
    public Image playCostIcon = null!;
    public RawImage startAutograph = null!;

    // Only in the ordinary scene.
    public SortBar? sortBar;
    public SelectMusicRecordView? worldRecordView, myRecordView;
    public SelectMusicScoreView? scoreView;
    public Chips.Chip? toggleRehearsal;
    public SceneObject? btnChallenge;
    public CollectEventButton? eventButton;
    public Label? leagueRankIconNumber;

    // Only in the star league.
    public SelectMusicLeagueView? leagueView;
    public SceneObject? headphones;
    public Label? headphoneCount;

    Difficult? selectedDifficult;
    Routine? unlocking;

    public bool IsTouchLockActive => touchLock.Active;

    public bool CanStart
    {
        get => btnStart.Interactable;
        set => btnStart.Interactable = btnRehearsalStart.Interactable = value;
    }

    public override void Hide() => contents.Transform.HideTransform();

    public override void Show()
    {
        contents.Transform.ShowTransform();
        RefreshRehearsal();
        OnBluetooth();
        sortBar?.animPanel.Object.Active = false;
    }

    public void RefreshRehearsal()
    {
        bool isOn = GameControl.RehearsalModeState;
        (btnStart.Object.Active, btnRehearsalStart.Object.Active) = (!isOn, isOn);
        toggleRehearsal?.Show(isOn);
    }

    /// <summary>Shows how many headphones a play in the star league costs, below the number of plays left without a fee.</summary>
    public void ShowHeadphones(int count)
    {
        float raise = count > 0 ? 10 : 0;

        // A fee begins with blanks, beside its icon.
        playCostText.Filling(playCostIcon.Object.Active ? 13 : 34, raise, 0, -raise);
        headphones?.Active = count > 0;
        headphoneCount?.Text = $"{count}";
    }

    public void OnBluetooth() => bluetooth.Active = GameControl.IsBluetooth;

    /// <param name="isMission">Whether the chosen song is the challenge at this difficulty.</param>
    public void RefreshDifficult(Difficult difficult, bool isMission)
    {
        selectedDifficult = difficult;
        for (int i = 0; i < levelButtons.Length; i++)
            levelButtons[i].Refresh(i == (int)difficult, isMission);
    }

    public void OnClickLevelButton(Difficult difficult)
    {
        if (selectedDifficult != null)
            DoEvent(EVENT.Difficult, difficult);
    }

    public void StepDifficult(int step)
    {
        if (selectedDifficult + step is { } next && Enum.IsDefined(next))
            OnClickLevelButton(next);
    }

    /// <param name="difficult">Null if there is no challenge.</param>
    public void SetChallengeState(Difficult? difficult)
    {
        btnChallenge?.Active = difficult != null;
        for (int i = 0; i < levelButtons.Length; i++)
            levelButtons[i].challengeIcon.Active = i == (int?)difficult;
    }

    /// <summary>Shows the signature of the artist whose pack the player uses on the start button, as soon as it is loaded.</summary>
    public void SetStartBtn(ArtistPackDataControl.Data? pack)
    {
        ShowAutograph(false);
        if (pack?.AutographOn(AutographButton.Start) is { } signature)
            URLsControl.SetCdnTexture(startAutograph, signature, handleResult: (isLoaded, _) => ShowAutograph(isLoaded));

        void ShowAutograph(bool isShown) => (startAutograph.Enabled, startText.Enabled) = (isShown, !isShown);
    }

    /// <summary>Nothing can be pressed from now on, the top bar included.</summary>
    public void ShowTouchLock()
    {
        CoroutineTaskManager.RemoveTask(unlocking);
        unlocking = null;
        touchLock.Active = true;
        ShowRows(float.PositiveInfinity);
        TopViewControl.Instance?.TouchLockEnable(true);
    }

    public void HideTouchLock()
    {
        CoroutineTaskManager.RemoveTask(unlocking);
        unlocking = null;
        touchLock.Active = false;
        TopViewControl.Instance?.TouchLockEnable(false);
    }

    /// <summary>Plays the opening animation. The touch lock ends after it, unless rows are still sliding in.</summary>
    public void PlayOpening()
    {
        anim.Stop();
        anim.Play();
        unlocking ??= CoroutineTaskManager.AddTask(UnlockAfter(() => anim.IsPlaying));
    }

    /// <summary>Lets the rows slide in one after the other. Meanwhile the screen is locked.</summary>
    public void DoSortAnimation()
    {
        ShowTouchLock();
        double start = Clock.Unscaled;
        ShowRows(0);
        unlocking = CoroutineTaskManager.AddTask(UnlockAfter(() => !ShowRows((float)(Clock.Unscaled - start))));
    }

    /// <summary>Moves the visible rows. Returns whether all of them have arrived.</summary>
    bool ShowRows(float seconds)
    {
        IReadOnlyList<ListCell> rows = slotView.scroller.Cells;
        for (int i = 0; i < rows.Count; i++)
            ((SelectMusicSlotCellView)rows[i]).Arrival = Easing.Out.At(Math.Clamp((seconds - (i + 1) * RowDelay) / RowTime, 0, 1));
        return seconds >= rows.Count * RowDelay + RowTime;
    }

    IEnumerator UnlockAfter(Func<bool> isMoving)
    {
        do
            yield return null;
        while (!IsDestroyed && isMoving());

        unlocking = null;
        if (!IsDestroyed)
            HideTouchLock();
    }

    protected override void Destroying() => startAutograph.Texture = null;
}
