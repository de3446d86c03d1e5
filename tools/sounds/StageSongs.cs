namespace Glimmerix.Sounds;

/// <summary>Makes the files of the songs that are played on the track, and puts each where the server or the game looks for it.</summary>
/// <param name="root">The repository.</param>
/// <param name="withSound">False writes only the charts, which takes a moment.</param>
sealed class StageSongs(string root, bool withSound)
{
    // About as loud as the lobby's music, which the game plays more softly than a preview.
    const double PreviewSeconds = 11, PreviewLoudness = -17;

    /// <summary>The songs that come with the game: the name of the sound in the assets, and the charts by what follows that name.</summary>
    static readonly Dictionary<string, (string Name, (string Suffix, Difficulty Difficulty)[] Charts)> packaged = new()
    {
        ["timing-check"] = ("sync/sync", [("", Difficulty.Normal)]),
        ["first-stage"] = ("tutorial/tutorial", [("", Difficulty.Easy)]),
        ["sound-check"] = ("test/music_ek_ove", [("_4", Difficulty.Easy), ("_7", Difficulty.Normal), ("_13", Difficulty.Hard)]),
    };

    string Content => Path.Combine(root, "src", "server", "content");
    string TablePath => Path.Combine(Content, "tables", "MusicData.tsv");

    /// <param name="names">None for all.</param>
    public void Make(string[] names)
    {
        string folder = Path.Combine(root, "tools", "sounds", "songs", "stage");
        string band = Path.Combine(folder, "band.parts");
        string[][] table = [.. File.ReadLines(TablePath).Select(line => line.Split('\t'))];
        string[] columns = table.First(cells => cells[0] == "code");
        IEnumerable<string> all = Directory.GetFiles(folder, "*.song").Select(path => Path.GetFileNameWithoutExtension(path));
        // All songs are read before any is made, so that a slip in the last leaves none half done.
        (string Name, Song Song, string[]? Row)[] songs =
        [
            .. from name in names.Length > 0 ? names : all
               select (name, Song.Read(Path.Combine(folder, $"{name}.song"), band), RowOf(name)),
        ];
        foreach ((string name, Song song, string[]? row) in songs)
        {
            (float[] Left, float[] Right)? sound = withSound ? Record(song) : null;
            if (packaged.TryGetValue(name, out (string Name, (string Suffix, Difficulty Difficulty)[] Charts) package))
            {
                string target = Path.Combine(root, "assets", package.Name);
                Write($"{target}.a.bytes", sound);
                foreach ((string suffix, Difficulty difficulty) in package.Charts)
                    File.WriteAllText($"{target}{suffix}.seq",
                        ChartMaker.Make(song, difficulty).Text($"{Path.GetFileName(target)}.a.bytes"));
            }

            if (row != null)
                Serve(name, song, sound, row, columns);
        }

        File.WriteAllText(TablePath, string.Concat(table.Select(cells => string.Join('\t', cells) + "\n")));

        string[]? RowOf(string name)
        {
            string sound = $"@songs/{name}/song.ogg";
            string[]? row = Array.Find(table, cells => cells.Contains(sound));
            return row != null || packaged.ContainsKey(name)
                ? row
                : throw new FormatException($"{TablePath} has no row with {sound}. ARCHITECTURE.md tells under \"A song\" how to add it.");
        }
    }

    /// <summary>Writes the files that a row of the song table names, and the counts of notes into the row.</summary>
    void Serve(string name, Song song, (float[] Left, float[] Right)? sound, string[] row, string[] columns)
    {
        string folder = Path.Combine(Content, "songs", name);
        Write(Path.Combine(folder, "song.ogg"), sound);
        if (sound is var (left, right) && row.Contains($"@songs/{name}/preview.ogg"))
        {
            if (!song.Form.Any(section => section.Name == "chorus"))
                throw new FormatException($"{name}.song has no section \"chorus\", with which the preview begins.");

            int chorus = song.Places.First(place => place.Section.Name == "chorus").Beat;
            int start = (int)((new Timeline(song).PlaceInFile(song.TickOf(chorus)) - 0.2) * Studio.Rate);
            Range part = start..(start + (int)(PreviewSeconds * Studio.Rate));
            (float[] Left, float[] Right) preview = (Fade(left[part], 0.2, 1.5), Fade(right[part], 0.2, 1.5));
            Master.SetLoudness(PreviewLoudness, preview.Left, preview.Right);
            Write(Path.Combine(folder, "preview.ogg"), preview);
        }

        foreach (Difficulty difficulty in Difficulty.All.Where(difficulty => row.Contains($"@songs/{name}/{difficulty.Name}.seq")))
        {
            Chart chart = ChartMaker.Make(song, difficulty);
            File.WriteAllText(Path.Combine(folder, $"{difficulty.Name}.seq"), chart.Text("song.ogg"));
            row[Array.IndexOf(columns, difficulty.Column)] = $"{chart.Notes}";
        }
    }

    /// <summary>Records the song. The sound has faded out by the end of the shortest chart.</summary>
    static (float[] Left, float[] Right) Record(Song song)
    {
        var timeline = new Timeline(song);
        double seconds = timeline.PlaceInFile(song.TickOf(song.Beats - 1)) + Chart.SecondsAfterLastNote - 0.1;
        (float[] left, float[] right) = new Band(song, timeline).Play(seconds);
        Master.SetLoudness(song.Level, left, right);
        return (Fade(left, 0.001, 1.8), Fade(right, 0.001, 1.8));
    }

    static float[] Fade(float[] side, double rise, double fall) =>
        [.. side.Select((sample, i) =>
            (float)(sample * Tone.Rise(i, rise * Studio.Rate) * Tone.Rise(side.Length - i, fall * Studio.Rate)))];

    static void Write(string path, (float[] Left, float[] Right)? sound)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (sound is var (left, right))
            File.WriteAllBytes(path, OggWriter.Encode(left, right, Studio.Rate, quality: 0.1f));
    }
}
