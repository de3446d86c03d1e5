using System.Globalization;

namespace Glimmerix.Storage;

public static partial class WWWFile
{
    /// <summary>One place that a file can come from.</summary>
    /// <param name="isLastVersion">Whether it always has the wanted version. Otherwise the text at URL + ".ver" names its version.</param>
    /// <param name="noSave">Whether what comes from here is not kept as the local copy.</param>
    public readonly partial record struct Location(string url, bool isLastVersion, bool noSave)
    {
        public const string BuiltInVersionPrefix = "b=";

        /// <summary>The version of the content packed with the game.</summary>
        public static int BuiltInVersion { get; set; }

        /// <summary>Whether a version says that its file came with this game: "b=" and a number up to the packed content's.</summary>
        public static bool IsBuiltIn(string? version)
        {
            if (version?.StartsWith(BuiltInVersionPrefix, StringComparison.Ordinal) != true)
                return false;
            if (int.TryParse(version.AsSpan(BuiltInVersionPrefix.Length), CultureInfo.InvariantCulture, out int number))
                return number <= BuiltInVersion;

            Log.Warning($"WWWFILE_LOCATION_INVALID_BUILTIN_VERSION:{version}");
            return false;
        }

        public static Location[] CreateBuiltIn(string builtIn) => [new(builtIn, isLastVersion: true, noSave: true)];
        public static Location[] CreateNet(string url, bool noSave) => [new(url, isLastVersion: true, noSave)];

        /// <summary>The packaged file if the version came with the game, else the URL. Without a version nothing is saved.</summary>
        public static Location[] CreateAuto(string? filePath, string url, string? version) =>
            IsBuiltIn(version) ? CreateBuiltIn(OrvelExtension.ToBuiltInUrl(filePath)) : CreateNet(url, noSave: version == null);

        public override string ToString() => url;
    }
}
