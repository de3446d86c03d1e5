namespace Glimmerix.Storage;

// Members that nothing needs yet, of classes that are in use.

public static partial class CommonControl
{
    public sealed partial class Data
    {
        public readonly string?[] stringArray = [model.strValue1, model.strValue2, model.strValue3, model.strValue4, model.strValue5];

        public short Code => model.code;
        public bool Enable => model.enable;
    }

    public static string GetString(CommonCodes code, int index) => Find(code)?.stringArray.ElementAtOrDefault(index) ?? "";
}

public static partial class ConfigControl
{
    /// <summary>A colour written as 0xRRGGBBAA, or as a text of those eight digits.</summary>
    public static Color32 GetSafe(Color32 defaultValue, GameConfig key) =>
        Read(defaultValue, key, static row => ToColor(row), NoInteger + NoString);

    public static bool IsFloatHasValue(GameConfig key) => Find(key)?.floatValue != null;

    static object? ToColor(GameConfigData row) => row switch
    {
        { integerValue: { } number } => OrvelExtension.ToColor32((uint)number),
        { stringValue: { Length: > 0 } text } => OrvelExtension.ToColor32(text),
        _ => null,
    };
}

public static partial class LocaleControl
{
    public static LanguageData? LanguageData =>
        Storage<short, LanguageData>.IsOpened ? Storage<short, LanguageData>.Find(LanguageCode) : null;
}

public static partial class LocalePopupControl
{
    public sealed partial class Data
    {
        public int Code => model.code32;
    }
}

public sealed partial class Storage<K, V>
{
    /// <summary>The table's first record. Each node leads to the next one.</summary>
    public static LinkedListNode<KeyValuePair<K, V>>? First => instance?.ordered.First;

    public static LinkedListNode<KeyValuePair<K, V>>? Last => instance?.ordered.Last;

    public static IEnumerable<K> Keys => KeyValues.Select(static pair => pair.Key);

    public static bool Contains(K key) => (instance ?? throw NotOpened($"Contains({key})")).nodes.ContainsKey(key);

    /// <summary>Adds records. One without a key, or whose key is already there, is logged and left out.</summary>
    public static void AddArray(V[]? records, GetKeyCallback getKey) =>
        (instance ?? throw NotOpened($"AddArray({Describe(records)}, {getKey.Method.Name})")).Fill(records, getKey);
}

public sealed partial class Term
{
    /// <summary>Whether it has a start or an end at all.</summary>
    public bool IsValid => StartAt != DateTime.MinValue || EndAt != DateTime.MaxValue;
}

public readonly partial record struct TexturePath
{
    public bool IsUsingDownloadPath => downloadPath != null;
}

public static partial class URLsControl
{
    /// <summary>The sizes can still be asked for.</summary>
    public static void Close() => IsOpened = false;
}
