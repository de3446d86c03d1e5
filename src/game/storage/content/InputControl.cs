using System.Globalization;

namespace Glimmerix.Storage;

/// <summary>Which characters players may type into names and messages.</summary>
public static class InputControl
{
    readonly record struct Range(int Min, int Max);

    static readonly List<Range> ranges = [];

    public static bool IsOpened { get; private set; }

    /// <summary>Reads the allowed ranges. A row that isn't hexadecimal is logged and left out.</summary>
    public static void Open()
    {
        Close();
        IsOpened = true;
        foreach (InputCharRangeData row in Storage<short, InputCharRangeData>.Values)
        {
            if (TryParse(row.min, out int min) && TryParse(row.max, out int max))
                ranges.Add(new Range(min, max));
            else
                DebugX.LogWarning($"The input range {row.code} is not hexadecimal: {row.min} to {row.max}");
        }
    }

    public static void Close()
    {
        IsOpened = false;
        ranges.Clear();
    }

    /// <summary>Whether a character may be typed. Before <see cref="Open"/> none may.</summary>
    public static bool IsVaild(int charNum) => ranges.Exists(range => charNum >= range.Min && charNum <= range.Max);

    /// <summary>Removes the characters that may not be typed.</summary>
    public static string? Filtering(string? text) =>
        string.IsNullOrEmpty(text) ? text : string.Concat(text.Where(static letter => IsVaild(letter)));

    static bool TryParse(string? text, out int codeUnit) =>
        int.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out codeUnit);
}
