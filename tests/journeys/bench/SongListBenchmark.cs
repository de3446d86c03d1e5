/*
 * Times the scene in which a song is chosen, with the catalogue grown by a thousand songs.
 * GrowCatalogue has to come before the scene is first opened, so that the list is built from the
 * larger tables. Open then enters the scene from the lobby in each round, and the last round
 * leaves it open for the sorting and the scrolling. The time of the game is moved on by hand, a
 * frame at a time, while Timing measures what the work really takes.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>The choice of a song among a thousand, of a hundred groups. Each figure is the median of some rounds.</summary>
public static class SongListBenchmark
{
    const int Songs = 1000, Groups = 100, Rounds = 9, FirstCode = 20_000;

    /// <summary>Units a frame: a hard flick.</summary>
    const float Speed = 100;

    public static List<Measured> Run()
    {
        using var game = GameRun.Seasoned();
        GrowCatalogue();

        double opening = Timing.Median([.. Enumerable.Range(0, Rounds).Select(_ => Open(game))]);
        var scene = (SelectMusicScene)SceneControl.SceneInstance!;
        // The codes have gaps, so 0 to 399 are tried and those that don't exist are left out. The
        // slowest code's median counts.
        double sort = Enumerable.Range(0, 400).Where(SortCodes.Exists).Max(code => Timing.Median(Rounds, () => scene.ChooseSort(code)));

        scene.ChooseSort(SortCodes.MusicDefault);
        game.Settle();
        double[][] scrolls = [.. Enumerable.Range(0, Rounds).Select(_ => Scroll(game))];
        // The median is taken for the same frame across the rounds, and only then the maximum. A
        // single hiccup vanishes that way, while a frame that is slow each time remains. This
        // needs scrolls with equal numbers of frames, as the first one's length is used for the
        // rest.
        double frame = Enumerable.Range(0, scrolls[0].Length).Max(at => Timing.Median([.. scrolls.Select(frames => frames[at])]));
        return
        [
            Measured.OfLimit("song list: the scene opens", opening, 200),
            Measured.OfLimit("song list: the slowest order or filter", sort, 16),
            Measured.OfLimit("song list: the slowest frame of a scroll", frame, 4),
        ];
    }

    /// <summary>
    /// From the lobby until the list is seen, the server's answer included. The backdrop's video starts behind it, and nobody waits for it.
    /// </summary>
    static double Open(GameRun game)
    {
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby);
        game.ReachLobby();
        return Timing.Time(static () =>
        {
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusic);
            for (int frame = 0; SceneControl.SceneInstance is not SelectMusicScene { State: (int)SelectMusicScene.STATE.WaitDone }; frame++)
            {
                Assert.True(frame < 10 * Frame.PerSecond, "The list didn't come.");
                // The background work is awaited within the timing, before the game's clock moves
                // on, so it counts as part of the opening.
                SpinWait.SpinUntil(static () => Workers.Busy == 0);
                TestTime.PassFrame();
                Frame.Step(TestTime.Seconds);
            }
        });
    }

    static double[] Scroll(GameRun game)
    {
        RecyclingList list = GameRun.SongView.slotView.scroller;
        list.ScrollPosition = 0;
        List<double> frames = [];
        while (list.ScrollPosition < list.ScrollSize)
        {
            // Only this frame is timed. The step after it gives the list another frame, which goes
            // into no figure.
            frames.Add(Timing.Time(() =>
            {
                list.ScrollPosition += Speed;
                TestTime.PassFrame();
                Frame.Step(TestTime.Seconds);
            }));
            game.Step();
        }

        return [.. frames];
    }

    /// <summary>Adds copies of the sample world's groups and songs.</summary>
    static void GrowCatalogue()
    {
        GroupData[] groups =
            [.. Storage<int, GroupData>.Values.Where(static group => group.majorGroupCode is null && group.emblemIndex != null)];
        MusicData[] songs = [.. MusicControl.Map.Values.Where(static song => !song.IsHidden && !song.IsMusicBattle)
            .Select(static song => song.model)];
        for (int i = 0; i < Groups; i++)
        {
            GroupData group = Copy(groups[i % groups.Length]);
            group.code32 = FirstCode + i;
            // 37 and 100 share no factor, so each index from 0 to 99 occurs once, but shuffled: 0,
            // 37, 74, 11. The songs' two indices below are mixed in the same way.
            group.index = (short)(i * 37 % Groups);
            group.index2 = (short)i;
            group.emblemIndex = null;
            Storage<int, GroupData>.Add(group.code32, group);
        }

        for (int i = 0; i < Songs; i++)
        {
            // The new codes end at 20,999 and so fit a short. Song i joins group i % 100, which
            // gives each new group ten songs.
            MusicData song = Copy(songs[i % songs.Length]);
            (song.code, song.group) = ((short)(FirstCode + i), FirstCode + i % Groups);
            song.index = (short)(i * 389 % Songs);
            song.index2 = (short)(i * 577 % Songs);
            // The product has to be a long: from i = 25 on it is beyond the range of an int.
            song.releaseDate += i * 86_400_000L;
            Storage<short, MusicData>.Add(song.code, song);
        }

        GroupControl.Open();
        MusicControl.Open();
        InventoryControl.OpenGroup();

        // A round trip through JSON makes a separate object, so the changes above don't reach the
        // row that it was copied from.
        static T Copy<T>(T row) => WireJson.Parse<T>(WireJson.Indent(row))!;
    }
}
