using System.Runtime.InteropServices;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>Runs frames in a window until the player closes it, and tells the engine what happens to the program.</summary>
sealed class GameHost : IDisposable
{
    /// <summary>The split disc with its gleam, and a star.</summary>
    const string Icon = """
        <circle cx="64" cy="64" r="62" fill="#FF5B61"/><path d="M64 2a62 62 0 0 1 0 124" fill="#FFC53D"/>
        <path d="M17 46a50 50 0 0 1 20 -24M48 16l2 -.6" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".8"/>
        <path d="M64 30l10 22 24 3 -18 16 5 24 -21 -12 -21 12 5 -24 -18 -16 24 -3z"
            fill="#0C1034" stroke="#0C1034" stroke-width="6" stroke-linejoin="round"/>
        """;

    readonly GameWindow window;
    readonly WorldRenderer? drawing;
    volatile bool interrupted;

    public GameHost(string title)
    {
        MainThread.Enter();
        window = new GameWindow(title);
        drawing = window.Renderer == null ? null : new WorldRenderer(window.Renderer) { KeepsPace = true };
        window.SetIcon(VectorArt.PaintTexture(Icon, 128, 128, "Icon"));
    }

    public void ComeForward() => window.ComeForward();

    public void Run()
    {
        using PosixSignalRegistration key = PosixSignalRegistration.Create(PosixSignal.SIGINT, Interrupt),
            request = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Interrupt),
            terminal = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Interrupt);
        while (!AppEvents.IsQuitting)
        {
            foreach (ref readonly InputEvent input in window.ReadInput())
                Take(input);

            if (interrupted)
                AppEvents.Quit();

            // Downloads and replies go on while the window is minimised; only nothing is drawn.
            Frame.Step(Clock.Now);
            window.Present();
        }
    }

    public void Dispose()
    {
        World.Reset();

        // Whatever closes may have something to keep.
        Preferences.Save();
        drawing?.Dispose();
        window.Dispose();
    }

    void Interrupt(PosixSignalContext signal) => signal.Cancel = interrupted = true;

    /// <summary>Hands the engine what happened at the window.</summary>
    public static void Take(in InputEvent input)
    {
        Input.Report(input);
        switch (input.Kind)
        {
            case InputKind.Quit:
                AppEvents.Quit();
                break;
            case InputKind.Minimized or InputKind.Restored:
                AppEvents.Pause(input.Kind == InputKind.Minimized);
                break;
            case InputKind.FocusLost or InputKind.FocusGained:
                AppEvents.Focus(input.Kind == InputKind.FocusGained);
                break;
            case InputKind.KeyDown when !input.IsRepeat && input.Key is (Key.Escape or Key.Back):
                AppEvents.PressBack();
                break;
        }
    }
}
