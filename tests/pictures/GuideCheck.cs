using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>
/// Finds the guide's pictures that no longer look like their screens, and lays the new ones out for tools/guide-shots. A picture is
/// compared by the colours of a coarse grid, and a few of its cells may differ: not everything on a screen stands still.
/// </summary>
static class GuideCheck
{
    const int Columns = 71, Rows = 40, Difference = 24, MostDifferent = 2;

    static readonly string pages = File.ReadAllText(TestProcess.InRepository("src/server/content/tables/HelpData.tsv"));

    public static IEnumerable<string> Look(string picture, Texture taken)
    {
        if (!pages.Contains($"@guide/{picture}.jpg"))
            return [];

        string file = TestProcess.InRepository($"src/server/content/guide/{picture}.jpg");
        if (File.Exists(file) && Texture.Decode(File.ReadAllBytes(file)) is { } shown)
        {
            int different = Grid(shown).Zip(Grid(taken)).Count(static cells => Distance(cells.First, cells.Second) > Difference);
            shown.Unload();
            if (different <= MostDifferent)
                return [];
        }

        string folder = Directory.CreateDirectory(Path.Combine(TestProcess.Artifacts, "guide")).FullName;
        File.WriteAllBytes(Path.Combine(folder, $"{picture}.png"), taken.ToPng());
        return ["the guide shows this screen as it was; tools/guide-shots renews that"];
    }

    /// <summary>The mean colour of each cell.</summary>
    static List<(int R, int G, int B)> Grid(Texture picture)
    {
        var grid = new List<(int, int, int)>();
        for (int cell = 0; cell < Columns * Rows; cell++)
        {
            (int column, int row) = (cell % Columns, cell / Columns);
            (int left, int right) = (column * picture.Width / Columns, (column + 1) * picture.Width / Columns);
            int r = 0, g = 0, b = 0, count = 0;
            for (int y = row * picture.Height / Rows; y < (row + 1) * picture.Height / Rows; y++)
                foreach (Color32 pixel in picture.Pixels.Slice(y * picture.Width + left, right - left))
                {
                    r += pixel.R;
                    g += pixel.G;
                    b += pixel.B;
                    count++;
                }
            grid.Add((r / count, g / count, b / count));
        }

        return grid;
    }

    static int Distance((int R, int G, int B) a, (int R, int G, int B) b) =>
        Math.Max(Math.Abs(a.R - b.R), Math.Max(Math.Abs(a.G - b.G), Math.Abs(a.B - b.B)));
}
