/*
 * Looks up typed settings by GameConfig key, with a fallback at each step. Open loads the packaged
 * table; the GetSafe and GetSafeValue overloads each pick columns from a row and leave the rest to
 * Read, which checks the type, logs what is missing and returns the caller's value if nothing
 * fits. IsIntegerHasValue goes through Find instead and needs an open table to give true.
 */
using Glimmerix.Content;

namespace Glimmerix.Storage;

/// <summary>
/// Configuration values. A lookup never fails: a missing table, row or column gives the caller's own value and a warning.
/// </summary>
public static partial class ConfigControl
{
    const string NoInteger = "GameConfigData.integerValue.HasValue = false\n";
    const string NoFloat = "GameConfigData.floatValue.HasValue = false\n";
    const string NoString = "GameConfigData.stringValue = null or empty\n";
    const string NoBoolean = "GameConfigData.booleanValue.HasValue = false\n";

    /// <summary>Opens the values packed with the game, which hold until the server's are there.</summary>
    public static void Open() => AssetControl.OpenStorage<int, GameConfigData>(
        TypeUtility.CsvToJson(PackagedFiles.ReadText("Data/game_config_builtin.csv"),
            [
                new("code32", TypeUtility.CsvToJsonParseInfo.TYPE.Plain),
                new("stringValue", TypeUtility.CsvToJsonParseInfo.TYPE.String),
                new("integerValue", TypeUtility.CsvToJsonParseInfo.TYPE.Plain),
                new("floatValue", TypeUtility.CsvToJsonParseInfo.TYPE.Plain),
                new("booleanValue", TypeUtility.CsvToJsonParseInfo.TYPE.Plain),
            ],
            skipRows: 3, skipColumns: 1),
        static row => row.code32);

    /// <summary>
    /// The integer column wins; without it the float is cut towards zero, so 2.9 gives 2.
    /// </summary>
    public static int GetSafe(int defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => row.integerValue ?? (int?)row.floatValue, NoInteger + NoFloat);

    /// <summary>
    /// The casts to long matter: Read tests the boxed value for exactly T, and a boxed int is not a
    /// long, so without them the default would be returned.
    /// </summary>
    public static long GetSafe(long defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => (long?)row.integerValue ?? (long?)row.floatValue, NoInteger + NoFloat);

    public static short GetSafe(short defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => (short?)(row.integerValue ?? (int?)row.floatValue), NoInteger + NoFloat);

    /// <summary>
    /// Here the float column comes first, and the integer is the fallback.
    /// </summary>
    public static float GetSafe(float defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => row.floatValue ?? row.integerValue, NoFloat + NoInteger);

    public static double GetSafe(double defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => (double?)row.floatValue ?? row.integerValue, NoFloat + NoInteger);

    /// <summary>
    /// An empty text is turned into null so that it counts as missing and gives the default.
    /// </summary>
    public static string GetSafe(string defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => string.IsNullOrEmpty(row.stringValue) ? null : row.stringValue, NoString);

    /// <summary>
    /// There is no fallback to a number: a 1 in the integer column doesn't count as true.
    /// </summary>
    public static bool GetSafe(bool defaultValue, GameConfig key) => Read(defaultValue, key, static row => row.booleanValue, NoBoolean);

    /// <summary>Reads the float column only. If it is empty, the caller's own value is used without a warning.</summary>
    public static float GetSafeValue(float defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => row.floatValue, missing: null);

    /// <summary>Reads the integer column only.</summary>
    public static int GetSafeValue(int defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => row.integerValue, NoInteger + NoFloat);

    /// <summary>
    /// False also if the table isn't open or has no such row.
    /// </summary>
    public static bool IsIntegerHasValue(GameConfig key) => Find(key)?.integerValue != null;

    /// <summary>
    /// The column function returns object, so an empty column arrives as null and fails the type
    /// test. Its value must be boxed as T itself, since unboxing doesn't convert between number
    /// types.
    /// </summary>
    static T Read<T>(T defaultValue, GameConfig key, Func<GameConfigData, object?> column, string? missing)
    {
        try
        {
            GameConfigData? row = Storage<int, GameConfigData>.Peek((int)key);
            if (row != null && column(row) is T value)
                return value;

            // A missing row replaces the text, even a null one, so GetSafeValue for floats still
            // warns about an absent row though not about an empty column.
            missing = row == null ? "GameConfigData = null\n" : missing;
            if (missing != null)
            {
                Missing.Note("configuration", key);
                Log.Warning($"{missing}key : {key}, defaultValue : {defaultValue}");
            }
        }
        catch (Exception e)
        {
            // A failure in the lookup or the column function ends here, so callers get their
            // default and needn't catch anything.
            Log.Warning(e);
        }

        return defaultValue;
    }

    static GameConfigData? Find(GameConfig key) =>
        Storage<int, GameConfigData>.IsOpened ? Storage<int, GameConfigData>.Find((int)key) : null;
}
