/*
 * Runs the viewer from the first request to its closing. Open lets the installer fetch missing
 * files, makes playable copies of the card's sound and video, preloads its pictures and then opens
 * the popup, whose presses come back to the handlers of this class. A press on another card
 * repeats the copying and preloading before the popup switches. The sound handlers read
 * currentliveThemeCard and liveThemePopup, so both must be set before a press can arrive. CleanUp
 * runs on closing, and ends playback before the copies are deleted.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.LiveThemes.LiveThemeControl;

namespace Glimmerix.LiveThemes;

/// <summary>
/// Shows one of the player's cards in 3D, and then the others of its theme. Sounds and videos are stored reversed. The copies that can be
/// played are deleted when the viewer closes.
/// </summary>
public sealed partial class LiveThemeAssist
{
    /// <summary>The assist whose popup is open.</summary>
    static LiveThemeAssist? instance;

    readonly LiveThemeItem theme;
    LiveThemePopup liveThemePopup = null!;
    /// <summary>
    /// The card whose sound and video the buttons play. OnCard changes it before the new pictures
    /// are loaded.
    /// </summary>
    ThemeCardItem currentliveThemeCard;

    LiveThemeAssist(LiveThemeItem theme, ThemeCardItem card) => (this.theme, currentliveThemeCard) = (theme, card);

    public static bool IsViewingLiveTheme => instance is { IsOpen: true };

    /// <summary>
    /// False as well while no popup has been loaded yet, since the pattern doesn't match null.
    /// </summary>
    bool IsOpen => liveThemePopup is { IsDestroyed: false, IsOpened: true };

    /// <param name="callback">Called once, whatever happens.</param>
    public static void Open(ThemeCardItem liveThemeCard, Action? callback) => InstallLiveThemeAssist.Open(isInstalled =>
    {
        if (!isInstalled || FindToLiveThemeItem(liveThemeCard.LiveThemeCard.LiveThemeID) is not { } theme)
        {
            callback?.Invoke();
        }
        else if (ConvertVideoFile(liveThemeCard) && ConvertSoundFile(liveThemeCard))
        {
            Preload(liveThemeCard, () => new LiveThemeAssist(theme, liveThemeCard).OpenPopup(callback));
        }
        else
        {
            // The video may have been copied before the sound failed, so what was already made is
            // removed here; no popup opens whose closing would do it.
            DeleteCopies();
            ViewControl.OpenLiveThemeLivePhotoLoadFailPopup(callback);
        }
    });

    // The files that the player owns of a card: as they are stored, and as they are played.

    static LiveThemeGifDataControl.Data? VideoOf(ThemeCardItem card) =>
        card.videoState == LiveThemeItemState.ON ? LiveThemeGifDataControl.Find(card.LiveThemeCard.LiveThemeGifID) : null;

    static LiveThemeSoundDataControl.Data? SoundOf(ThemeCardItem card) =>
        card.soundState == LiveThemeItemState.ON ? LiveThemeSoundDataControl.Find(card.LiveThemeCard.LiveThemeSoundID) : null;

    /// <summary>
    /// The two names are formed differently: ".mp4" is appended to the whole stored name, so
    /// "7.bin" would give "7.bin.mp4", while a sound's extension is replaced, giving "7.rs".
    /// </summary>
    static string CopyOf(LiveThemeGifDataControl.Data video) => video.VideoDownloadPath.FilePath + ".mp4";
    static string CopyOf(LiveThemeSoundDataControl.Data sound) => Path.ChangeExtension(sound.SoundPreviewFile, ".rs");

    /// <summary>
    /// A card without a video that the player owns counts as converted. False means only that
    /// making the copy failed.
    /// </summary>
    static bool ConvertVideoFile(ThemeCardItem card) =>
        VideoOf(card) is not { } video || StoredVideos.MakePlayable(video.VideoDownloadPath.FilePath!, CopyOf(video));

    static bool ConvertSoundFile(ThemeCardItem card) =>
        SoundOf(card) is not { } sound || StoredVideos.MakePlayable(sound.SoundPreviewFile, CopyOf(sound));

    static void DeleteCopies()
    {
        AssetControl.DeleteFileVideo(AssetControl.PATH_FOLDER_LIVETHEME_VIDEO);
        AssetControl.DeleteFileSound(AssetControl.PATH_FOLDER_LIVETHEME_SOUND);
    }

    /// <summary>
    /// Loads the artist's background together with the card's large pictures, and calls back
    /// afterwards, so that the popup gets a card whose pictures were already requested.
    /// </summary>
    static void Preload(ThemeCardItem card, Action loaded)
    {
        List<WWWFile.DownloadPath> pictures = [];
        card.PreloadLarge(pictures);
        AssetControl.PreloadBusy([card.LiveThemeCard.ArtistBgImage, .. pictures], loaded);
    }

    static LiveThemePopup.Member MemberOf(ThemeCardItem card)
    {
        // Asked once for the live photo and its button: ffmpeg may begin to work while the card is shown.
        bool hasFfmpeg = Ffmpeg.IsInstalled;
        return new()
        {
            index = card.GetArtistIndex(), artistName = card.LiveThemeCard.ArtistData?.Name ?? "",
            backgroundPath = card.LiveThemeCard.ArtistBgImage, cardParam = ViewControl.GetLargeLiveThemeViewData(card),
            soundState = card.soundState, videoState = hasFfmpeg ? card.videoState : LiveThemeItemState.NONE,
            livePhoto = hasFfmpeg && VideoOf(card) is { } video ? new(CopyOf(video), video.IsVideoSound) : null,
        };
    }

    void OpenPopup(Action? callback)
    {
        LiveThemeDataControl.Data data = theme.LiveTheme;
        var p = new LiveThemePopup.Params
        {
            emblemPath = theme.Group.EmblemImagePath, groupName = theme.Group.Name, liveThemeName = data.LocaleName,
            isLeader = IsLiveThemeLeaderCode(data.Code), liveThemeCardParams = ViewControl.GetSmallLiveThemeViewData(theme),
            aura = data.IsLiveThemeAura ? (data.LiveThemeAuraPreset, data.LiveThemeAuraColor) : null,
            member = MemberOf(currentliveThemeCard), closed = CleanUp, recycle = false,
        };
        // The fields are set before the presses are connected, because the handlers use
        // liveThemePopup. The caller's callback is tied to the popup's end, not to its loading.
        ViewControl.OpenPopup<LiveThemePopup>(p, (_, _) => callback?.Invoke(), loaded =>
        {
            (instance, liveThemePopup) = (this, loaded);
            if (!BgmPlayer.IsPlaying(AssetControl.BGM_LIVETHEME))
                BgmPlayer.PlaySingle(AssetControl.BGM_LIVETHEME, loop: true, BgmPlayer.BgmSound_volume, isStreaming: true);

            loaded.OnPress(LiveThemePopup.EVENT.Sound, OnSoundPlay);
            loaded.OnPress(LiveThemePopup.EVENT.Video, OnVideoPlay);
            loaded.OnPress(LiveThemePopup.EVENT.Card, (int member) => OnCard(member));
            loaded.OnPress(LiveThemePopup.EVENT.RotateReset, LiveThemeCanvasControl.ResetRotateCard);
            loaded.OnPress(LiveThemePopup.EVENT.PortraitMode, () => liveThemePopup.IsPortrait = true);
            loaded.OnPress(LiveThemePopup.EVENT.LandscapeMode, () => liveThemePopup.IsPortrait = false);
        });
    }

    void OnCard(int member)
    {
        // Ignores members without a card, cards the player doesn't own, and the card already
        // shown, whose playback would otherwise be cut off.
        if (theme.GetLiveThemeCard(member) is not { isHave: true } card || card == currentliveThemeCard)
            return;

        // The notice appears over the card that is shown, which stays.
        if (!ConvertVideoFile(card) || !ConvertSoundFile(card))
        {
            ViewControl.OpenLiveThemeLivePhotoLoadFailPopup(null);
            return;
        }

        currentliveThemeCard = card;
        // Ends the old card's sound and live photo before loading, so that neither runs on under
        // the new card. Hush also gives the music its volume back at once.
        Hush();
        liveThemePopup.VideoStop();
        Preload(card, () =>
        {
            // The popup may have been closed while the pictures were loading.
            if (IsOpen)
                liveThemePopup.SwitchTo(MemberOf(card));
        });
    }

    /// <summary>
    /// Passed to the popup as its closed action. Hush comes first, so that a sound is stopped
    /// before the copy it streams from is deleted.
    /// </summary>
    void CleanUp()
    {
        Hush();
        instance = null;
        WWWFile.RemoveUnusedRamCacheAll();
        DeleteCopies();
    }
}
