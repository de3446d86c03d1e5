#!/usr/bin/env dotnet
// Makes the packages for players: a zip for Windows and one for Linux, in artifacts/packages. Each contains a folder with the program to
// open, a short text, the licences of the libraries, and a folder with the game itself. Beside them lie the sources of the ffmpeg in
// them: its licence wants whoever passes on a package to pass these on too.
//
//   tools/package.cs [windows] [linux]
#:package SkiaSharp
#:package SkiaSharp.NativeAssets.Linux
#:package Svg.Skia
#:property PublishAot=false
using System.Diagnostics;
using System.IO.Compression;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

// Publishes the game once for each system, puts licence texts and ffmpeg beside it, and zips the
// result. The loop's order matters: Notices reads the *.deps.json lists that dotnet publish leaves
// in the game folder, and Zip comes last so that it packs whatever the earlier steps put there.
// Output runs the dotnet commands and ends the script if one fails, whereas a failing ffmpeg
// script only leaves ffmpeg out. Relative paths count from the folder above this script's own,
// which becomes the working directory first.
const string Name = "Glimmerix", Packages = "artifacts/packages", Words = "tools/package", Ffmpeg = "artifacts/ffmpeg";
Directory.SetCurrentDirectory($"{AppContext.GetData("EntryPointFileDirectoryPath")}/..");
// dotnet prints a label, a colon and the path. Splitting into two at most leaves the path whole,
// whatever it contains, and trimming takes off the line break.
string libraries = Output("dotnet", "nuget", "locals", "global-packages", "--list").Split(": ", 2)[1].Trim();
// Becomes true once any system got its ffmpeg, so the sources are zipped a single time after the
// loop.
bool hasFfmpeg = false;

foreach (string system in args.Length > 0 ? args : ["windows", "linux"])
{
    (string runtime, string ending) = system == "windows" ? ("win-x64", ".exe") : ("linux-x64", "");
    // Full paths, because the icon and the starter are handed to MSBuild as properties, and it
    // reads relative ones from the project's folder. PublishDir below climbs up with ../../ for
    // the same reason.
    string folder = Path.GetFullPath($"{Packages}/{system}/{Name}"), icon = Path.GetFullPath($"{Packages}/icon.ico");
    // Leftovers of an earlier build would end up in the zip, and File.Copy below throws where a
    // file already exists.
    if (Directory.Exists(folder))
        Directory.Delete(folder, recursive: true);
    Directory.CreateDirectory(folder);
    // The folder for the icon exists only since the line before, which made the folders above its
    // own, too.
    File.WriteAllBytes(icon, Icon(File.ReadAllText("assets/icon.svg")));

    // Both publish commands share these. Windows gets the starter as a program published by
    // itself; for Linux, its path is one more property for the game's project.
    string[] options = ["-c", "Release", "-r", runtime, "--self-contained", "-v", "quiet", $"-p:GameIcon={icon}"];
    if (system == "windows")
        Output("dotnet", ["publish", $"{Words}/starter.cs", "-o", folder, .. options]);
    else
        options = [.. options, $"-p:Starter={folder}/{Name}"];
    // With -o, a folder whose name has an apostrophe would not work.
    Output("dotnet", ["publish", "src/desktop", $"-p:PublishDir=../../{Packages}/{system}/{Name}/game/", .. options]);
    // Files that only web servers or developers need.
    foreach (string file in (string[])["web.config", $"createdump{ending}", "*.pdb"])
        Array.ForEach(Directory.GetFiles(folder, file, SearchOption.AllDirectories), File.Delete);
    foreach (string file in Directory.GetFiles($"{Words}/{system}"))
        File.Copy(file, $"{folder}/{Path.GetFileName(file)}");
    // Stays empty without ffmpeg, and then Notices lists nothing for it.
    string[] notices = [];
    if (HasFfmpeg(system))
    {
        File.Copy($"{Ffmpeg}/{system}/ffmpeg{ending}", $"{folder}/game/ffmpeg{ending}");
        notices = Directory.GetFiles($"{Ffmpeg}/{system}/notices");
        hasFfmpeg = true;
    }

    File.WriteAllText($"{folder}/NOTICES.txt", Notices($"{folder}/game", notices));
    Zip(folder, $"{Name}-{system}.zip");
}

if (hasFfmpeg)
    Zip($"{Ffmpeg}/sources", $"{Name}-ffmpeg-sources.zip");

// What is missing is said by the script.
static bool HasFfmpeg(string system)
{
    // The script writes to this console, as its output is not redirected. Only its exit code
    // counts here.
    using var build = Process.Start("bash", [$"{Words}/ffmpeg.sh", system]);
    build.WaitForExit();
    return build.ExitCode == 0;
}

static void Zip(string folder, string name)
{
    string zip = $"{Packages}/{name}";
    // CreateFromDirectory refuses to overwrite a zip, while deleting one that isn't there does no
    // harm.
    File.Delete(zip);
    // With the base directory, unpacking gives one folder instead of loose files.
    ZipFile.CreateFromDirectory(folder, zip, CompressionLevel.SmallestSize, includeBaseDirectory: true);
    Console.WriteLine($"{zip}: {new FileInfo(zip).Length / 1_000_000} MB");
}

static string Output(string program, params string[] arguments)
{
    using Process process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
    // Read before waiting: a program that fills the pipe stops until someone reads it, so waiting
    // first could last forever. Errors are not redirected and appear on the console at once.
    string said = process.StandardOutput.ReadToEnd();
    process.WaitForExit();
    return process.ExitCode == 0 ? said : throw new InvalidOperationException($"{program} {string.Join(' ', arguments)}\n{said}");
}

// Makes an .ico file with the picture in the sizes that Windows needs.
static byte[] Icon(string drawing)
{
    int[] sizes = [16, 24, 32, 48, 64, 128, 256];
    using var svg = new SKSvg();
    SKPicture picture = svg.FromSvg(drawing)!;
    // Each size is drawn anew from the vectors, so small ones are not shrunk from a large one. The
    // scale goes by the width: a drawing 512 wide is scaled by 1/32 for size 16.
    byte[][] pictures = Array.ConvertAll(sizes, size =>
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.Scale(size / picture.CullRect.Width);
        surface.Canvas.DrawPicture(picture);
        return surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100).ToArray();
    });

    var file = new MemoryStream();
    using var writer = new BinaryWriter(file);
    // Where the first picture begins: after a head of 6 bytes and 16 bytes for each entry, so at 6
    // + 16 * 7 = 118.
    int place = 6 + 16 * sizes.Length;
    // Three 16-bit numbers: a reserved 0, 1 for an icon, and how many pictures follow.
    foreach (int head in (int[])[0, 1, sizes.Length])
        writer.Write((short)head);
    // An entry holds width, height, two zero bytes, one colour plane, 32 bits a pixel, then the
    // picture's length and place. The cast turns 256 into 0.
    foreach ((int size, byte[] painted) in sizes.Zip(pictures))
    {
        // In this byte, 0 means 256.
        writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
        writer.Write(painted.Length);
        writer.Write(place);
        place += painted.Length;
    }

    // In the order of the entries, since their places were added up that way.
    foreach (byte[] painted in pictures)
        writer.Write(painted);
    return file.ToArray();
}

// The texts that the licences require us to pass on. Each one stands there once, below the libraries that it belongs to.
string Notices(string game, string[] ofFfmpeg)
{
    // From each text to those it belongs to. The text itself is the key, which is what merges
    // equal licences.
    var owners = new SortedDictionary<string, List<string>>(StringComparer.Ordinal);
    // Several programs may list the same library, hence Distinct. Sorting puts the owners below a
    // shared text in order.
    foreach ((string id, string version) in Directory.GetFiles(game, "*.deps.json").SelectMany(Libraries).Distinct().Order())
    {
        // NuGet keeps each package under its id in small letters, then its version.
        string folder = Path.Combine(libraries, id.ToLowerInvariant(), version);
        XElement about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Root!.Elements().First();
        // Compares local names only, because the XML namespace differs between nuspec files.
        string? Say(string what) => about.Elements().FirstOrDefault(element => element.Name.LocalName == what)?.Value.Trim();
        string[] texts = [.. Directory.GetFiles(folder).Where(static file => Regex.IsMatch(Path.GetFileName(file), "(?i)licen|notice"))];
        string owner = $"{id} {version}, {Say("copyright") ?? $"Copyright {Say("authors")}"}";
        // A notice alone is no licence. Without a licence file, the nuspec's licence expression
        // names the text: MIT leads to tools/package/MIT.txt. If there is no such text, reading it
        // throws and no package is made.
        if (!texts.Any(static file => Path.GetFileName(file).StartsWith("licen", StringComparison.OrdinalIgnoreCase)))
            texts = [.. texts, $"{Words}/{Say("license")}.txt"];
        foreach (string text in texts)
            Add(File.ReadAllText(text), owner);
    }

    Add(File.ReadAllText("assets/fonts/LICENSE.txt"), "The font Inter");
    Add(
        File.ReadAllText($"{Words}/MIT.txt"),
        """
        Recorded instruments in the songs: MuseScore General, Copyright 2018-2021 S. Christian Collins
        and Fluid (R3) Mono, Copyright 2000-2002, 2008 Frank Wen, 2014-2017 Michael Cowgill, 2002 Ethan Winer, 2016 Michael Schorsch
        """);
    foreach (string text in ofFfmpeg)
        Add(
            File.ReadAllText(text),
            $"{Path.GetFileName(text)}, a part of the program ffmpeg, whose sources are in {Name}-ffmpeg-sources.zip");
    var all = new StringBuilder($"{Name} is made with the work of many others. These are their notices.\n");
    // Sorted by the first owner of each text, ignoring case.
    foreach ((string text, List<string> whose) in owners.OrderBy(static notice => notice.Value[0], StringComparer.OrdinalIgnoreCase))
        all.Append($"\n{new string('=', 80)}\n{string.Join('\n', whose)}\n{new string('-', 80)}\n\n{text}\n");
    return all.ToString();

    void Add(string text, string owner)
    {
        // Texts that differ only in line endings or in blank space around them become the same
        // key.
        text = text.ReplaceLineEndings("\n").Trim();
        if (!owners.TryGetValue(text, out List<string>? whose))
            owners.Add(text, whose = []);
        whose.Add(owner);
    }
}

// A key reads name/version, for the runtime itself with "runtimepack." in front, which is no part
// of its package's id. Projects are skipped, as they have no package to look up.
static IEnumerable<(string Id, string Version)> Libraries(string list) =>
    from library in JsonNode.Parse(File.ReadAllText(list))!["libraries"]!.AsObject()
    where (string?)library.Value!["type"] != "project"
    let name = library.Key.Replace("runtimepack.", "").Split('/')
    select (name[0], name[1]);
