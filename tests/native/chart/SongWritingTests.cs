/*
 * Runs the Glimmerix.Sounds program on a tiny song and checks what it says and writes. MakeCharts
 * lays the files out in a folder of its own, with one text replaced by another, starts the program
 * there and returns its exit code, its error output and the chart. A slip must end in exit code 1
 * and a single line of error output.
 */
using System.Diagnostics;

namespace Glimmerix.Tests;

/// <summary>Whoever writes a song is told of a slip in one line.</summary>
public class SongWritingTests
{
    const string Table = "src/server/content/tables/MusicData.tsv", Notes = "tools/sounds/songs/stage/new.song";

    static readonly (string Path, string Text)[] files =
    [
        (Table, "code\teasyPatternCount\n1\t0\t@songs/new/song.ogg\t@songs/new/easy.seq\n"),
        ("tools/sounds/songs/stage/band.parts", "part beat kick -4 x...\n"),
        (Notes, """
            tempo 60
            part tune piano 0 melody
            section verse
            chords C | F | G
            melody -:8 | G4:8 | C5:8
            play tune beat
            form verse
            """),
    ];

    [Theory]
    [InlineData("chords C | F | G", "", $"{Notes}, line 5: These notes need 3 bars of chords above them, and there are 0.")]
    [InlineData("chords C | F | G", "chords C | F", $"{Notes}, line 5: These notes need 3 bars of chords above them, and there are 2.")]
    [InlineData("form verse", "section end\nform verse end", $"{Notes}, line 8: The section \"end\" lasts as long as its chords")]
    [InlineData("tempo 60", "density 0,9", $"{Notes}, line 1: \"0,9\" is no number such as 3 or -0.5.")]
    [InlineData("part tune piano", "part beat piano", $"{Notes}, line 2: The band has a part \"beat\" already")]
    [InlineData("piano 0 melody", "guitar 0 x---", $"{Notes}, line 2: \"x---\" does not fill bars of 16 of the signs P-.")]
    [InlineData("part", "#", $"{Notes}, line 6: \"tune\" is not known here. Known are: keys pad")]
    [InlineData("@songs/new/song.ogg", "@songs/old/song.ogg", $"{Table} has no row with @songs/new/song.ogg.")]
    public async Task ASlipIsToldWhereItIs(string right, string slip, string told)
    {
        (int code, string said, _) = await MakeCharts(right, slip);

        Assert.Equal(1, code);
        Assert.Contains(told, Assert.Single(said.TrimEnd().Split('\n')));
    }

    /// <summary>
    /// The first run replaces C5 by itself and so gives the unspoilt result. B#4 is the same pitch,
    /// so exit code, messages and chart must all be equal.
    /// </summary>
    [Fact]
    public async Task ANoteMayHaveTheNameOfItsNeighbour() =>
        Assert.Equal(await MakeCharts("C5", "C5"), await MakeCharts("C5", "B#4"));

    static async Task<(int Code, string Said, string? Chart)> MakeCharts(string written, string instead)
    {
        string root = Directory.CreateDirectory(Path.Combine(TestProcess.Folder, $"{Guid.NewGuid()}")).FullName;
        // The replacement touches every occurrence in all three files: turning "part" into "#"
        // also takes the beat out of band.parts, not just the tune out of the song.
        foreach ((string path, string text) in files)
        {
            string file = Path.Combine(root, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            await File.WriteAllTextAsync(file, text.Replace(written, instead));
        }

        // The program is taken from the output folder with the same last name as this one's. With
        // a separator at its end, GetFileName would return an empty name.
        string here = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory);
        string program = Path.Combine(here, "..", "..", "Glimmerix.Sounds", Path.GetFileName(here), "Glimmerix.Sounds");
        using Process maker = Process.Start(new ProcessStartInfo(program, ["charts", root, "new"]) { RedirectStandardError = true })!;
        // Reading to the end comes before waiting, since a program blocked on a full pipe would
        // never exit.
        string said = await maker.StandardError.ReadToEndAsync();
        await maker.WaitForExitAsync();
        string chart = Path.Combine(root, "src/server/content/songs/new/easy.seq");
        return (maker.ExitCode, said, File.Exists(chart) ? await File.ReadAllTextAsync(chart) : null);
    }
}
