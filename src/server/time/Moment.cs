using System.Globalization;
using System.Text.RegularExpressions;

namespace Glimmerix.Server;

/// <summary>A point in time as people write it: a date or a name, and steps from there. "2031-05-01+18h", "week+1w-1s".</summary>
static partial class Moment
{
    /// <summary>`named` knows the names that may stand first.</summary>
    public static DateTimeOffset Parse(string text, Func<string, DateTimeOffset?> named)
    {
        Match match = Written().Match(text);
        string first = match.Groups["first"].Value;
        bool isDate = DateOnly.TryParseExact(first, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateOnly date);
        DateTimeOffset time = isDate
            ? new DateTimeOffset(date, TimeOnly.MinValue, Call.Seoul)
            : (match.Success ? named(first) : null) ?? throw new FormatException($"'{text}' is no point in time.");
        return match.Groups["step"].Captures.Aggregate(time, static (reached, step) => Stretch.Parse(step.Value).After(reached));
    }

    [GeneratedRegex(@"^(?<first>\d{4}-\d\d-\d\d|[a-z]*)(?<step>[+-]\d+[a-z])*$")]
    private static partial Regex Written();
}
