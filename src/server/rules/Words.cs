using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>What players may write where others read it.</summary>
static class Words
{
    // Invisible characters that some scripts and emoji need.
    const int NonJoiner = 0x200C, Joiner = 0x200D;

    /// <summary>
    /// Whether the text has no word of WordFilterData, in any letter case or Unicode form, and no invisible characters, which could for
    /// example reverse the text beside them.
    /// </summary>
    public static bool AreDecent(Catalogue catalogue, string text)
    {
        if (text.EnumerateRunes().Any(IsUnseen))
            return false;

        string plain = text.Normalize(NormalizationForm.FormKC);
        return !catalogue.Rows("WordFilterData").Any(row => plain.Contains(row.Text("keyword"), StringComparison.OrdinalIgnoreCase));
    }

    public static bool FitsAName(Catalogue catalogue, char character) =>
        RangesOf(catalogue, character).Any(static range => !range.AreSigns);

    public static bool CanBeTyped(Catalogue catalogue, char character) => RangesOf(catalogue, character).Any();

    static bool IsUnseen(Rune rune) => rune.Value is not (NonJoiner or Joiner) && Rune.GetUnicodeCategory(rune)
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;

    static IEnumerable<(char First, char Last, bool AreSigns)> RangesOf(Catalogue catalogue, char character) => catalogue
        .Derived(static catalogue => catalogue.Rows("InputCharRangeData")
            .Select(static row => (First: At(row, "min"), Last: At(row, "max"), AreSigns: row.Flag("~signs"))).ToList())
        .Where(range => character >= range.First && character <= range.Last);

    static char At(JsonObject row, string column) =>
        (char)int.Parse(row.Text(column), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
