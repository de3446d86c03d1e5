namespace Glimmerix.App;

/// <summary>Plays the music.</summary>
[Unbuilt]
public static class BgmPlayer
{
    public static bool isBluetoothSync => false;

    public static void Create(string bgmFolder) { }
    public static void Destroy() { }
    public static void Update() { }
    public static void PauseAll() { }
    public static void ResumeAll(bool playRestart) { }
    public static void StopAll() { }
    public static void SetVolume(float volume) { }
    public static MiniAudioCS? PlaySaveBgm(float volume) => null;
}
