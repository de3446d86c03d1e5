/*
 * Switches between the four layouts of the loading screen and fills them with the records, the
 * goal and the progress. The template sets the fields before the view is attached, and WakeUp then
 * hides the layouts and the bar. A caller shows one layout, which hides the other three, and the
 * Update methods write into their parts whether or not these are visible. IsDone lets a caller
 * wait for the song's cover, and StartProgress and UpdateProgress drive the bar, which belongs to
 * no layout.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Play;

/// <summary>The screen while a play loads, with a layout for each kind of play.</summary>
public sealed class IngameLoadingView : SceneView, IWaitable
{
    /// <summary>
    /// Set by IngameLoadingTemplate.Build and used without null checks, so a new field here needs
    /// its piece there.
    /// </summary>
    public SceneObject normalBase = null!, quorvaBase = null!, syncBase = null!, hiddenBase = null!;
    public LoadingMusicTop normalMusicTop = null!, quorvaMusicTop = null!;
    public IngameLoadingRecordView workdRecord = null!, myRecord = null!;

    /// <summary>The box with the goal of the play. A mission and a challenge have different parts, each with its reward.</summary>
    public SceneObject bottomBox = null!, clearMissionBase = null!,
        clearChallengeBase = null!, rewardMissionBase = null!, rewardChallengeBase = null!;

    public Label clearHeader = null!, clearMission = null!, clearChallenge = null!, clearChallengeFooter = null!;
    public Label rewardMissionHeader = null!, rewardChallengeHeader = null!;
    public SceneObject syncTutorial = null!, syncCheckYour = null!;
    public RawImage hidden = null!;
    public FillBar loadingGauge = null!;

    /// <summary>Whether the cover of the song is loaded.</summary>
    public bool IsDone => !this.IsAlive() || (normalMusicTop.IsDone && quorvaMusicTop.IsDone);

    protected override void WakeUp()
    {
        AddViews("records", [workdRecord, myRecord]);
        // No layout equals null, so all four are switched off. An inactive song counts as done, so
        // IsDone is true until a layout with a song is shown; show the layout before waiting.
        Show(null);
        loadingGauge.Object.Active = false;
    }

    public void ShowNormalLayout() => Show(normalBase);

    public void ShowQuorvaLayout() => Show(quorvaBase);

    public void ShowSyncLayout(bool isTutorial)
    {
        Show(syncBase);
        (syncTutorial.Active, syncCheckYour.Active) = (isTutorial, !isTutorial);
    }

    /// <summary>
    /// IsDone looks only at the covers of the two song layouts, so waiting for this view doesn't
    /// wait for this picture.
    /// </summary>
    public void ShowHiddenLayout(WWWFile.DownloadPath? imagePath)
    {
        Show(hiddenBase);
        URLsControl.SetCdnTexture(hidden, imagePath, autoEnabled: true);
    }

    void Show(SceneObject? layout)
    {
        foreach (SceneObject each in (ReadOnlySpan<SceneObject>)[normalBase, quorvaBase, syncBase, hiddenBase])
            each.Active = each == layout;
    }

    /// <summary>
    /// Resets the bar before showing it. This is the way back to zero, because UpdateProgress keeps
    /// the larger value: after 0.6, a report of 0.4 changes nothing.
    /// </summary>
    public void StartProgress() => (loadingGauge.Part, loadingGauge.Object.Active) = (0, true);

    /// <summary>Moves the progress bar, but never backwards.</summary>
    public void UpdateProgress(float progress) => loadingGauge.Part = Math.Max(loadingGauge.Part, progress);

    /// <summary>
    /// Without a ranker the panel still gets complete values: the code -1 for the profile and the
    /// emblem, the text for no user, a score of 0 and no card.
    /// </summary>
    public void UpdateWorldRecord(Ranking? ranker) => workdRecord.Refresh(Panel(INGAME_LOADING_TEXT_WORLD_HEADER, ranker) with
    {
        profilePath = ViewControl.ToProfilePath(ranker?.ProfileCode ?? -1),
        nickname = ranker?.Name ?? Say(RECORD_TEXT_NO_USER),
        specialUserCode = ranker?.SpecialUserCode ?? 0,
        score = ranker?.Score ?? 0,
    });

    /// <summary>Shows the player's best score, with the card from the league, or from the arena if the score there is better.</summary>
    public void UpdateMyRecord(Record? record)
    {
        Ranked? league = LeagueControl.MyRanking, arena = ArenaControl.MyRanking;
        // A missing arena score makes the comparison false, so the league is kept, while a league
        // ranking without a top record counts as 0. With 900 in the league and 950 in the arena,
        // the arena is used; equal scores keep the league.
        bool isKnown = UserControl.IsOpened, isArenaBetter = league != null && arena?.TopRecord?.Score > (league.TopRecord?.Score ?? 0);
        // The chosen ranking gives only the emblem and the card. The score comes from the record
        // passed in, and the name and profile from the account, if it is open.
        myRecord.Refresh(Panel(INGAME_LOADING_TEXT_MY_HEADER, isArenaBetter ? arena : league) with
        {
            profilePath = isKnown ? ViewControl.ToProfilePath(UserControl.ProfileCode) : null,
            nickname = isKnown ? UserControl.Nickname : Say(RECORD_TEXT_NO_USER),
            specialUserCode = isKnown ? (short)UserControl.MySpecialUserType : (short)0,
            score = record?.highscore ?? 0,
        });
    }

    /// <summary>
    /// The part that both records share. The callers add the profile, name and score using "with".
    /// </summary>
    static IngameLoadingRecordView.Params Panel(int header, Ranked? owner) => new()
    {
        header = Say(header),
        noRecord = Say(RECORD_TEXT_NO_RECORD),
        emblemPath = ViewControl.ToEmblemPath(owner?.GetEmblemGroupCode() ?? -1),
        cardParams = owner?.CardItem is { } card ? ViewControl.GetSmallCardViewData(card, artistData: null, isStencil: false) : null,
    };

    /// <param name="goal">A challenge's score, or one of the two other goals of <see cref="GameControl.GetGoalsValue"/>.</param>
    public void UpdateMission(int goal)
    {
        // There are three cases: NoGoal hides the whole box, UnlockGoal shows the mission, and any
        // other number is the score of a challenge.
        bool isUnlock = goal == GameControl.UnlockGoal, isChallenge = !isUnlock && goal != GameControl.NoGoal;
        bottomBox.Active = isUnlock || isChallenge;
        clearMissionBase.Active = rewardMissionBase.Active = isUnlock;
        clearChallengeBase.Active = rewardChallengeBase.Active = isChallenge;
        clearHeader.Text = Say(isUnlock ? INGAME_LOADING_TEXT_CLEAR_HEADER_MISSION : INGAME_LOADING_TEXT_CLEAR_HEADER_CHALLENGE);
        clearMission.Text = Say(INGAME_LOADING_TEXT_CLEAR);
        rewardMissionHeader.Text = Say(INGAME_LOADING_TEXT_REWARD_HEADER_MISSION);
        // Written in every case. If the goal isn't a score, the challenge's base is inactive, so
        // this number isn't seen.
        clearChallenge.Text = goal.ToCommaSeparatedStringI(3);
        clearChallengeFooter.Text = Say(INGAME_LOADING_TEXT_CHALLENGE_SCORE);
        rewardChallengeHeader.Text = Say(INGAME_LOADING_TEXT_REWARD_HEADER_CHALLENGE);
    }
}
