using Glimmerix.Net;

namespace Glimmerix.App;

/// <summary>Addresses and numbers that belong to this edition of the game.</summary>
public static class ProjectInfo
{
    public static class NetworkControlInfo
    {
        public static string GetManifestURL(bool isRealServer, string serverCode, string versionString, long dateTimeToUnixTimeMs) =>
            $"{ServiceSettings.ManifestAddress}{serverCode}/manifest/{versionString}.txt?t={dateTimeToUnixTimeMs}";
    }
}
