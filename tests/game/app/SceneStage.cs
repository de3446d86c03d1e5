/*
 * Gives scene tests a SceneControl whose scenes only write down what they are told. The
 * constructor puts a recorder factory in place of each one in SingleFactory and opens
 * SceneControl; Go and Run then drive it frame by frame, and Dispose puts the saved factories
 * back.
 */
using Glimmerix.App;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests.App;

/// <summary>Every scene is controlled by a recorder.</summary>
public abstract class SceneStage : GameStage
{
    readonly Dictionary<SCENE_TYPE, FactoryFunc> factories = new(SingleFactory);

    /// <summary>What the scenes were told.</summary>
    protected List<string> Events { get; } = [];

    sealed class Recorder(SCENE_TYPE type, List<string> log) : Scene
    {
        protected override void OnOpen() => log.Add($"open {type}");
        protected override void OnClose() => log.Add($"close {type}");
        protected override void OnUpdate() => log.Add("update");
        protected override void OnBack() => log.Add("back");
        protected override void OnAppSuspend() => log.Add("suspend");
        protected override void OnAppResume() => log.Add("resume");
    }

    protected SceneStage()
    {
        // The keys come from the saved copy, so SingleFactory isn't changed while it is being
        // enumerated.
        foreach (SCENE_TYPE type in factories.Keys)
            SingleFactory[type] = () => new Recorder(type, Events);

        SceneControl.Open();
    }

    protected void Run(int frames = 6)
    {
        for (int i = 0; i < frames; i++)
        {
            SceneControl.Update();
            Step();
        }
    }

    protected void Go(params SCENE_TYPE[] scenes)
    {
        foreach (SCENE_TYPE scene in scenes)
        {
            // Each scene gets its frames to open before the next is requested.
            OpenScene(scene);
            Run();
        }
    }

    public override void Dispose()
    {
        SceneControl.Close();
        foreach ((SCENE_TYPE type, FactoryFunc factory) in factories)
            SingleFactory[type] = factory;

        base.Dispose();
    }
}
