/*
 * Reads texts such as "12h" into a count and a unit, and moves a time on by that length, once or
 * several times over.
 */
using System.Text.RegularExpressions;

namespace Glimmerix.Server;

/// <summary>A length of time as people write it: 30s, 12h, 3d, 2w, or 1m for a month.</summary>
readonly partial record struct Stretch(int Count, char Unit)
{
    public static Stretch Parse(string text) => Written().Match(text) is { Success: true } match
        ? new Stretch(int.Parse(match.Groups[1].Value), match.Groups[2].Value[0])
        : throw new FormatException($"'{text}' is no length of time, such as 12h, 3d, 2w or 1m.");

    /// <summary>
    /// Months follow the calendar in Seoul. They are multiplied before they are added, because
    /// `AddMonths` cuts off at a month's end: two single steps from 31 January would end on a day
    /// before 31 March.
    /// </summary>
    public DateTimeOffset After(DateTimeOffset time, int times = 1) => Unit switch
    {
        's' => time.AddSeconds((double)Count * times),
        'h' => time.AddHours((double)Count * times),
        'd' => time.AddDays((double)Count * times),
        'w' => time.AddDays(7.0 * Count * times),
        _ => time.ToOffset(Call.Seoul).AddMonths(Count * times),
    };

    /// <summary>
    /// Six digits at most keep `int.Parse` from overflowing.
    /// </summary>
    [GeneratedRegex(@"^([+-]?\d{1,6})([shdwm])$")]
    private static partial Regex Written();
}
