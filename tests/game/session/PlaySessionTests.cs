/*
 * Checks the rules around a play: which song is selected, what becomes a record, which goal is
 * shown, what a start costs and what the results bring. The constructor fills small tables by
 * hand, opens the controls that read them, and sets the play's start to the present. Nearly all of
 * this state is static, so Dispose clears missions and modes before the base class cleans up.
 * Tests move Now to cross a month, and set Answer before they ask for a stage start.
 */
using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Tests.Players;
using Glimmerix.Util;
using static Glimmerix.Net.Difficult;
using static Glimmerix.Net.ScoreGrade;
using static Glimmerix.Session.GameControl;

namespace Glimmerix.Tests.Plays;

public sealed class PlaySessionTests : PlayerStage
{
    /// <summary>
    /// These are the codes of the four songs and of the season that ends with May; the season after
    /// it has the next number, 8.
    /// </summary>
    const short Open1 = 1, Locked = 2, LinkedToOpen = 3, Hidden = 4, Season = 7;

    public PlaySessionTests()
    {
        Open();
        AssetControl.OpenStorageManually<int, GroupData>([new() { code32 = 1, memberCount = 1 }], static row => row.code32);
        AssetControl.OpenStorageManually<int, ArtistData>([new() { code32 = 11, group = 1 }], static row => row.code32);
        AssetControl.OpenStorageManually<short, ArtistTypeData>([new() { code = 1 }], static row => row.code);
        AssetControl.OpenStorageManually<short, MusicData>(
            [
                new() { code = Open1, group = 1, index = 0, composer = "Ann,Bo" },
                new() { code = LinkedToOpen, group = 1, index = 1, isLocked = true, linkedMusic = Open1 },
                new() { code = Locked, group = 1, index = 2, isLocked = true }, new() { code = Hidden, group = 1, isHidden = true },
            ],
            static row => row.code);
        // One moment ends season 7 and starts season 8, so there is no gap between them. It is
        // also where the month changes.
        long june = new DateTime(2026, 6, 1).DateTimeToUnixTimeMs();
        AssetControl.OpenStorageManually<short, WorldRecordData>(
            [
                new() { code = 1, seasonCode = Season, timeStartAt = 1, timeEndAt = june },
                new() { code = 2, seasonCode = Season + 1, timeStartAt = june },
            ],
            static row => row.code);
        // These come after the tables above, which must be filled before the controls are opened.
        foreach (Action open in (Action[])[ArtistTypeControl.Open, ArtistControl.Open, GroupControl.Open, MusicControl.Open,
            WorldRecordControl.Open])
            open();

        Storage<short, Glimmerix.Net.Record>.Open([], static record => record.musicID);
        MusicControl.UpdateDisplayList();
        GameControl.Open();
        MyRecordListingTime = Now;
        // Records are counted by when the play began. A test that moves Now later without a new
        // stage start therefore has a play that began in May.
        RecordControl.startAt = Now.DateTimeToUnixTimeMs();
        PlayMode = PLAYMODE_TYPE.Game;
    }

    public override void Dispose()
    {
        ChallengeMission.Clear();
        ResetPlayMode();
        GameControl.Close();
        WorldRecordControl.Close();
        base.Dispose();
    }

    static MusicControl.Data Song(short code) => MusicControl.GetData(code)!;

    [Fact]
    public void ARestartInABattleOrRetryLeavesThePlayersOwnSongSelected()
    {
        SelectedMusicCode = Open1;
        SelectedPVPMusicCode = Locked;
        PlayMode = PLAYMODE_TYPE.MusicBattle;
        IsRetry = true;
        GameControl.Open();
        // During a battle SelectedMusic answers with the battle's song, as a later test shows.
        // Getting Open1 here means that the restart has also left the battle.
        Assert.Equal((Open1, false), (SelectedMusic!.Code, IsRetry));
    }

    [Fact]
    public void TheSelectionFollowsTheListTheModeAndAHiddenSong()
    {
        (SelectedMusicCode, SelectedDifficult) = (Hidden, NORMAL);
        // The hidden song is not in the list of the normal game, so the code stays set but no song
        // is found for it. AutoSync does find it.
        Assert.Null(SelectedMusic);
        PlayMode = PLAYMODE_TYPE.AutoSync;
        Assert.Equal(Hidden, SelectedMusic!.Code);

        (PlayMode, SelectedMusicCode) = (PLAYMODE_TYPE.HiddenGame, Open1);
        SelectedHiddenGame = new HiddenGameControl.Data(new() { musicCode = Hidden, forceDifficult = HARD });
        // The hidden game answers with its own song and difficulty without overwriting the
        // player's choice, which is back after the reset.
        Assert.Equal((Hidden, HARD, "HiddenPlay"), (SelectedMusicCode, SelectedDifficult, IngameAnalyticsCategory));
        ResetPlayMode();
        Assert.Equal((Open1, NORMAL), (SelectedMusicCode, SelectedDifficult));

        LeagueMode = LEAGUE_TYPE.Glimmerix;
        PlayMode = PLAYMODE_TYPE.MusicBattle;
        SelectedPVPMusicCode = Locked;
        // The battle mode was set after the league and takes its place.
        Assert.Equal((false, Locked), (IsGlimmerixLeague, SelectedMusic!.Code));
    }

    [Fact]
    public void OnlyAHigherScoreIsANewRecordAndItsTimeNeverGoesBack()
    {
        Assert.True(SetRecord_ForClient(Open1, 500, 1000, EASY_TWO_STAR, normalGrade: null, hardGrade: null, isAllSuperPerfect: false));
        // An equal score is no new record, but its better grade and its all super perfect are
        // still kept, as the checks below show.
        Assert.False(SetRecord_ForClient(Open1, 500, 2000, EASY_THREE_STAR, normalGrade: null, hardGrade: null, isAllSuperPerfect: true));
        Assert.False(SetRecord_ForClient(Open1, 400, 3000, EASY_ONE_STAR, normalGrade: null, hardGrade: null, isAllSuperPerfect: false));
        Assert.True(SetRecord_ForClient(Open1, 600, 10, easyGrade: null, normalGrade: null, HARD_ONE_STAR, isAllSuperPerfect: false));

        Glimmerix.Net.Record record = GetRecord(Open1)!;
        // The score of 600 came with the time 10, older than the 1000 already stored, so the time
        // becomes 1000 + 1. The refused plays at 2000 and 3000 leave no time behind.
        Assert.Equal((600, 600, 1001, Season), (record.highscore, record.worldRecordHighscore, record.updatedAt, record.seasonCode));
        Assert.Equal((3, 0, 4), (GetMusicStarCount(Open1, EASY), GetMusicStarCount(Open1, NORMAL), GetRecordStarCount(record)));
        Assert.Equal((true, false), (IsAllSuperPerfectCleared(Song(Open1), EASY), IsAllSuperPerfectCleared(Song(Open1), HARD)));
        // NORMAL has no grade of its own. The first question accepts a grade from another
        // difficulty, the second does not.
        Assert.Equal((true, false), (ContainsGrade(Open1, NORMAL), ContainsGradeByDifficult(Open1, NORMAL, clearLowDiffcult: false)));

        // A play that began in May and ended in June counts for the season of its start and for no month.
        Now = new DateTime(2026, 6, 1, 0, 1, 0);
        Assert.True(SetRecord_ForClient(Open1, 700, 5000, easyGrade: null, normalGrade: null, hardGrade: null, isAllSuperPerfect: false));
        // The month's score is emptied, while the season's goes from 600 to 700.
        Assert.Equal((0, 700), (record.highscore, record.worldRecordHighscore));
    }

    [Fact]
    public void TheFirstPlayOfAMonthAndSeasonIsNotMeasuredByTheLastOnesNorLostWithThem()
    {
        (SelectedMusicCode, SelectedDifficult) = (Open1, EASY);
        SetRecord_ForClient(Open1, 900, 1000, EASY_ONE_STAR, normalGrade: null, hardGrade: null, isAllSuperPerfect: false);
        RecordControl.SetMyRecordReceiveTime(202605);
        Now = new DateTime(2026, 6, 1, 0, 5, 0);
        Answer = static _ => Reply(result: """{"musicID":1,"yearMonth":202606}""");

        // This start falls in June, unlike that of the play above, so 800 is measured against an
        // empty month and season and not against May's 900.
        Ask<int>(StageStart);
        Assert.True(SetRecord_ForClient(Open1, 800, 2000, EASY_ONE_STAR, normalGrade: null, hardGrade: null, isAllSuperPerfect: false));
        RecordControl.CheckMonthlyAchievementMusic();
        Glimmerix.Net.Record record = GetRecord(Open1)!;
        // The monthly check has just run and must throw out only May's record, not the one made
        // before it.
        Assert.Equal((800, 800, Season + 1), (record.highscore, record.worldRecordHighscore, record.seasonCode));
    }

    [Fact]
    public void FailuresAreCountedUntilTheFirstClear()
    {
        StageFailed(Open1, HARD);
        StageFailed(Open1, HARD);
        Assert.Equal((2, 0), (GetStageFailedCount(Open1, HARD), GetStageFailedCount(Open1, EASY)));

        SetRecord_ForClient(Open1, 1, 1, easyGrade: null, normalGrade: null, HARD_ONE_STAR, isAllSuperPerfect: false);
        // The song has been cleared by now, so this failure is not counted and the earlier two are
        // gone.
        StageFailed(Open1, HARD);
        Assert.Equal(0, GetStageFailedCount(Open1, HARD));
    }

    [Fact]
    public void ASongToUnlockGoesBeforeAChallengeWhoseTriesRunOut()
    {
        (SelectedMusicCode, SelectedDifficult) = (Open1, NORMAL);
        ChallengeMission.SetResult(
            new Challenge { musicID = Open1, difficult = (short)NORMAL, achieveReference = 9000, remainingCount = 2 });
        UnlockMission.Update();
        // While a song waits to be unlocked at this difficulty, the challenge on Open1 shows no
        // goal. LinkedToOpen is locked too, but it is not the one to unlock.
        Assert.Equal((UnlockGoal, NoGoal, NoGoal),
            (GetGoalsValue(Song(Locked), NORMAL), GetGoalsValue(Song(LinkedToOpen), NORMAL), GetGoalsValue(Song(Open1), NORMAL)));

        SetRecord_ForClient(Locked, 1, 1, easyGrade: null, NORMAL_ONE_STAR, hardGrade: null, isAllSuperPerfect: false);
        UnlockMission.Update();
        // A clear on NORMAL settles EASY as well, so the locked song remains a goal on HARD only.
        Assert.Equal([-1, -1, Locked], Enum.GetValues<Difficult>().Select(UnlockMission.GetMusicCode));
        // With the unlocking done on NORMAL, the challenge's 9000 appears. The count before is one
        // more than the 2 tries that remain.
        Assert.Equal((9000, 3), (GetGoalsValue(Song(Open1), NORMAL), ChallengeMission.BeforeCount));

        SelectedRehearsal = Rehearsal.REHEARSAL;
        Assert.Equal((NoGoal, NoGoal), (GetGoalsValue(Song(Open1), NORMAL), GetGoalsValue(Song(Locked), HARD)));
        SelectedRehearsal = Rehearsal.STANDARD;
        // Each round uses up one of the two tries: the mission is still there after the first and
        // gone after the second.
        foreach (bool isLeft in (bool[])[true, false])
        {
            ChallengeMission.CheckMissionNotServer();
            ChallengeMission.CheckMissionStateClear();
            Assert.Equal(isLeft, ChallengeMission.IsMision());
        }
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 5)]
    public void AnAdvertPaysForOneStartOfAnyKind(bool isPractice, int paidInAll)
    {
        Open(static player => player.tutorialStep = TutorialStep.PROFILE_SETTING);
        UserControl.FreeHeadphone = paidInAll + 1;
        SelectedMusicCode = Open1;
        SelectedRehearsal = isPractice ? Rehearsal.REHEARSAL : Rehearsal.STANDARD;
        // The last charge is set to this moment, so that no refill falls due and only the starts
        // change the count.
        UserControl.LastHeadphoneChargeMs = Now.DateTimeToUnixTimeMs();
        Answer = static _ => Reply(result: """{"musicID":1,"yearMonth":202605}""");

        SetADFreeGamePlay(true);
        // The advert covers this start and is then used up. A normal play goes 5, 5, 4 and a
        // practice 6, 6, 5.
        Assert.Equal(1000, Ask<int>(StageStart));
        Assert.Equal(paidInAll + 1, UserControl.Headphone);
        Ask<int>(StageStart);
        Assert.Equal(paidInAll, UserControl.Headphone);
    }

    /// <summary>
    /// The release gives 5 and the birthday 2.5, together 7.5. A practice leaves out what is
    /// switched off; in the last row both are off, but a normal play ignores the switches.
    /// </summary>
    [Theory]
    [InlineData(false, false, false, 7.5)]
    [InlineData(true, false, false, 7.5)]
    [InlineData(true, true, false, 2.5)]
    [InlineData(true, false, true, 5)]
    [InlineData(false, true, true, 7.5)]
    public void AnniversariesThatRaiseTheScoreCanBeSwitchedOffForAPractice(bool isPractice, bool noRelease, bool noBirthday,
        double percent)
    {
        long today = Now.Date.AddYears(-2).DateTimeToUnixTimeMs();
        MusicData song = Storage<short, MusicData>.Find(Open1)!;
        ArtistData singer = Storage<int, ArtistData>.Find(11)!;
        song.releaseDate = today;
        song.artistCode = "[11]";
        singer.bonusBirthday = today;
        singer.bonusBirthdayUse = true;
        // The rows were changed after the constructor had opened the songs, so they are opened
        // again to take in the new dates and the singer.
        MusicControl.Open();
        MusicControl.UpdateDisplayList();
        ReleaseBonusValue = 5;
        BirthdayBonusValue = 2.5f;
        SelectedMusicCode = Open1;
        SelectedRehearsal = isPractice ? Rehearsal.REHEARSAL : Rehearsal.STANDARD;
        SelectedRehearsalRelease = noRelease ? RehearsalRelease.RELEASE_OFF : RehearsalRelease.RELEASE_ON;
        SelectedRehearsalBirthday = noBirthday ? RehearsalBirthday.BIRTHDAY_OFF : RehearsalBirthday.BIRTHDAY_ON;
        Answer = static _ => Reply(result: """{"musicID":1,"yearMonth":202605}""");

        Ask<int>(StageStart);
        (ReleaseBonusValue, BirthdayBonusValue) = (0, 0);
        // The values were set to 0 after the start, so the bonus must have been fixed when the
        // play began.
        Assert.Equal(percent, AnniversaryBonusValue);
    }

    /// <summary>
    /// The 0.4 left over from the first member makes the second 10.8, which rounds to 11. What the
    /// third leaves over does not reach the last one past the member with 0, so that stays at 10.
    /// </summary>
    [Fact]
    public void WhatIsRoundedAwayFromAMemberGoesToTheNext() =>
        Assert.Equal([10, 11, 10, 0, 10], IngameScene.RoundScores([10.4, 10.4, 10.4, 0, 10.4]));

    /// <summary>
    /// Score and difficulty are the same in all rows. In a tie the better judgement counts: three
    /// equal counts give the super perfect's 586, good and perfect together give the perfect's 436,
    /// and only a clear lead of good gives 361.
    /// </summary>
    [Theory]
    [InlineData(100, 100, 100, 586, 586)]
    [InlineData(101, 100, 100, 361, 361)]
    [InlineData(100, 100, 99, 436, 436)]
    public void TheMostFrequentJudgementSetsTheRhythmPoints(int good, int perfect, int superPerfect, int bonus, int rest)
    {
        var results = new Results { GoodCount = good, PerfectCount = perfect, SPerfectCount = superPerfect, TotalScore = 98_000 };
        IngameScene.WriteEstimate(results, HARD);
        Assert.Equal((bonus, rest), (results.GameMoneyLevelBonus, results.GameMoney));
    }

    /// <summary>
    /// Bounds include their ends, so 100000 passes up to 100000 but not up to 99999. In the third
    /// row only Groups is kept: the other lines have an unknown name, one number instead of two, no
    /// equals sign, or a value that is no number. In the fourth, Musics holds but one miss breaks
    /// 0,0, and all conditions must hold.
    /// </summary>
    [Theory]
    [InlineData("ScoreMinMax=0,100000", 1, true)]
    [InlineData("ScoreMinMax=0,99999", 1, false)]
    [InlineData("Groups=3,1\nLuck=1\nMaxComboMinMax=5\nno line\nMusics=x", 1, true)]
    [InlineData("Musics=1\nJudgementMissMinMax=0,0", 2, false)]
    [InlineData("ComposerContains=Bo\nChallengeMission=FALSE", 2, true)]
    [InlineData("ComposerEqual=Bo", 1, false)]
    [InlineData("CardGradeMinMax=0,4", 1, false)]
    public void AHiddenSongsScriptKeepsTheLinesThatCanBeRead(string script, int conditions, bool holds)
    {
        Results played = OpenResults();
        played.TotalScore = 100_000;
        played.MissCount = 1;
        SelectedMusicCode = Open1;

        var row = new HiddenGameControl.Data(new() { conditionScript = script });
        // The count is checked too, because TrueForAll is also true for an empty list and would
        // hide a script of which nothing was read.
        Assert.Equal((conditions, holds), (row.Conditions.Count, row.Conditions.TrueForAll(condition => condition.Test(row))));
    }
}
