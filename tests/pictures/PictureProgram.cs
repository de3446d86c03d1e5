using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text.Json;
using Glimmerix.Engine;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>
/// Takes the pictures with one of the given words in their name, or all: in English and Korean, in the languages that are named, or
/// with "languages" in all ten; with "shapes" in English, and in every shape of the window. The game's services are static, so pictures
/// are shared out among copies of this program: each takes the next one that nobody has.
/// </summary>
static class PictureProgram
{
    const string Helping = "--helping", AllLanguages = "languages", Shapes = "shapes";

    /// <summary>Fewer pictures are taken sooner than another copy of the program has started.</summary>
    const int PicturesACopy = 12;

    sealed record Outcome(int Passed, int Failed, string[] Shown);

    static int Main(string[] args)
    {
        // Templates register themselves when their assembly is first used.
        RuntimeHelpers.RunModuleConstructor(typeof(App.Startup).Module.ModuleHandle);
        RuntimeHelpers.RunModuleConstructor(typeof(Desktop.GalleryScene).Module.ModuleHandle);
        if (args is [Helping, var shared, .. var wanted])
        {
            File.WriteAllText(Path.Combine(shared, $"{Environment.ProcessId}.json"), JsonSerializer.Serialize(Work(shared, wanted)));
            return 0;
        }

        string board = Directory.CreateDirectory(Path.Combine(TestProcess.Folder, "pictures")).FullName;
        int copies = Math.Min(Named(args).Count() / PicturesACopy, Environment.ProcessorCount / 2 - 1);
        Process[] helpers =
            [.. Enumerable.Range(0, Math.Max(0, copies)).Select(_ => Process.Start(Environment.ProcessPath!, [Helping, board, .. args]))];
        Outcome[] outcomes = [Work(board, args), .. helpers.Select(helper => Await(helper, board))];

        int passed = outcomes.Sum(static outcome => outcome.Passed), failed = outcomes.Sum(static outcome => outcome.Failed);
        if (args is [] or [AllLanguages])
        {
            IEnumerable<string> shown = outcomes.SelectMany(static outcome => outcome.Shown);
            foreach (string path in Templates.Paths.Except(shown).Where(Sight.ShowsSomething).Order())
            {
                Console.WriteLine($"{path} is on no picture");
                failed++;
            }
        }

        Console.WriteLine($"{passed} passed, {failed} failed");
        return failed == 0 ? 0 : 1;
    }

    static IEnumerable<Sitting> Named(string[] words)
    {
        Language[] languages = words.Contains(AllLanguages)
            ? Enum.GetValues<Language>()
            : [.. Enum.GetValues<Language>().Where(language => words.Contains($"{language}"))];
        if (languages is [] && words.Contains(Shapes))
            languages = [Language.enUS];

        string[] names = [.. words.Except([AllLanguages, Shapes, .. Enum.GetNames<Language>()])];
        Sitting[] sittings = [.. Pictures.All.Keys.Where(one => (languages is [] ? Sitting.Usual : languages).Contains(one.Language))
            .OrderBy(static one => one.FileName, StringComparer.Ordinal)];
        return names is [] ? sittings : names.SelectMany(name => Named(sittings, name)).Distinct();
    }

    /// <summary>Finds pictures by name. One that is taken on the way belongs to the road whose name it begins with.</summary>
    static IEnumerable<Sitting> Named(Sitting[] sittings, string word) =>
        Array.FindAll(sittings, one => one.FileName.Contains(word, StringComparison.OrdinalIgnoreCase)) is [_, ..] named
            ? named
            : sittings.Where(one => word.StartsWith(one.Name, StringComparison.OrdinalIgnoreCase));

    static Outcome Work(string board, string[] words)
    {
        using var run = new PictureRun { TriesShapes = words.Contains(Shapes), Claim = Claim };
        foreach (Sitting picture in Named(words).Where(one => Claim(one.FileName)))
            run.Take(picture);

        run.PressKeysOnTheWay();
        return new Outcome(run.Passed, run.Failed, [.. run.Shown]);

        bool Claim(string task)
        {
            string file = Path.Combine(board, task.Replace('/', '-'));
            try
            {
                File.Open(file, FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException) when (File.Exists(file))
            {
                return false;
            }
        }
    }

    static Outcome Await(Process helper, string board)
    {
        helper.WaitForExit();
        string file = Path.Combine(board, $"{helper.Id}.json");
        if (File.Exists(file))
            return JsonSerializer.Deserialize<Outcome>(File.ReadAllText(file))!;

        Console.WriteLine($"A copy of this program broke off with code {helper.ExitCode}");
        return new Outcome(0, 1, []);
    }
}
