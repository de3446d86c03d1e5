using System.Collections;
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Events;

/// <summary>Counts the day's seconds in the game, keeps them on the device, and tells the server of each step that they reach.</summary>
public static class PlaytimeAttendanceControl
{
    /// <param name="RunningTime">In minutes.</param>
    public sealed record PlaytimeStruct(short RunningTime, short? IconCode, int Quantity, bool ItemShow)
    {
        public int Seconds => RunningTime * 60;
        public WWWFile.DownloadPath? Icon => IconCode is { } code ? ExtraResourceControl.FindPath(code) : null;
    }

    public sealed class Data(PlaytimeAttendanceData row)
    {
        public short Code => row.code;

        public PlaytimeStruct[] Steps { get; } =
        [
            .. new[]
            {
                Step(row.runningTime1, row.rewardIcon1, row.rewardQuantity1, row.rewardQuantityShow1),
                Step(row.runningTime2, row.rewardIcon2, row.rewardQuantity2, row.rewardQuantityShow2),
                Step(row.runningTime3, row.rewardIcon3, row.rewardQuantity3, row.rewardQuantityShow3),
                Step(row.runningTime4, row.rewardIcon4, row.rewardQuantity4, row.rewardQuantityShow4),
                Step(row.runningTime5, row.rewardIcon5, row.rewardQuantity5, row.rewardQuantityShow5),
                Step(row.runningTime6, row.rewardIcon6, row.rewardQuantity6, row.rewardQuantityShow6),
            }.OfType<PlaytimeStruct>(),
        ];

        static PlaytimeStruct? Step(short? minutes, short? icon, int? quantity, bool? isShown) =>
            minutes is { } time ? new PlaytimeStruct(time, icon, quantity ?? -1, isShown ?? false) : null;
    }

    // These keys are in use on devices, and are the same for all players. The seconds are stored with an offset.
    const string DayKey = "nvhxz", SecondsKey = "uyts", LegacySecondsKey = "oihnx";
    const int Offset = 48_611;

    /// <summary>The status with which a step is reported as reached.</summary>
    const int Reached = 2;

    static readonly ContentTable<short, PlaytimeAttendanceData, Data> table =
        new(static row => new Data(row) is { Steps.Length: > 0 } data ? data : null);

    static Routine? task;

    /// <summary>The highest step that was reported to the server today, from 1.</summary>
    static int reported;

    /// <summary>A step that was reached before midnight, during a song that went on. It still has to be reported.</summary>
    static int owed;

    public static bool IsOpened => table.IsOpened;
    public static bool IsEnablePlaytimeIcon { get; private set; }
    public static Data? TodayPlaytimeData { get; private set; }

    /// <summary>Whether the time is counted. The lobby sets this.</summary>
    public static bool IsCumulTimeStart { get; set; }

    /// <summary>Which steps are taken. The server's list may be longer than today's steps.</summary>
    public static bool[] IsPlaytimeRewardInfo { get; set; } = [];

    /// <summary>Whether a new day has begun that an open popup doesn't show yet.</summary>
    public static bool Renew { get; set; }

    /// <summary>The seconds that aren't stored on the device yet.</summary>
    public static int CumulativeSec { get; private set; }
    public static int TotalSec => CumulTimePref + CumulativeSec;
    public static PlaytimeStruct? LastReached => TodayPlaytimeData?.Steps.LastOrDefault(static step => TotalSec >= step.Seconds);
    public static bool HasRewardWaiting => IsEnablePlaytimeIcon && HighestWaiting > 0;

    /// <summary>The highest step that is reached and not taken, from 1; 0 for none.</summary>
    static int HighestWaiting
    {
        get
        {
            int step = Math.Min(TodayPlaytimeData?.Steps.Length ?? 0, IsPlaytimeRewardInfo.Length);
            while (step > 0 && (IsPlaytimeRewardInfo[step - 1] || TotalSec < TodayPlaytimeData!.Steps[step - 1].Seconds))
                step--;
            return step;
        }
    }

    /// <summary>The day that the seconds belong to.</summary>
    public static DateTime TodayPref
    {
        get => DateTime.TryParse(Preferences.GetString(DayKey), CultureInfo.InvariantCulture, out DateTime day) ? day : DateTime.MinValue;
        set
        {
            Preferences.SetString(DayKey, value.ToString(CultureInfo.InvariantCulture));
            Preferences.Save();
        }
    }

    public static int CumulTimePref
    {
        get
        {
            // In the old format, the offset was the date.
            if (Preferences.HasKey(LegacySecondsKey))
                CumulTimePref =
                    Math.Max(0, Preferences.GetInt(LegacySecondsKey) - DateOnly.FromDateTime(TimeControl.CurrentTime).DayNumber);
            return Preferences.GetInt(SecondsKey, Offset) - Offset;
        }
        set
        {
            Preferences.DeleteKey(LegacySecondsKey);
            Preferences.SetInt(SecondsKey, value + Offset);
            Preferences.Save();
        }
    }

    public static void Open()
    {
        Close();
        table.Open();
        IsCumulTimeStart = false;
        IsEnablePlaytimeIcon = ConfigControl.GetSafe(defaultValue: false, GameConfig.ENABLE_PLAYTIME_ATTENDANCE);
        BeginDay();
        task = CoroutineTaskManager.AddTask(CumulativeTimeCalc());
    }

    public static void Close()
    {
        table.Close();
        CoroutineTaskManager.RemoveTask(task);
        task = null;
    }

    /// <summary>Stores the seconds on the device, and counts on from there.</summary>
    public static void SetupPlayTimePrefabs(int sec) => (CumulTimePref, CumulativeSec) = (sec, 0);

    /// <summary>Continues from the step that the server knows, since it may have been reached on another device.</summary>
    public static void Playtime_Refill(int playTimeTakeable, int playTimeStatus)
    {
        if (playTimeStatus == Reached && FindToday()?.Steps.ElementAtOrDefault(playTimeTakeable - 1) is { } step)
            Prove(step);
    }

    /// <summary>Raises the counted time to that of a step which the player has reached for sure.</summary>
    public static void Prove(PlaytimeStruct step)
    {
        if (TotalSec < step.Seconds)
            SetupPlayTimePrefabs(step.Seconds);
    }

    static Data? FindToday() =>
        AttendanceManagementControl.FindPlaytimeTodayData()?.PlaytimeAttendanceCode is { } code and not -1 ? table.Find(code) : null;

    static void BeginDay()
    {
        (TodayPlaytimeData, reported) = (FindToday(), 0);
        IsPlaytimeRewardInfo = new bool[TodayPlaytimeData?.Steps.Length ?? 0];
    }

    static IEnumerator CumulativeTimeCalc()
    {
        // Made only once, since this also runs during a play, in which nothing is allocated.
        object second = After.RealSeconds(1);
        while (true)
        {
            if (TimeControl.IsSynced && IsCumulTimeStart && AttendanceManagementControl.IsOpened)
            {
                if (TodayPlaytimeData is { } today && IsEnablePlaytimeIcon)
                    Count(today.Steps[^1].Seconds);
                else if (owed == 0)
                    yield break;

                // Nothing is written or sent during a play.
                if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Ingame)
                    Report();
            }

            yield return second;
        }
    }

    static void Count(int maxSecond)
    {
        if (!TimeControl.IsTodayLogIn(TodayPref))
            TurnDay();
        else if (TotalSec < maxSecond)
            CumulativeSec++;
        else if (TotalSec > maxSecond)
            SetupPlayTimePrefabs(maxSecond);
    }

    static void Report()
    {
        if (CumulativeSec >= 60)
        {
            CumulTimePref += CumulativeSec / 60 * 60;
            CumulativeSec %= 60;
        }

        if (owed > 0)
            Account.savePlayTime(owed, Reached);

        owed = 0;
        if (HighestWaiting > reported)
            Account.savePlayTime(reported = HighestWaiting, Reached);
    }

    static void TurnDay()
    {
        if (HighestWaiting > reported)
            owed = HighestWaiting;

        SetupPlayTimePrefabs(0);
        (TodayPref, Renew) = (TimeControl.CurrentTime, true);
        BeginDay();
    }
}
