using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

/// <summary>Takes pictures without a screen, each as it is and with texts half as long again, and checks what is on them.</summary>
sealed class PictureRun : IDisposable
{
    /// <summary>How many frames a staged screen has to come to rest, and at most for its pictures from files.</summary>
    const int StagedFrames = 60, MostStagedFrames = 3600;

    // Pictures of every shape are drawn into a corner of the largest one.
    readonly GameWindow window = new("Pictures", (int)WindowShape.Dense.Size.X, (int)WindowShape.Dense.Size.Y, WindowKind.Offscreen);
    readonly List<string> complaints = [];

    /// <summary>Popups that were met in the middle of a road, by their name and the key that is to be pressed.</summary>
    readonly Dictionary<string, (Sitting Road, string Picture)> popupsOnTheWay = [];
    Sitting sitting;
    Action step = null!;
    GameRun game = null!;

    /// <summary>The picture at which the road ends this time, to press a key on its popup.</summary>
    string? end;

    public PictureRun()
    {
        Current = this;
        Log.ToConsole = false;
        Log.Written += (level, message, stack) =>
        {
            if (level != LogLevel.Info)
                lock (complaints)
                    complaints.Add(stack ?? message);
        };
    }

    public static PictureRun Current { get; private set; } = null!;
    public static string Folder { get; } = Directory.CreateDirectory(Path.Combine(TestProcess.Artifacts, "pictures")).FullName;

    /// <summary>Returns true to the first program that takes on something of this name.</summary>
    public required Func<string, bool> Claim { get; init; }

    /// <summary>Whether every picture is taken in the window's other shapes, in place of the longer texts.</summary>
    public bool TriesShapes { get; init; }

    public int Passed { get; private set; }
    public int Failed { get; private set; }

    /// <summary>The templates that are on a picture.</summary>
    public HashSet<string> Shown { get; } = [];

    /// <summary>Words of the warnings that don't fail this picture.</summary>
    public List<string> Expected { get; private set; } = [];

    string Name => sitting.FileName;

    public void Take(Sitting picture)
    {
        sitting = picture;

        // A refusal by the server is an ordinary answer, and so is a push token that it has already.
        Expected = ["REQUSET IS NOT OK", "토큰값이 이전의 것과 같습니다."];
        complaints.Clear();
        try
        {
            Pictures.All[sitting](this);
            LoggedExceptions.End();
        }
        catch (RoadLeft)
        {
            LoggedExceptions.End();
        }
        catch (Exception exception)
        {
            Judge(Name, [exception is Xunit.Sdk.XunitException ? exception.Message : exception.ToString()]);
            Guarded.Call(World.Reset);
            LoggedExceptions.Forget();
        }
    }

    /// <summary>
    /// Walks again to popups in the middle of a road, to press their key: the first time it would have spoilt the rest of the road.
    /// </summary>
    public void PressKeysOnTheWay()
    {
        foreach ((string press, (Sitting Road, string Picture) met) in popupsOnTheWay)
        {
            end = met.Picture;
            if (Claim(press))
                Take(met.Road);
        }
    }

    public void Play(Func<GameRun> start, Action<GameRun> road, bool atRest)
    {
        using GameRun run = start();
        (game, step) = (run, () => run.Step());
        try
        {
            road(game);
            if (atRest)
                game.Settle();
        }
        catch (Exception exception) when (exception is not RoadLeft)
        {
            // The picture shows where the road broke off.
            Draw(Name);
            throw;
        }

        Shoot(Name);
        if (PressDue() is not { } press)
            return;

        Claim(press);
        PressKey(Name);
    }

    public void Stage(Action stage)
    {
        World.Reset();
        AppPaths.UseHome(Path.Combine(TestProcess.Folder, "stage"));
        Statics.SetBack();
        Screen.Set(Canvas.DesignSize);
        int frame = 0;
        step = () =>
        {
            Frame.Step(frame++ / (double)Frame.PerSecond);
            SpinWait.SpinUntil(static () => Workers.Busy == 0);
        };
        stage();
        while (frame < StagedFrames || WWWFile.GetLoadWaitCount() > 0 && frame < MostStagedFrames)
            step();

        Shoot(Name);
        World.Reset();
    }

    public void TakeOnTheWay(string other)
    {
        string picture = (sitting with { Name = other }).FileName;
        if (end is null)
        {
            Shoot(picture);
            if (PressDue() is { } press)
                popupsOnTheWay.TryAdd(press, (sitting, picture));
        }
        else if (picture == end)
        {
            PressKey(picture);
            throw new RoadLeft();
        }
    }

    public IDisposable DrawEveryFrame() => new WorldRenderer(window.Renderer!);

    public void Dispose() => window.Dispose();

    string? PressDue() => !TriesShapes && KeyCheck.Means(Popup.Focused, sitting.Key) ? $"{Popup.Focused!.Object.Name} {sitting.Key}" : null;
    void PressKey(string picture) => Judge($"{picture}.{sitting.Key}", KeyCheck.Look(game, sitting.Key));

    void Shoot(string picture)
    {
        using var drawing = new WorldRenderer(window.Renderer!);
        step();
        step();
        Texture taken = Save(picture);
        Shown.UnionWith(Sight.TemplatesShown());
        List<string> faults = PictureCheck.Look();
        // The other shapes take some frames, after which things that twinkle look different from the guide.
        Judge(picture, [.. faults, .. TriesShapes ? [] : GuideCheck.Look(picture, taken)]);
        if (TriesShapes || WindowShape.Sample.Contains(picture))
            ShootShapes(picture, faults);
        if (TriesShapes || !Sitting.Usual.Contains(sitting.Language))
            return;

        List<(Label Label, string Text)> texts =
            World.FindAll<Label>(includeInactive: true).ConvertAll(static label => (label, label.Text));
        if (sitting.Language == Language.enUS)
            Judge(picture + ".translated", FitTranslations(faults));

        Reword(texts, Lengthen);
        step();
        step();
        Save(picture + ".long");
        Judge(picture + ".long", [.. PictureCheck.Look(readsTexts: false).Except(faults)]);
        Reword(texts.FindAll(static one => one.Label.IsAlive() && one.Label.Text == Lengthen(one.Text)), static text => text);
    }

    /// <summary>Lays the screen out in the other languages, all within one frame, so that the game doesn't notice.</summary>
    static List<string> FitTranslations(List<string> known)
    {
        List<(Label Label, string Text)> texts = [.. Sight.Labels.Select(static label => (label, label.WholeText))];
        HashSet<Label> cut = [.. Sight.Labels.Where(static label => label.Lines.IsCut)];
        var faults = new List<string>();
        foreach (Language language in Enum.GetValues<Language>().Except(Sitting.Usual))
        {
            Speak(language, text => Interpreter.Say(text, language));
            IEnumerable<string> shortened = Sight.Labels.Where(label => label.Lines.IsCut && !cut.Contains(label))
                .Select(static label => $"{Sight.PathOf(label.Object)}: \"{label.Text}\" loses its end");
            faults.AddRange(PictureCheck.LookAtSizes().Except(known).Concat(shortened).Select(fault => $"{language}: {fault}"));
        }

        Speak(Language.enUS, static text => text);
        return faults;

        void Speak(Language language, Func<string, string> say)
        {
            Fonts.Language = LocaleControl.TagOf(language);
            texts.ForEach(static one => one.Label.Text = "");
            Reword(texts, say);
            World.FindAll<App.Toast>().ForEach(static toast => toast.EachFrame());
            World.FindAll<ScrollingText>().ForEach(static text => text.LateFrame());
            Layout.Run();
        }
    }

    void ShootShapes(string picture, List<string> known)
    {
        var edges = new EdgeCheck();
        foreach (WindowShape shape in WindowShape.Others)
        {
            shape.Take();
            step();
            step();
            Save($"{picture}.{shape.Name}");
            Judge($"{picture}.{shape.Name}", [.. PictureCheck.Look(readsTexts: false).Except(known), .. edges.Look()]);
        }

        WindowShape.Designed.Take();
        step();
    }

    void Draw(string picture)
    {
        using var drawing = new WorldRenderer(window.Renderer!);
        File.WriteAllBytes($"{Folder}/{picture}.png", drawing.Capture().ToPng());
    }

    Texture Save(string picture)
    {
        Texture taken = window.Renderer!.Capture();
        File.WriteAllBytes($"{Folder}/{picture}.png", taken.ToPng());
        return taken;
    }

    void Judge(string picture, List<string> faults)
    {
        lock (complaints)
        {
            faults = [.. faults, .. Absences.Take(), .. complaints.Distinct().Where(complaint => !Expected.Exists(complaint.Contains))];
            complaints.Clear();
        }

        // Written at once, because other programs write beside this one.
        Console.Write(string.Concat(faults.Select(fault => $"{picture}: {fault}\n")));
        _ = faults.Count == 0 ? Passed++ : Failed++;
    }

    sealed class RoadLeft : Exception;

    static void Reword(List<(Label Label, string Text)> texts, Func<string, string> reword)
    {
        foreach ((Label label, string text) in texts)
            label.Text = reword(text);

        // These buttons place their icons only when they are given a text.
        foreach (ExpandButton button in World.FindAll<ExpandButton>(includeInactive: true))
            button.ResetPosition();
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
}
