namespace Glimmerix.Util;

/// <summary>
/// The game's warnings and errors go to the log through this, and begin with the game's tag. Plain notes, and messages that outside code
/// knows without the tag, go to <see cref="Engine.Log"/> itself.
/// </summary>
public static partial class DebugX
{
    public const string kTAG = "QUORVA";

    public static void Log(string? msg) => Engine.Log.Info(kTAG, msg);

    public static void LogWarning(object? msg) => Engine.Log.Warning(kTAG, msg);
    public static void LogWarning(string? msg) => Engine.Log.Warning(kTAG, msg);
    public static void LogWarning(string msg, params object?[] args) => Engine.Log.Warning(kTAG, string.Format(msg, args));

    public static void LogError(object? msg) => Engine.Log.Error(kTAG, msg);
    public static void LogError(string? msg) => Engine.Log.Error(kTAG, msg);
    public static void LogError(string msg, params object?[] args) => Engine.Log.Error(kTAG, string.Format(msg, args));
}
