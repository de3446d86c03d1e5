namespace Glimmerix.App;

/// <summary>Plays lines that the artists speak.</summary>
[Unbuilt]
public static class VoiceControl
{
    public enum VoiceType { Game_Exit = 1700 }

    public static void Open() { }
    public static void Close() { }
    public static bool IsVoiceUse(VoiceType voice) => false;
    public static void PlayVoice(VoiceType voice, CancellableSignal? signal, bool isSelect) { }
}
