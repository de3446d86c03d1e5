using System.Globalization;

namespace Glimmerix.Util;

/// <summary>Reads the numbers of a version such as 1.20.3. What is missing or no number is 0.</summary>
public static class VersionParser
{
    public static int[] Parse(string? version) =>
        string.IsNullOrEmpty(version) ? [] : Array.ConvertAll(version.Split('.'), ToNumber);

    public static int ParseAt(string? version, int at) => Parse(version) is var parts && (uint)at < (uint)parts.Length ? parts[at] : 0;

    public static int ParseMajor(string? version) => ParseAt(version, 0);
    public static int ParseMinor(string? version) => ParseAt(version, 1);

    static int ToNumber(string part) =>
        int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
