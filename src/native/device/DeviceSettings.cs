namespace Glimmerix.Native;

/// <summary>Secrets that come as environment variables. Only this class reads them, and their values are never logged.</summary>
static class DeviceSettings
{
    /// <summary>The key that client and server share for the bodies of their calls: 32 ASCII characters.</summary>
    public const string BodyKeyVariable = "GLIMMERIX_BODY_KEY";

    public static string? BodyKey => Environment.GetEnvironmentVariable(BodyKeyVariable);
}
