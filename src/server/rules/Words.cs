using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>What players may write where others read it.</summary>
static class Words
{
    /// <summary>Holds no word of WordFilterData, in any case of letters and however they are composed.</summary>
    public static bool AreDecent(Catalogue catalogue, string text)
    {
        string plain = text.Normalize(NormalizationForm.FormKC);
        return !catalogue.Rows("WordFilterData").Any(row => plain.Contains(row.Text("keyword"), StringComparison.OrdinalIgnoreCase));
    }

    public static bool FitsAName(Catalogue catalogue, char character) => RangesOf(catalogue, character).Any(range => !range.AreSigns);

    public static bool CanBeTyped(Catalogue catalogue, char character) => RangesOf(catalogue, character).Any();

    static IEnumerable<(char First, char Last, bool AreSigns)> RangesOf(Catalogue catalogue, char character) => catalogue
        .Derived(static catalogue => catalogue.Rows("InputCharRangeData")
            .Select(row => (First: At(row, "min"), Last: At(row, "max"), AreSigns: row.Flag("~signs"))).ToList())
        .Where(range => character >= range.First && character <= range.Last);

    static char At(JsonObject row, string column) =>
        (char)int.Parse(row.Text(column), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
