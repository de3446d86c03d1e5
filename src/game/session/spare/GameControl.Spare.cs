/*
 * Keeps the play time and the current results in preferences, and answers small questions about
 * the selected song, chapter rewards and stars. SaveResults writes ResultsInstance as JSON under
 * one key of the user's preferences, and LoadResults reads it back from there.
 */
using System.Globalization;
using System.Text.Json;
using Glimmerix.Accounts;

namespace Glimmerix.Session;

public static partial class GameControl
{
    public const string CLASSNAME = "GameControl";

    public static bool IsMultiTempo => SelectedMusic?.IsMultiTempo == true;
    public static string IngameAnalyticsCategory => SelectedMusic?.IsHidden == true ? "HiddenPlay" : "Play";

    const string PlayTimeKey = "Once_PlayTime";

    public static long PlayTime
    {
        // Missing or unreadable text counts as 0. Reading and writing both use the invariant
        // culture, so the number survives a change of language.
        get => long.TryParse(Preferences.GetString(PlayTimeKey), CultureInfo.InvariantCulture, out long time) ? time : 0;
        set => Preferences.SetString(PlayTimeKey, value.ToString(CultureInfo.InvariantCulture));
    }

    public static void SetForceUnlock_Client(short musicCode) => (GetRecord(musicCode) ?? AddRecord(musicCode)).isForceUnlock = true;

    const string ResultsKey = "cvddsgdf";

    public static void CloseResults() => ResultsInstance = null;

    public static void SaveResults()
    {
        // Without results nothing is written, so the text saved earlier stays.
        if (ResultsInstance != null)
            UserControl.Prefs.SetString(ResultsKey, JsonSerializer.Serialize(ResultsInstance));
    }

    public static void LoadResults()
    {
        // Clearing first means that the old results don't remain when no text is saved.
        CloseResults();
        if (UserControl.Prefs.GetString(ResultsKey, "") is { Length: > 0 } text)
            ResultsInstance = JsonSerializer.Deserialize<Results>(text);
    }

    // The highest percentage of misses with which a play gets one, two or three stars.
    public static float StarRateOne { get; set; }
    public static float StarRateTwo { get; set; }
    public static float StarRateThree { get; set; }

    public static bool IsAlreadyOwnChapterReward(short chapterCode) => ownChapterRewards?.Contains(chapterCode) == true;

    /// <summary>
    /// The limits go in from three stars down to one.
    /// </summary>
    public static int CalcMusicStarCountByMissRate(float missPercent) => StarsOf(missPercent, StarRateThree, StarRateTwo, StarRateOne);
}
