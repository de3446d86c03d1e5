using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// What players may write where others read it.
static class Words
{
    /// Holds no word of WordFilterData, in any case of letters and however they are composed.
    public static bool AreDecent(Catalogue catalogue, string text)
    {
        var plain = text.Normalize(NormalizationForm.FormKC);
        return !catalogue.Rows("WordFilterData").Any(row => plain.Contains(row.Text("keyword"), StringComparison.OrdinalIgnoreCase));
    }

    public static bool FitsAName(Catalogue catalogue, char character) => catalogue
        .Derived(static catalogue => catalogue.Rows("InputCharRangeData").Where(row => !row.Flag("~signs"))
            .Select(row => (First: At(row, "min"), Last: At(row, "max"))).ToList())
        .Exists(range => character >= range.First && character <= range.Last);

    static char At(JsonObject row, string column) =>
        (char)int.Parse(row.Text(column), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
