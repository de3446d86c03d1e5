using System.Collections;
using Glimmerix.Accounts;
using Glimmerix.Pass;
using Glimmerix.Settings;
using Glimmerix.Stores;

namespace Glimmerix.App;

/// <summary>Plays the lines of the artist pack that the player has equipped, one at a time, and lowers the music meanwhile.</summary>
public static partial class VoiceControl
{
    // How much the volume rises in each frame: from 0.1, the music is back after 9 frames.
    const float fade_in_speed = 1 / 15f;

    static CancellableSignal? commonSignal;
    static int generation;

    /// <summary>The music that is lowered, and whether it is a song preview.</summary>
    static MiniAudioCS audio = new();
    static bool isPreview;

    public static bool IsOpened { get; private set; }

    /// <summary>From the start of a line until it has ended or was stopped.</summary>
    public static bool isVoicePlaying { get; private set; }

    public static int CurrentPlaySoundID { get; private set; } = -1;

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    /// <summary>A line that is still playing stops in the next frame.</summary>
    public static void Close()
    {
        IsOpened = false;
        isVoicePlaying = false;
        CurrentPlaySoundID = -1;
    }

    public static bool IsVoiceUse(VoiceType type) => ArtistPackDataControl.IsOpened
        && ArtistPackDataControl.IsOnArtistPack
        && UserControl.IsOpened
        && Setting.ArtistVoice == 0
        && FindPack(isSelect: false) is { VoiceUse: true, Purchased: true } pack
        && pack.GetVoiceList(type).Count > 0;

    /// <param name="signal">Stops the line.</param>
    /// <param name="isSelect">Whether to use the first pack instead of the player's.</param>
    public static void PlayVoice(VoiceType type, CancellableSignal? signal, bool isSelect)
    {
        if (Setting.ArtistVoice != 0 || FindPack(isSelect) is not { VoiceUse: true } pack
            || pack.GetVoiceList(type) is not { Count: > 0 } lines)
            return;

        CancellableSignal.Cancel(commonSignal);
        StopPrepared();
        generation++;
        string path = lines[pack.GetCurrentPlayVoiceResourceCode(type)].FilePath!;
        isVoicePlaying = true;
        CurrentPlaySoundID = SoundFx.PlayVoice(path);
        commonSignal = new CancellableSignal(() => !IsOpened || SystemControl.IsPaused);
        LowerMusic();
        CoroutineTaskManager.AddTask(VoiceCheck(commonSignal, signal, CurrentPlaySoundID, generation));
    }

    static ArtistPackDataControl.Data? FindPack(bool isSelect)
    {
        int code = isSelect ? 0 : UserControl.ArtistPackCode;
        return code < 0 ? null : ArtistPackDataControl.Find(code);
    }

    static void LowerMusic()
    {
        if (BgmPlayer.IsBgmSound
            && BgmPlayer.LastPlayData is { } last
            && BgmPlayer.GetAt(BgmPlayer.FindIndex(last.LastPlayBgmName)) is { } music)
            (audio, isPreview) = (music, last.isPreview);

        if (!BgmPlayer.IsPlaying(StorePopup.BGM_SHOP) && audio.IsStreamValid)
            MiniAudioCS.SetVolume(audio.Handle, BgmPlayer.BgmSound_begin_volume);
    }

    /// <summary>Waits until a line has ended, or stops it after a signal. Then it raises the music again.</summary>
    internal static IEnumerator VoiceCheck(CancellableSignal commonSignal, CancellableSignal? signal, int playId, int gen)
    {
        // After the line has ended, its play id may belong to another sound. The key tells them apart.
        int key = MiniAudioCS.mina_get_unique_key(playId);
        while (MiniAudioCS.mina_is_valid(playId, key) == MiniAudioCS.MINA_OK
            && MiniAudioCS.GetState(playId) == MiniAudioCS.MINA_STATE_PLAYING)
        {
            if (CancellableSignal.IsCanceled(commonSignal) || CancellableSignal.IsCanceled(signal))
            {
                MiniAudioCS.Stop(playId);
                break;
            }

            yield return null;
        }

        if (gen == generation)
            isVoicePlaying = false;
        CoroutineTaskManager.AddTask(FadeInAudio(fade_in_speed, gen));
    }

    /// <summary>Raises the music a little in every frame. It stops when another line begins.</summary>
    static IEnumerator FadeInAudio(float speed, int gen) => Fade(speed, gen, besideVoice: false, nameof(FadeInAudio));

    static IEnumerator Fade(float speed, int gen, bool besideVoice, string name)
    {
        while (isVoicePlaying == besideVoice && !FadeInVolume(speed, audio))
        {
            yield return null;
            if (gen != generation)
            {
                Engine.Log.Warning(name + " is called again");
                yield break;
            }
        }
    }

    /// <summary>One step of a fade. Answers whether it is done.</summary>
    public static bool FadeInVolume(float speed, MiniAudioCS? audio)
    {
        if (audio == null || !audio.IsStreamValid)
            return true;

        float volume = Math.Clamp(MiniAudioCS.GetVolume(audio.Handle) + speed, 0, 1);
        MiniAudioCS.SetVolume(audio.Handle, volume);
        return volume < BgmPlayer.BgmSound_begin_volume || volume >= (isPreview ? 1 : BgmPlayer.BgmSound_volume);
    }

    /// <summary>Plays the line if the player has one for this moment, and answers whether there was one.</summary>
    /// <param name="signal">Stops the line when it is cancelled.</param>
    public static bool TryPlay(VoiceType type, CancellableSignal? signal = null)
    {
        if (prepared.TryGetValue(type, out (ArtistPackDataControl.Data Pack, MiniAudioCS?[] Lines) moment))
            return PlayPrepared(moment.Lines[moment.Pack.GetCurrentPlayVoiceResourceCode(type)]);

        bool isUsed = IsVoiceUse(type);
        if (isUsed)
            PlayVoice(type, signal, isSelect: false);
        return isUsed;
    }
}
