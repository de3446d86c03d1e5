using Glimmerix.App;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Plays a part of the chosen song again and again. The scene has to update it in every frame.</summary>
public sealed class MusicPreviewAssist
{
    public const float FadeTime = 0.7f;

    /// <summary>A change of volume. It also ends at the right volume if the game was in the background and nobody has updated it.</summary>
    readonly record struct Fading(double Start, float Length, float Volume)
    {
        public float Part => Length > 0 ? Math.Min((float)((Clock.Time - Start) / Length), 1) : 1;
    }

    short previewMusicCode = MusicControl.Data.None;
    string previewPath = "";
    MiniAudioCS? previewHandle;
    MusicControl.Data? musicData;
    Fading? toStop, up, down;
    bool volumeDownCauseVoice;

    internal float Volume
    {
        get => previewHandle is { Handle: >= 0 } playing ? MiniAudioCS.GetVolume(playing.Handle) : 0;
        private set
        {
            if (previewHandle is { Handle: >= 0 } playing)
                MiniAudioCS.SetVolume(playing.Handle, value);
        }
    }

    /// <summary>
    /// Whether nothing has to be started: the preview of this song plays, or there is no song. A preview that is fading out starts anew.
    /// </summary>
    public bool IsPlayingPreview(MusicControl.Data? song) =>
        song is null || (song.Code == previewMusicCode && toStop is null && BgmPlayer.IsPlaying(previewPath));

    /// <summary>Plays the preview of the song that was chosen last, if there still is one.</summary>
    public void PlayPreview()
    {
        if (GameControl.SelectedMusic != null)
            PlayPreview(musicData);
    }

    public void PlayPreview(MusicControl.Data? song)
    {
        if (!IsPlayingPreview(song))
        {
            StopPreview();
            Start(song!);
        }

        musicData = song;
    }

    void Start(MusicControl.Data song)
    {
        if (WWWFile.DownloadPath.GetFileInstalledUri(song.SoundPreviewDownloadPath, isRootSlash: true) is not { } path)
            return;

        previewMusicCode = song.Code;
        previewPath = path;
        volumeDownCauseVoice = VoiceControl.isVoicePlaying;
        float volume = volumeDownCauseVoice ? BgmPlayer.BgmSound_begin_volume : 1;
        previewHandle = BgmPlayer.Play(path, loop: true, volume, isStreaming: true, useBaseFolder: false, isPreview: true);
    }

    public void StopPreview()
    {
        if (previewPath.Length == 0)
            return;

        BgmPlayer.Stop(previewPath);
        BgmPlayer.ClearPreviewPath();
        previewHandle = null;
        previewPath = "";
        previewMusicCode = MusicControl.Data.None;
        toStop = null;
    }

    public void StopPreviewWithFadeOut(float length)
    {
        if (Volume > 0)
            toStop = Begin(length);
        else
            StopPreview();
    }

    public void VolumeUpFadeIn(float length) => (up, down) = (Begin(length), null);
    public void VolumeDownFadeOut(float length) => (up, down) = (null, Begin(length));

    Fading Begin(float length) => new(Clock.Time, length, Volume);

    public void UpdateStopPreviewVolume()
    {
        if (toStop is { Part: >= 1 })
        {
            StopPreview();
            return;
        }

        Lower(toStop);
        if (volumeDownCauseVoice && !VoiceControl.isVoicePlaying)
        {
            volumeDownCauseVoice = false;
            VolumeUpFadeIn(FadeTime);
        }

        if (up is { } rising)
            Volume = Math.Max(rising.Part, rising.Volume);
        Lower(down);
        if ((up ?? down) is { Part: >= 1 })
            (up, down) = (null, null);
    }

    void Lower(Fading? fade)
    {
        if (fade is { } falling)
            Volume = (1 - falling.Part) * falling.Volume;
    }
}
