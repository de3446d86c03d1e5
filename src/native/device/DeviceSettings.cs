namespace Glimmerix.Native;

/// <summary>
/// The secrets that whoever starts the game hands to it as environment variables.
/// This is the only place that reads them, and their values never reach a log.
/// </summary>
static class DeviceSettings
{
    /// <summary>The key that client and server share for the bodies of their calls: 32 ASCII characters.</summary>
    public const string BodyKeyVariable = "GLIMMERIX_BODY_KEY";

    public static string? BodyKey => Environment.GetEnvironmentVariable(BodyKeyVariable);
}
