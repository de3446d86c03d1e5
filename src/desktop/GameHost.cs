using System.Runtime.InteropServices;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>Runs frames in a window until the player closes it, and tells the engine what happens to the program.</summary>
sealed class GameHost : IDisposable
{
    readonly GameWindow window;
    readonly WorldRenderer? drawing;
    volatile bool interrupted;

    public GameHost(string title)
    {
        MainThread.Enter();
        window = new GameWindow(title);
        drawing = window.Renderer == null ? null : new WorldRenderer(window.Renderer) { KeepsPace = true };
        window.SetIcon(VectorArt.PaintTexture(PackagedFiles.ReadText("icon.svg"), 128, 128, "Icon"));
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

            // This also runs while the window is minimised, for downloads and replies. Only nothing is drawn then.
            Frame.Step(Clock.Now);
            window.Present();
        }
    }

    public void Dispose()
    {
        World.Reset();

        // Closing the game may have changed preferences.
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
