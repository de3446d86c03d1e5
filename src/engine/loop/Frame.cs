using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>Runs one frame of the whole program, 60 times a second. The host passes the time.</summary>
public static class Frame
{
    public const int PerSecond = 60;

    static readonly FrameList starting = new(1, Start);
    static readonly FrameList each = new(2, static component => ((IEachFrame)component).EachFrame());
    static readonly FrameList clips = new(4, static component => ((IClipPlayer)component).Advance());
    static readonly FrameList late = new(8, static component => ((ILateFrame)component).LateFrame());
    static long began;

    /// <summary>Raised to draw the frame. Without graphics it has no listener.</summary>
    public static event Action? Draw;

    /// <summary>How much real time the current frame has taken so far.</summary>
    internal static TimeSpan Spent => Stopwatch.GetElapsedTime(began);

    /// <summary>Runs one frame. <paramref name="time"/> is the host's clock in seconds.</summary>
    public static void Step(double time)
    {
        began = Stopwatch.GetTimestamp();
        Clock.Advance(time);
        Scenes.GoLive();
        MainThread.Run();
        Input.Sample();
        Canvas.FitAll();
        starting.Drain();
        Pointer.Main.Run();
        each.Walk();
        Routines.Resume();
        clips.Walk();
        TintFades.Advance();
        GroupFades.Advance();
        late.Walk();
        World.Bury();
        Canvas.FitAll();
        Layout.Run();
        Guarded.Call(Draw);
        Routines.EndFrame();
    }

    /// <summary>Called when a component begins to run: it gets its first frame, then the phases that it implements.</summary>
    internal static void Join(Component component)
    {
        if (!component.HasStarted)
        {
            starting.Add(component);
            return;
        }

        if (component is IEachFrame)
            each.Add(component);
        if (component is IClipPlayer)
            clips.Add(component);
        if (component is ILateFrame)
            late.Add(component);
    }

    static void Start(Component component)
    {
        component.HasStarted = true;
        Join(component);
        component.FirstFrame();
    }

    internal static void Reset()
    {
        starting.Clear();
        each.Clear();
        clips.Clear();
        late.Clear();
    }
}

/// <summary>Plays clips: after routines, before late updates.</summary>
interface IClipPlayer
{
    void Advance();
}
