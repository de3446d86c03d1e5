using System.Numerics;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Xunit.Sdk;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>
/// Plays the whole game by chance from a seed, and knows only a few roads. It presses what a finger reaches, untried controls first, while
/// now and then the server, the clock or the program fails. <see cref="Watch"/> says what must never happen.
/// </summary>
sealed partial class Wanderer(int seed)
{
    /// <summary>After so many steps a new life begins with a fresh player: the money is spent by then, or the account deleted.</summary>
    const int StepsOfALife = 1000, StepsOfATrip = 60, StepsTold = 14;

    const string Purchases = "purchases";

    static readonly string[] words =
    [
        "Mira", "a", "별빛 소나타", "mira@example.com", "12345678", "19990412", "Mira'; -- <b>{0}", new string('W', 70), " ",
        GameRun.MemberPassword,
    ];

    /// <summary>Places deep in the game. A walk that finds nothing says more the more often it got to these.</summary>
    static readonly (string Name, Func<bool> IsOn)[] depths =
    [
        ("song results", static () => SceneId == SCENE_TYPE.Result),
        ("battles", static () => Battle.IngameMusicBattleProtocolControl.Instance.IsAlive()),
        ("battle results", static () => SceneId == SCENE_TYPE.MusicBattleResult),
        ("links of an account", static () => Accounts.LoginControl.IsOpened && !Accounts.LoginControl.IsGuest),
        ("live viewings", static () => Popup.Focused is LiveThemes.LiveThemePopup),
    ];

    static readonly bool tellsAll = Environment.GetEnvironmentVariable("GLIMMERIX_WANDER_TRAIL") is { Length: > 0 };

    readonly Random dice = new(seed);
    readonly Memory memory = new();
    readonly Queue<string> trail = [];
    readonly HashSet<string> within = [];
    readonly OrderedDictionary<string, string> findings = [];
    GameRun game = null!;
    Watch watch = null!;
    double secondsLived;
    double? lifeBegan;

    public int Steps { get; private set; }

    /// <summary>Minutes of game time, without those that the machine slept.</summary>
    public double Minutes => (secondsLived + (lifeBegan is { } began ? TestTime.Seconds - began : 0)) / 60;

    public string Player => $"{(IsNew ? "new" : "seasoned")} player, {Language}";

    /// <summary>How often the walk got to each of the deep places, and how often it asked to buy.</summary>
    public Dictionary<string, int> Deeds { get; } =
        depths.Select(static depth => depth.Name).Append(Purchases).ToDictionary(static name => name, static _ => 0);

    bool IsNew => seed % 2 == 1;
    Language Language => seed % 3 == 2 ? Language.koKR : Language.enUS;

    /// <summary>The templates that were on the screen, and the calls that came to the server.</summary>
    public HashSet<string> Reached { get; } = [];

    /// <summary>Each fault by its gist, with the steps that led to it.</summary>
    public IReadOnlyDictionary<string, string> Findings => findings;

    /// <summary>Done in the lobby before the first step of every life.</summary>
    public Action<GameRun>? Prepare { get; init; }

    /// <summary>Walks as long as it may. A fault that the player can't get past only ends a life.</summary>
    public void Wander(Func<bool> goesOn)
    {
        for (int life = seed; goesOn(); life++)
        {
            using (game = IsNew ? GameRun.NewPlayer(language: Language) : GameRun.Seasoned(language: Language))
            {
                trail.Clear();
                PictureCheck.Typed.Clear();
                Tell($"begins as the {Player}");
                TestDice.Seed(life);
                (lifeBegan, mishapAt) = (TestTime.Seconds, -1);
                Live(goesOn);
                (secondsLived, lifeBegan) = (Minutes * 60, null);
                Reached.UnionWith(game.Server.Calls);
                Deeds[Purchases] += game.Server.Calls.Count(static call =>
                    call.StartsWith("Store.buy", StringComparison.Ordinal) && !call.EndsWith("Begin", StringComparison.Ordinal));
            }
        }
    }

    void Live(Func<bool> goesOn)
    {
        watch = new Watch(game, Find);
        Frame.Draw += NoteTemplates;
        try
        {
            Prepare?.Invoke(game);
            Rest();
            TakeErrand();
            for (int end = Steps + StepsOfALife, home = Steps + StepsOfATrip; Steps < end && goesOn();)
            {
                Step();
                if (Steps < home)
                    continue;

                GoHome();
                TakeErrand();
                home = Steps + StepsOfATrip / 2 + dice.Next(StepsOfATrip);
            }

            GoHome();
            if (findings.Count == 0)
                Mirror.Differences(game).ForEach(Find);
        }
        catch (XunitException failure)
        {
            Steps++;
            Find(failure.Message);
            LoggedExceptions.Forget();
        }
        finally
        {
            Frame.Draw -= NoteTemplates;
        }

        Absences.Take().ForEach(Find);
    }

    void NoteTemplates()
    {
        if (Clock.FrameCount % 15 != 0)
            return;

        Reached.UnionWith(Sight.TemplatesShown());
        foreach ((string name, Func<bool> isOn) in depths)
            if (!isOn())
                within.Remove(name);
            else if (within.Add(name))
                Deeds[name]++;
    }

    void Step()
    {
        string screen = Watch.Screen;
        Spot[] controls = [.. Sight.Controls.Where(static spot => spot.Control.Get<ScrollBar>() is null)];
        memory.See(screen, controls);
        switch (dice.Next(1000))
        {
            case < 3:
                JumpInTime();
                break;
            case < 6:
                // After weeks, seasons have ended and the game welcomes the player back.
                int days = dice.Next(4) == 0 ? 10 + dice.Next(40) : 0;
                Tell($"ends the program and starts it again after {days} days");
                game.ComeBackAfter(TimeSpan.FromDays(days));
                break;
            case < 36:
                OrderMishap();
                break;
            case < 46:
                if (controls.Length > 0 && dice.Next(2) == 0)
                    Press(screen, memory.Choose(screen, controls, dice));
                Minimise();
                break;
            case var _ when errand.Count > 0:
                RunErrand(screen, controls);
                break;
            case < 750 when IsPlaying:
                Play();
                break;
            case < 60:
                Tell("waits");
                game.Wait(1 + dice.Next(8));
                break;
            case < 90:
                Escape();
                break;
            case < 120:
                PressEnter();
                break;
            case < 200 when Sight.Draggables.ToArray() is [_, ..] lists:
                Scroll(lists[dice.Next(lists.Length)]);
                break;
            default:
                if (controls.Length == 0)
                    Escape();
                else
                    Press(screen, memory.Choose(screen, controls, dice));
                break;
        }

        // An impatient player doesn't wait for what the last press began.
        if (dice.Next(6) == 0)
            game.Step(dice.Next(20));
        else
            Rest();

        memory.Arrive(Watch.Screen);
    }

    void Press(string screen, Spot spot)
    {
        memory.Try(screen, spot);
        string name = Memory.NameOf(spot);
        int way = dice.Next(100);
        Tell($"{(way < 3 ? "holds" : way < 13 ? "clicks twice on" : "presses")} {name}");
        if (way is >= 3 and < 13)
            game.TouchTwice(spot.Place);
        else
            game.Hold(spot.Place, way < 3 ? 1.5 : 0);

        if (!spot.Control.IsAlive() || spot.Control.Get<InputBox>() is not { } field)
            return;

        string word = dice.Next(3) == 0 ? $"Guest{dice.Next(10_000)}" : words[dice.Next(words.Length)];
        Tell($"types \"{word}\"");
        for (int letter = dice.Next(2) * 20; letter > 0; letter--)
            game.Press(Key.Backspace);

        game.Type(word);

        // The field may have put the word into another one, cut it, or changed it to small letters.
        PictureCheck.Typed.UnionWith([word, field.Text]);
        if (dice.Next(3) == 0)
            PressEnter();
    }

    void PressEnter()
    {
        int way = dice.Next(4);
        Tell($"{(way == 0 ? "holds" : way == 1 ? "presses twice" : "presses")} Enter");
        if (way == 0)
            game.HoldDown(Key.Return, 1.5);
        else if (way == 1)
            game.PressTwice(Key.Return);
        else
            game.Press(Key.Return);
    }

    void Scroll(Spot list)
    {
        float way = (dice.Next(3) == 0 ? -1 : 1) * (1 + dice.Next(6));
        Tell($"scrolls {Memory.NameOf(list)} by {way}");
        if (dice.Next(2) == 0)
        {
            game.Scroll(list.Place, 2 * way);
            return;
        }

        Rect area = Sight.AreaOf(list.Control);
        bool isSideways = list.Control.Get<ScrollBox>() is { } box ? box.Horizontal : area.Width > area.Height;
        Vector2 to = list.Place + (isSideways ? -Vector2.UnitX : Vector2.UnitY) * way * 50;
        game.Drag(list.Place, Vector2.Clamp(to, Vector2.Zero, Screen.Size), flings: dice.Next(2) == 0);
    }

    void Escape()
    {
        Tell("presses Escape");
        game.Back();
    }

    /// <summary>Waits until the game wants something of the player, and looks at it.</summary>
    void Rest()
    {
        watch.AwaitAnswer();
        while (AppEvents.IsQuitting)
        {
            Tell("starts the game again, which has quit");
            game.RestartToLogos();
            watch.AwaitAnswer();
        }

        if (mishapAt >= 0 && game.Server.Calls.Count > mishapAt)
        {
            game.Server.Behave();
            mishapAt = -1;
        }

        watch.Look();
        Absences.Take().ForEach(Find);
    }

    void Tell(string deed)
    {
        trail.Enqueue($"  {++Steps}. at {Minutes:0.0} min, {Watch.Screen}: {deed}");
        if (tellsAll)
            Console.Error.WriteLine(trail.Last());
        if (trail.Count > StepsTold)
            trail.Dequeue();
    }

    // The same fault is told once, by whatever road it was found, and whatever its numbers.
    void Find(string fault)
    {
        string gist = fault.Contains(" is missing (") ? fault[..fault.IndexOf('(')]
            : Memory.WithoutNumbers(string.Concat(fault.Split('\n').Take(fault.Contains("was logged") ? 3 : 1)));
        findings.TryAdd(gist, $"{fault}\n./test wander {seed} came there by:\n{string.Join('\n', trail)}\n");
    }
}
