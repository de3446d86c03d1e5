/*
 * Offers narrower ways into Load, each passing null for the sources it leaves out, so that the
 * loading itself stays in one place. Beside them stand a cache query, a cleanup and text views of
 * loaded data.
 */
using System.Text;

namespace Glimmerix.Storage;

public static partial class WWWFile
{
    /// <summary>
    /// Without a key for the memory cache and without locations, the file path is the only source
    /// given.
    /// </summary>
    public static Result LoadFrom_File(
        TYPE type, string? filePath, string? version, uint options, ORDER order, OnResultCallback? callback) =>
        Load(type, ramKey: null, filePath, version, locs: null, options, order, callback);

    /// <summary>
    /// Takes no type from the caller and passes TYPE.Ignore, with OPTION_RAM_ONLY in place of the
    /// caller's options.
    /// </summary>
    public static Result LoadFrom_Ram(string ramKey, OnResultCallback? callback) =>
        Load(TYPE.Ignore, ramKey, filePath: null, version: null, locs: null, OPTION_RAM_ONLY, ORDER.Default, callback);

    public static Result LoadFrom_Ram_or_File(
        TYPE type, string? ramKey, string? filePath, string? version, uint options, ORDER order, OnResultCallback? callback) =>
        Load(type, ramKey, filePath, version, locs: null, options, order, callback);

    /// <summary>
    /// No file path is given, and therefore no version either.
    /// </summary>
    public static Result LoadFrom_Ram_or_Location(
        TYPE type, string? ramKey, Location[]? locs, uint options, ORDER order, OnResultCallback? callback) =>
        Load(type, ramKey, filePath: null, version: null, locs, options, order, callback);

    /// <summary>How many handles hold the file in the memory cache; -1 if it is not there.</summary>
    public static int GetRamCacheRefCount(string urlOrFilePath) => RamCacheMap?.GetReferenceCount(urlOrFilePath) ?? -1;

    /// <summary>
    /// Stops the tasks before the memory cache is swept; keep this order.
    /// </summary>
    public static void Clear()
    {
        StopTasks();
        RemoveUnusedRamCacheAll();
    }

    public sealed partial class Data
    {
        /// <summary>
        /// Tests for null only, so data of zero bytes counts as loaded.
        /// </summary>
        public bool IsLoaded => Raw != null;
        public string? Utf8 => Text(Encoding.UTF8, 0);
        public string? Utf16 => Text(Encoding.Unicode, 0);
        /// <summary>
        /// The number is the length of the byte order mark: 3 bytes in UTF-8, 2 in UTF-16.
        /// </summary>
        public string? Utf8WithoutBom => Text(Encoding.UTF8, 3);
        public string? Utf16WithoutBom => Text(Encoding.Unicode, 2);
    }

    public readonly partial record struct Location
    {
        /// <summary>Several places, of which only the last is trusted to have the wanted version.</summary>
        public static Location[]? CreateSimple(IReadOnlyList<string>? urls) =>
            urls is { Count: > 0 } ? [.. urls.Select((url, i) => new Location(url, i == urls.Count - 1, noSave: false))] : null;
    }

    public sealed partial class LoadWorker
    {
        /// <summary>
        /// The right-hand side is the primary constructor's parameter, which the field of the same
        /// name stores.
        /// </summary>
        public readonly int index = index;
    }
}
