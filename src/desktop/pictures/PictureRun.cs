using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Desktop;

/// <summary>Takes pictures without a screen, each in English and with texts half as long again, and checks what is on them.</summary>
sealed class PictureRun : IDisposable
{
    const string Folder = "artifacts/pictures";

    /// <summary>Enough for whatever opens to come to rest. Drawing takes the longest, so only the last ones are drawn.</summary>
    const int Frames = 60, DrawnFrames = 3;

    /// <summary>What pictures from files may take.</summary>
    const int MostFrames = 3600;

    readonly GameWindow window = new("Pictures", kind: WindowKind.Offscreen);
    readonly List<string> complaints = [];
    int passed, failed;

    /// <summary>Answers the program's exit code.</summary>
    public static int Take(string[] names)
    {
        using var run = new PictureRun();
        foreach ((string name, Action stage) in PictureBook.All)
        {
            if (names.Length > 0 && !names.Any(wanted => name.Contains(wanted, StringComparison.OrdinalIgnoreCase)))
                continue;

            run.Take(name, stage, static text => text);
            run.Take(name + ".long", stage, Lengthen);
        }

        Console.WriteLine($"{run.passed} passed, {run.failed} failed");
        return run.failed == 0 ? 0 : 1;
    }

    void Take(string name, Action stage, Func<string, string> reword)
    {
        World.Reset();
        complaints.Clear();
        Screen.Set(new Vector2(window.Width, window.Height));
        Log.Written += Note;
        List<string> faults;
        stage();
        int frame = 0;
        for (; frame < Frames - DrawnFrames || WWWFile.GetLoadWaitCount() > 0 && frame < MostFrames; frame++)
        {
            if (frame == Frames / 2)
                Reword(reword);

            Step(frame);
        }

        using (var drawing = new WorldRenderer(window.Renderer!))
        {
            for (int i = 0; i < DrawnFrames; i++)
                Step(frame++);

            Directory.CreateDirectory(Folder);
            File.WriteAllBytes($"{Folder}/{name}.png", window.Renderer!.Capture().ToPng());
            faults = [.. complaints, .. PictureCheck.Look()];
        }

        Log.Written -= Note;
        World.Reset();
        foreach (string fault in faults)
            Console.WriteLine($"{name}: {fault}");

        _ = faults.Count == 0 ? passed++ : failed++;
    }

    static void Step(int frame) => Frame.Step(frame / (double)Frame.PerSecond);

    static void Reword(Func<string, string> reword)
    {
        foreach (Label label in World.FindAll<Label>(includeInactive: true))
            label.Text = reword(label.Text);

        // They place their icons when they are given a text.
        foreach (ExpandButton button in World.FindAll<ExpandButton>(includeInactive: true))
            button.ResetPosition();
    }

    void Note(LogLevel level, string message, string? stack)
    {
        if (level != LogLevel.Info)
            complaints.Add(stack ?? message);
    }

    /// <summary>Stands in for the longest language: half as many letters again, in words of the same length.</summary>
    static string Lengthen(string text)
    {
        // Numbers and names don't grow.
        if (text.Count(char.IsLetter) < 3 || text.Any(char.IsDigit) && text.Count(char.IsLetter) < text.Length / 2)
            return text;

        string[] words = text.Split(' ');
        return words.Length == 1 ? text + text[..(text.Length / 2)] : $"{text} {string.Join(' ', words[..((words.Length + 1) / 2)])}";
    }

    public void Dispose() => window.Dispose();
}
