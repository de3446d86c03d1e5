using System.Collections;
using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>What both scenes for choosing a song show. The parts that may be missing belong to one of them only.</summary>
public sealed class SelectMusicView : SceneView
{
    public enum EVENT
    {
        Record, Info, Start,

        /// <summary>With the <see cref="Net.Difficult"/>.</summary>
        Difficult,
        RewardInfo, Challenge, CollectEvent, MusicSceneHelp,

        /// <summary>With the <see cref="SortBar.Entry"/>.</summary>
        SortSelect,
        FavoriteToggle, WeeklyLeague, SelectGroup, First,

        /// <summary>An arrow key: with 1 for the next song, -1 for the one before.</summary>
        Step,

        /// <summary>The switch between plays that count and practice.</summary>
        Rehearsal,
    }

    /// <summary>After a sort, a row takes so long to arrive, and sets off so much later than the one above it.</summary>
    const float RowTime = 0.24f, RowDelay = 0.04f;

    public SceneObject contents = null!, touchLock = null!, bluetooth = null!;

    /// <summary>Brings the screen in.</summary>
    public ClipPlayer anim = null!;
    public SelectMusicSlotView slotView = null!;
    public SelectMusicSongView songView = null!;
    public SelectMusicInfoView infoView = null!;
    public SelectMusicDifficultView[] levelButtons = [];
    public Button btnStart = null!, btnRehearsalStart = null!;
    public Label startText = null!, playCostText = null!;
    public Image playCostIcon = null!;
    public RawImage startAutograph = null!;

    // The weekly league's.
    public SortBar? sortBar;
    public SelectMusicRecordView? worldRecordView, myRecordView;
    public SelectMusicScoreView? scoreView;
    public Chips.Chip? toggleRehearsal;
    public SceneObject? btnChallenge;
    public CollectEventButton? eventButton;
    public Label? leagueRankIconNumber;

    // The star league's.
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

    /// <summary>A free play of the star league takes some: they stand below the number of free plays.</summary>
    public void ShowHeadphones(int count)
    {
        float raise = count > 0 ? 10 : 0;
        playCostText.Filling(34, raise, 0, -raise);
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

    /// <param name="difficult">None without a challenge.</param>
    public void SetChallengeState(Difficult? difficult)
    {
        btnChallenge?.Active = difficult != null;
        for (int i = 0; i < levelButtons.Length; i++)
            levelButtons[i].challengeIcon.Active = i == (int?)difficult;
    }

    /// <summary>An artist whose pack the player uses signs the start button, once the signature has loaded.</summary>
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
        (unlocking, touchLock.Active) = (null, true);
        ShowRows(float.PositiveInfinity);
        TopViewControl.Instance?.TouchLockEnable(true);
    }

    public void HideTouchLock()
    {
        CoroutineTaskManager.RemoveTask(unlocking);
        (unlocking, touchLock.Active) = (null, false);
        TopViewControl.Instance?.TouchLockEnable(false);
    }

    /// <summary>Brings the screen in. The lock that it starts with goes after that, unless the rows are still arriving.</summary>
    public void PlayOpening()
    {
        anim.Stop();
        anim.Play();
        unlocking ??= CoroutineTaskManager.AddTask(UnlockAfter(() => anim.IsPlaying));
    }

    /// <summary>The rows slide in one after the other; meanwhile the screen is locked.</summary>
    public void DoSortAnimation()
    {
        ShowTouchLock();
        double start = Clock.Unscaled;
        ShowRows(0);
        unlocking = CoroutineTaskManager.AddTask(UnlockAfter(() => !ShowRows((float)(Clock.Unscaled - start))));
    }

    /// <summary>Answers whether all of those that are in view now have arrived.</summary>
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
