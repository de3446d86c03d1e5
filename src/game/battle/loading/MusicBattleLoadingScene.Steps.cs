/*
 * Lists the loading steps of a battle and adds the step that fetches its sounds. Steps looks up
 * the player's deck for the song's group once and hands the same members and deck to the steps
 * that need them. The scene passes the list to the base class's loader when both players are
 * known.
 */
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Storage;
using static Glimmerix.Net.MusicBattleCommonCodes;

namespace Glimmerix.Battle;

/// <summary>What is loaded for a battle, and in which order.</summary>
public sealed partial class MusicBattleLoadingScene
{
    /// <summary>
    /// These sounds are the same in both language sets, so they are added to whichever cues are
    /// chosen.
    /// </summary>
    static readonly MusicBattleCommonCodes[] effects =
        [FX_SPEED_UP, FX_SPEED_DOWN, FX_FADE_OUT, FX_SHIELD, FX_BOMB, FX_BOMB_TOUCH, INGAME_SYNC_COUNT_SOUND];

    LoadingData[] Steps()
    {
        // The player may have no deck for this group; the card sorting then gets a theme level of
        // 0.
        InventoryControl.GroupItem? deck = InventoryControl.FindToGroupItem(song.GroupCode);
        PlayMember[] members = PlayMember.Of(song.Group, deck, hasLiveThemes: false);
        return
        [
            new(0.06f, OnLoading_0_CardTexture_Request(members, song.ImagePath)),
            new(0.18f, OnLoading_1_LoadScene()),
            new(0.24f, OnLoading_2_CardTexture_WaitAndBind()),
            new(0.3f, OnLoading_3_CardTexture_RandomSorting(members, deck?.ThemeLevel ?? 0)),
            new(0.36f, OnLoading_5_SoundFx()),
            new(0.42f, OnLoading_6_Bgm(UriOf(song.SoundDownloadPath), song.SoundDownloadPath)),
            new(0.48f, OnLoading_7_SeqContext(song, UriOf(song.SeqDownloadPathMusicBattle), song.SeqDownloadPathMusicBattle)),
            new(0.54f, OnLoading_8_SeqSequencer()),
            new(0.6f, OnLoading_9_NoteCapacity()),
            new(0.66f, OnLoading_10_PlayNotes()),
            new(0.72f, OnLoading_11_LongNotes()),
            new(0.78f, OnLoading_12_IngameData(deck, IngameView.DIFFICULT_MODE.Hard)),
            new(0.84f, OnLoading_13_MusicBattleVoice()),
            new(FinalProgress, OnLoading_N_FinalCleanup()),
        ];

        static string? UriOf(WWWFile.DownloadPath? installed) => WWWFile.DownloadPath.GetFileInstalledUri(installed, isRootSlash: true);
    }

    /// <summary>Loads the announcer's voice in the player's language, and the effects. Sounds that fail to load stay silent.</summary>
    static IEnumerable<float> OnLoading_13_MusicBattleVoice()
    {
        // Korean has its own cues, and every other language gets the English ones.
        MusicBattleCommonCodes[] cues = LocaleControl.LanguageCode == (short)Language.koKR
            ? [.. From(SPEED_UP_1, DRAW), FX_ITEM_LV_UP]
            : [.. From(SPEED_UP_1_EN, DRAW_EN), FX_ITEM_LV_UP_EN];
        // The download's callback writes these two variables and the loop below reads them. A
        // failure also ends the loop, so missing sounds can't hold up the battle.
        float part = 0;
        bool isOver = false;
        CancellableSignal download = AssetControl.DownloadMusicBattleSounds(
            cues.Concat(effects).Select(MusicBattleCommonControl.GetURL),
            (progress, isDone, isFailed) => (part, isOver) = (progress, isDone || isFailed));
        try
        {
            while (!isOver)
                yield return part;
        }
        finally
        {
            // This runs when the loop ends and also when the iterator is disposed half-way, so an
            // abandoned load doesn't leave its download running.
            CancellableSignal.Cancel(download);
        }

        // Takes both ends and everything between by number: 10 and 12 would give 10, 11 and 12. A
        // code added between the ends in the enum is therefore downloaded too.
        static IEnumerable<MusicBattleCommonCodes> From(MusicBattleCommonCodes first, MusicBattleCommonCodes last) =>
            Enumerable.Range((int)first, last - first + 1).Cast<MusicBattleCommonCodes>();
    }
}
