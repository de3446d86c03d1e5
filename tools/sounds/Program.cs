using Glimmerix.Sounds;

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
    default:
        Console.Error.WriteLine("""
            package ASSETS       writes the game's effects and music into that folder
            song FILE TARGET     plays a song description into an Ogg file
            """);
        return 1;
}

static void WriteAll(string folder, IEnumerable<string> sources, Func<string, byte[]> make)
{
    Directory.CreateDirectory(folder);
    foreach (string source in sources)
        File.WriteAllBytes(Path.Combine(folder, Path.GetFileNameWithoutExtension(source) + ".a.bytes"), make(source));
}

static byte[] MakeSong(string path)
{
    try
    {
        return Song.Parse(File.ReadAllText(path)).Play();
    }
    catch (FormatException e)
    {
        throw new FormatException($"{path}: {e.Message}", e);
    }
}
