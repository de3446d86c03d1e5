/*
 * Lists what has to be loaded for the chosen play, and holds the steps that only this scene needs.
 * Steps first settles the deck, members, theme level, background and file paths from the play
 * mode, then passes them to a fixed sequence of loaders that fill Datas. Later steps build on
 * earlier ones, such as the special notes on the play notes. Calibration and tutorial use packed
 * files and no deck, and get one more step for their overlay.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Events;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Session.GameControl;

namespace Glimmerix.Play;

/// <summary>The steps that load a song, a calibration or the tutorial, in their order.</summary>
public sealed partial class IngameLoadingScene
{
    /// <summary>
    /// Reads the song and the play mode's static state at the time of the call, so OnOpen must have
    /// chosen the song before.
    /// </summary>
    LoadingData[] Steps()
    {
        bool isPractice = RehearsalModeState;
        // Stays null for calibration and tutorial, so the theme level falls back to 0 and the
        // background isn't taken from a deck.
        InventoryControl.GroupItem? deck = IsPackaged ? null : SelectedDeck(song.GroupCode);
        PlayMember[] members = IsTutorial ? TutorialMembers() : PlayMember.Of(song.Group, deck, hasLiveThemes: !isPractice);
        // Practice with the SPECIAL deck gets the highest theme level, whatever the player's own
        // deck has. In other cases the deck's level counts, or 0 without a deck.
        int themeLevel = isPractice && SelectedRehearsalDeck == RehearsalDeck.SPECIAL ? IngameThemeBonus.MostLevels : deck?.ThemeLevel ?? 0;
        // Calibration has its own picture. Outside practice, a deck with a background code of 0 or
        // more shows that live theme's picture. If the code is negative, the card is unknown or it
        // has no picture, the song's picture is used.
        WWWFile.DownloadPath? background = IsAutoSync ? ExtraResourceControl.FindPath(ExtraResourceCodes.AUTO_SYNC)
            : !isPractice && deck is { BackgroundLiveThemeCardCode: >= 0 and var code }
                ? LiveThemeCardDataControl.Find(code)?.ArtistBgImage ?? song.ImagePath
            : song.ImagePath;

        // Null for packed songs, whose address UriOf makes from the play mode instead.
        WWWFile.DownloadPath? sound = IsPackaged ? null : song.SoundDownloadPath;
        WWWFile.DownloadPath? chart = IsPackaged ? null : song.SeqDownloadPath(SelectedDifficult);
        // The order matters: the special notes are picked after the play notes are made. The
        // number beside each step is its progress value.
        return
        [
            new(0.025f, OnLoading_0_CardTexture_Request(members, background, isBackgroundKept: !IsPackaged)),
            new(0.2f, OnLoading_1_LoadScene()),
            new(0.35f, OnLoading_2_CardTexture_WaitAndBind(needsAll: IsTutorial)),
            new(0.375f, OnLoading_3_CardTexture_RandomSorting(members, themeLevel)),
            new(0.6f, OnLoading_5_SoundFx()),
            new(0.7f, OnLoading_6_Bgm(UriOf(sound, ".a.bytes"), sound)),
            new(0.725f, OnLoading_7_SeqContext(song, UriOf(chart, ".seq"), chart)),
            new(0.75f, OnLoading_8_SeqSequencer()),
            new(0.76f, OnLoading_9_NoteCapacity()),
            new(0.775f, OnLoading_10_PlayNotes()),
            new(0, Once(OnLoading_10_2_SpecialNotes)),
            new(0.79f, OnLoading_11_LongNotes()),
            new(0.8f, Once(() => Datas.LoadedMissionValue = GetGoalsValue(song, SelectedDifficult))
                .Concat(OnLoading_12_IngameData(deck, (IngameView.DIFFICULT_MODE)SelectedDifficult))),
            .. IsPackaged ? [new LoadingData(0.9f, IsAutoSync ? OnLoading_13_AutoSyncObject() : OnLoading_13_TutorialObject())]
                : (LoadingData[])[],
            new(FinalProgress, OnLoading_N_FinalCleanup()),
        ];
    }

    /// <summary>
    /// Makes one member per code in MEMBER_ARR, in that order. The card carries only its type, and
    /// the picture is the artist's small empty one, or null if the artist isn't found.
    /// </summary>
    static PlayMember[] TutorialMembers() =>
    [
        .. ProjectInfo.InGameTutorialInfo.MEMBER_ARR.Select(static code =>
            new PlayMember(
                new IngameView.IngameCard { cardType = IngameView.CardType.Card }, ArtistControl.Find(code)?.SmallEmptyImagePath)),
    ];

    /// <summary>The address of one of the song's files. Those of calibration and tutorial are packed with the game.</summary>
    static string? UriOf(WWWFile.DownloadPath? installed, string ending) => !IsPackaged
        ? WWWFile.DownloadPath.GetFileInstalledUri(installed, isRootSlash: true)
        : MakeFileUrl.Rebuild((IsAutoSync ? PlaySounds.Packaged("sync", "ehdhxnm") + "sync"
            : PlaySounds.Packaged("tutorial", "oiuio") + "tutorial") + ending, isRootSlash: true);

    /// <summary>Chooses the special notes. If a note is chosen as both kinds, it is one for the collect event.</summary>
    static void OnLoading_10_2_SpecialNotes()
    {
        // Has to run before the collect event's choice, so that a note picked twice ends up as a
        // collect note.
        if (PlayMode == PLAYMODE_TYPE.Game)
            Datas.SetSpecialNote(Note.SPECIAL_TYPE.Glimmerix, Client.starNoteCount);
        // The switch comes from SetSwitches, which allows the event only in normal games. The
        // number of notes depends on the difficulty.
        if (IngameView.EnableCollectEvent)
            Datas.SetSpecialNote(Note.SPECIAL_TYPE.CollectEvent, CollectEventControl.NoteCount[(int)SelectedDifficult]);
    }

    static IEnumerable<float> OnLoading_13_AutoSyncObject() =>
        LoadBeside<IngameLoadingAsyncAutoSyncObj>(static holder => KeepOverlay(holder, holder.Obj, holder.Obj.SetLanguage));

    static IEnumerable<float> OnLoading_13_TutorialObject() =>
        LoadBeside<IngameLoadingAsyncTutorialObj>(static holder => KeepOverlay(holder, holder.Obj, holder.Obj.SetLanguage));

    /// <summary>Keeps an overlay for the play. It is hidden until it is moved there.</summary>
    static void KeepOverlay(Component holder, NView overlay, Action<bool> setLanguage)
    {
        // Both are kept, since the overlay later leaves its holder for the play, and clearing
        // Datas has to destroy each of them.
        Datas.LoadedOverlayHolder = holder;
        Datas.LoadedOverlay = overlay;
        // A scale of zero hides the overlay without deactivating its object.
        holder.Transform.LocalScale = System.Numerics.Vector3.Zero;
        // The overlay knows two cases: true for Korean, false for every other language.
        setLanguage(LocaleControl.LanguageBuiltInType == Language.koKR);
    }
}
