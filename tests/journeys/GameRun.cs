using System.Diagnostics;
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>
/// The whole game without a window, and someone before it who reads, touches and types. Its clock runs faster than the real one, so
/// that nobody waits for logos.
/// </summary>
sealed class GameRun : IDisposable
{
    const double Speed = 8;

    readonly long start = Stopwatch.GetTimestamp();
    readonly List<string> log = [];
    double now;

    /// <param name="home">The device's storage: who starts with the same folder again comes back.</param>
    public GameRun(string home)
    {
        AppPaths.UseHome(home);
        MainThread.Enter();
        Preferences.Reload();
        SecureStore.Reload();
        World.Reset();
        Screen.Set(Canvas.DesignSize);
        Log.ToConsole = false;
        Log.Written += Note;
        Startup.Begin();
    }

    /// <summary>All that can be read.</summary>
    public IEnumerable<string> Texts => World.FindAll<Label>().Where(static label => label.Text.Length > 0 && Place(label) != null)
        .Select(static label => label.Text);

    public void Dispose()
    {
        AppEvents.Quit();
        World.Reset();
        AppEvents.Reset();
        Log.Written -= Note;
        Log.ToConsole = true;
    }

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            now += 1.0 / Frame.PerSecond;
            Frame.Step(now);
            double ahead = now / Speed - Stopwatch.GetElapsedTime(start).TotalSeconds;
            if (ahead > 0)
                Thread.Sleep(TimeSpan.FromSeconds(ahead));
        }
    }

    public void WaitUntil(Func<bool> isSo, string what)
    {
        for (long start = Stopwatch.GetTimestamp(); !isSo(); Step())
            if (Stopwatch.GetElapsedTime(start) > TimeSpan.FromMinutes(1))
                Assert.Fail($"{what} didn't come. The screen says:\n{Lines(Texts)}\nThe log ends with:\n{Lines(log.TakeLast(30))}");
    }

    static bool IsInLobby => SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby && SceneControl.SceneObject.IsAlive();

    public void WaitForLobby() => WaitUntil(static () => IsInLobby, "The lobby");

    /// <summary>Agrees to whatever the game asks until it has opened the lobby, and answers what popups have said.</summary>
    public List<string> AgreeUntilLobby(string nickname)
    {
        var said = new List<string>();
        WaitUntil(() =>
        {
            if (IsInLobby)
                return true;

            if (Popup.Focused is { } popup)
                Agree(popup, nickname, said);
            else if ((Find("Agree and start") ?? Find("Press to start")) is { } button)
                Touch(button);
            else if (Find("agree to the terms") is { } terms && Find("agree to the privacy") is { } privacy)
            {
                Touch(terms);
                Touch(privacy);
            }

            return false;
        }, "The lobby");
        return said;
    }

    void Agree(Popup popup, string nickname, List<string> said)
    {
        if (popup is InputPopup { InputString: "" } && Find("2 to 12") is { } field)
        {
            Touch(field);
            Type(nickname);
        }
        else if (popup.btnOk?.gameObject?.GetInTree<Label>() is { } caption && Reach(caption) is { } button)
        {
            said.Add(string.Join(' ', popup.Object.GetAllInTree<Label>().Where(static label => Place(label) != null).Select(static label => label.Text)));
            Touch(button);
        }
    }

    public void WaitFor(string text) => WaitUntil(() => Texts.Any(shown => shown.Contains(text)), $"\"{text}\"");

    /// <summary>Touches the control with this text as soon as a finger reaches it.</summary>
    public void Touch(string text)
    {
        Vector2? place = null;
        WaitUntil(() => (place = Find(text)) != null, $"A control with \"{text}\"");
        Touch(place!.Value);
    }

    /// <summary>Touches a control that has no text, by the name of its object.</summary>
    public void TouchIcon(string name)
    {
        Vector2? place = null;
        WaitUntil(() => (place = World.FindAll<Selectable>().Where(control => control.Object.Name == name).Select(Reach).FirstOrDefault()) != null, name);
        Touch(place!.Value);
    }

    public void Type(string text)
    {
        Input.Report(new InputEvent(InputKind.Text) { Text = text });
        Step();
    }

    void Touch(Vector2 place)
    {
        Input.Report(new InputEvent(InputKind.TouchDown) { Position = place });
        Step(2);
        Input.Report(new InputEvent(InputKind.TouchUp) { Position = place });
        Step(2);
    }

    static Vector2? Find(string text) => World.FindAll<Label>().Where(label => label.Text.Contains(text)).Select(Reach).FirstOrDefault(static place => place != null);

    /// <summary>Where a finger meets the control that something stands on; null when another thing is in the way, or when it can't be pressed.</summary>
    static Vector2? Reach(Component part) =>
        Place(part) is { } place && part.Object.GetInParents<Selectable>() is { IsInteractable: true } control
            && TouchTest.Find(place, out _)?.Object.GetInParents<Selectable>() == control ? place : null;

    static Vector2? Place(Component part)
    {
        if (part.Object.GetInParents<Canvas>()?.Camera is not { } camera)
            return null;

        Vec3 middle = camera.WorldToScreen(part.Object.Rect!.ToWorld(part.Object.Rect.Bounds.Center));
        var place = new Vector2((float)middle.X, (float)middle.Y);
        return camera.PixelArea.Contains(place) ? place : null;
    }

    void Note(LogLevel level, string message, string? stack) => log.Add($"{now:0.00} {level}: {message}");

    static string Lines(IEnumerable<string> lines) => string.Join('\n', lines);
}
