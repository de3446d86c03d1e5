namespace Glimmerix.App;

/// <summary>The audio engine.</summary>
[Unbuilt]
public sealed class MiniAudioCS
{
    public static bool IsActivate => false;

    public static void StartUp(Action<string> log, Action<string> warning, Action<string> error) { }
    public static void CleanUp() { }
    public static void Update(float sec) { }
    public static void StopAll() { }
    public static bool InitMina() => true;
    public static void TerminateMina() { }
    public static void Restore() { }
}
