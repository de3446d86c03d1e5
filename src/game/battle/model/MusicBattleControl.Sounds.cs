/*
 * Plays the battle's voices and effects. An item's voice goes from the item and its user to a
 * SOUND_TYPE, and from there through cues to a code for the player's language, while an item's
 * effect goes to its code directly. Both end in the overload that takes a MusicBattleCommonCodes,
 * which finds the path and the volume in the common table.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Storage;
using static Glimmerix.Net.MusicBattleCommonCodes;

namespace Glimmerix.Battle;

// Each method returns the id of the sound that it plays, or Silent.
public static partial class MusicBattleControl
{
    const int Silent = -1;

    /// <summary>
    /// The values are indexes into cues, so a new member needs its pair at the same position there.
    /// Receive_SpeedUp, for example, is 5, and cues[5] holds SPEED_UP_2.
    /// </summary>
    public enum SOUND_TYPE
    {
        Send_SpeedUp, Send_SpeedDown, Send_FadeOut, Send_Bomb, MyShield,
        Receive_SpeedUp, Receive_SpeedDown, Receive_FadeOut, Receive_Bomb, EnemyShield,
        GameOver, Win, Lose, Draw, ItemLevelUp,
    }

    // The voice for each SOUND_TYPE, in that order.
    static readonly (MusicBattleCommonCodes Korean, MusicBattleCommonCodes Other)[] cues =
    [
        (SPEED_UP_1, SPEED_UP_1_EN), (SPEED_DOWN_1, SPEED_DOWN_1_EN), (FADE_OUT_1, FADE_OUT_1_EN), (BOMB_1, BOMB_1_EN),
        (SHIELD_1, SHIELD_1_EN), (SPEED_UP_2, SPEED_UP_2_EN), (SPEED_DOWN_2, SPEED_DOWN_2_EN), (FADE_OUT_2, FADE_OUT_2_EN),
        (BOMB_2, BOMB_2_EN), (SHIELD_2, SHIELD_2_EN), (GAME_OVER, GAME_OVER_EN), (WIN, WIN_EN), (LOSE, LOSE_EN), (DRAW, DRAW_EN),
        (FX_ITEM_LV_UP, FX_ITEM_LV_UP_EN),
    ];

    /// <summary>
    /// A missing row and a row without a URL both end in Silent. The volume is 1 if the table has
    /// no row for it.
    /// </summary>
    public static int PlaySoundFx(MusicBattleCommonCodes code) => MusicBattleCommonControl.GetURL(code) is { } sound
        ? SoundFx.PlayVoice(sound.FilePath!, MusicBattleCommonControl.GetFloat(SOUND_VOLUME, 1), 0)
        : Silent;

    public static int PlaySoundFx(SOUND_TYPE type)
    {
        // The cast turns a negative value into a huge one, -1 into 4294967295, so one comparison
        // catches both ends. With 15 pairs, 14 is the last valid value.
        if ((uint)type >= cues.Length)
        {
            Log.Error("정의 되지 않은 Sound Type 입니다.");
            return Silent;
        }
        // Only koKR gets the Korean voice; every other language shares the second one of the pair.
        return PlaySoundFx(LocaleControl.LanguageCode == (short)Language.koKR ? cues[(int)type].Korean : cues[(int)type].Other);
    }

    /// <summary>Plays the voice that announces an item, which the player or the opponent has used.</summary>
    public static int PlaySoundFx(Note.ITEM_TYPE itemType, bool myItem) => itemType switch
    {
        Note.ITEM_TYPE.SpeedUp => PlaySoundFx(myItem ? SOUND_TYPE.Send_SpeedUp : SOUND_TYPE.Receive_SpeedUp),
        Note.ITEM_TYPE.SpeedDown => PlaySoundFx(myItem ? SOUND_TYPE.Send_SpeedDown : SOUND_TYPE.Receive_SpeedDown),
        Note.ITEM_TYPE.FadeOut => PlaySoundFx(myItem ? SOUND_TYPE.Send_FadeOut : SOUND_TYPE.Receive_FadeOut),
        Note.ITEM_TYPE.Bomb => PlaySoundFx(myItem ? SOUND_TYPE.Send_Bomb : SOUND_TYPE.Receive_Bomb),
        Note.ITEM_TYPE.Shield => PlaySoundFx(myItem ? SOUND_TYPE.MyShield : SOUND_TYPE.EnemyShield),
        _ => Silent,
    };

    /// <summary>Plays the effect of an item that begins to act.</summary>
    public static int PlaySoundFx_ItemFxOn(Note.ITEM_TYPE itemType) => itemType switch
    {
        Note.ITEM_TYPE.SpeedUp => PlaySoundFx(FX_SPEED_UP),
        Note.ITEM_TYPE.SpeedDown => PlaySoundFx(FX_SPEED_DOWN),
        Note.ITEM_TYPE.FadeOut => PlaySoundFx(FX_FADE_OUT),
        Note.ITEM_TYPE.Bomb => PlaySoundFx(FX_BOMB),
        Note.ITEM_TYPE.Shield => PlaySoundFx(FX_SHIELD),
        _ => Silent,
    };
}
