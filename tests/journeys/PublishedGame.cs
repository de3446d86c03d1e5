/*
 * Starts a published program twice with the same home, first as a new player who finishes a song,
 * then as one who must be recognized. Rehearse plays the beginning inside the test process to
 * learn where to click. VirtualScreen.Play then runs the program that Start describes and passes
 * the scene and whatever is in front to the handler from Evening, which answers with clicks and
 * keys. Without the environment variable the test is skipped.
 */
using System.Diagnostics;
using System.Numerics;

namespace Glimmerix.Tests;

/// <summary>A published folder, played as by somebody who was just given it. "./test windows" publishes one and names it.</summary>
public sealed class PublishedGame
{
    const string Setting = "GLIMMERIX_PUBLISHED";

    sealed record Places(Vector2[] Agreement, Vector2 Skip, Vector2 Play);

    static readonly string? program = Environment.GetEnvironmentVariable(Setting);

    /// <summary>
    /// Both starts use the same home, so the second finds what the first has stored.
    /// </summary>
    readonly string home = Path.Combine(TestProcess.Folder, "published"), sound = Path.Combine(TestProcess.Folder, "sound");

    [Fact]
    public void ANewPlayerGetsThroughASongAndIsKnownTheNextTime()
    {
        Assert.SkipUnless(program != null, $"{Setting} names no program");
        Places places = Rehearse();
        using var screen = new VirtualScreen();

        string[] first = screen.Play(Start(), Evening(screen, places));
        Assert.Contains("Result quiet", first);
        // The raw samples of silence are zeros. This has to be read before the second start, which
        // writes to the same file.
        Assert.Contains(File.ReadAllBytes(sound), static part => part != 0);

        string[] next = screen.Play(Start(), Evening(screen, places, hasPlayed: true));
        Assert.Contains("Lobby quiet", next);
        Assert.DoesNotContain(next, static front => front is "Title InputPopup" or "Title TitleLoginPopup");
    }

    /// <summary>Goes through one song, unless one was played, and leaves by the door.</summary>
    static Action<string, string> Evening(VirtualScreen screen, Places places, bool hasPlayed = false)
    {
        (string Scene, string Front) last = default;
        int tries = 0;
        return (scene, front) =>
        {
            // Stays 0 while the scene or front changes, and grows by 1 with each repeat, which
            // means that the last input has not led on.
            tries = last == (scene, front) ? tries + 1 : 0;
            last = (scene, front);
            hasPlayed |= scene == "Result";
            switch (scene, front)
            {
                case (_, "busy"):
                    break;
                case ("Title", "quiet"):
                    // The boxes are clicked only at the first of several equal reports; repeats
                    // just press Enter.
                    foreach (Vector2 box in tries == 0 ? places.Agreement : [])
                        screen.Click(box);
                    screen.Press("Return");
                    break;
                // Must equal the lesson's title with underscores for spaces, or the default case
                // would answer it with keys.
                case ("Title", "Your_first_stage"):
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
                // Goes back step by step to the lobby, where Escape brings up ExitPopup. That
                // falls through to the default case, whose Enter confirms it.
                case ("Lobby" or "SelectMusic" or "Result", "quiet") when hasPlayed:
                    screen.Press("Escape");
                    break;
                case ("Lobby", not "ExitPopup") when tries % 3 == 1:
                    // What Enter doesn't close.
                    screen.Press("Escape");
                    break;
                case (_, "FullHelpPopup"):
                    screen.Press("Return");
                    break;
                default:
                    // At the tries 0, 1 and 2 this presses Enter, Enter, then Tab and Enter, so
                    // that another button gets its turn if the first one doesn't help.
                    if (tries % 3 == 2)
                        screen.Press("Tab");
                    screen.Press("Return");
                    break;
            }
        };
    }

    /// <summary>Finds what no key presses at once.</summary>
    static Places Rehearse()
    {
        using var game = GameRun.FirstStart();
        Vector2[] agreement = [game.PlaceOf("agree to the terms"), game.PlaceOf("agree to the privacy")];
        foreach (Vector2 box in agreement)
            game.Touch(box);
        game.Touch("Agree and start");
        // Found while the lesson is still shown, so before ReachLobby.
        Vector2 skip = game.PlaceOf("Skip");
        game.ReachLobby();
        return new Places(agreement, skip, game.PlaceOf("BtnReady"));
    }

    /// <summary>Its sound goes into a file. A program for Windows needs Wine.</summary>
    ProcessStartInfo Start()
    {
        // With Wine the program becomes the first argument, before "narrate".
        bool isForWindows = program!.EndsWith(".exe", StringComparison.Ordinal);
        return new ProcessStartInfo(isForWindows ? "wine" : program, isForWindows ? [program, "narrate"] : ["narrate"])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
            Environment =
            {
                ["GLIMMERIX_HOME"] = Named(home), ["SDL_AUDIO_DRIVER"] = "disk", ["SDL_AUDIO_DISK_OUTPUT_FILE"] = Named(sound),
                ["GLIMMERIX_SERVER_DATA"] = null, ["GLIMMERIX_SERVER_PICTURES"] = null, ["WAYLAND_DISPLAY"] = null,
                ["WINEPREFIX"] = Path.Combine(TestProcess.Folder, "wine"), ["WINEDEBUG"] = "-all",
                // .NET's own protection of its code does not work there.
                ["DOTNET_EnableWriteXorExecute"] = "0",
            },
        };

        // Wine reaches this system's files through drive Z: "/tmp/a" becomes "Z:/tmp/a".
        string Named(string place) => isForWindows ? $"Z:{place}" : place;
    }
}
