namespace Glimmerix.App;

/// <summary>Plays short sounds by their file names. The same sound can play several times at once.</summary>
public static partial class SoundFx
{
    const float Volume = 0.7f, Middle = 0.5f;

    /// <summary>The address that effect names are added to.</summary>
    public static string BaseFolder { get; private set; } = "";

    public static void Create(string baseFolder) => BaseFolder = SoundFolder.Complete(baseFolder);
    public static void Destroy() => BaseFolder = "";

    public static void Play(string name) => Play(name, Volume);

    public static void Play(string name, float vol)
    {
        if (BgmPlayer.IsEffectSound)
            Play(name, vol, 0);
    }

    /// <summary>Plays even when the player has switched effects off.</summary>
    public static void Play(string name, float vol, float offset) =>
        MiniAudioCS.OpenAndPlayOneshotStreaming(BaseFolder + name, vol, Middle, offset);

    /// <summary>Plays only while the earphone delay is being set.</summary>
    public static void playBluetoothSync(string name, float vol)
    {
        if (BgmPlayer.IsBluetoothSync)
            Play(name, vol, 0);
    }

    /// <summary>Plays any sound file once. The answer is its play id, or -1.</summary>
    public static int PlayVoice(string path) => PlayVoice(path, 1, 0);
    public static int PlayVoice(string path, float vol, float offset) => MiniAudioCS.OpenAndPlayOneshotStreaming(path, vol, Middle, offset);

    /// <summary>Stops every effect and voice.</summary>
    public static void StopAll() => MiniAudioCS.StopOneshotPlayings();
}
