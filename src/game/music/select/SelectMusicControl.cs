/*
 * Keeps a once-a-day mark for the rehearsal caution: saving and checking go through the day check
 * of the user control under one shared key.
 */
namespace Glimmerix.Music;

/// <summary>The list in which songs are chosen.</summary>
[Unbuilt]
public static class SelectMusicControl
{
    public enum OPTION { Music, Group }

    public static void Close() { }

    public const string REHEARSAL_CAUTION_DAYCHECK_KEY = "Close_AutoPopupRehearsal_Caution";

    public static bool RehearsalCautionSameTodayCheck() => Accounts.UserControl.SameDayCheck(REHEARSAL_CAUTION_DAYCHECK_KEY);
    public static void RehearsalCautionTodayCheckSave() => Accounts.UserControl.SaveDayCheck(REHEARSAL_CAUTION_DAYCHECK_KEY);
}
