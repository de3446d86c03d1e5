/*
 * Fills the result's view once and then plays its animations as a chain of states. FillView puts
 * in the song, members, counts and score, and prepares a ScoreAnim for each number in the two
 * lists, so it must run before the chain. From SetStateStarAnim on, each step calls Present, which
 * enters a state, hands the seconds spent in it to a function that moves the animation, and calls
 * the next step when that function returns true. After a skip the same steps run, but with clips
 * and counters moved to their end.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using VoiceType = Glimmerix.App.VoiceControl.VoiceType;

namespace Glimmerix.Session;

/// <summary>The animations of the result: the stars, the numbers that count up, and the stamp.</summary>
public sealed partial class ResultScene
{
    /// <summary>After a skip, every animation is shown as it is after this many seconds.</summary>
    const float SkippedTime = 5;

    /// <summary>Counts a number up from 0 to its final value.</summary>
    public sealed class ScoreAnim(float animTime)
    {
        public float AnimTime => animTime;
        public float Progress { get; private set; }
        public bool IsPlaying => Progress < 1;

        /// <summary>All numbers of a list run equally fast: the largest takes the whole time, and so does a 0.</summary>
        public static ScoreAnim Among(int value, int largest, float time) => new(value < 1 ? time : (float)value / largest * time);

        /// <summary>
        /// The larger value wins, so progress never falls back, and it stops at 1. With AnimTime 2,
        /// 0.5 seconds give 0.25.
        /// </summary>
        public void Advance(float elapsed) => Progress = Math.Max(Progress, Math.Min(elapsed / AnimTime, 1));
        /// <summary>
        /// The cast cuts off fractions, so 1001 at half progress gives 500. At the end value itself
        /// is returned, free of float rounding.
        /// </summary>
        public int Of(int value) => IsPlaying ? (int)(value * Progress) : value;
    }

    /// <summary>
    /// Both lists are matched by position: noteCountAnims with the sorted NoteList, scoreAnims with
    /// CardScoresWithScore. Sorting a partner later would pair the numbers with the wrong counters.
    /// </summary>
    List<ScoreAnim> noteCountAnims = [], scoreAnims = [];

    /// <summary>
    /// Relies on the members being sorted by score, the best first. Without members it is 0.
    /// </summary>
    int BestScore => results.CardScoresWithScore is [var best, ..] ? best.Score : 0;

    void FillView()
    {
        sceneView.musicView.Refresh(new ResultMusicView.Params(
            ViewControl.GetAlbumItemViewData(song, shared: null), results.StarCount,
            results.IsAllSuperPerfect ? GameControl.AllSuperPerfectDifficult : (int)GameControl.SelectedDifficult, rehearsalMode));
        // Gets the selected difficulty itself, since Refresh above may have received
        // AllSuperPerfectDifficult, which picks another star sprite.
        sceneView.musicView.ShowDifficulty(GameControl.SelectedDifficult);
        FillCards();
        FillCounts();
        FillScore();
    }

    void FillCards()
    {
        List<CardScore> members = results.CardScoresWithScore;
        // Must be set before SetData, because a row asks the function below for its values as soon
        // as it is filled.
        scoreAnims = members.ConvertAll(member => ScoreAnim.Among(member.Score, BestScore, sceneView.scoreAnimTime));
        sceneView.ShowBestMember(members is [var best, ..] ? ViewControl.GetLargeCardViewData(best.CardItem, best.ArtistData) : null);
        sceneView.cardScoreView.SetData(
            [
                .. members.Select(static (member, place) => new ResultCardScoreItem.StaticParams(
                    place == 0, member.ArtistData?.Name ?? "", member.CardItem?.Card.Theme?.Name ?? Say(RESULT_TEXT_NO_THEME),
                    ViewControl.GetSmallCardViewData(member.CardItem, member.ArtistData, isStencil: true))),
            ],
            (row, place) =>
            {
                ResultCardScoreItem.Params p = row.GetParam();
                p.score = scoreAnims[place].Of(members[place].Score);
                // The final length is the share of the best score: 60 of 80 is 0.75, and at half
                // progress 0.375. As a lower score also has a shorter time, the bars grow side by
                // side until each stops at its own end. A BestScore of 0 is caught to avoid
                // dividing by it.
                p.rate = BestScore > 0 ? (float)members[place].Score / BestScore * scoreAnims[place].Progress : 0;
                p.color = GameControl.IsGlimmerixLeague ? ViewControl.GLIMMERIX_LEAGUE_COLOR : null;
                return p;
            });
        sceneView.cardScoreView.ShowEmblem(song.Group?.EmblemImagePath);
    }

    void FillCounts()
    {
        if (results.GoodCount < results.LongExceptCount)
            DebugX.LogWarning("BAD GOOD COUNT:{0}", results.GoodCount - results.LongExceptCount);

        ResultControl.ClearNoteList();
        List<ResultControl.Note> rows = ResultControl.NoteList!;
        // The order has to match NOTE_TYPE, because each row picks its count by Index and not by
        // its place in the list.
        int[] counts = [results.SPerfectCount, results.PerfectCount, results.GoodCount,
            rehearsalMode ? results.RehearsalMiss : results.MissCount];
        rows.ForEach(row => row.Count = counts[row.Index]);
        rows.Sort(static (a, b) => b.Count.CompareTo(a.Count));
        // After the sort rows[0] has the largest count. With counts 200 and 50 and a time of 2,
        // the counters take 2 and 0.5 seconds.
        noteCountAnims = rows.ConvertAll(row => ScoreAnim.Among(row.Count, rows[0].Count, sceneView.noteCountAnimTime));
        sceneView.maxCombo.Refresh(results.MaxCombo);
    }

    void FillScore()
    {
        ResultScoreView panel = sceneView.scoreView;
        panel.Init(Say(RESULT_TEXT_TOTAL_SCORE));
        if (rehearsalMode)
        {
            ShowProgress(0);
            return;
        }

        if (results.IsCollectEvent)
        {
            panel.SetCollectCount(CollectEventControl.IconPath, "+ " + results.CollectCount.ToCommaSeparatedStringI());
            return;
        }

        // One star unlocks the song.
        bool isUnlocked = results.StarCount > 0;
        int goal = GameControl.GetGoalsValue(song, GameControl.SelectedDifficult);
        (string header, string text) = goal switch
        {
            GameControl.UnlockGoal => (Say(RESULT_TEXT_MISSION), Say(isUnlocked ? RESULT_TEXT_MISSION_CLEAR : SELECT_MUSIC_UNLOCK_GOAL)),
            GameControl.NoGoal => ("", Say(RESULT_TEXT_NO_MISSION)),
            _ => (Say(RESULT_TEXT_CHALLENGE), challengeTargetScore.ToCommaSeparatedStringI()),
        };
        panel.SetMission(header, text, goal);
        panel.missionText.Color = isUnlocked ? Palette.Good : Palette.Ink;
    }

    /// <summary>Enters a state, and goes on when <paramref name="isOver"/> returns true. That gets the seconds spent in it.</summary>
    void Present(STATE state, Func<float, bool> isOver, Action next, bool silencesOnSkip = false)
    {
        Enter(state);
        double start = Clock.Time;
        AddStateTask(() =>
        {
            // Comes before next, so the sounds that the following state starts aren't cut off
            // here.
            if (isAnimationSkip && silencesOnSkip)
                SoundFx.StopAll();
            if (isOver(isAnimationSkip ? SkippedTime : (float)(Clock.Time - start)))
                next();
        });
    }

    bool HasEnded(ClipPlayer player)
    {
        // A skip moves the clip to its end. If StartAnim has played none, as with 0 stars or in a
        // rehearsal, there is nothing to wait for.
        if (isAnimationSkip)
            player.Playing?.NormalizedTime = 1;
        return !player.IsPlaying;
    }

    void SetStateStarAnim()
    {
        sceneView.musicView.StartAnim(results.StarCount, rehearsalMode);
        VoiceType line = !isChallengeMission ? VoiceType.Result_Clear : isChallengeMissionCleared ? VoiceType.Challenge_Success
            : VoiceType.Challenge_Fail;
        if (!VoiceControl.TryPlay(line))
            PlayVerdict();

        Present(STATE.StarAnim, _ => HasEnded(sceneView.musicView.starAniBase), SetStateNoteCountAnim, silencesOnSkip: true);
    }

    /// <summary>
    /// isChallengeMission isn't asked here, so isChallengeMissionCleared decides the sound for an
    /// ordinary song too.
    /// </summary>
    void PlayVerdict() => SoundFx.Play(isChallengeMissionCleared ? AssetControl.SOUND_RESULTCHEER : AssetControl.SOUND_MISSIONFAILED);

    void OnStarSound(string? name)
    {
        // With all notes super perfect, only the first star event makes a sound; otherwise each
        // event does.
        if (!results.IsAllSuperPerfect)
            SoundFx.Play(AssetControl.SOUND_STAR, 1);
        else if (name == ResultMusicView.FirstStarEvent)
            SoundFx.Play(AssetControl.SOUND_STAR_PRISM, 1);
    }

    void SetStateNoteCountAnim()
    {
        SoundFx.Play(AssetControl.SOUND_RESULTSCORE2S);
        Present(STATE.NoteCountAnim, elapsed =>
        {
            foreach ((ResultControl.Note row, ScoreAnim counter) in ResultControl.NoteList!.Zip(noteCountAnims))
            {
                counter.Advance(elapsed);
                sceneView.ShowCount(row.Index, counter.Of(row.Count), results.NoteCount);
            }

            return !noteCountAnims.Exists(static counter => counter.IsPlaying);
        }, SetStateScoreAnimWait, silencesOnSkip: true);
    }

    void SetStateScoreAnimWait() =>
        Present(STATE.ScoreAnimWait, elapsed => elapsed >= sceneView.scoreAnimWaitTime, SetStateNoteToScoreAnim);

    void SetStateNoteToScoreAnim()
    {
        sceneView.contentsBase.Play();
        Present(STATE.NoteToScoreAnim, _ => HasEnded(sceneView.contentsBase), SetStateScoreAnim);
    }

    void SetStateScoreAnim()
    {
        PlayVerdict();
        SoundFx.Play(AssetControl.SOUND_RESULTSCORE2S);
        sceneView.ShowCardList();
        sceneView.scoreView.SetTotalScoreActive(true);
        var total = new ScoreAnim(sceneView.totalAnimTime);
        Present(STATE.ScoreAnim, elapsed =>
        {
            total.Advance(elapsed);
            foreach (ScoreAnim counter in scoreAnims)
                counter.Advance(elapsed);

            // The rows read scoreAnims through the function from FillCards, so the counters have
            // to advance first.
            sceneView.cardScoreView.Refresh();
            sceneView.scoreView.SetTotalScore(results.TotalScore, total.Progress);
            if (rehearsalMode)
                ShowProgress(total.Progress);
            return !total.IsPlaying && !scoreAnims.Exists(static counter => counter.IsPlaying);
        }, SetStateStageAnim, silencesOnSkip: true);
    }

    void ShowProgress(float progress)
    {
        sceneView.scoreView.SetRehesalProgress(GameControl.RehearsalProgress, progress);
        // The percentage is cut, not rounded: progress 0.5 with a RehearsalProgress of 0.75 shows
        // 37 %.
        sceneView.scoreView.SetRehearsalMode(Say(REHEARSAL_PROGRESS_NAME), $"{(int)(progress * GameControl.RehearsalProgress * 100)} %");
    }

    void SetStateStageAnim()
    {
        ResultScoreView panel = sceneView.scoreView;
        panel.SetBonusScore(
            results.AnniversaryBonusScore > 0,
            LocaleText.Fill(ANNIVERSARY_RESULT_BONUS_TEXT, results.AnniversaryBonusScore.ToCommaSeparatedStringI()));
        if (!isChallengeMission)
            SoundFx.Play(AssetControl.SOUND_EXCELLENT);

        panel.SetSuccess(isChallengeMissionCleared ? ResultScoreView.StageType.CLEARED : ResultScoreView.StageType.FAILED);
        // The star league is checked first and skips the record, achievement and leader card
        // popups. A rehearsal outside it skips the rewards too.
        Present(
            STATE.StageAnim, _ => HasEnded(panel.stageBase),
            GameControl.IsGlimmerixLeague ? SetStateResultReward : rehearsalMode ? SetStateComplete : SetStateNewRecord);
    }
}
