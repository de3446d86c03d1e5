using System.Collections;
using Glimmerix.App;

namespace Glimmerix.Stores;

/// <summary>The store's music. The scene's music fades out for it, and later starts again from the beginning.</summary>
sealed class StoreMusic
{
    const float Speed = 1f / 15;

    /// <summary>Changes when the store opens or closes, so that older fades stop.</summary>
    static int generation;

    List<MiniAudioCS> prevBgms = [];
    MiniAudioCS? track;

    /// <summary>Loads the music while the store's pictures load.</summary>
    public static void Prepare()
    {
        if (BgmPlayer.IsBgmSound)
            BgmPlayer.PreloadBeside(StorePopup.BGM_SHOP);
    }

    public void Start()
    {
        generation++;
        track = BgmPlayer.IsBgmSound
            ? BgmPlayer.Play(StorePopup.BGM_SHOP, loop: true, 0, isStreaming: true, useBaseFolder: true, isPreview: false) : null;
        MiniAudioCS[] playing =
            [.. Enumerable.Range(0, BgmPlayer.Count).Select(BgmPlayer.GetAt).OfType<MiniAudioCS>().Where(static one => one.Info != null)];
        prevBgms = [.. playing.Where(channel => channel != track)];
        foreach (MiniAudioCS channel in prevBgms)
            MiniAudioCS.SetVolume(channel.Handle, BgmPlayer.BgmSound_volume);

        Fade(prevBgms, -Speed);
        Fade(track == null ? [] : [track], Speed);
    }

    /// <summary>Lowers the music while a member speaks. It is raised again when the voice has ended.</summary>
    public void YieldToVoice()
    {
        if (track != null && VoiceControl.isVoicePlaying)
            MiniAudioCS.SetVolume(track.Handle, BgmPlayer.BgmSound_begin_volume);
    }

    public void End()
    {
        generation++;
        if (BgmPlayer.GetAt(BgmPlayer.FindIndex(StorePopup.BGM_SHOP)) is { } own)
            Fade([own], -Speed, static faded => faded.Close());
        foreach (MiniAudioCS channel in prevBgms.Where(static channel => channel.IsStreamValid))
            MiniAudioCS.SetSecTime(channel.Handle, 0);
        Fade(prevBgms, Speed);
        BgmPlayer.LastPlayData = BgmPlayer.LastTempPlayData;
    }

    static void Fade(List<MiniAudioCS> channels, float speed, Action<MiniAudioCS>? done = null) =>
        CoroutineTaskManager.AddTask(Fading(new Queue<MiniAudioCS>(channels), speed, done, generation));

    /// <summary>Changes the volumes step by step. In each frame, one of the channels gets its next step.</summary>
    static IEnumerator Fading(Queue<MiniAudioCS> channels, float speed, Action<MiniAudioCS>? done, int begun)
    {
        while (begun == generation && channels.TryDequeue(out MiniAudioCS? channel))
        {
            if (!channel.IsStreamValid)
                continue;

            float volume = speed > 0 && VoiceControl.isVoicePlaying
                ? BgmPlayer.BgmSound_begin_volume
                : Math.Clamp(MiniAudioCS.GetVolume(channel.Handle) + speed, 0, 1);
            MiniAudioCS.SetVolume(channel.Handle, volume);

            float full = string.IsNullOrEmpty(BgmPlayer.PreviewPath) ? BgmPlayer.BgmSound_volume : 1;
            if (speed < 0 ? volume < BgmPlayer.BgmSound_begin_volume : volume >= full)
            {
                done?.Invoke(channel);
                continue;
            }

            channels.Enqueue(channel);
            yield return null;
        }
    }
}
