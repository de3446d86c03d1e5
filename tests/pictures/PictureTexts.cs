using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>
/// The game's texts as the local server would send them, read from its folder in the repository. So pictures need no server, and
/// show a translator's latest words.
/// </summary>
static class PictureTexts
{
    const string Folder = "src/server/content/locale";

    public static void Open(Language language)
    {
        LocaleControl.Open();
        LocaleControl.LanguageCode = (short)language;
        if (!Directory.Exists(Folder))
            throw new DirectoryNotFoundException($"Pictures take their texts from {Folder}: start from the repository's root");

        var texts = new List<LocaleData>();
        var popups = new List<LocalePopupData>();
        foreach (string file in Directory.EnumerateFiles(Folder, "*.tsv"))
        {
            string[]? columns = null;
            foreach (string line in File.ReadLines(file))
            {
                if (line.Length == 0 || line[0] == '#')
                    continue;

                string[] cells = line.Split('\t');
                if (columns is null)
                    columns = cells;
                else if (columns.Contains("icon"))
                    popups.Add(ReadPopup(columns, cells));
                else
                    texts.Add(ReadText(columns, cells));
            }
        }

        Storage<int, LocaleData>.AddArray([.. texts.Where(static text => !Storage<int, LocaleData>.Contains(text.code32))], static text => text.code32);
        Storage<int, LocalePopupData>.Open([.. popups], static popup => popup.code32);
        LocalePopupControl.Open();
    }

    static LocaleData ReadText(string[] columns, string[] cells) => new()
    {
        code32 = int.Parse(cells[0]), koKR = Cell(columns, cells, "koKR"), enUS = Cell(columns, cells, "enUS"),
    };

    static LocalePopupData ReadPopup(string[] columns, string[] cells) => new()
    {
        code32 = int.Parse(cells[0]),
        icon = Codes(Cell(columns, cells, "icon")).FirstOrDefault(),
        title = Codes(Cell(columns, cells, "title")).FirstOrDefault(),
        messages = Codes(Cell(columns, cells, "messages")),
        buttons = Codes(Cell(columns, cells, "buttons")),
    };

    static string? Cell(string[] columns, string[] cells, string column) =>
        cells.ElementAtOrDefault(Array.IndexOf(columns, column))?.Replace("\\n", "\n");

    static int[] Codes(string? list) => [.. (list ?? "").Trim('[', ']').Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}
