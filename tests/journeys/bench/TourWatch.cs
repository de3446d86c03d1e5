using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Engine;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>
/// Draws a game, and notes what its scenes and popups cost.
/// A change of scene lasts from its request until the scene stands with all its answers and pictures. A frame counts with its drawing
/// and its workers, and as a sixtieth of a second at least; in a fade or on a loading screen only what exceeds that counts.
/// Here time stands while workers are busy. Two kinds of work hold nothing up in a real game: a video's start, and what is done behind
/// a loading screen's gauge. They go on beside the frames that follow, and count for as long as they outlast the change.
/// A popup costs the main thread's longest frame from its making to its first picture, up to where the graphics card takes over.
/// </summary>
sealed class TourWatch : IDisposable
{
    const double OneFrame = 1000.0 / Frame.PerSecond;

    /// <summary>A popup is made in one frame, and filled in that or the next.</summary>
    const int OpeningFrames = 2;

    readonly GameWindow window = new("Tour", kind: WindowKind.Offscreen);
    readonly WorldRenderer drawing;
    readonly ConditionalWeakTable<Popup.Params, object?> seen = [];
    SCENE_TYPE scene;
    Cost? change, opening;
    double beside;
    int framesLeft;

    public TourWatch(GameRun game)
    {
        Frame.Draw += Look;
        drawing = new WorldRenderer(window.Renderer!) { KeepsPace = true };
        game.Timed += (own, withWorkers) =>
        {
            NoteScene(withWorkers - own, own + (window.Renderer!.IsHidden ? 0 : Timing.Time(window.Present)));
            if (framesLeft-- > 0)
                opening!.Milliseconds = Math.Max(opening.Milliseconds, own);
        };
    }

    public sealed record Cost(string Name)
    {
        public double Milliseconds { get; set; }

        /// <summary>For how long the picture stood still at most, except in a fade or on a loading screen.</summary>
        public double LongestFrame { get; set; }
    }

    public List<Cost> Scenes { get; } = [];
    public List<Cost> Popups { get; } = [];

    static bool IsLoadingScreen => !IsSceneChanging && SceneId is SCENE_TYPE.IngameLoading or SCENE_TYPE.MusicBattleLoading;

    static bool IsGaugeRunning => SceneInstance is Play.PlayLoadingScene { Progress: > 0 and < 1 };

    static bool IsVideoStarting =>
        Platforms.VideoControl.Instance?.mediaPlayer.Any(static player => player is { IsLive: true, IsStarting: true }) == true;

    public void Dispose()
    {
        Frame.Draw -= Look;
        drawing.Dispose();
        window.Dispose();
    }

    void Look()
    {
        if (scene != SceneId && (scene = SceneId) is not (SCENE_TYPE.Entry or SCENE_TYPE.Title))
        {
            EndChange();
            Scenes.Add(change = new Cost($"{scene}"));
        }

        if (Popup.Focused is { IsOpened: true, GetParam: { } shown } popup && seen.TryAdd(shown, null))
        {
            Popups.Add(opening = new Cost(popup.GetType() == typeof(Popup) ? popup.Object.Name : popup.GetType().Name));
            framesLeft = OpeningFrames;
        }

        // To draw every frame would take many minutes. Besides those that count, enough are drawn that few changes pile up.
        bool counts = framesLeft > 0 || change != null && !IsLoadingScreen;
        window.Renderer!.IsHidden = !counts && Clock.FrameCount % (scene == SCENE_TYPE.Ingame ? 600 : 15) != 0;
    }

    void NoteScene(double workers, double frame)
    {
        if (change is null)
            return;

        bool isCovered = Fade.IsRunning || IsLoadingScreen;
        if (!isCovered)
            change.LongestFrame = Math.Max(change.LongestFrame, frame);

        bool isBeside = IsGaugeRunning || IsVideoStarting;
        frame = Math.Max(frame + (isBeside ? 0 : workers), OneFrame);
        beside = Math.Max(0, beside - frame) + (isBeside ? workers : 0);
        change.Milliseconds += frame - (isCovered ? OneFrame : 0);
        if (GameRun.IsIdle && !IsLoadingScreen && drawing.IsComplete)
            EndChange();
    }

    void EndChange()
    {
        change?.Milliseconds += beside;
        (change, beside) = (null, 0);
    }
}
