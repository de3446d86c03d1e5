namespace Glimmerix.Util;

/// <summary>Dates as people enter them, with points.</summary>
public static partial class StringExtension
{
    public readonly struct YYYY_MM_DD(int year, int month, int day)
    {
        public const string DefaultText = "0000.01.01";
        public static readonly YYYY_MM_DD Empty = new(0, 1, 1);

        public int Year { get; } = year;
        public int Month { get; } = month;
        public int Day { get; } = day;

        public override string ToString() => $"{Year:D4}.{Month:D2}.{Day:D2}";
    }

    /// <summary>Whether it has the form of a date. Every month may have 31 days.</summary>
    public static bool IsYYYY_MM_DD(this string? value)
    {
        if (value?.Length != YYYY_MM_DD.DefaultText.Length || value[4] != '.' || value[7] != '.')
            return false;

        for (int i = 0; i < value.Length; i++)
        {
            if (i is not (4 or 7) && !char.IsAsciiDigit(value[i]))
                return false;
        }

        return value.ExtractInt(5, 2) is >= 1 and <= 12 && value.ExtractInt(8, 2) is >= 1 and <= 31;
    }

    /// <summary>The date, or <see cref="YYYY_MM_DD.Empty"/> for any other text.</summary>
    public static YYYY_MM_DD ToYYYY_MM_DD(this string? value) => value.IsYYYY_MM_DD()
        ? new YYYY_MM_DD(value!.ExtractInt(0, 4), value!.ExtractInt(5, 2), value!.ExtractInt(8, 2))
        : YYYY_MM_DD.Empty;
}
