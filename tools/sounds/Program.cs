using Glimmerix.Sounds;

try
{
    switch (args)
    {
        case ["package", var assets]:
            WriteAll(Path.Combine(assets, "soundfx"), Effects.Names, Effects.Make);
            string[] songs = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "songs"), "*.song");
            WriteAll(Path.Combine(assets, "bgm"), songs, MakeSong);
            return 0;
        case ["song", var description, var target]:
            File.WriteAllBytes(target, MakeSong(description));
            return 0;
        case ["stage" or "charts", var root, .. var names]:
            new StageSongs(root, withSound: args[0] == "stage").Make(names);
            return 0;
        case ["voices", var root]:
            Voices.Make(root);
            return 0;
        case ["battle", var root]:
            Effects.MakeBattle(root);
            return 0;
        default:
            Console.Error.WriteLine("""
                package ASSETS          writes the game's effects and music into that folder
                song FILE TARGET        plays a song description into an Ogg file
                stage ROOT [NAME ...]   writes sound, preview and charts of the stage's songs into the repository
                charts ROOT [NAME ...]  writes only their charts
                voices ROOT             writes the lines of the artist packs into the repository
                battle ROOT             writes the sounds of the music battle into the repository
                """);
            return 1;
    }
}
catch (Exception e) when (Cause(e) is FormatException or IOException)
{
    // What is wrong with a song or missing here is told in one line.
    Console.Error.WriteLine(Cause(e).Message);
    return 1;
}

// Many notes are played at once, and may all fail for the same reason.
static Exception Cause(Exception e) => e is AggregateException { InnerExceptions: [var first, ..] } ? Cause(first) : e;

static void WriteAll(string folder, IEnumerable<string> sources, Func<string, byte[]> make)
{
    Directory.CreateDirectory(folder);
    foreach (string source in sources)
        File.WriteAllBytes(Path.Combine(folder, Path.GetFileNameWithoutExtension(source) + ".a.bytes"), make(source));
}

static byte[] MakeSong(string path) => Song.Read(path).Play();
