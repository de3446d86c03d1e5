using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Engine;
using Glimmerix.Native;

namespace Glimmerix.Tests;

/// <summary>A long evening leaves nothing behind: the same round through the whole game, again and again.</summary>
/// <remarks><c>./test</c> gives it a program of its own: what earlier journeys let go meanwhile would hide a leak.</remarks>
public sealed class TheTour
{
    const int Rounds = 10, CheapestPack = 6, PackMenu = 2001, MostBuffers = 512;

    [Fact]
    public void TheTenthRoundEndsWithWhatTheSecondDid()
    {
        using var game = GameRun.Seasoned();
        List<Dictionary<string, long>> held = [];
        for (int round = 0; round < Rounds; round++)
        {
            TestDice.Seed(0);
            GoRound(game);
            held.Add(Held(game));
        }

        string[] kinds = [.. held[0].Keys];
        string table = string.Join('\n', kinds.Select(kind => $"{kind}: {string.Join(' ', held.Select(after => after[kind]))}"));
        TestContext.Current.TestOutputHelper!.WriteLine(table);
        Assert.True(kinds.All(kind => Math.Abs(held[^1][kind] - held[1][kind]) <= held[1][kind] / 10), table);
        game.AssertInStepWithServer();
    }

    static void GoRound(GameRun game)
    {
        Action[] visits =
        [
            () => game.OpenInfoCard(),
            () => game.OpenPost(),
            () => game.OpenPass(),
            () => game.Touch("BtnMission"),
            () => game.Touch("BtnEvent"),
            () => game.Touch("BtnLeague"),
            game.OpenSettings,
            () => game.OpenInventory(),
            () =>
            {
                game.OpenBook();
                game.Touch("TabGroups");
                game.OpenBookPage(1);
            },
            () =>
            {
                game.OpenLiveBook();
                game.OpenLiveCard(11);
                game.ViewLiveCard();
            },
            () =>
            {
                game.OpenStore(3000);
                game.TouchStoreMenu(PackMenu);
                game.Buy(CheapestPack);
            },
            () =>
            {
                game.StartSong(101);
                game.PlaySong();
                game.PassResult();
                game.LeaveResult("BtnLobby");
            },
            () => Battle(game),
        ];
        foreach (Action visit in visits)
        {
            visit();
            game.Settle();
            GoHome(game);
        }
    }

    static void Battle(GameRun game)
    {
        game.SearchBattle();
        game.PlaySong();
        game.WaitFor(SceneControl.SCENE_TYPE.MusicBattleResult);
        game.PassBattleResult();
        game.Touch("BtnLobby");
        game.ClosePopupsUntil(static () => SceneControl.SceneInstance is not (null or MusicBattleResultScene));
    }

    static void GoHome(GameRun game)
    {
        game.WaitUntil(() =>
        {
            game.Settle(0.4);
            if (GameRun.IsIn(SceneControl.SCENE_TYPE.Lobby))
                return true;

            game.Back();
            return false;
        }, "The lobby");
        game.ReachLobby();
    }

    static Dictionary<string, long> Held(GameRun game)
    {
        // Faded sounds are let go by a thread that keeps the wall's time, not the game's.
        game.Settle(3);
        MiniAudio.mina_update();

        // What only a finalizer lets go is unloaded in the frame after it.
        for (int pass = 0; pass < 2; pass++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            game.Step(2);
        }

        return new()
        {
            ["kilobytes"] = (GC.GetTotalMemory(forceFullCollection: true) + PixelPatch.HeldBytes + LoadedSound.HeldBytes) / 1024,
            ["objects"] = Engine.World.Count,
            ["textures"] = Texture.HeldCount,
            ["sounds"] = MiniAudio.mina_get_play_count()
                + Enumerable.Range(0, MostBuffers).Count(static id => MiniAudio.mina_buffer_info(id) != null),
        };
    }
}
