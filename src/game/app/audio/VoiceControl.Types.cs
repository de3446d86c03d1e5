/*
 * Names the moments by which VoiceControl asks a pack for its lines and stores prepared ones in
 * its dictionary. Each number is written out, so adding or reordering entries leaves the others'
 * values as they are.
 */
namespace Glimmerix.App;

public static partial class VoiceControl
{
    /// <summary>The moments that artists have lines for.</summary>
    public enum VoiceType
    {
        Lobby_Ready = 1000,
        SelectMusic_Start = 1100,
        InGame_Ready = 1200,
        InGame_Rave_Miss = 1300,
        InGame_Rave_Entry = 1400,
        Result_Clear = 1500,
        Game_Over = 1600,
        Game_Exit = 1700,
        Card_Upgrade = 1800,
        Store_Open = 1900,
        Challenge_Success = 2000,
        Challenge_Fail = 2100,
        Challenge_Game_Over = 2200,
        Game_Retry = 2300,
        Challenge_Retry = 2400,
        Attendance = 2500,
        Card_PowerUp = 2600,
        TierUp = 2700,
        WeeklyMissionClear = 2800,
        InSelectMusicScene = 2900,
    }
}
