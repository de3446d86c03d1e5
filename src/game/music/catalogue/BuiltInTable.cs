using Glimmerix.Content;
using Glimmerix.Storage;
using static Glimmerix.Storage.TypeUtility.CsvToJsonParseInfo;

namespace Glimmerix.Music;

/// <summary>Reads the tutorial's song, group and members, which are packed with the game, since it is played before any download.</summary>
static class BuiltInTable
{
    const int HeaderRows = 3;

    /// <summary>Opens a packaged table whose columns are some remarks, then numbers, then texts.</summary>
    public static void Open<K, V>(string name, int remarks, string[] numbers, string[] texts, Storage<K, V>.GetKeyCallback getKey)
        where K : notnull where V : class
    {
        TypeUtility.CsvToJsonParseInfo[] columns =
        [
            .. numbers.Select(static key => new TypeUtility.CsvToJsonParseInfo(key, TYPE.Plain)),
            .. texts.Select(static key => new TypeUtility.CsvToJsonParseInfo(key, TYPE.String)),
        ];
        AssetControl.OpenStorage(TypeUtility.CsvToJson(PackagedFiles.ReadText($"Data/{name}.csv"), columns, HeaderRows, remarks), getKey);
    }
}
