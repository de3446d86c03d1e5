/*
 * Fills the shared Results object after a cleared play, and then runs the callback that opens the
 * next scene. WriteResultData sets the order: counts and total score first, then the members'
 * scores, from which the leader card follows, then the stars, and last the record, which needs the
 * stars for its grade. A rehearsal skips the estimate and the record.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Play;
using static Glimmerix.Play.Note.JUDGEMENT;
using Results = Glimmerix.Session.GameControl.Results;

namespace Glimmerix.Session;

/// <summary>Makes the play's results from what the play view has counted.</summary>
public sealed partial class IngameScene
{
    /// <summary>
    /// A song must be selected. The callback runs before this method returns, so the results are
    /// complete when the next scene opens.
    /// </summary>
    public void WriteResultData(bool isCleared, bool isClearedChallenge, Action callback)
    {
        MusicControl.Data song = GameControl.SelectedMusic!;
        Results results = GameControl.OpenResults();
        (results.IsStageClear, results.IsChallengeMode) = (isCleared, isClearedChallenge);
        WriteCounts(results);
        WriteMembers(results, song, RoundScores([.. mainView.Score.MemberScores]));

        // Needs the total from WriteCounts and the sorted list from WriteMembers, whose first
        // entry is the best-scoring member with a card.
        results.LeaderCard = GameControl.CalcLeaderCard(results.TotalScore, results.CardScoresWithExistsCard.FirstOrDefault()?.CardItem);
        isChallengeMission = false;
        if (GameControl.RehearsalModeState)
        {
            results.StarCount = GameControl.MaxStars;
        }
        else
        {
            UserControl.Me?.leaderCard = GameControl.ToLeaderCard(results.LeaderCard);
            WriteEstimate(results, GameControl.SelectedDifficult);
            // The share of missed notes in percent: 3 of 400 gives 0.75. The case of 0 misses also
            // avoids dividing by zero in a play without notes.
            float missed = results.MissCount == 0 ? 0 : (float)results.MissCount / results.NoteCount * 100;
            results.StarCount = GameControl.StarsOf(missed, song.ThreeStarMaxMiss, song.TwoStarMaxMiss, song.OneStarMaxMiss);
            if (!GameControl.IsGlimmerixLeague && !GameControl.IsMusicBattle)
                WriteRecord(results, song, GameControl.SelectedDifficult);
        }

        callback();
    }

    int Counted(Note.JUDGEMENT judgement) => mainView.JudgementCount[(int)judgement];

    /// <summary>
    /// The bonus is a percentage, cut down to a whole number: 15 percent of 1001 is 150.15, so 150.
    /// </summary>
    static int AnniversaryBonusOf(int score) => (int)(GameControl.AnniversaryBonusValue * 0.01 * score);

    void WriteCounts(Results r)
    {
        r.MissCount = Counted(Miss);
        r.GoodCount = Counted(Good);
        r.PerfectCount = Counted(Perfect);
        r.SPerfectCount = Counted(SuperPerfect);
        r.StarMissCount = Stars(Miss);
        r.StarGoodCount = Stars(Good);
        r.StarPerfectCount = Stars(Perfect);
        r.StarSPerfectCount = Stars(SuperPerfect);
        (r.NoteCount, r.MaxCombo) = (mainView.PlayNoteCount, (int)mainView.ComboCountMax);
        r.RehearsalMiss = mainView.RehearsalMissCount;
        r.LongExceptCount = mainView.LongExceptCount;
        // What remains are the notes that got none of the four judgements, so the counts above
        // must be set first.
        r.NoneCount = r.NoteCount - r.SPerfectCount - r.MissCount - r.GoodCount - r.PerfectCount;
        r.IsCollectEvent = IngameView.EnableCollectEvent;
        r.CollectCount = mainView.Score.CollectNoteCount;

        mainView.Score.CalcIngameScore(out _, out int score, out _);
        r.AnniversaryBonusValue = GameControl.AnniversaryBonusValue;
        r.AnniversaryBonusScore = AnniversaryBonusOf(score);
        r.TotalScore = score + r.AnniversaryBonusScore;

        int Stars(Note.JUDGEMENT judgement) => mainView.SpecialJudgementCount[(int)Note.SPECIAL_TYPE.Glimmerix, (int)judgement];
    }

    /// <summary>Rounds the members' scores. What rounding adds or takes away is made up for by the next member.</summary>
    internal static int[] RoundScores(double[] scores)
    {
        // Three scores of 10.4 become 10, 11 and 10. The first leaves 0.4 over, which lifts the
        // second to 10.8 and so to 11. That is 0.6 too much, and the third falls to 9.8 and so to
        // 10. A score of 0 stays 0 and passes nothing on.
        int[] rounded = new int[scores.Length];
        double carry = 0;
        for (int i = 0; i < scores.Length; i++)
        {
            rounded[i] = scores[i] > 0 ? (int)(carry + scores[i] + 0.5) : 0;
            carry = scores[i] - rounded[i];
        }

        return rounded;
    }

    static void WriteMembers(Results results, MusicControl.Data song, int[] scores)
    {
        InventoryControl.GroupItem? deck = GameControl.SelectedDeck(song.GroupCode);
        ArtistControl.Data?[] artists = [.. song.Group?.ArtistList ?? []];

        // Hidden members have a place in the deck, but no score.
        int[] places = [.. Enumerable.Range(0, artists.Length).Where(place => artists[place] is { IsUnExpose: false })];
        // If the visible members don't match the number of scores, the scores go to the first
        // places of the deck in order.
        if (places.Length != scores.Length)
            places = [.. Enumerable.Range(0, scores.Length)];

        // A place without an artist or a card gives null instead of an exception, so both can be
        // missing in a CardScore.
        CardScore[] members =
            [.. places.Select((place, i) =>
                new CardScore(scores[i], artists.ElementAtOrDefault(place), deck?.CardItemList.ElementAtOrDefault(place)))];
        results.CardScoresWithOrderIndex.AddRange(members.OrderBy(static m => m.OrderIndex).ThenBy(static m => m.ArtistData?.ArtistName));
        // Equal scores are decided by having a card, then by grade, level and the artist's name.
        // The list below is filtered from this one and keeps its order.
        results.CardScoresWithScore.AddRange(members
            .OrderByDescending(static m => (m.Score, m.CardItem != null, m.CardItem?.Grade, m.CardItem?.Level))
            .ThenBy(static m => m.ArtistData?.ArtistName));
        results.CardScoresWithExistsCard.AddRange(results.CardScoresWithScore.Where(static m => m.CardItem != null));
    }

    /// <summary>Estimates the rhythm points. They depend on the score, the difficulty, and the most frequent judgement.</summary>
    internal static void WriteEstimate(Results r, Difficult difficult)
    {
        // A tie goes to the better judgement: with 50 super perfect and 50 perfect, the weight is
        // that of super perfect.
        double weight = r.SPerfectCount >= r.PerfectCount && r.SPerfectCount >= r.GoodCount ? IngameView.JudgementScoreSuperPerfect
            : r.PerfectCount >= r.GoodCount ? IngameView.JudgementScorePerfect
            : IngameView.JudgementScoreGood;
        int bonus = difficult switch
        {
            Difficult.HARD => GameControl.RPBonusHard,
            Difficult.NORMAL => GameControl.RPBonusNormal,
            _ => GameControl.RPBonusEasy,
        };
        float half = (float)(weight * bonus + ((float)r.TotalScore / GameControl.RPBonusRevision + GameControl.RPBonus));
        r.GameMoneyLevelBonus = (int)MathF.Ceiling(half);
        // The two parts add up to the rounded double: a half of 10.3 gives a bonus of 11 and 21 -
        // 11 = 10 here.
        r.GameMoney = (int)MathF.Round(2 * half) - r.GameMoneyLevelBonus;
    }

    /// <summary>Enters the play into the records. Without a star only its score counts, and it gets no grade.</summary>
    static void WriteRecord(Results r, MusicControl.Data song, Difficult difficult)
    {
        int qualifying = song.MyrecordQualifyingScore;
        // True only when this play is the one that reaches the qualifying score. A song without a
        // record counts as not having reached it. The old high score must be read before the new
        // record is set below.
        r.IsMonthlyAchievement = GameControl.IsSameMonth && r.TotalScore >= qualifying
            && !(GameControl.GetRecord(song.Code)?.highscore >= qualifying);
        // Notes without a judgement are left out, and at least one super perfect is required, so a
        // play with no judged notes doesn't qualify.
        r.IsAllSuperPerfect = r.SPerfectCount > 0 && r.NoteCount - r.NoneCount == r.SPerfectCount;
        r.IsNewRecord = GameControl.SetRecord_ForClient(
            song.Code, r.TotalScore, TimeControl.IsOpened ? TimeControl.RealTimeMs : 0,
            GradeAt(Difficult.EASY), GradeAt(Difficult.NORMAL), GradeAt(Difficult.HARD), r.IsAllSuperPerfect);

        // Only the played difficulty gets a grade. After a HARD play the three arguments are null,
        // null and the grade.
        ScoreGrade? GradeAt(Difficult slot) => slot == difficult ? GameControl.ToScoreGrade(r.StarCount, difficult) : null;
    }
}
