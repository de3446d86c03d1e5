using Glimmerix.App;
using Glimmerix.Lobby;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>The entry chain when it has nothing to announce, with its calls to the local server. Nothing is drawn.</summary>
public static class LobbyBenchmark
{
    public static List<Measured> Run()
    {
        using var game = GameRun.Seasoned();
        game.KeepsRealTime = true;
        double[] entries = [.. Enumerable.Range(0, 5).Select(_ =>
        {
            game.OpenInventory();
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby);
            game.WaitUntil(static () => SceneControl.SceneInstance is LobbyScene, "The lobby");
            return Timing.Time(() => game.WaitUntil(IsChainDone, "The chain's end"));
        })];
        return [Measured.OfLimit("lobby's entry chain", entries.Order().ElementAt(2), 1000)];

        static bool IsChainDone() => SceneControl.SceneInstance!.State == (int)LobbyScene.STATE.WaitDone;
    }
}
