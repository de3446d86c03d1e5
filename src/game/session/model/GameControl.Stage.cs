using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Rewards;

namespace Glimmerix.Session;

/// <summary>Starts and completes plays on the server.</summary>
public static partial class GameControl
{
    /// <param name="count">How many headphones the player gets for overtaking others in the league.</param>
    public delegate void StageCompleteCallback(int result, List<ProvideControl.Data>? list, int count);

    /// <summary>The id of the last completed play. The server needs it to double the reward after an advert.</summary>
    public static long TransactionID { get; set; }

    /// <summary>Fetches the records and the challenge, once after the sign-in.</summary>
    public static void GetStageStatus(Action<int> callback) => Game.getStageStatus((handle, challenge, yearMonth) =>
    {
        if (handle.isSucceed)
        {
            CalcStarCountAll();
            RecordControl.Open();
            RecordControl.SetMyRecordReceiveTime(yearMonth);
            RecordControl.CheckMonthlyAchievementMusic();
            RecordControl.startAt = TimeControl.CurrentTimeMs;
            ChallengeMission.Set(challenge);
        }

        callback(handle.outcome);
    });

    /// <summary>Starts the selected play on the server. If it accepts, the price is taken from the player's balance.</summary>
    public static void StageStart(Action<int> callback)
    {
        if (IsGlimmerixLeague)
        {
            Game.glimmerixLeagueStart(handle => ResultGameStart(handle, callback), GlimmerixLeagueControl.Music?.Today ?? 0,
                SelectedDifficult);
            return;
        }

        if (RehearsalModeState)
        {
            Game.rehearsalStageStart((handle, notices, version) =>
            {
                ResultGameStart(handle, callback);
                ServerNoticeControl.Apply(notices, version);
            }, SelectedMusicCode, SelectedDifficult);
            return;
        }

        Game.stageStart((handle, notices, version, yearMonth, startedAt) =>
        {
            if (handle.isSucceed)
                CurrentGameStartTime = startedAt == 0 ? DateTime.MinValue : TimeControl.UnixMsToDateTime(startedAt);
            ResultGameStart(handle, callback, startedAt);
            if (!handle.isSucceed)
                return;

            ServerNoticeControl.Apply(notices, version);
            RecordControl.startAt = TimeControl.CurrentTimeMs;
            MyRecordListingTime = TimeControl.IntConvertToDate(yearMonth);

            // This is checked before the play, so that its result belongs to the new month.
            RecordControl.CheckMonthlyAchievementTime();
        }, SelectedMusicCode, SelectedDifficult, IsADFreeGamePlay);
    }

    /// <summary>Reports <see cref="ResultsInstance"/> to the server. For a practice there is no reward, and errors are ignored.</summary>
    public static void StageComplete(StageCompleteCallback callback)
    {
        Tally t = new(ResultsInstance!);
        if (RehearsalModeState)
        {
            Game.rehearsalStageComplete(
                (_, _, _, _, _) => callback((int)ResponseCode.OK, null, 0), t.Score, t.Miss, t.Good, t.Perfect, t.SPerfect, t.Combo, 0,
                t.Of.IsChallengeMode, t.Of.CollectCount, t.Good, t.Perfect, t.SPerfect);
            return;
        }

        Game.stageComplete(
            ResultGameComplete(callback), t.Score, t.Miss, t.Good, t.Perfect, t.SPerfect, t.Combo, t.Leader,
            t.Of.IsChallengeMode, t.Of.CollectCount, t.Good, t.Perfect, t.SPerfect, t.Of.ToJsonCardScore());
    }

    public static void GlimmerixLeagueComplete(StageCompleteCallback callback)
    {
        Tally t = new(ResultsInstance!);
        Game.glimmerixLeagueComplete(
            ResultGameComplete(callback), t.Score, t.Miss, t.Good, t.Perfect, t.SPerfect, t.Combo, t.Leader,
            (short)t.Of.StarMissCount, (short)t.Of.StarGoodCount, (short)t.Of.StarPerfectCount, (short)t.Of.StarSPerfectCount,
            t.Good, t.Perfect, t.SPerfect);
    }

    public static void ArenaLeagueComplete(StageCompleteCallback callback)
    {
        Tally t = new(ResultsInstance!);
        Game.arenaStageComplete(
            ResultGameComplete(callback), t.Score, t.Miss, t.Good, t.Perfect, t.SPerfect, t.Combo, t.Leader,
            t.Of.IsChallengeMode, t.Of.CollectCount, t.Good, t.Perfect, t.SPerfect);
    }

    /// <summary>Asks for the last play's reward a second time, after an advert.</summary>
    public static void ProvideRewardAgain(Action<int, List<ProvideControl.Data>?> callback) => Game.provideRewardAgain(
        (handle, granted) => callback(handle.outcome, handle.isSucceed ? ProvideControl.CreateList(granted ?? []) : null), TransactionID);

    static Game.StageCompleteDelegate ResultGameComplete(StageCompleteCallback callback) => (handle, challenge, id, granted, count) =>
    {
        if (!handle.isSucceed)
        {
            callback(handle.outcome, null, 0);
            return;
        }

        if (challenge != null)
            ChallengeMission.SetResult(challenge);
        TransactionID = id;
        StageComplete_Step2(ProvideControl.CreateList(granted), count, callback);
    };

    static void StageComplete_Step2(List<ProvideControl.Data>? granted, int count, StageCompleteCallback callback) =>
        CardBookControl.RegistWithProvideList(granted, result =>
        {
            RecordControl.CheckMonthlyAchievementMusic();
            callback(result, granted, count);
        }, "", ignoreGradeup: false);

    /// <summary>A result with the number types that the server expects.</summary>
    readonly record struct Tally(Results Of)
    {
        public int Score => Of.TotalScore;
        public short Miss => (short)Of.MissCount;
        public short Good => (short)Of.GoodCount;
        public short Perfect => (short)Of.PerfectCount;
        public short SPerfect => (short)Of.SPerfectCount;
        public short Combo => (short)Of.MaxCombo;
        public long Leader => Of.LeaderCard?.ObjectID ?? 0;
    }
}
