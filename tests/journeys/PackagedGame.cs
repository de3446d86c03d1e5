/*
 * Unpacks the package that an environment variable names, runs its program on a virtual screen and
 * plays it by clicks and keys alone. Rehearse first plays the beginning inside the test process,
 * to learn where to click. VirtualScreen.Play then starts the program as Start describes and calls
 * the handler from Evening with the scene and whatever is in front, and the handler answers with
 * input. Both starts of the long test share one home, which is how the second finds the player
 * again. The other tests look at the Windows package only: at its program headers, and at what
 * happens when files are missing or empty.
 */
using System.Diagnostics;
using System.IO.Compression;
using System.Numerics;
using System.Reflection.PortableExecutable;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>A package, played as by somebody who was just given it. "./test windows" and "./test linux" make one and name it.</summary>
public sealed class PackagedGame
{
    const string Setting = "GLIMMERIX_PACKAGE";

    sealed record Places(Vector2[] Agreement, string Lesson, Vector2 Skip, Vector2 Play);

    static readonly string? package = Environment.GetEnvironmentVariable(Setting);
    /// <summary>
    /// False also when no package is named; a package with any other ending is treated as one for
    /// Linux.
    /// </summary>
    static readonly bool isForWindows = package?.EndsWith("windows.zip", StringComparison.Ordinal) == true;

    /// <summary>Moves the server to noon in Korea: in the evening it doubles rewards by itself, and offers no advert for that.</summary>
    static readonly string clock = $"{12 - DateTime.UtcNow.AddHours(9).Hour:+0;-0}h";

    /// <summary>
    /// xUnit makes a new instance for each test case, so the random name gives each an empty
    /// folder, and unpacking without overwriting can't collide. The home and the sound file have
    /// fixed names, the same for all starts.
    /// </summary>
    readonly string folder = Path.Combine(TestProcess.Folder, "another place", Path.GetRandomFileName()),
        home = Path.Combine(TestProcess.Folder, "packaged"), sound = Path.Combine(TestProcess.Folder, "sound");

    string Program => Path.Combine(folder, "Glimmerix", isForWindows ? "Glimmerix.exe" : "Glimmerix");

    [Fact]
    public void ANewPlayerGetsThroughASongAndAnAdvertAndIsKnownTheNextTime()
    {
        Assert.SkipUnless(package != null, $"{Setting} names none");
        ZipFile.ExtractToDirectory(package, folder, overwriteFiles: true);
        Assert.True(
            File.Exists(Path.Combine(folder, "Glimmerix", "game", isForWindows ? "ffmpeg.exe" : "ffmpeg")),
            "The package has no ffmpeg. tools/package/ffmpeg.sh has said why.");
        Places places = Rehearse();
        using var screen = new VirtualScreen();

        bool showsVideo = false;
        Action<string, string> evening = Evening(screen, places);
        string[] first = screen.Play(Start(), (scene, front) =>
        {
            // Looked at before the handler acts, since its Enter goes to this same popup. Once
            // true, it stays true.
            showsVideo |= front == "AdvertPopup" && RunningFfmpeg.IsAt($"{home}/cache/advert-");
            evening(scene, front);
        });
        Assert.True(showsVideo, $"No video was played in an advert. Seen: {string.Join(", ", first)}");
        Assert.Contains("Result quiet", first);
        // SDL's disk driver writes raw samples, so a byte other than zero means that more than
        // silence was played. The next start writes to the same file, so it is read now.
        Assert.Contains(File.ReadAllBytes(sound), static part => part != 0);

        string[] next = screen.Play(Start(), Evening(screen, places, hasPlayed: true));
        Assert.Contains("Lobby quiet", next);
        Assert.DoesNotContain(next, static front => front is "Title InputPopup" or "Title TitleLoginPopup");
    }

    [Theory]
    [InlineData("Glimmerix.exe")]
    [InlineData("game/Glimmerix.exe")]
    public void NoConsoleStandsBesideTheGame(string name)
    {
        Assert.SkipUnless(isForWindows, $"{Setting} names none for Windows");
        using ZipArchive files = ZipFile.OpenRead(package!);
        // An entry's stream can't seek, but PEReader needs one that can. It reads from the current
        // position, hence the step back to 0.
        var program = new MemoryStream();
        files.GetEntry($"Glimmerix/{name}")!.Open().CopyTo(program);
        program.Position = 0;
        Assert.Equal(Subsystem.WindowsGui, new PEReader(program).PEHeaders.PEHeader!.Subsystem);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("Glimmerix.exe")]
    [InlineData("Glimmerix.dll")]
    [InlineData("Glimmerix.deps.json")]
    [InlineData("Glimmerix.runtimeconfig.json")]
    [InlineData("content/game.dll")]
    public void OpenedInsideTheZipOrHarmedByAVirusScannerItSaysWhatToDo(string? emptied)
    {
        Assert.SkipUnless(isForWindows, $"{Setting} names none for Windows");
        ZipFile.ExtractToDirectory(package!, folder);
        string game = Path.Combine(folder, "Glimmerix", "game");
        // Null stands for a program opened inside the zip, which has no game folder beside it. The
        // other cases leave a file of zero length in that folder; the outer program stays whole.
        if (emptied == null)
            Directory.Delete(game, recursive: true);
        else
            File.WriteAllText(Path.Combine(game, emptied), "");
        using var screen = new VirtualScreen();
        Assert.Equal(1, screen.Dismiss(Start()));
    }

    /// <summary>Plays one song, doubles its reward by an advert, and quits from the lobby. Who has played only quits.</summary>
    static Action<string, string> Evening(VirtualScreen screen, Places places, bool hasPlayed = false)
    {
        (string Scene, string Front) last = default;
        int tries = 0;
        bool hasWatched = false;
        return (scene, front) =>
        {
            // Counts repeats in a row: the same scene and front give 0, 1, 2, and a change begins
            // again at 0. The cases below use this to try other keys when one had no effect.
            tries = last == (scene, front) ? tries + 1 : 0;
            last = (scene, front);
            // Set before the switch, so that the first quiet Result is already left by Escape.
            hasPlayed |= scene == "Result";
            hasWatched |= front == "AdvertPopup";
            switch (scene, front)
            {
                case (_, "busy"):
                    break;
                case ("Title", "quiet"):
                    foreach (Vector2 box in tries == 0 ? places.Agreement : [])
                        screen.Click(box);
                    screen.Press("Return");
                    break;
                case ("Title", var title) when title == places.Lesson:
                    screen.Click(places.Skip);
                    break;
                case ("Title", "InputPopup"):
                    screen.Type("Winnie");
                    screen.Press("Return");
                    break;
                case ("Lobby", "quiet") when !hasPlayed:
                    screen.Click(places.Play);
                    break;
                case ("Ingame", "quiet" or "hit"):
                    screen.Drum();
                    break;
                // Leads back from the result to the lobby and there to ExitPopup, which the
                // default case confirms with Enter.
                case ("Lobby" or "SelectMusic" or "Result", "quiet") when hasPlayed:
                    screen.Press("Escape");
                    break;
                // A quiet lobby never gets here, as the cases above take it with and without a
                // song played. Another popup gets Enter first, then Escape, then Tab and Enter,
                // and so on in turn.
                case ("Lobby", not "ExitPopup") when tries % 3 == 1:
                    // Some popups aren't closed by Enter.
                    screen.Press("Escape");
                    break;
                case (_, "CardGetPopup"):
                    // Tab and Enter would draw another card.
                    screen.Press("Escape");
                    break;
                case ("Result", "RewardPopup") when !hasWatched:
                    // The advert's button comes before the others.
                    screen.Press("Tab");
                    screen.Press("Return");
                    break;
                case ("Result", "DateOfBirthPopup"):
                    screen.Type("20000615");
                    screen.Press("Return");
                    break;
                // Only Enter: the default case would move on with Tab at the third try.
                case (_, "FullHelpPopup" or "AdvertPopup"):
                    screen.Press("Return");
                    break;
                default:
                    if (tries % 3 == 2)
                        screen.Press("Tab");
                    screen.Press("Return");
                    break;
            }
        };
    }

    /// <summary>Finds the places that have to be clicked, because no key presses them at once.</summary>
    static Places Rehearse()
    {
        using var game = GameRun.FirstStart();
        Vector2[] agreement = [game.PlaceOf("agree to the terms"), game.PlaceOf("agree to the privacy")];
        foreach (Vector2 box in agreement)
            game.Touch(box);
        game.Touch("Agree and start");
        // Has to be found before ReachLobby, which leaves the lesson behind.
        Vector2 skip = game.PlaceOf("Skip");
        // Makes the title comparable with the front that the game reports: "Your first stage"
        // would become "Your_first_stage".
        string lesson = LocaleControl.GetString(LocaleCodes.TUTORIAL_SKIP_TITLE).Replace(' ', '_');
        game.ReachLobby();
        return new Places(agreement, lesson, skip, game.PlaceOf("BtnReady"));
    }

    /// <summary>
    /// How to start the game with its sound going into a file, and neither fonts nor other programs installed. A program for Windows needs
    /// Wine, which finds none of this system's.
    /// </summary>
    ProcessStartInfo Start()
    {
        string fonts = Path.Combine(folder, "fonts.conf");
        File.WriteAllText(fonts, "<fontconfig/>");
        // The clock is a signed number of hours: at 20:30 in Korea, 12 - 20 gives "-8h", and at
        // noon it is "+0h". Variables set to null are not passed on from the test process.
        var start = new ProcessStartInfo(isForWindows ? "wine" : Program, isForWindows ? [Program, "narrate"] : ["narrate"])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
            Environment =
            {
                ["GLIMMERIX_HOME"] = Named(home), ["SDL_AUDIO_DRIVER"] = "disk", ["SDL_AUDIO_DISK_OUTPUT_FILE"] = Named(sound),
                ["GLIMMERIX_SERVER_CLOCK"] = clock,
                ["GLIMMERIX_SERVER_DATA"] = null, ["GLIMMERIX_SERVER_PICTURES"] = null, ["WAYLAND_DISPLAY"] = null,
                ["FONTCONFIG_FILE"] = fonts, ["WINEPREFIX"] = Path.Combine(TestProcess.Folder, "wine"), ["WINEDEBUG"] = "-all",
                // .NET's protection of its own code does not work under Wine: any program soon ends with an "Internal CLR error".
                ["DOTNET_EnableWriteXorExecute"] = "0",
            },
        };
        // The program is started by its full path and needs no PATH itself.
        if (!isForWindows)
            start.Environment["PATH"] = "";
        return start;

        // Wine shows the root of this system's files as drive Z, so "/tmp/a" becomes "Z:/tmp/a".
        string Named(string place) => isForWindows ? $"Z:{place}" : place;
    }
}
