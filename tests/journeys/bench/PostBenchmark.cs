/*
 * Times the opening of the post box with few and with many messages, and the scrolling through
 * them. Measure fills the box at the server, opens it several times from a screen without popups,
 * and scrolls in the one that the last round leaves open. Run takes both openings but only the
 * scrolling through 500.
 */
using Dapper;
using Glimmerix.App;
using Glimmerix.Messages;
using Glimmerix.Server;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>A post box that nobody has emptied for a year. Opening includes the server's answer. Nothing is drawn.</summary>
public static class PostBenchmark
{
    const int Rounds = 7;

    public static List<Measured> Run()
    {
        using var game = GameRun.Seasoned();
        (double few, _) = Measure(game, 5);
        (double many, double scrolling) = Measure(game, 500);
        return
        [
            Measured.OfLimit("post box opens with 5 messages", few, 100),
            Measured.OfLimit("post box opens with 500 messages", many, 100),
            Measured.OfLimit("frame of scrolling through 500 messages", scrolling, 4),
        ];
    }

    static (double Opening, double Scrolling) Measure(GameRun game, int count)
    {
        game.OnServer(call =>
        {
            // The box is emptied first, so that it holds exactly the wanted count and nothing from
            // the measurement before.
            call.Database.Execute("DELETE FROM messages WHERE player = @Player", new { call.Player });
            for (int i = 1; i <= count; i++)
                call.Post(Letter.Gift($"Friend{i}", "Hello", new Reward(Goods.Headphone, i)) with { Lifetime = TimeSpan.FromHours(i) });
        });

        double[] openings = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            Popup.CloseAll(isAbort: true);
            game.Wait(0.5);
            openings[i] = Timing.Time(() =>
            {
                MessageAssist.Open(null);
                // A cell appears only when messages have arrived, so the server's answer is part
                // of the time. With a count of zero this loop wouldn't end.
                while (Popup.Focused is not MessageListPopup { list.Scroller.Cells.Count: > 0 })
                    game.Step();
            });
        }

        var box = (MessageListPopup)Popup.Focused!;
        // One jump and one frame are timed for each row, and the median of them is returned.
        return (Timing.Median(openings), Timing.Median([.. Enumerable.Range(0, count).Select(row => Timing.Time(() =>
        {
            box.list.Scroller.JumpTo(row, glides: false);
            game.Step();
        }))]));
    }
}
