using System.Collections;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Pass;

/// <summary>
/// Plays a sample of a pack's voice. Meanwhile the store's music is low, and the button is off until the music has its full volume.
/// </summary>
static class VoicePreview
{
    public static void Play(WWWFile.DownloadPath sample, Popup detail, Selectable button)
    {
        button.Interactable = false;
        int voice = SoundFx.PlayVoice(sample.FilePath!);
        CoroutineTaskManager.AddTask(SoundCheck(() => !detail.IsAlive() || !detail.IsOpened || SystemControl.IsPaused, voice, button));
    }

    static IEnumerator SoundCheck(Func<bool> isCanceled, int voice, Selectable button)
    {
        // When the sample has ended, another sound may get its play id. The key tells the two apart.
        int key = MiniAudioCS.mina_get_unique_key(voice);
        SetMusic(BgmPlayer.BgmSound_begin_volume);
        while (MiniAudioCS.mina_is_valid(voice, key) == MiniAudioCS.MINA_OK
            && MiniAudioCS.GetState(voice) == MiniAudioCS.MINA_STATE_PLAYING)
        {
            if (isCanceled())
            {
                MiniAudioCS.Stop(voice);
                break;
            }

            yield return null;
        }

        for (float volume = BgmPlayer.BgmSound_begin_volume; volume < BgmPlayer.BgmSound_volume && !isCanceled();
            volume += BgmPlayer.BgmSound_add_volume)
        {
            SetMusic(volume);
            yield return null;
        }

        SetMusic(BgmPlayer.BgmSound_volume);
        if (button.IsAlive())
            button.Interactable = true;
    }

    static void SetMusic(float volume)
    {
        if (BgmPlayer.GetAt(BgmPlayer.FindIndex(StorePopup.BGM_SHOP)) is { IsStreamValid: true } music)
            MiniAudioCS.SetVolume(music.Handle, volume);
    }
}
